import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { type DailyPackRow, dailyPacks, packProducts } from "../../events/tables/event_packs";

declare module "#core/data/table_manager" {
  interface TableRows {
    act_horse_misc: { drawCostItemId: number; drawWeight: [weight: number, reward: RewardMap][]; stopRunTime: string };
    act_horse_gift: DailyPackRow;
  }
}

const COIN = 112012;

export default [
  table("act_horse_misc", {
    1: {
      drawCostItemId: COIN,
      drawWeight: [
        [3000, { 106000: 200 }],
        [2200, { 106001: 20 }],
        [1700, { 106000: 500 }],
        [1200, { 106001: 50 }],
        [750, { 106001: 100 }],
        [250, { 230100: 1 }],
        [800, { 106000: 1000 }],
        [100, { 230104: 1 }],
      ],
      stopRunTime: "2099-12-31 23:59:59",
    },
  }),
  table("act_horse_gift", dailyPacks("blxm", { name: "战备", itemId: COIN, forIngots: 3, limitOf: () => 1 })),
  table("ios_iap", packProducts("blxm", "战备", 42, { [COIN]: 0.34 })),
];
