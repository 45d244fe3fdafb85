import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { stageName } from "#pve/campaign/tables/pass";
import { numbered } from "../../table_rows";
import { type TypedGiftRow, usualGifts } from "../../typed_gift_row";

interface GoalRow {
  condition: number;
  desc: string;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    /** `guarantee` draws bring the grand prize for certain. */
    draw_misc: { couponItemId: number; treasureBowlPid: string; guarantee: number };
    /** The wheel's slots, clockwise from the top. */
    draw: { weight: number; reward: RewardMap; isBigReward?: number };
    /** `type` is the event's day. */
    draw_mission: GoalRow & { type: number; jumpId: number };
    /** The condition counts completed day targets. */
    draw_buy_award: GoalRow;
    draw_gift: TypedGiftRow;
  }
}

const COUPON = 101005;

const slots: [weight: number, reward: RewardMap][] = [
  [20, { 200103: 1 }],
  [2200, { 101001: 5000 }],
  [500, { 103010: 1 }],
  [1800, { 103000: 5 }],
  [900, { 106001: 20 }],
  [180, { 200100: 1 }],
  [1500, { 108003: 1 }],
  [700, { 101000: 50 }],
  [1600, { 104000: 5 }],
  [600, { 105007: 1 }],
];

const DAYS = [
  { count: 100, step: 20, text: "锻造%d次", jumpId: 23 },
  { count: 60, step: 1, text: "演武挑战%d次", jumpId: 30 },
  { count: 30, step: 10, text: "一统天下通关%s", jumpId: 1 },
  { count: 100, step: 200_000, text: "总战力达到%d", jumpId: 23 },
  { count: 66, step: 2, text: "矿区采集%d次", jumpId: 11 },
  { count: 30, step: 1, text: "挑战蛮族入侵%d次", jumpId: 32 },
  { count: 14, step: 5, text: "守卫剑阁击退%d波敌军", jumpId: 29 },
];

/** The last target of each day pays a little more, so that all come to the 2024 coupons of the event's name. */
const targets = DAYS.flatMap(({ count, step, text, jumpId }, day) =>
  Array.from({ length: count }, (_, i) => {
    const condition = step * (i + 1);
    const amount = condition >= 10_000 ? `${condition / 10_000}万` : `${condition}`;
    const desc = text.replace("%d", amount).replace("%s", () => stageName(condition));
    return { type: day + 1, condition, desc, jumpId, reward: { [COUPON]: i < count - 1 ? 5 : day < 6 ? 8 : 11 } };
  }),
);

const gifts = usualGifts({
  name: "夺宝",
  free: { [COUPON]: 2 },
  advert: [16, { [COUPON]: 3 }],
  ingots: [0, {}],
  products: "dblb",
});
/** This event sells none for ingots. */
const sold = Object.values(gifts).filter(({ giftType }) => giftType !== 3);

export default [
  table("draw_misc", { 1: { couponItemId: COUPON, treasureBowlPid: "dbdb_jbp", guarantee: 200 } }),
  table(
    "draw",
    slots.map(([weight, reward], i) => ({ id: i + 1, weight, reward, isBigReward: Number(i === 0) })),
  ),
  table(
    "draw_mission",
    numbered(targets.length, (id) => targets[id - 1]!),
  ),
  table(
    "draw_buy_award",
    numbered(40, (id) => ({ condition: 10 * id, desc: `完成${10 * id}个达标任务`, reward: { [COUPON]: 20 } })),
  ),
  table(
    "draw_gift",
    numbered(sold.length, (id) => sold[id - 1]!),
  ),
];
