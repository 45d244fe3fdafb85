import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface TrialMiscRow {
  /** The item that stands for a try. */
  itemId: number;
  maxTryTimes: number;
  /** Seconds. */
  tryRecoverTime: number;
  /** By the number of the day's purchase. */
  buyTryTimesCost: Record<number, RewardMap>;
  afterFastBuffStr: string;
}

export interface TrialLevelRow {
  /** The chapter, and the place in it from 1. */
  cid: number;
  lid: number;
  robot_id: number;
  rewards: RewardMap;
}

export interface TrialChapterRow {
  /** Ten chapters share a name, and are told apart by the number after it. */
  name: string;
  cshow: number;
  levels: number;
  rewards: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_trial_misc: TrialMiscRow;
    pve_trial_level: TrialLevelRow;
    pve_trial_chapter: TrialChapterRow;
    /** By chapter: what each of the first `count` players to finish it gets. */
    pve_trial_reward: { rewards: RewardMap; count: number };
    pve_trial_daily_reward: { dayReward: RewardMap };
  }
}

const NAMES = ["选卒", "论将", "治兵", "略甲", "励士", "势备", "料敌", "兵情", "应变", "延气"];
const [CHAPTERS, LEVELS] = [100, 10];
const [YUANBAO, STONE, JADE] = [101000, 103001, 103005];

const numbered = <Row>(count: number, row: (id: number) => Row) => Array.from({ length: count }, (_, i) => ({ id: i + 1, ...row(i + 1) }));

export const misc: TrialMiscRow = {
  itemId: 108006,
  maxTryTimes: 5,
  tryRecoverTime: 1800,
  buyTryTimesCost: { 1: { [YUANBAO]: 1000 }, 2: { [YUANBAO]: 2000 }, 3: { [YUANBAO]: 3000 } },
  afterFastBuffStr: "齐心协力：本次试炼所有单位攻击、血量降低10%",
};

export default [
  table<TrialMiscRow>("pve_trial_misc", { 1: misc }),
  table<TrialLevelRow>(
    "pve_trial_level",
    numbered(CHAPTERS * LEVELS, (id) => {
      const cid = Math.ceil(id / LEVELS);
      return { cid, lid: id - (cid - 1) * LEVELS, robot_id: 4000 + id, rewards: { [YUANBAO]: 10, [STONE]: 4 + cid } };
    }),
  ),
  table<TrialChapterRow>(
    "pve_trial_chapter",
    numbered(CHAPTERS, (id) => ({
      name: NAMES[Math.floor((id - 1) / 10)]!,
      cshow: ((id - 1) % 10) + 1,
      levels: LEVELS,
      rewards: { [YUANBAO]: 100, [STONE]: 20 * id, [JADE]: 2 * id },
    })),
  ),
  table(
    "pve_trial_reward",
    numbered(CHAPTERS, (id) => ({ rewards: { [YUANBAO]: 190 + 10 * id, [JADE]: 5 * id }, count: 202 - 2 * id })),
  ),
  table(
    "pve_trial_daily_reward",
    numbered(CHAPTERS, (id) => ({ dayReward: { [STONE]: 10 * id, [JADE]: id } })),
  ),
];
