import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { featureOf } from "#missions/features";
import { Mission_Type } from "#missions/mission_const";
import type { MissionExtraData, MissionRow } from "#missions/tables/mission";

type Daily = [description: string, template: string, extraData: MissionExtraData, jumpId?: number];

/** Each game's daily missions pay its play item. */
const everyDay: Daily[] = [
  ["登录%d次游戏", "LoginCntTemplate", { amount: 1 }],
  ["锻造%d次", "OpenBoxTemplate", { amount: 100 }, 23],
  ["征收%d次赋税", "PveRewardCountsTemplate", { amount: 2 }, 7],
  ["攻城掠地%d次", "FightCountsTemplate", { type: BattleType.PvPSiege, amount: 3 }, 2],
  ["在黑市购买%d次", "ShopBuyTemplate", { amount: 2 }, 8],
];

const games = [
  {
    key: "msxf",
    item: 112002,
    daily: Mission_Type.GUY_HUNT_ACTIVE_TASK,
    own: ["点将%d次", "RecruitCntTemplate", { amount: 10 }, 33] as Daily,
    challenge: { type: Mission_Type.GUY_HUNT_TASK, description: "累计寻访%d次", template: "GuyHuntCntTemplate" },
    prize: (step: number): RewardMap => ({ 103010: 2 * step, ...(step % 4 ? { 103011: step } : { 200103: 1 }) }),
  },
  {
    key: "lyxb",
    item: 112004,
    daily: Mission_Type.TREA_HUNT_ACTIVE_TASK,
    own: ["鉴宝%d次", "TreasureRecruitTemplate", { amount: 5 }, 26] as Daily,
    challenge: { type: Mission_Type.TREA_HUNT_TASK, description: "累计探宝%d次", template: "TreaHuntCntTemplate" },
    prize: (step: number): RewardMap => ({ 105007: 5 * step, ...(step % 4 ? { 101000: 100 * step } : { 109014: 1 }) }),
  },
  {
    key: "spyw",
    item: 112006,
    daily: Mission_Type.WAR_SIMULATE_ACTIVE_TASK,
    own: ["研究战法%d次", "ZhanfaDrawTemplate", { amount: 5 }, 27] as Daily,
    challenge: { type: Mission_Type.WAR_SIMULATE_TASK, description: "累计演武%d次", template: "WarSimulateCntTemplate" },
    prize: (step: number): RewardMap => ({ 103006: 200 * step, ...(step % 4 ? { 101000: 100 * step } : { 103204: 1 }) }),
  },
];

const PLAYS = [5, 10, 20, 30, 50, 80, 120, 200];

export default table<MissionRow>(
  "mission",
  games.flatMap(({ key, item, daily, own, challenge, prize }) => [
    ...[...everyDay, own].map(([description, template, extraData, jumpId], i) => ({
      ...{ id: `${key}${1001 + i}`, type: daily, sort: i + 1, description, template, extraData, jumpId },
      reward: { [item]: i ? 1 : 2, 101001: 5000 },
      feature: featureOf({ template, extraData }),
    })),
    ...PLAYS.map((amount, i) => ({ id: `${key}${2001 + i}`, ...challenge, sort: i + 1, extraData: { amount }, reward: prize(i + 1) })),
  ]),
);
