import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { followGuide, playGuide } from "#tests/guides";
import { expect, test } from "vitest";
import { SoldierPto } from "./soldier_pto";

const game = useGame({ player: "newcomer" });

async function prepare(place: number, ...commands: string[]): Promise<void> {
  for (const line of [`$level ${Math.ceil(place / 5)}`, `$mission ${place}`, ...commands]) await game.command(line);
  await game.toMain();
}

test("the guide unlocks, chooses and trains the first soldier", async () => {
  await prepare(74, "$stage 17", "$give 103004 5");
  await playGuide(game, 14);
  expect([SoldierPto.chooseSid, SoldierPto.getSoldierData(101)!.grade, game.find("military_details_view")]).toEqual([101, 2, null]);
});

test.each<[number, ...string[]]>([
  [75, "$soldier 101 2", "$give 103004 1"],
  [81, "$give 103003 8"],
  [93, "$camp 10", "$give 103003 12"],
  [103, "$camp 11", "$give 103003 6"],
  [111, "$camp 11"],
  [231],
  [321, "$soldier 107 1"],
])("the main line's task %i leads to its place, is done there, and is paid", async (place, ...before) => {
  await prepare(place, ...before);
  game.tap("missionBg");
  await game.play(0.3);
  await followGuide(game);
  if (game.find("btnSure")) game.tap("btnSure");
  await game.until(() => MissionPto.getMainTask()!.isCanReceive, "The task was never done", 150);
  MissionPto.sendMissionComplete([MissionPto.getMainTask()!]);
  await game.play(0.5);
  expect(MissionPto.mainId).toBe(place + 1);
});
