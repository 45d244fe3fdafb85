import { table } from "#content/table";

/** One tier of the bonus on merit. */
export interface MeritTierRow {
  /** Forge items spent since the purchase. */
  levelUpNeedCnt: number;
  upPercent: number;
  /** How often a day it is granted. */
  maxCnt: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    imperial_seal_misc: { productId: string };
    imperial_seal_lv: MeritTierRow;
  }
}

const needs = [0, 1000, 2000, 4000, 6000, 10000, 14000, 20000, 26000, 32000];

export default [
  table("imperial_seal_misc", { 1: { productId: "cgyx_1" } }),
  table<MeritTierRow>(
    "imperial_seal_lv",
    needs.map((levelUpNeedCnt, i) => ({
      id: i + 1,
      levelUpNeedCnt,
      upPercent: Math.min(30, 10 + 10 * Math.floor(i / 3)),
      maxCnt: 550 + 50 * i,
    })),
  ),
];
