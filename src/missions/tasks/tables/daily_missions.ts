/*
 * Builds the rows of the daily and weekly tasks from two compact lists and passes them on as the
 * "mission" table. A tuple holds what is particular to its task, while `rows` derives the id, sort
 * number, default guides and feature from the tuple's position, jump and template. The order of a
 * list is therefore data: moving an entry changes its id.
 */
import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import { featureOf } from "../../features";
import { Mission_Type } from "../../mission_const";
import type { MissionExtraData, MissionRow } from "../../tables/mission";

const [INGOTS, COINS, IRON, SUMMONS] = [101000, 101001, 103000, 103010];
/** To places of the jump table: guides for the main screen's strip, which shows these tasks when the main line is done. */
const WAYS: Record<number, number[]> = {
  2: [34, 10903],
  3: [34, 57],
  7: [25, 26, 27],
  8: [10901],
  11: [30, 31, 40, 41],
  30: [34, 53, 91, 92],
  32: [34, 55, 94],
  48: [34, 55, 10902],
};

/**
 * Read by position in `rows`, so a changed order here must be followed there and in both lists.
 * `%d` stands for the amount: "锻造%d次" with amount 10 appears as "锻造10次".
 */
type Task = [
  description: string,
  template: string,
  extraData: MissionExtraData,
  power: number,
  more: Pick<MissionRow, "reward" | "jumpId" | "guideIds">,
];

/**
 * Append rather than insert, since an insertion shifts the id of each later entry. The third one
 * is "dl1003" with sort 3. `power` is what a claim adds to the score: claiming the first and third
 * gives 10 + 20 = 30.
 */
const daily: Task[] = [
  ["登录%d次游戏", "LoginCntTemplate", { amount: 1 }, 10, { reward: { [INGOTS]: 20 } }],
  ["签到1次", "SignTemplate", { amount: 1 }, 10, { reward: { [IRON]: 5 }, jumpId: 10, guideIds: [10901] }],
  ["锻造%d次", "OpenBoxTemplate", { amount: 10 }, 20, { reward: { [INGOTS]: 20, [IRON]: 10 }, jumpId: 23, guideIds: [14] }],
  ["出售%d件神兵", "SellMagicalTemplate", { amount: 5 }, 20, { reward: { [COINS]: 2000, [IRON]: 5 }, jumpId: 23, guideIds: [14] }],
  ["点将%d次", "RecruitCntTemplate", { amount: 3 }, 20, { reward: { [INGOTS]: 20, [SUMMONS]: 1 }, jumpId: 33, guideIds: [1, 2] }],
  ["查看%d次排行榜", "RankSeeTemplate", { amount: 1 }, 10, { reward: { [COINS]: 2000 }, jumpId: 48 }],
  ["在黑市购买%d次", "ShopBuyTemplate", { amount: 1 }, 20, { reward: { [IRON]: 10 }, jumpId: 8 }],
  ["刷新%d次黑市", "ShopRefreshTemplate", { amount: 1 }, 10, { reward: { [COINS]: 2000 }, jumpId: 8 }],
  ["征收%d次赋税", "PveRewardCountsTemplate", { amount: 2 }, 20, { reward: { [IRON]: 10 }, jumpId: 7 }],
  ["完成%d个资源点采集", "MineCollectOrRobCompeteTemplate", { amount: 1 }, 10, { reward: { [INGOTS]: 20 }, jumpId: 11 }],
  ["攻城掠地%d次", "FightCountsTemplate", { type: BattleType.PvPSiege, amount: 3 }, 20, { reward: { [IRON]: 15 }, jumpId: 2 }],
  ["挑战蛮族入侵%d次", "FightCountsTemplate", { type: BattleType.AlienInvade, amount: 3 }, 20, { reward: { [IRON]: 15 }, jumpId: 32 }],
];

/**
 * Numbered apart from the daily list: "wk1003" is the third entry here, the 500 forgings.
 */
const weekly: Task[] = [
  ["登录游戏%d天", "LoginCntTemplate", { amount: 5 }, 20, { reward: { [INGOTS]: 100 } }],
  [
    "完成%d个日常任务",
    "DailyMissionCompeteCntTemplate",
    { type: Mission_Type.DAILY_TASK, amount: 30 },
    30,
    { reward: { [INGOTS]: 150, [SUMMONS]: 3 } },
  ],
  ["锻造%d次", "OpenBoxTemplate", { amount: 500 }, 30, { reward: { [INGOTS]: 100, [IRON]: 50 }, jumpId: 23, guideIds: [14] }],
  ["出售神兵获得%d金钱", "SellGoldTemplate", { itemId: COINS, amount: 50000 }, 20, { reward: { [IRON]: 50 }, jumpId: 23, guideIds: [14] }],
  ["点将%d次", "RecruitCntTemplate", { amount: 30 }, 30, { reward: { [SUMMONS]: 5 }, jumpId: 33, guideIds: [1, 3] }],
  ["在黑市购买%d次", "ShopBuyTemplate", { amount: 10 }, 20, { reward: { [COINS]: 20000 }, jumpId: 8 }],
  ["完成%d个资源点采集", "MineCollectOrRobCompeteTemplate", { amount: 10 }, 20, { reward: { [IRON]: 50 }, jumpId: 11 }],
  ["演武场挑战%d次", "FightCountsTemplate", { type: BattleType.Maneuver, amount: 10 }, 20, { reward: { [INGOTS]: 100 }, jumpId: 30 }],
  ["群雄争霸完成%d场战斗", "FightCountsTemplate", { type: BattleType.PvPMatch, amount: 5 }, 20, { reward: { [INGOTS]: 100 }, jumpId: 3 }],
];

/**
 * `more` is spread last, so an entry's own `guideIds` replaces the list found in `WAYS`. Jump 48
 * gets [34, 55, 10902] from there; jump 23 has no entry and brings [14] itself. Without a jump,
 * key 0 finds nothing and `guideIds` stays undefined.
 */
const rows = (prefix: string, type: Mission_Type, tasks: Task[]) =>
  tasks.map(([description, template, extraData, power, more], i) => ({
    ...{ id: `${prefix}${1001 + i}`, type, sort: i + 1, guideIds: WAYS[more.jumpId ?? 0] },
    ...{ description, template, extraData, power, ...more },
    feature: featureOf({ template, extraData }),
  }));

/** The tasks of each day, "dl1001" and on, and of each week, "wk1001" and on. */
export default table<MissionRow>("mission", [...rows("dl", Mission_Type.DAILY_TASK, daily), ...rows("wk", Mission_Type.WEEK_TASK, weekly)]);
