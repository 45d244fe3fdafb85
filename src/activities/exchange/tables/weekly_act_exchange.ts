import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface ExchangeRow {
  actId: number;
  /** How often it can be had. */
  afford: number;
  /** The round, or the level of the vault, from which it is open. */
  roundLimit: number;
  /** One item each. */
  cost: RewardMap;
  good: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    weekly_act_exchange: ExchangeRow;
  }
}

/** The forge event's vault: each level's price and goods. Within a level they are worth about the same. */
const LEVELS: [price: number, goods: RewardMap[]][] = [
  [4, [{ 103000: 100 }, { 108003: 10 }, { 103001: 50 }]],
  [20, [{ 103010: 10 }, { 104000: 100 }, { 106001: 200 }]],
  [40, [{ 103011: 20 }, { 105007: 15 }, { 200100: 7 }]],
  [60, [{ 103204: 6 }, { 109014: 3 }, { 230100: 4 }]],
  [90, [{ 200103: 5 }, { 109015: 2 }, { 103205: 2 }]],
];

export default table<ExchangeRow>(
  "weekly_act_exchange",
  LEVELS.flatMap(([price, goods], level) =>
    goods.map((good, i) => ({ id: 40 + 3 * level + i, actId: 4, afford: 5 - level, roundLimit: level + 1, cost: { 112009: price }, good })),
  ),
);
