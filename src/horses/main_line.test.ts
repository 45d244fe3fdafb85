import { expect, test } from "vitest";
import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";

const game = useGame({ player: "newcomer" });

/** Follows the task's finger, taps on from where it ends, and claims. */
async function doTask(place: number, ...taps: string[]): Promise<void> {
  await game.command(`$mission ${place}`);
  await game.toMain();
  game.tap("missionBg");
  await game.play(0.3);
  await followGuide(game);
  for (const name of taps) {
    game.tap(name);
    await game.play(0.6);
  }
  expect(MissionPto.getMainTask()!.isCanReceive, `the task ${place}`).toBe(true);
  MissionPto.sendMissionComplete([MissionPto.getMainTask()!]);
  await game.until(() => MissionPto.mainId === place + 1);
}

test("the main line leads to taming, riding, refreshing, a level, the patrol, its feed and a fusion", async () => {
  for (const line of ["$open", "$give 106001 60", "$give 106000 10"]) await game.command(line);
  await doTask(163);
  await doTask(164);
  await doTask(169);
  await doTask(171);
  await doTask(175);
  await game.jump({ minutes: 6 });
  await doTask(193);
  await game.command("$horse 250203");
  await doTask(247);
});
