/*
 * Plays the main line of tasks as a newcomer would, by tapping the task and obeying what it brings
 * up. The helpers build on each other: playTo taps the task, comply deals with guides and dialogs,
 * and decide empties a comparison. The first test starts at the login, the others jump to a later
 * task by command.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { GuideManager } from "#missions/guides/guide_manager";
import { GuidePto } from "#missions/guides/guide_pto";
import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";
import { MagicBoxPto, OpenBoxState } from "./forge/magic_box_pto";

const game = useGame({ player: "newcomer" });

/** Keeps what is stronger and sells the rest. */
async function decide(view: string): Promise<void> {
  while (game.find(view)) {
    // Without a sell button the result can only be taken. Otherwise a plus sign before a digit
    // anywhere in the dialog, such as +12, counts as stronger.
    const isBetter = !game.find(`${view}/btnOut`) || /\+\d/.test(game.text(view));
    game.tap(`${view}/${isBetter ? "btnChange" : "btnOut"}`);
    await game.play(0.6);
  }
}

/** Follows whatever guide runs, and taps the notices of new features away. */
async function comply(): Promise<void> {
  // Ten rounds of one second each. It returns early only when no guide or comparison is open, the
  // forge is at rest and the main view is on top; a forging under way just uses up rounds.
  for (let left = 10; left; left--) {
    await game.play(1);
    if (GuideManager.ins.guiding) await followGuide(game);
    else if (game.find("box_ma_vs_view")) await decide("box_ma_vs_view");
    else if (game.find("talent_vs_view")) await decide("talent_vs_view");
    else if (MagicBoxPto.state !== OpenBoxState.WAIT) continue;
    else if (ViewManager.Instance.getTopView()?.viewInfo !== ViewConfig.MAIN) await game.toMain();
    else return;
  }
}

/** Does nothing but tap the task and follow its finger, until the line has come to this place. */
async function playTo(place: number): Promise<void> {
  // After fifty taps without reaching the place, left is 0 and the expectation fails with the
  // current task and the screen's text.
  for (let left = 50; MissionPto.mainId < place; left--) {
    expect(left, `stuck at the task ${MissionPto.mainId}:\n${game.text()}`).toBeGreaterThan(0);
    await game.toMain();
    game.tap("missionBg");
    await comply();
  }
}

test("from the first login, guides and tasks lead through forging, equipping, selling and the first upgrade", async () => {
  await game.beginAs("newcomer", { greeting: true });
  ViewManager.Instance.closeView(ViewConfig.NOTICE);
  await game.see("欢迎主公的到来");
  await comply();
  expect([3, 4].map((guide) => GuidePto.getGuide(guide)?.step)).toEqual([3, 5]);
  await playTo(9);
  expect(MagicBoxPto.boxGrade!.grade).toBe(2);
});

test.each([
  [12, 13, "the commission"],
  [29, 31, "the seal"],
  [105, 106, "the talents' layers"],
  [273, 274, "research"],
])("the tasks from %i to %i lead to %s", async (from, to) => {
  if (from > 100) await game.jump({ days: 5 });
  // The level follows from the task, five tasks to a level: task 12 gives level 3, task 273 gives
  // level 55.
  for (const line of [`$level ${Math.ceil(from / 5)}`, `$mission ${from}`]) await game.command(line);
  if (from > 100) await game.command("$give 103001 15");
  await game.play(2);
  await playTo(to);
  // Stops forging from going on by itself in the last seconds of the test.
  MagicBoxPto.isRepeat = false;
  await game.play(5);
});
