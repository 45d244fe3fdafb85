import { expect, test } from "vitest";
import { Tools } from "#core/data/tools";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import { MissionPto } from "#missions/mission_pto";
import { add, give } from "#server/features/items/items";
import { rowOf } from "#server/features/missions/rules";
import { serverTable } from "#server/tables";
import { useGame } from "./game";
import { Newcomer } from "./playing/newcomer";

const game = useGame({ player: "newcomer" });

/** Where the line comes to something new, or a level opens it; and what else the stretch before has brought. */
const STOPS: [place: number, ...commands: string[]][] = [
  [46, "$stage 10"],
  [51],
  [57],
  [60],
  [67],
  [73, "$stage 17"],
  [75],
  [79],
  [81],
  [85],
  [99, "$stage 29"],
  [100, "$camp 11"],
  [103],
  [105],
  [111],
  [115],
  [123],
  [130],
  [135],
  [153],
  [160, "$day 3"],
  [163],
  [164],
  [169],
  [171],
  [174, "$day 5"],
  [175],
  [193],
  [231],
  [235],
  [247],
  [261],
  [273],
  [291, "$wave 20"],
  [303],
  [321],
  [355],
  [403, "$day 7", "$ladder 999"],
  [405],
  [409],
  [500, "$day 12"],
  [595],
];

/** Gives what the tasks from the present place on would have paid. */
function skipTo(place: number): void {
  const rewards = {};
  for (let at = MissionPto.mainId; at < place; at++) add(rewards, rowOf(serverTable("info_main_mission_config")[at]!.mid).reward);
  give(game.player, "mission.mainComplete", rewards);
}

test("who taps only what the game points at is led from the first login along the main line, until every feature is open", async () => {
  await game.beginAs("newcomer", { greeting: true });
  const newcomer = new Newcomer(game);
  // The first rank as a lord, with all that it asks for.
  await newcomer.playTo(31);
  for (const [place, ...commands] of STOPS) {
    skipTo(place);
    for (const line of [`$level ${Math.ceil(place / 5)}`, ...commands, `$mission ${place}`]) await game.command(line);
    await newcomer.playTo(place + 1);
  }
  const locks = Object.entries(serverTable("info_lock_lv"));
  expect(locks.flatMap(([code]) => (Tools.openLock(code) ? code : []))).toEqual(["BFSL", "SGLLB", "QFLT"]);
  // The guides to what is open from the first are started by nothing.
  const missed = locks.flatMap(([code, { guide }]) => (guide && !GuideSysOpenManager.ins.checkGuideIsFinished(guide) ? code : []));
  expect(missed).toEqual(["GCLD", "RCRW"]);
}, 900_000);
