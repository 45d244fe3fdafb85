import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** Prices by the number of the day's quick fight; `maxNormalMopCnt` is the most without the month card. */
    trial_mingjiang_misc: { mopUpCostMap: Record<number, Record<number, number>>; maxNormalMopCnt: number };
  }
}

const prices = [0, 0, 50, 100, 150, 200, 250, 300];

export default table("trial_mingjiang_misc", {
  1: { mopUpCostMap: Object.fromEntries(prices.map((price, i) => [i + 1, price ? { 101000: price } : {}])), maxNormalMopCnt: 6 },
});
