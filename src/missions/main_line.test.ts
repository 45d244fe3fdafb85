import { expect, test } from "vitest";
import { serverTable } from "#server/tables";
import { targetOfRow } from "./mission_rules";
import type { MissionRow } from "./tables/mission";

const countOf = (name: string): number => Object.keys(serverTable(name)).length;
const highest = (name: string, field: string): number =>
  Math.max(...Object.values(serverTable(name)).map((row) => (row as Record<string, number>)[field]!));

/** The most that can ever be reached, by tracker; what only counts has no end. */
const limits = (): Record<string, number> => ({
  BoxLvUpTemplate: countOf("info_box_lv"),
  LordLvTemplate: countOf("info_zhugong_lv"),
  PvePassTemplate: countOf("info_pve_pass"),
  DefenceMaxLayerTemplate: countOf("info_defence_war_layer"),
  TrialMJLevelTemplate: countOf("info_trial_mingjiang_level"),
  BuildingUpgradeTemplate: highest("info_building", "maxLV"),
  SoldierLvTemplate: highest("info_character", "maxLv"),
  TalentTotalGradeTemplate: highest("info_talent_upgrade", "id"),
  TreasureComposeTemplate: countOf("info_treasure"),
  GeneralInBattleTemplate: 4,
  MagicalInBattleTemplate: 12,
  HorseApplyTemplate: 1,
  HorseOnhookTemplate: 1,
});

test("no task of the main line asks for more than there is, for a rank too early, or for a feature that is still closed", () => {
  const faults: string[] = [];
  // What the tasks so far have seen to.
  let [level, rank] = [1, 1];
  const asked: Record<string, number> = {};
  const places = Object.entries(serverTable("info_main_mission_config"));
  for (const [key, { mid }] of places) {
    const place = Number(key);
    const row: MissionRow = serverTable("info_mission")[mid]!;
    const { template = "", feature = "" } = row;
    const target = targetOfRow(row);
    const { unlockMission = 0, unlockCondition = 0 } = serverTable("info_lock_lv")[feature] ?? {};
    const say = (fault: string): void => void faults.push(`${place} "${row.description}" (${target}): ${fault}`);
    if (feature && !serverTable("info_lock_lv")[feature]) say(`there is no feature ${feature}`);
    if (unlockMission > place) say(`${feature} opens at the task ${unlockMission}`);
    if (unlockCondition > level) say(`${feature} opens at level ${unlockCondition}, but only ${level} has been asked for`);
    if (target > (limits()[template] ?? Infinity)) say(`there are only ${limits()[template]}`);
    const { pve = 0, defenceWar = 0 } = (row.extraData?.sid && serverTable("info_character")[row.extraData.sid]?.unlockCond) || {};
    const waves = Number(defenceWar) * serverTable("info_defence_war_misc")[1]!.chapterLayerNum;
    if (Number(pve) > (asked["PvePassTemplate"] ?? 0)) say(`these soldiers come with the stage ${pve}`);
    if (waves > (asked["DefenceMaxLayerTemplate"] ?? 0)) say(`these soldiers come with the wave ${waves}`);
    asked[template] = target;
    if (template === "LordLvTemplate") rank = target;
    if (template !== "LvUpTemplate") continue;
    level = target;
    const { maxLv } = serverTable("info_zhugong_lv")[rank]!;
    if (level > maxLv) say(`the rank ends at level ${maxLv}`);
  }
  expect(faults).toEqual([]);
  expect(places.length).toBe(946);
});
