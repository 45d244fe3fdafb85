import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** Stamina: purchases a day, and their price from which purchase on. */
    match_misc: { buyTiliCnt: number; tiliBuyCostYuanbao: Record<string, number> };
    /** A search costs level / xfactor + yfactor. */
    pvp_misc: { dailyWinCnt: number; searchCostItemId: number; searchCostFactor: { xfactor: number; yfactor: number } };
  }
}

export default [
  table("match_misc", { 1: { buyTiliCnt: 5, tiliBuyCostYuanbao: { 1: 500, 3: 1000 } } }),
  table("pvp_misc", { 1: { dailyWinCnt: 60, searchCostItemId: 101001, searchCostFactor: { xfactor: 3, yfactor: 2 } } }),
];
