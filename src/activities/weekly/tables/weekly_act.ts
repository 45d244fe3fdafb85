import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";

/** The rules of one of the three weekly games. */
export interface WeeklyActMiscRow {
  /** One item: what one play costs. */
  pickCost: RewardMap;
  /** The plays of the multi button. */
  multiTimes: number;
  pickReward?: [weight: number, reward: RewardMap][];
  /** In 1/10000. A code is the quality of fragments, or ten times that of whole items. */
  pickRewardShow?: [code: number, rate: number][];
  pickExtraRate?: number;
  pickExtraRwrd?: RewardMap;
  /** Hours before its end at which an activity's stop notice falls. */
  exStopHour?: number;
  /** For the server: the type of the daily missions, and what each play item becomes that is left at the end. */
  msnType: number;
  transReward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    weekly_act_misc: WeeklyActMiscRow;
  }
}

export const usual = { multiTimes: 10, transReward: { 101000: 100 } };

export default [
  table<WeeklyActMiscRow>("weekly_act_misc", {
    1: { ...usual, pickCost: { 112002: 1 }, msnType: Mission_Type.GUY_HUNT_ACTIVE_TASK },
    2: {
      ...usual,
      pickCost: { 112004: 1 },
      msnType: Mission_Type.TREA_HUNT_ACTIVE_TASK,
      pickReward: [
        [1000, { 105007: 1 }],
        [3250, { 105007: 3 }],
        [2500, { 105007: 5 }],
        [1500, { 105007: 7 }],
        [900, { 105007: 10 }],
        [400, { 105007: 15 }],
        [350, { 109014: 1 }],
        [100, { 109015: 1 }],
      ],
      pickRewardShow: [
        [2, 2550],
        [20, 850],
        [3, 3000],
        [30, 1000],
        [4, 1700],
        [40, 450],
        [5, 350],
        [8, 100],
      ],
    },
    3: {
      ...usual,
      pickCost: { 112006: 1 },
      msnType: Mission_Type.WAR_SIMULATE_ACTIVE_TASK,
      pickReward: [
        [24, { 103006: 100 }],
        [35, { 103006: 200 }],
        [25, { 103006: 300 }],
        [10, { 103006: 600 }],
        [5, { 103204: 1 }],
        [1, { 103205: 1 }],
      ],
      pickRewardShow: [
        [4, 9400],
        [40, 500],
        [50, 100],
      ],
    },
  }),
];
