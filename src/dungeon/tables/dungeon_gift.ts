import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface DungeonGiftRow {
  name: string;
  /** 1 free, 2 for the advert `extra.id`, 3 for its `price`, 4 a product, which also says what is in it. */
  type: number;
  /** A day; -1 is without limit. */
  buyTimes: number;
  reward?: RewardMap;
  price?: RewardMap;
  extra?: { id: number };
  productId?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_gift: DungeonGiftRow;
  }
}

const PAID = ["初探", "寻踪", "破障", "摸金", "搬山", "卸岭", "至尊"];

export default table<DungeonGiftRow>("dungeon_gift", [
  { id: 1, name: "地宫免费礼包", type: 1, buyTimes: 1, reward: { 103000: 20 } },
  { id: 2, name: "地宫广告礼包", type: 2, buyTimes: 2, extra: { id: 14 }, reward: { 250018: 10 } },
  { id: 3, name: "地宫元宝礼包", type: 3, buyTimes: 5, price: { 101000: 4000 }, reward: { 103000: 5, 250011: 3 } },
  ...PAID.map((name, i) => ({ id: 4 + i, name: `地宫${name}礼包`, type: 4, buyTimes: 1, productId: `dglb_${i + 1}` })),
]);
