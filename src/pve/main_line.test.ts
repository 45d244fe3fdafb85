/*
 * Follows the guide from a main line task to its mode, waits until the task is done, and checks
 * that collecting it brings the next one.
 */
import { expect, test } from "vitest";
import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";

const game = useGame({ player: "veteran" });

test.each([
  [9, "$stage 1"],
  [51, "$stage 5"],
  [135, "$wave 3"],
  [261, "$stage 5"],
])("the main line's task %i leads to its mode, is done there, and is paid", async (place, before) => {
  await game.beginAs("newcomer");
  // The level follows the task's place, five tasks to a level: 9 gives 2, 51 gives 11, 261 gives
  // 53.
  for (const line of [`$level ${Math.ceil(place / 5)}`, `$mission ${place}`, before]) await game.command(line);
  await game.toMain();
  game.tap("missionBg");
  await game.play(0.3);
  await followGuide(game);
  await game.until(() => MissionPto.getMainTask()!.isCanReceive, "The task was never done", 200);
  MissionPto.sendMissionComplete([MissionPto.getMainTask()!]);
  await game.play(0.5);
  expect(MissionPto.mainId).toBe(place + 1);
});
