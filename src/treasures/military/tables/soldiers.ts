/*
 * Supplies the numbers behind soldier training, namely experience by item, rewards by soldier and
 * level and a batch size, together with the texts of the damage bonuses. The ids built here have
 * to agree with the character table, which refers to the same soldiers and bonus codes.
 */
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { rewardLadder } from "#pve/city/tables/ladders";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** By item. */
    soldier_item_exp: { exp: number };
    /** By soldier, and in it by level. */
    soldier_level_reward: { reward: Record<number, RewardMap> };
    soldier_misc: { batchExpNum: number };
  }
}

/** For each of these foes more damage dealt, then for each less taken. */
const bonuses = (first: number, belong: number, foes: string[]): [string, BuffDescRow][] =>
  [...foes.map((foe) => [`灭${foe}`, `对${foe}将增伤`]), ...foes.map((foe) => [`抗${foe}`, `受${foe}将减伤`])].map(([name, desc], i) => [
    `CF${first + i}`,
    { name: name!, desc: desc!, descTag: [1], belong },
  ]);

/**
 * The codes run on from the first number: bonuses(1004, 2, ...) with four foes makes CF1004 to
 * CF1007 for 灭 and CF1008 to CF1011 for 抗. Spreading the string gives one foe for each character.
 * Soldier 105 has no reward ladder, as it has no levels either.
 */
export default [
  table("soldier_item_exp", { 103004: { exp: 1 }, 103013: { exp: 3 }, 103014: { exp: 10 } }),
  table(
    "soldier_level_reward",
    Object.fromEntries([101, 102, 103, 104, 106, 107].map((sid) => [sid, { reward: rewardLadder(103000, 0.5) }])),
  ),
  table("soldier_misc", { 1: { batchExpNum: 10 } }),
  table<BuffDescRow>("buff_desc", Object.fromEntries([...bonuses(2001, 1, [..."魏蜀吴群"]), ...bonuses(1004, 2, [..."盾剑弓扇"])])),
];
