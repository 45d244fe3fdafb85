/** A reward or a cost: item ids to amounts. Integer keys come first and ascending, so its lists are sorted by item. */
export type RewardMap = Record<string, number>;

export interface RewardEntry {
  id: number;
  amount: number;
}

/** One element of a map turned into a list. */
export interface KeyValueEntry<V = unknown> {
  key: number | string;
  value: V;
}

/** A large number of the server: high × 2147483648 + low. */
export type Int64Pair = readonly [high: number, low: number];
