import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { product, type ProductRow } from "#sdk/products";
import { worthFor } from "../../tables/worth";

export interface GiftRcmdRow {
  name: string;
  bgImg: string;
  /** Seconds until it may come again, and that it stays. */
  cd: number;
  remain: number;
  /** What makes the server push it. */
  spec_op: string;
  /** For "lv_up": the level at which it comes. */
  level?: number;
  /** Its rows of "gift_rcmd_data". */
  offers: number[];
}

/** An offer: it has a product or a price in items. */
export interface GiftRcmdDataRow {
  /** What it is worth: "450%". */
  desc: string;
  productId?: string;
  cost_rsrc?: RewardMap;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    gift_rcmd: GiftRcmdRow;
    gift_rcmd_data: GiftRcmdDataRow;
  }
}

/** With the items that each yuan brings, and the prices of its offers. */
type Gift = [trigger: string, name: string, picture: string, perYuan: RewardMap, prices: number[], level?: number];

const SMALL = [6, 30, 68];
const LARGE = [128, 328];

const usual: Gift[] = [
  ["mbox_open", "锻造礼包：天工锤不足", "forge", { 103000: 20, 108003: 1 }, SMALL],
  ["mbox_accelerate", "锻造礼包：加速令不足", "forge", { 108003: 3, 101001: 5000 }, SMALL],
  ["treasure_up", "宝物礼包：升级宝物", "treasure", { 105000: 10, 105007: 1 }, SMALL],
  ["jiangyin_up", "将印礼包：升级将印", "treasure", { 104000: 20, 104001: 1 }, SMALL],
  ["horse_up", "坐骑礼包：饲料不足", "horse", { 106000: 100, 106001: 10 }, SMALL],
  ["battle_failed", "战力礼包：战斗失败", "power", { 103000: 10, 103010: 1 }, SMALL],
  ["talent_awake", "天赋礼包：天赋觉醒", "power", { 103005: 5, 103001: 5 }, SMALL],
  ["talent_study", "天赋礼包：天赋石不足", "power", { 103001: 10, 101001: 5000 }, SMALL],
  ["general_recruit", "点将礼包：求贤令不足", "general", { 103010: 1, 101001: 5000 }, SMALL],
  ["general_starup", "武将礼包：武将升星", "general", { 103011: 1, 101001: 5000 }, SMALL],
  ["general_gain", "武将礼包：喜得名将", "general", { 103011: 1, 103010: 1 }, SMALL],
  ["horse_awaken_panel", "坐骑礼包：坐骑觉醒", "horse", { 103019: 1, 106000: 50 }, SMALL],
  ["horse_wash_panel", "坐骑礼包：坐骑洗炼", "horse", { 103020: 3, 106000: 50 }, SMALL],
  ["horse_wash_lock", "坐骑礼包：锁定洗炼", "horse", { 103021: 2, 103020: 1 }, SMALL],
];
const gifts: Gift[] = [
  ...usual,
  ...usual.slice(0, 9).map(([trigger, name, picture, perYuan]): Gift => [trigger, `${name}（豪华）`, picture, perYuan, LARGE]),
  ...Array.from({ length: 22 }, (_, i): Gift => [
    "lv_up",
    `等级礼包_${20 + i * 10}级`,
    "level",
    { 103000: 15, 103010: 1 },
    [30, 68],
    20 + i * 10,
  ]),
];

const offerId = (gift: number, offer: number): number => (gift + 1) * 10 + offer + 1;
const offers = gifts.flatMap(([, name, , perYuan, prices], gift) =>
  prices.map((price, i) => ({
    id: offerId(gift, i),
    sold: product(name.replace("_", "："), price, { productType: 14, level: i + 1, extra: perYuan }),
  })),
);

export default [
  table<GiftRcmdRow>(
    "gift_rcmd",
    Object.fromEntries(
      gifts.map(([spec_op, name, picture, , prices, level], gift) => [
        gift + 1,
        { name, bgImg: `bg_gift_rec_${picture}`, cd: 86400, remain: 7200, spec_op, level, offers: prices.map((_, i) => offerId(gift, i)) },
      ]),
    ),
  ),
  table<GiftRcmdDataRow>(
    "gift_rcmd_data",
    Object.fromEntries(
      offers.map(({ id, sold }) => [
        id,
        { desc: `${worthFor(sold.CNY, sold.reward)}%`, productId: `gift_rcmd_${id}`, reward: sold.reward },
      ]),
    ),
  ),
  table<ProductRow>("ios_iap", Object.fromEntries(offers.map(({ id, sold }) => [`gift_rcmd_${id}`, sold]))),
];
