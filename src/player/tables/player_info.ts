import { table } from "#content/table";

/** The rules of the player's own record; one row. */
export interface PlayerInfoRow {
  /** Longest name. */
  max_len: number;
  /** From the second rename on. */
  rename_cost: Record<number, number>;
  /** Guides for who wants to rise without enough war merit. */
  guideIds: number[];
  /** What a new role starts with. */
  born_reward: Record<number, number>;
}

/** One level of the player. */
export interface PlayerLvRow {
  /** The war merit that fills it. */
  exp: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    player_info: PlayerInfoRow;
    player_lv: PlayerLvRow;
  }
}

/** Grows evenly at first and faster later, in steps of five. */
function need(level: number): number {
  const even = 45 + ((level - 1) * 40) / 3;
  return Math.round((even * (1 + Math.max(0, level - 10) / 80)) / 5) * 5;
}

export default [
  table<PlayerInfoRow>("player_info", {
    1: { max_len: 7, rename_cost: { 101000: 1000 }, guideIds: [14], born_reward: { 101000: 500, 101001: 10000, 103000: 100, 103010: 11 } },
  }),
  table<PlayerLvRow>("player_lv", Object.fromEntries(Array.from({ length: 1000 }, (_, i) => [i + 1, { exp: need(i + 1) }]))),
];
