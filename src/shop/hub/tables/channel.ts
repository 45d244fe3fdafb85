import { table } from "#content/table";
import { CHANNEL_LIST } from "#core/settings/sdk_const";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** What a channel sells, and the sign of its currency. */
    channel: { market: number; symbol: string };
    /** The ingot packs of a market. */
    market: { product_id: string[] };
  }
}

const keys = Object.values(CHANNEL_LIST).flatMap((channel) => [channel, `${channel}_verify`]);

export default [
  table("channel", Object.fromEntries(keys.map((key) => [key, { market: 1, symbol: "￥" }]))),
  table("market", { 1: { product_id: [6, 30, 68, 128, 328, 648].map((price) => `yuanbao_${price}`) } }),
];
