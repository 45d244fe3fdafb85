import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** A kind of point at one level. */
export interface CollectionRow {
  lv: number;
  name: string;
  /** The work from the middle of the track to either end. */
  total: number;
  /** The most miners of one side. */
  dispatchMiner: number;
  rewardTotal: RewardMap;
  icon: string;
  smallIcon: string;
}

export interface MineMiscRow {
  /** Falling thresholds of energy. */
  energyRatio: number[];
  maxEnergy: number;
  /** One miner's power at home, and abroad. */
  ownerPower: number;
  normalPower: number;
  /** The percent of their power that robbers keep: by their number while they are not more than the owner's miners, else from 85 upwards. */
  lowRobNumRatio: Record<number, number>;
  highRobNumRatio: number;
  highRobNumRatioAdd: number;
  minPower: number;
  /** Hours of the day. */
  refreshTime: number[];
  robAutoRefresh: number;
  refreshMineCost: Record<number, RewardMap>;
  /** Seconds between two new lists of areas. */
  matchRefreshTime: number;
  unlockMinerCost: Record<number, RewardMap>;
}

/** A level of the mine: the weight of each point in 10000. */
interface MineRow {
  qualityRatio: Record<number, number>;
  exp?: number;
}

export interface MineRewardRow {
  name: string;
  icon: string;
  isFree: number;
  maxProgress: number;
  onceProgress: number;
  productId?: string;
  rebate?: number;
  reward: RewardMap;
}

interface MineAutoCollectRow {
  dayno: number;
  productId?: string;
  originalPrice?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    collection: CollectionRow;
    mine_misc: MineMiscRow;
    mine: MineRow;
    mine_log: { logText: string };
    mine_reward: MineRewardRow;
    mine_auto_collect: MineAutoCollectRow;
  }
}

/** Name, item, its amount at level 1, and how often in 50 the kind appears. */
const KINDS = [
  ["琉璃矿", 103012, 10, 12],
  ["铜钱窖", 101001, 2000, 10],
  ["精铁矿", 103000, 5, 8],
  ["璞玉矿", 105007, 1, 4],
  ["陨铁矿", 104000, 5, 6],
  ["金砂矿", 101000, 10, 4],
  ["马具箱", 106001, 10, 2],
  ["军令匣", 108003, 1, 4],
] as const;
const LEVELS = [
  { total: 60_000, dispatchMiner: 2, times: 1, weight: 8550 },
  { total: 240_000, dispatchMiner: 3, times: 2, weight: 800 },
  { total: 900_000, dispatchMiner: 4, times: 4, weight: 400 },
  { total: 2_400_000, dispatchMiner: 5, times: 8, weight: 200 },
  { total: 6_000_000, dispatchMiner: 5, times: 15, weight: 50 },
];

const points = KINDS.flatMap(([name, item, amount, share], kind) =>
  LEVELS.map(({ total, dispatchMiner, times, weight }, i) => ({
    weight: (weight * share) / 50,
    row: {
      id: (kind + 1) * 1000 + i + 1,
      lv: i + 1,
      name: `${i + 1}级${name}`,
      total,
      dispatchMiner,
      rewardTotal: { [item]: amount * times },
      icon: `item_${item}`,
      smallIcon: `item_${item}_s`,
    },
  })),
);

export const misc: MineMiscRow = {
  energyRatio: [1000, 800, 500, 200, 10],
  maxEnergy: 1000,
  ownerPower: 1100,
  normalPower: 1000,
  lowRobNumRatio: { 1: 20, 2: 25, 3: 30, 4: 35, 5: 40 },
  highRobNumRatio: 85,
  highRobNumRatioAdd: 5,
  minPower: 100,
  refreshTime: [8, 12, 18, 20],
  refreshMineCost: { 1: { 101000: 200 } },
  robAutoRefresh: 8,
  matchRefreshTime: 120,
  unlockMinerCost: Object.fromEntries(Array.from({ length: 11 }, (_, i) => [i + 1, { 103012: i ? 300 * i : 100 }])),
};

export default [
  table<CollectionRow>(
    "collection",
    points.map(({ row }) => row),
  ),
  table<MineRow>("mine", { 1: { qualityRatio: Object.fromEntries(points.map(({ row, weight }) => [row.id, weight])) } }),
  table<MineMiscRow>("mine_misc", { 1: misc }),
  table("mine_log", {
    1: { logText: "完成%s的完整采集,获得%s" },
    3: { logText: "我抢夺%s的%s,获得%s" },
    5: { logText: "%s抢夺了我的%s,获得%s" },
    7: { logText: "对%s发动攻击，%s获得胜利" },
    8: { logText: "%s对我发动攻击，%s获得胜利" },
  }),
  table<MineRewardRow>("mine_reward", {
    1: { name: "青铜", icon: "img_ore_11", isFree: 1, maxProgress: 10000, onceProgress: 500, reward: { 103012: 300 } },
    2: {
      name: "白银",
      icon: "img_ore_12",
      isFree: 0,
      maxProgress: 10000,
      onceProgress: 200,
      productId: "jbp_1",
      rebate: 2000,
      reward: { 101000: 60000 },
    },
    3: {
      name: "黄金",
      icon: "img_ore_13",
      isFree: 0,
      maxProgress: 10000,
      onceProgress: 100,
      productId: "jbp_2",
      rebate: 1500,
      reward: { 101000: 100000 },
    },
  }),
  table<MineAutoCollectRow>("mine_auto_collect", {
    1: { dayno: 3 },
    2: { dayno: 7, productId: "kzjg_1" },
    3: { dayno: 31, productId: "kzjg_2", originalPrice: 27 },
  }),
];
