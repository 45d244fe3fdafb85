import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { featureOf } from "#missions/features";
import { Mission_Type } from "#missions/mission_const";
import type { MissionRow } from "#missions/tables/mission";

export interface AllyMiscRow {
  /** The plank that a build takes, and the crystal that pays in the vault. */
  buildCostItemId: number;
  exchangeId: number;
  /** The most builds at once. */
  drawMax: number;
  maxLevel: number;
  buildReward: RewardMap;
  /** The levels at which the tent gets a grander picture. */
  imgLvArr: number[];
}

/** A level of the tent. Its aura adds `upPercent` to the merit of forging, `maxCnt` times a day. */
export interface AllyLevelRow {
  levelUpNeedExp?: number;
  maxCnt: number;
  upPercent: number;
}

/** An offer of the vault, open from the level `productLv`. */
export interface AllyExchangeRow {
  limit: number;
  productLv: number;
  /** One item each. */
  cost: RewardMap;
  good: RewardMap;
}

/** `cnt` is a number of builds, or a level of the tent. */
export interface AllyAchievementRow {
  cnt: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    bhhm_misc: AllyMiscRow;
    bhhm_lv: AllyLevelRow;
    bhhm_exchange: AllyExchangeRow;
    bhhm_player_cj: AllyAchievementRow;
    bhhm_legion_cj: AllyAchievementRow;
  }
}

const [PLANK, CRYSTAL] = [103023, 103024];
const fromOne = <Row>(rows: Row[]): Record<number, Row> => Object.fromEntries(rows.map((row, i) => [i + 1, row]));

const needs = [100, 300, 600, 1000, 1500, 2000, 2500, 3000, 3500, 4000, 4500, 5000, 5500, 6000, 6500, 7000, 8000, 9000, 10000];
const levels = [...needs, undefined].map((levelUpNeedExp, i) => ({
  levelUpNeedExp,
  maxCnt: 100 * Math.min(18, i < 9 ? i + 1 : i),
  upPercent: i < 9 ? 10 : i < 19 ? 20 : 30,
}));

const vault: [price: number, limit: number, goods: RewardMap[]][] = [
  [5, 2, [{ 103000: 100 }, { 104000: 50 }, { 108003: 5 }]],
  [20, 3, [{ 103010: 10 }, { 106001: 200 }, { 105007: 10 }]],
  [60, 4, [{ 103011: 40 }, { 105905: 4 }, { 103205: 2 }]],
];

const builds = [10, 20, 30, 50, 80, 100, 130, 160, 200, 250, 300, 350, 400, 450, 500, 600, 700, 800, 900, 1000];

const deeds: [description: string, template: string, amount: number, jumpId?: number, type?: number][] = [
  ["登录%d天", "LoginCntTemplate", 1],
  ["锻造%d次", "OpenBoxTemplate", 100, 23],
  ["点将%d次", "RecruitCntTemplate", 5, 33],
  ["征收%d次赋税", "PveRewardCountsTemplate", 2, 7],
  ["在黑市购买%d次", "ShopBuyTemplate", 2, 8],
  ["攻城掠地%d次", "FightCountsTemplate", 3, 2, BattleType.PvPSiege],
];

export default [
  table<AllyMiscRow>("bhhm_misc", {
    1: {
      buildCostItemId: PLANK,
      exchangeId: CRYSTAL,
      drawMax: 10,
      maxLevel: 20,
      buildReward: { [CRYSTAL]: 1, 108011: 1 },
      imgLvArr: [1, 10, 15],
    },
  }),
  table<AllyLevelRow>("bhhm_lv", fromOne(levels)),
  table<AllyExchangeRow>(
    "bhhm_exchange",
    fromOne(
      vault.flatMap(([price, limit, goods], i) => goods.map((good) => ({ limit, productLv: i + 1, cost: { [CRYSTAL]: price }, good }))),
    ),
  ),
  table<AllyAchievementRow>(
    "bhhm_player_cj",
    fromOne(builds.map((cnt, i) => ({ cnt, reward: { 101000: 100 + 50 * i, 103000: 20 + 10 * i, [PLANK]: 1 + Math.floor(i / 4) } }))),
  ),
  table<AllyAchievementRow>(
    "bhhm_legion_cj",
    fromOne(needs.map((_, i) => ({ cnt: i + 2, reward: { 103002: 100 + 50 * i, [PLANK]: 1 + Math.floor(i / 6) } }))),
  ),
  table<MissionRow>(
    "mission",
    deeds.map(([description, template, amount, jumpId, type], i) => ({
      id: `bhhm${1001 + i}`,
      type: Mission_Type.BHHM_MISSIPN,
      description,
      template,
      jumpId,
      sort: i + 1,
      extraData: { amount, type },
      feature: featureOf({ template, extraData: { type } }),
      reward: { [PLANK]: 2, 101000: 50 },
    })),
  ),
];
