import { FightSide } from "#battle/game_obj_const";
import type { Body } from "./body";
import type { Goal, Score } from "./setup";

/** The defenders that count: generals and buildings but walls, and guards only where there is nothing else. */
export function defendersOf(bodies: readonly Body[]): Body[] {
  const all = bodies.filter(({ side, kind }) => side === FightSide.SideDefence && kind !== "wall");
  return all.every(({ kind }) => kind === "soldier") ? all : all.filter(({ kind }) => kind !== "soldier");
}

/** Weighed by the share of the dead. */
const fallen = (weight: number, bodies: Body[]): number =>
  bodies.length ? (weight * bodies.filter(({ dead }) => dead).length) / bodies.length : 0;

/** What the player has earned. Only a defence that was held to the end earns anything. */
export function starsOf(bodies: readonly Body[], goal: Goal, isOver: boolean): Pick<Score, "stars" | "flags" | "percent"> {
  const defenders = defendersOf(bodies);
  const camp = defenders.find(({ kind }) => kind === "camp");
  const allFell = defenders.every(({ dead }) => dead);
  // As the client estimates it while it replays.
  const others =
    fallen(
      30,
      defenders.filter(({ isUnit }) => !isUnit),
    ) +
    fallen(
      50,
      defenders.filter(({ isUnit }) => isUnit),
    );
  const percent = allFell ? 100 : Math.floor(camp ? others + (camp.dead ? 20 : 0) : fallen(100, defenders));
  const held = isOver && !(camp ? camp.dead : allFell);
  const earned = goal === "hold" ? [held, held, held] : camp ? [camp.dead, allFell, allFell || others >= 50] : [allFell, allFell, allFell];
  return { stars: earned.filter(Boolean).length, flags: earned.map(Number), percent };
}
