import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface ManeuverMiscRow {
  /** The ticket; the limits say how many may be held, and how many more with each card. */
  itemId: number;
  itemLimit: number;
  yuekaAddItemLimit: number;
  zhongshenAddItemLimit: number;
  jrAddItemLimit: number;
  /** Seconds without fights before the week ends. */
  settleProtectTime: number;
  fightReward: RewardMap;
  refreshCost: RewardMap;
  /** The server decides a fight at once for an attacker who is stronger by so many percent. */
  skipForceRate: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    maneuver_misc: ManeuverMiscRow;
    /** By the first place of a band. */
    maneuver_daily_reward: { reward: RewardMap[] };
    maneuver_weekly_reward: { reward: RewardMap[] };
  }
}

const [IRON, JADE, INGOTS, STEEL] = [104000, 104001, 101000, 103000];

const daily = (iron: number, ingots: number) => ({ reward: [{ [IRON]: iron }, { [INGOTS]: ingots }] });
const weekly = (jade: number, amount: number, item = INGOTS) => ({ reward: [{ [JADE]: jade }, { [item]: amount }] });

export const misc: ManeuverMiscRow = {
  itemId: 103015,
  itemLimit: 3,
  yuekaAddItemLimit: 3,
  zhongshenAddItemLimit: 3,
  jrAddItemLimit: 3,
  settleProtectTime: 300,
  fightReward: { 101001: 2000, [IRON]: 2 },
  refreshCost: { 101001: 100 },
  skipForceRate: 20,
};

export default [
  table<ManeuverMiscRow>("maneuver_misc", { 1: misc }),
  table("maneuver_daily_reward", {
    1: daily(60, 3000),
    2: daily(40, 2000),
    3: daily(30, 1000),
    4: daily(24, 800),
    5: daily(20, 500),
    6: daily(10, 500),
    11: daily(6, 500),
    21: daily(4, 500),
    51: daily(2, 100),
    501: daily(1, 100),
  }),
  table("maneuver_weekly_reward", {
    1: weekly(50, 20000),
    2: weekly(40, 15000),
    3: weekly(30, 10000),
    4: weekly(25, 8000),
    5: weekly(25, 6000),
    6: weekly(20, 4000),
    11: weekly(20, 200, STEEL),
    51: weekly(15, 100, STEEL),
    501: weekly(10, 60, STEEL),
  }),
];
