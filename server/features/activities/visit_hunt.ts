/*
 * Opens random inner cells of a square board and pays for the cells, for finished lines and for
 * the number visited. game.play answers with how many regions a hunt may open; the state holds the
 * opened ids, the claimed thresholds and the round. A hunt opens regions, adds the bonuses of
 * completed lines and hands out the rewards of all new cells at once, while progress rewards are
 * claimed apart. Once every region is open the player may move on to a new round, which clears
 * both lists.
 */
import { ACT_Id } from "#activities/act_id";
import { weeklyActCalls } from "#activities/weekly/schema";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { random } from "#engine/time/time";
import { Mission_Type } from "#missions/mission_const";
import { feature, type Player } from "#server/feature";
import { add, give, together } from "#server/features/items/items";
import { mailLeftovers, ofEvent } from "#server/features/social/leftovers";
import { serverTable } from "#server/tables";
import { isRunning } from "./running";
import { weeklyGame } from "./weekly_game";

const game = weeklyGame(ACT_Id.GUY_HUNT, Mission_Type.GUY_HUNT_TASK, "GuyHuntCntTemplate");
const misc = () => serverTable("info_activity_misc")[1]!;
const newRound = (round: number) => ({ round, revealed: [] as number[], claimed: [] as number[] });

/** The rows, columns and diagonals of the square board: each is a bonus, its regions, and another bonus. */
function lines(): number[][] {
  const [side] = misc().guy_hunting_rect_spec;
  const steps = Array.from({ length: side }, (_, i) => i);
  const line = (first: number, stride: number): number[] => steps.map((i) => first + i * stride);
  // Ids count from 1, row by row. With a side of 5, i = 1 gives the row 6 to 10 and the column 2,
  // 7, 12, 17, 22; the border rows and columns are left out, as their cells are the bonuses.
  const straight = steps.slice(1, -1).flatMap((i) => [line(i * side + 1, 1), line(i + 1, side)]);
  // For a side of 5 the diagonals are 1, 7, 13, 19, 25 and 5, 9, 13, 17, 21.
  return [...straight, line(1, side + 1), line(side, side - 1)];
}

/**
 * Inner cells lie on several lines, so the Set removes repeats: a side of 5 leaves 9 regions.
 */
const regions = (): number[] => [...new Set(lines().flatMap((line) => line.slice(1, -1)))];
const visitedOf = (revealed: number[]): number => regions().filter((id) => revealed.includes(id)).length;

/** The visit hunt: regions open by chance, and a finished line opens the bonuses at its ends. */
const visitHunt = feature({
  name: "guy_hunting",
  calls: weeklyActCalls,
  state: () => newRound(1),
  handlers: {
    rpc_server_guy_hunting_hunt({ player, state: { revealed }, send }, type) {
      // revealed is the state's own array and only grows by push here, so everything after this
      // length is new.
      const known = revealed.length;
      const hidden = regions().filter((id) => !revealed.includes(id));
      for (let left = game.play(player, type, hidden.length); left > 0; left--) {
        // splice takes the id out of hidden, so no region opens twice.
        revealed.push(...hidden.splice(Math.floor(random() * hidden.length), 1));
      }
      for (const line of lines()) {
        // Each line has ends of its own, so its first end shows whether the line was already paid.
        // Bonuses are never regions, so opening them can't finish another line.
        if (!revealed.includes(line[0]!) && line.slice(1, -1).every((id) => revealed.includes(id))) revealed.push(line[0]!, line.at(-1)!);
      }
      const opened = revealed.slice(known);
      const rewards: RewardMap = {};
      for (const id of opened) add(rewards, serverTable("info_guy_hunt")[id]!.round_1);
      if (opened.length) give(player, "weekly_act.guy_hunt", rewards);
      send.rpc_client_guy_hunting_hunt(opened, rewardsToArray(rewards));
    },
    rpc_server_guy_hunting_draw({ player, send }) {
      const due = isRunning(player, ACT_Id.GUY_HUNT) ? claim(player) : [];
      send.rpc_client_guy_hunting_draw(Number(due.length > 0), due);
    },
    rpc_server_guy_hunting_iterate({ player, state, send }) {
      const allowed = isRunning(player, ACT_Id.GUY_HUNT) && visitedOf(state.revealed) === regions().length;
      if (allowed) {
        // Nothing that the round has earned is lost with it.
        claim(player);
        Object.assign(state, newRound(state.round + 1));
        tell(player);
      }
      send.rpc_client_guy_hunting_iterate(Number(allowed));
    },
  },
  onEnter({ player }) {
    game.enter(player);
    tell(player);
  },
  newDay: (_, player) => game.newDay(player),
  events: ["guyHunt"],
  newPhase(state, player, run) {
    game.newPhase(player, run);
    if (run.phase === "over")
      mailLeftovers(
        player,
        ofEvent(run),
        takeSteps(player).map(([, reward]) => reward),
      );
    if (run.isOpen) Object.assign(state, newRound(1));
  },
  onPhase: ({ player }) => tell(player),
});
export default visitHunt;

/** Marks the progress rewards that are due as claimed, and answers with them by their thresholds. */
function takeSteps(player: Player): [at: number, reward: RewardMap][] {
  const { revealed, claimed } = player.of(visitHunt);
  // With 7 regions visited and 3 already claimed, thresholds 3, 6 and 9 leave only 6.
  const due = Object.entries(misc().guy_hunting_reward[0])
    .map(([at, reward]): [number, RewardMap] => [Number(at), reward])
    .filter(([at]) => at <= visitedOf(revealed) && !claimed.includes(at));
  // Writes into the state's array before the rewards are handed out, so a second call finds
  // nothing due.
  claimed.push(...due.map(([at]) => at));
  return due;
}

/** Hands them out, and answers with the thresholds. */
function claim(player: Player): number[] {
  const due = takeSteps(player);
  if (due.length) give(player, "weekly_act.guy_hunt_draw", together(due.map(([, reward]) => reward)));
  return due.map(([at]) => at);
}

function tell(player: Player): void {
  const { revealed, claimed, round } = player.of(visitHunt);
  player.push(weeklyActCalls, "rpc_client_guy_hunting_info", revealed, claimed, round, visitedOf(revealed));
}
