import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

interface AdvRow {
  /** The placements on the two store apps and on the Huawei quick game. */
  android: string;
  ios: string;
  huawei: string;
  /** Plays a day; below 0 without limit. */
  count: number;
  /** Seconds between two plays. */
  cd: number;
  /** 2 is a gift of the shop. */
  type: 1 | 2;
  icon?: string;
  extra?: { accelerate_secs?: number; ad_pack_id?: number };
  /** What it costs not to watch it. */
  skip_need_items?: RewardMap;
}

interface AdvGiftRow {
  ad_id: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    adv: AdvRow;
    adv_gift: AdvGiftRow;
  }
}

const advert = (id: number, count: number, more: Partial<AdvRow> = {}): [number, AdvRow] => [
  id,
  { android: `android_reward_${id}`, ios: `ios_reward_${id}`, huawei: `huawei_reward_${id}`, count, cd: 0, type: 1, ...more },
];
const gift = (id: number, pack: number): [number, AdvRow] =>
  advert(id, 1, { type: 2, icon: `icon_ad_gift_${id - 1}`, extra: { ad_pack_id: pack } });

export default [
  table<AdvRow>(
    "adv",
    Object.fromEntries([
      // The forge's upgrade.
      advert(1, -1, { cd: 7200, extra: { accelerate_secs: 1800 }, skip_need_items: { 101000: 100 } }),
      // The shop's gifts.
      gift(2, 1001),
      gift(3, 1002),
      gift(4, 1003),
      gift(5, 1004),
      // Mines, horses, recruiting, idle rewards, war tactics, treasures.
      advert(7, 3),
      advert(8, 3),
      advert(9, 2),
      advert(10, 1),
      advert(11, 2),
      advert(12, 2),
      // Packs of the legion brawl, the dungeon, the coupon wheel, the dig and the alliance; 15 is a free turn of the wheel.
      advert(13, -1, { extra: { ad_pack_id: 1005 } }),
      advert(14, -1),
      advert(15, 2),
      advert(16, -1),
      advert(17, -1),
      advert(18, -1),
    ]),
  ),
  table<AdvGiftRow>("adv_gift", {
    1001: { ad_id: 2, reward: { 101000: 100 } },
    1002: { ad_id: 3, reward: { 103000: 20 } },
    1003: { ad_id: 4, reward: { 103010: 5 } },
    1004: { ad_id: 5, reward: { 103006: 200 } },
    1005: { ad_id: 13, reward: { 112017: 1 } },
  }),
];
