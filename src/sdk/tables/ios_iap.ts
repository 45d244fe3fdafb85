import { table } from "#content/table";
import { packs, product, type ProductRow } from "../products";

const SEVEN = [6, 30, 68, 128, 198, 328, 648];
const VOUCHER = 101003;

const ingots = Object.fromEntries(
  [6, 30, 68, 128, 328, 648].map((price, i): [string, ProductRow] => [
    `yuanbao_${price}`,
    product(`${price * 100}元宝`, price, {
      productType: 1,
      level: i + 1,
      icon: `icon_recharge_${i + 1}`,
      firstPayDonateReward: { 101000: price * 100 },
    }),
  ]),
);

/** Vouchers are bought for money only, 100 for a yuan. */
const vouchers = (id: string, productType: number, prices: number[]): Record<string, ProductRow> =>
  Object.fromEntries(
    prices.map((price, i) => [
      `${id}_${i + 1}`,
      product(`${price * 100}点券`, price, {
        productType,
        permit_pay_method: 1,
        level: i + 1,
        icon: `icon_voucher_${i + 1}`,
        reward: { [VOUCHER]: price * 100 },
      }),
    ]),
  );

const idle = Object.fromEntries(
  [1, 6, 12, 30].map((price) => [`pve_hook_time_${price}`, product("赋税时间上限", price, { productType: 10 })]),
);
const offers = Object.fromEntries(
  [1, 6, 30, 68, 128, 328, 648].map((price) => [
    `gift_xsly_${price}`,
    product(`${price}元限时礼遇`, price, { productType: 13, permit_pay_method: 2, extra: { 103000: 10, 103010: 1, 108003: 2 } }),
  ]),
);
const daily = Object.fromEntries(
  [6, 12, 30].map((price) => [
    `gift_chaozhi_daily_${price}`,
    product(`每日${price}元礼包`, price, { productType: 11, extra: { 103000: 10, 103010: 0.5 } }),
  ]),
);
const weekly = Object.fromEntries(
  [30, 68, 128, 328].map((price) => [
    `gift_chaozhi_week_${price}`,
    product(`每周${price}元礼包`, price, { productType: 11, extra: { 103000: 10, 103010: 0.5, 103011: 0.3 } }),
  ]),
);

/** The products that several features or the server know by name. Other features add theirs beside their gift tables. */
export default table<ProductRow>("ios_iap", {
  ...ingots,
  ...vouchers("voucher", 3, [6, 12, 30, 68, 128, 328, 648, 998, 1998]),
  ...vouchers("dqfb", 34, [6, 12, 18, 30, 68, 98]),

  // Cards and funds.
  "com.qopa.mirb.yueka": product("月卡", 30, { productType: 4 }),
  "com.qopa.mirb.zhongshenka": product("终身卡", 198, { productType: 5 }),
  "com.qopa.mirb.jieritequan": product("节日特权", 6, { productType: 6 }),
  three_kingdoms_token: product("三国令", 98, { productType: 35 }),
  tkt_gift_1: product("三国令18元礼包", 18, { productType: 36, extra: { 103000: 10, 103010: 0.5 } }),
  tkt_gift_2: product("三国令68元礼包", 68, { productType: 36, extra: { 103000: 10, 103010: 0.5, 103011: 0.5 } }),
  grow_daily_21: product("返利基金", 68, { productType: 15 }),

  // Daily and limited packs.
  ...daily,
  ...weekly,
  ...offers,
  daily_discount_60: product("60元连买7日", 60, { productType: 30 }),
  daily_discount_101: product("每日特惠6元礼包", 6, { productType: 30, reward: { 101000: 600, 103000: 100, 103010: 10 } }),
  daily_discount_102: product("每日特惠12元礼包", 12, { productType: 30, reward: { 101000: 1200, 103000: 200, 103010: 20 } }),
  daily_discount_103: product("每日特惠30元礼包", 30, { productType: 30, reward: { 101000: 3000, 103000: 500, 103011: 20 } }),
  ...packs("startup", "诸侯之始礼包", [1, 6, 12, 30, 68, 98, 128, 328, 648], { productType: 16, extra: { 103000: 10, 103010: 1 } }),

  // Campaign, forge and mines.
  ...idle,
  cgyx_1: product("传国玉玺", 6, { productType: 12 }),
  jbp_1: product("白银聚宝盆", 30, { productType: 17, reward: { 101000: 3000, 105005: 2 } }),
  jbp_2: product("黄金聚宝盆", 68, { productType: 17, reward: { 101000: 6800, 105005: 4 } }),
  kzjg_1: product("矿政监工7日", 6, { productType: 18 }),
  kzjg_2: product("矿政监工31日", 18, { productType: 18 }),

  // Events.
  ...packs("dglb", "地宫礼包", SEVEN, { productType: 21, extra: { 250018: 1 } }),
  // Four jade tokens lead down to the last layer; the larger packs bring energy instead of more.
  dgxs_1: product("6元地宫行商礼包", 6, { productType: 22, reward: { 101000: 600, 250010: 4 } }),
  dgxs_2: product("30元地宫行商礼包", 30, { productType: 22, level: 2, reward: { 101000: 3000, 250010: 4, 250011: 5 } }),
  dgxs_3: product("68元地宫行商礼包", 68, { productType: 22, level: 3, reward: { 101000: 6800, 250010: 4, 250011: 12 } }),
  ...packs("jtld", "乱斗礼包", SEVEN, { productType: 23, extra: { 112017: 0.2, 112018: 0.2 } }),
  ...packs("bhhm", "会盟礼包", SEVEN, { productType: 24, extra: { 103023: 0.4 } }),
  dbdb_jbp: product("礼券聚宝盆", 30, { productType: 25 }),
  ...packs("dblb", "夺宝礼包", SEVEN, { productType: 26, extra: { 101005: 2 } }),
  ...packs("pjlb", "披荆礼包", SEVEN, { productType: 27, extra: { 103022: 0.5 } }),
});
