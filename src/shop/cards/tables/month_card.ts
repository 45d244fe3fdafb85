import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { catalogue } from "#items/tables/catalogue/catalogue";
import { iconOf } from "#items/tables/catalogue/entry";

/** What the month card (yk), the lifetime card (zs) and the festival card (jr) bring; one row. */
export interface MonthCardRow {
  /** The perks, as rich texts with small item icons. */
  month: string;
  forever: string;
  festival: string;
  jr_desc: string;
  /** The festival card's crossed-out price, in yuan. */
  festivalMoney: number;
  yk_product_id: string;
  zs_product_id: string;
  jr_product_id: string;
  yk_active_reward: RewardMap;
  zs_active_reward: RewardMap;
  jr_active_reward: RewardMap;
  yk_daily_reward: RewardMap;
  zs_daily_reward: RewardMap;
  jr_daily_reward: RewardMap;
  /** The levels at which the month card and the lifetime card are offered; absent for never. */
  ykOpenLv?: number;
  zsOpenLv?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    month_card: MonthCardRow;
  }
}

const bright = (text: string | number): string => `<color=#ffd95a>${text}</color>`;
const ingots = (amount: number): string => `<img src='${iconOf(catalogue.find(({ id }) => id === 101000)!)}'/>${bright(amount)}`;
const perks = (amount: number, ...own: string[]): string =>
  [`购买立得${ingots(amount)}`, `${bright("免看广告")}，直接领取奖励`, `委托锻造速度${bright("加快")}`, ...own, "战书上限提升"]
    .map((line) => `◆ ${line}`)
    .join("\n");

export default table<MonthCardRow>("month_card", {
  1: {
    month: perks(3000, "名将试炼速战次数增加", `每月签到指定日${bright("双倍奖励")}`),
    forever: perks(19800, `解锁${bright("自动领悟")}，领悟速度加快`, `捕马享有${bright("保底")}`),
    festival: perks(600, `解锁${bright("自动领悟")}`, `每日可领${ingots(100)}`),
    jr_desc: `佳节同庆，犒赏三军！购买后${bright("7天")}内尽享上述特权，可与月卡、终身卡叠加。`,
    festivalMoney: 30,
    yk_product_id: "com.qopa.mirb.yueka",
    zs_product_id: "com.qopa.mirb.zhongshenka",
    jr_product_id: "com.qopa.mirb.jieritequan",
    yk_active_reward: { 101000: 3000 },
    zs_active_reward: { 101000: 19800 },
    jr_active_reward: { 101000: 600 },
    yk_daily_reward: { 101000: 300, 103000: 50, 108003: 5 },
    zs_daily_reward: { 101000: 600, 103000: 100, 103010: 2, 108003: 10 },
    jr_daily_reward: { 101000: 100 },
  },
});
