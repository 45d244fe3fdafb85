import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { featureOf } from "#missions/features";
import { Mission_Type } from "#missions/mission_const";
import type { MissionRow } from "#missions/tables/mission";

export interface StartupGiftRow {
  desc: string;
  buyLimit: number;
  sort: number;
  /** A gift without it is sold as the product of its own id. */
  freeReward?: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    task_activity: { desc: string; msnIdList: string[] };
    war_task: { msnIdList: string[] };
    gift_task: StartupGiftRow;
    startup_misc: { scoreId: number };
  }
}

const [INGOTS, COINS, IRON, SUMMONS, SCORE] = [101000, 101001, 103000, 103010, 108007];

/** Every day asks for more of the same seven things. */
const TASKS: { description: string; template: string; amounts: number[]; reward: RewardMap; jumpId?: number; type?: number }[] = [
  { description: "累计登录%d天", template: "LoginCntTemplate", amounts: [1, 2, 3, 4], reward: { [INGOTS]: 50 } },
  { description: "主公等级达到%d级", template: "LvUpTemplate", amounts: [10, 18, 25, 30], reward: { [SUMMONS]: 2 }, jumpId: 23 },
  { description: "累计锻造%d次", template: "OpenBoxTemplate", amounts: [50, 150, 300, 500], reward: { [IRON]: 20 }, jumpId: 23 },
  { description: "累计出售%d件神兵", template: "SellMagicalTemplate", amounts: [20, 80, 200, 350], reward: { [COINS]: 5000 }, jumpId: 23 },
  { description: "累计点将%d次", template: "RecruitCntTemplate", amounts: [5, 15, 30, 50], reward: { [SUMMONS]: 1 }, jumpId: 33 },
  { description: "在黑市购买%d次", template: "ShopBuyTemplate", amounts: [1, 3, 6, 10], reward: { [INGOTS]: 30 }, jumpId: 8 },
  {
    description: "攻城掠地%d次",
    template: "FightCountsTemplate",
    amounts: [1, 5, 10, 15],
    reward: { [IRON]: 15 },
    jumpId: 2,
    type: BattleType.PvPSiege,
  },
];

const days = ["第一天", "第二天", "第三天", "第四天"].map((desc, d) => ({
  desc,
  missions: TASKS.map(({ amounts, type, ...task }, i) => ({
    ...{ id: `sts${d + 1}0${i + 1}`, type: Mission_Type.ZHZS_TASK, sort: i + 1, power: 5 },
    ...{ extraData: { amount: amounts[d], ...(type && { type }) }, ...task },
    feature: featureOf({ template: task.template, extraData: { type } }),
  })),
}));

const powers = [1, 3, 5, 10, 20, 50, 100, 500].map((tenThousands, i) => ({
  ...{ id: `sts${1000 + i}`, type: Mission_Type.ZHZS_FORCE_TASK, sort: i + 1, template: "ForceUpTemplate" },
  description: `战力达到${tenThousands}万`,
  extraData: { amount: tenThousands * 10000 },
  reward: { [INGOTS]: 100 * (i + 1), [IRON]: 20 * (i + 1), [SUMMONS]: i + 1 },
}));

const paidGifts = "揭竿 募兵 屯粮 练军 筑城 拜将 会盟 问鼎 称霸"
  .split(" ")
  .map((name, i) => ({ id: `startup_${i + 1}`, desc: `${name}礼包`, buyLimit: 1, sort: i + 2 }));

export default [
  table<MissionRow>("mission", [...days.flatMap(({ missions }) => missions), ...powers]),
  table(
    "task_activity",
    days.map(({ desc, missions }, d) => ({ id: d + 1, desc, msnIdList: missions.map(({ id }) => id) })),
  ),
  table("war_task", { 1: { msnIdList: powers.map(({ id }) => id) } }),
  table<StartupGiftRow>("gift_task", [
    { id: "startup_free", desc: "免费礼包", buyLimit: 1, sort: 1, freeReward: { [INGOTS]: 100, [IRON]: 20, [SUMMONS]: 1 } },
    ...paidGifts,
  ]),
  table("startup_misc", { 1: { scoreId: SCORE } }),
];
