/*
 * Holds the limits of the campaign and the invasion, and builds the invasion's damage goals from a
 * plain list.
 */
import { table } from "#content/table";
import type { Int64Pair } from "#core/data/records";

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_misc: { max_buy_quick_hook: number; max_lv: number; next_show_lv: number; jump_next_time: number };
    alien_invade_misc: { fightTimes: number; stepOverStep: number; stepOverReward: number };
    /** The row's id is the number of rewards. */
    alien_invade_hurt_reward: { needDamage: Int64Pair };
  }
}

/**
 * In units of ten thousand. The position sets the row's id, so a value put in the middle raises
 * the ids of those after it. The last one, 10000, becomes row 20 with 100,000,000, small enough to
 * leave the pair's first half at 0.
 */
const damages = [1, 3, 5, 8, 10, 20, 30, 50, 80, 120, 160, 200, 400, 700, 1000, 2000, 4000, 6000, 8000, 10000];

export default [
  table("pve_misc", { 1: { max_buy_quick_hook: 6, max_lv: 820, next_show_lv: 7, jump_next_time: 5 } }),
  table("alien_invade_misc", { 1: { fightTimes: 5, stepOverStep: 100_000_000, stepOverReward: 1 } }),
  table(
    "alien_invade_hurt_reward",
    Object.fromEntries(damages.map((tenThousands, i) => [i + 1, { needDamage: [0, tenThousands * 10000] }])),
  ),
];
