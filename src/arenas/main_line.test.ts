/*
 * Plays two tasks of the main line from the task button to their completion. `tapTask` is used
 * twice in each test: the first tap leads the player to where the task is done, the second
 * collects the finished task, which moves `mainId` on by one.
 */
import { expect, test } from "vitest";
import { MissionPto } from "#missions/mission_pto";
import { press } from "#tests/arenas";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";

const game = useGame({ player: "veteran" });

async function tapTask(): Promise<void> {
  await game.toMain();
  await press(game, "missionBg");
  await followGuide(game);
}

test("the task of a first drill leads to an opponent, and is done with the win", async () => {
  await game.command("$mission 303");
  await tapTask();
  await game.until(() => game.find("btnExit"));
  await game.play(1);
  await press(game, "btnExit");
  await tapTask();
  expect(MissionPto.mainId).toBe(304);
});

test("the task of a place leads an unplaced player to the ladder, and is done with the place", async () => {
  await game.beginAs("newcomer");
  for (const line of ["$open", "$mission 403"]) await game.command(line);
  await tapTask();
  await game.see("（当前排名：1001）");
  expect([MissionPto.mainId, game.text("res"), !!game.find("place8/imgMe")]).toEqual([403, "5", true]);
  // Any place is enough for this task, so a low one within the thousand is given directly instead
  // of fighting for it.
  await game.command("$ladder 999");
  await tapTask();
  expect(MissionPto.mainId).toBe(404);
});
