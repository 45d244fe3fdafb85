import type { DailyPackRow } from "#activities/events/tables/event_packs";
import type { Gift } from "#server/world/gifts";

/** The rows of an event's gift table as `giftSeller` sells them. */
export const dailyGifts = (rows: [id: string, row: DailyPackRow][]): (Gift & { id: string; limit: number })[] =>
  rows.map(([id, { limitBuy, freeReward, cost }]) => ({
    id,
    limit: limitBuy,
    renews: "day",
    ...(freeReward ? { reward: freeReward, cost } : { product: id }),
  }));
