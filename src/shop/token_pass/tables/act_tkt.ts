import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface TokenLevelRow {
  /** The score that it needs. */
  cost: number;
  sort: number;
  freeReward: RewardMap;
  paiedReward: RewardMap[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    act_tkt: TokenLevelRow;
    /** Without a `freeReward` the id is also a purchase product. */
    act_tkt_gift: { desc: string; sort: number; buyLimit: number; freeReward?: RewardMap };
    /** Blessings for so many gifts bought. */
    act_tkt_jackpot: { giftBuyCnt: number; reward: RewardMap };
    act_tkt_misc: {
      tokenProductId: string;
      scoreItemId: number;
      freeDailyReward: RewardMap;
      /** The missions that the server hands out. */
      msnList: string[];
      jackpotBuyNeed: number;
      jackpotReward: RewardMap;
      jackpotSpecList: number[];
    };
  }
}

const rows = <T>(count: number, row: (id: number) => T): Record<number, T> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, row(i + 1)]));

function level(id: number): TokenLevelRow {
  const paid = { 101000: id > 10 ? 4000 : 1000 * Math.min(id, 3) };
  return {
    cost: id <= 4 ? 20 * (id - 1) : 30 * (id - 2),
    sort: id,
    freeReward: { 101000: id <= 14 ? 500 : 1000 },
    paiedReward: [paid, paid],
  };
}

const blessing = (id: number): RewardMap => (id % 5 ? { 200103: Math.ceil(id / 5) } : { 200191: 1 });

export default [
  table("act_tkt", rows(22, level)),
  table("act_tkt_gift", {
    tkt_gift_1: { desc: "三国令18元礼包", sort: 1, buyLimit: 1 },
    tkt_gift_2: { desc: "三国令68元礼包", sort: 2, buyLimit: 1 },
  }),
  table(
    "act_tkt_jackpot",
    rows(25, (id) => ({ giftBuyCnt: id <= 2 ? 3 * id : 5 * (id - 1), reward: blessing(id) })),
  ),
  table("act_tkt_misc", {
    1: {
      tokenProductId: "three_kingdoms_token",
      scoreItemId: 108010,
      freeDailyReward: { 103000: 20 },
      msnList: Object.values(rows(12, (id) => `sgl${1000 + id}`)),
      jackpotBuyNeed: 3,
      jackpotReward: blessing(1),
      jackpotSpecList: [5, 10, 15, 20, 25],
    },
  }),
];
