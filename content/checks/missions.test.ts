/*
 * Feeds small invented tables to two content checks and compares their messages, in order, with
 * the expected ones. Each message is first cut down to its finding, so the advice at its end can
 * be reworded without breaking a test.
 */
import { expect, test } from "vitest";
import "#player/basic_pto";
import { table } from "../table";
import { checkMissions } from "./missions";
import { checkUnlocks } from "./unlocks";

test("trackers, guides, rows and lines that tables name and nobody has are found", () => {
  const tables = [
    table("guide", { 1: {} }),
    table("mission", { good: { template: "LvUpTemplate", guideIds: [1] }, bad: { template: "PlayerLevelTemplate", guideIds: [777] } }),
    table("sys_guide", { 1: { guide: 1, type: 2, stepId: 1, nextGuide: 2 } }),
  ];
  // No dialog_guide table is given, so stepId 1 fails as a narrator's line although guide row 1
  // exists.
  expect(checkMissions({ tables }).map((message) => message.split(": ")[1])).toEqual([
    'there is no tracker "PlayerLevelTemplate"',
    "there is no guide row 777",
    "there is no line of the narrator 1",
    "there is no system-open guide 2",
  ]);
});

test("a code that nothing locks and a jump without its picture are found", () => {
  const tables = [
    table("lock_lv", { DJ: { id: 1 } }),
    table("jump", { 900: { funName: "gotoLibrary", openId: "CSG", Icon: "icon_jump_900" } }),
  ];
  // Cuts at a comma, or at a colon before " a" or " d": ": draw it" goes, while ": its openId" and
  // ": the atlas" stay.
  expect(checkUnlocks({ tables }, ["DJ", "CSG"]).map((message) => message.split(/,|:(?= [ad])/)[0])).toEqual([
    "UnLockConfig: CSG has no row",
    'jump "900": its openId "CSG" has no row',
    'jump "900": the atlas "common/atlas/array" has no frame "icon_jump_900"',
  ]);
});
