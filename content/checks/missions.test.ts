import { expect, test } from "vitest";
import "#player/basic_pto";
import { table } from "../table";
import { checkMissions } from "./missions";

test("trackers, guides, rows and lines that tables name and nobody has are found", () => {
  const tables = [
    table("guide", { 1: {} }),
    table("mission", { good: { template: "LvUpTemplate", guideIds: [1] }, bad: { template: "PlayerLevelTemplate", guideIds: [777] } }),
    table("sys_guide", { 1: { guide: 1, type: 2, stepId: 1, nextGuide: 2 } }),
  ];
  expect(checkMissions({ tables }).map((message) => message.split(": ")[1])).toEqual([
    'there is no tracker "PlayerLevelTemplate"',
    "there is no guide row 777",
    "there is no line of the narrator 1",
    "there is no system-open guide 2",
  ]);
});
