/*
 * Adds the legion's daily tasks to the mission table. Each line of the list becomes a row whose id
 * and order follow from its place, and a point of activity is added to its goods. Eight tasks give
 * a member at most 8 points, so the gift's 60 points take at least eight members.
 */
import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { featureOf } from "#missions/features";
import { Mission_Type } from "#missions/mission_const";
import type { MissionExtraData, MissionRow } from "#missions/tables/mission";

/**
 * The first id must equal activeItemId in legion_misc.
 */
const [ACTIVITY, CONTRIBUTION, INGOTS, IRON] = [108008, 103002, 101000, 103000];

/**
 * Place matters: the third line becomes lg1003 with sort 3, so a line put in between renumbers
 * those after it. The amount fills the %d.
 */
const tasks: [description: string, template: string, extraData: MissionExtraData, goods: RewardMap][] = [
  ["锻造%d次", "OpenBoxTemplate", { amount: 50 }, { [CONTRIBUTION]: 30, [IRON]: 5 }],
  ["锻造%d次", "OpenBoxTemplate", { amount: 100 }, { [CONTRIBUTION]: 50, [IRON]: 10 }],
  ["锻造%d次", "OpenBoxTemplate", { amount: 200 }, { [CONTRIBUTION]: 80, [INGOTS]: 20 }],
  ["征收%d次赋税", "PveRewardCountsTemplate", { amount: 1 }, { [CONTRIBUTION]: 30 }],
  ["点将%d次", "RecruitCntTemplate", { amount: 5 }, { [CONTRIBUTION]: 50, [INGOTS]: 20 }],
  ["领悟%d次天赋", "TalentDrawTemplate", { amount: 10 }, { [CONTRIBUTION]: 50 }],
  ["在黑市购买%d次", "ShopBuyTemplate", { amount: 2 }, { [CONTRIBUTION]: 30, [IRON]: 5 }],
  ["挑战蛮族入侵%d次", "FightCountsTemplate", { type: BattleType.AlienInvade, amount: 1 }, { [CONTRIBUTION]: 50, [IRON]: 10 }],
];

/** A member's tasks of each day, "lg1001" and on; each brings the legion a point of activity. */
export default table<MissionRow>(
  "mission",
  tasks.map(([description, template, extraData, goods], i) => ({
    ...{ id: `lg${1001 + i}`, type: Mission_Type.LEGION_TASK, sort: i + 1 },
    ...{ description, template, extraData, reward: { ...goods, [ACTIVITY]: 1 }, feature: featureOf({ template, extraData }) },
  })),
);
