import type { Game } from "./game";
import { enter } from "./shopping";

/** From wherever to the dungeon's gate, through the hub of timed challenges. */
export async function goToGate(game: Game): Promise<void> {
  await game.toMain();
  await enter(game, "限时挑战");
  const rows = [0, 1, 2, 3].map((index) => game.cell("list", index));
  game.tap(rows.find((row) => game.text(row).includes("地宫探宝"))!.find("btnGo")!);
  await game.play(1);
}

/** Opens the dungeon's cave on a layer, in a team, and before an event if the words of `$meet` are given. */
export async function enterCave(game: Game, layer = 1, event?: string): Promise<void> {
  await game.command(`$cave ${layer}`);
  if (event) await game.command(`$meet ${event}`);
  await goToGate(game);
  await tapEach(game, "btnEnter");
}

/** Taps one after the other, and lets each answer. */
export async function tapEach(game: Game, ...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.75);
  }
}

/** Lets a fight run to its end, and leaves its result. */
export async function leaveFight(game: Game): Promise<void> {
  await game.until(() => game.find("btnExit"), "The fight never ended", 150);
  await game.play(2);
  game.tap("btnExit");
}
