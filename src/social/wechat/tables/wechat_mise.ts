/*
 * Holds the single row of the mini game's table: the rewards for the daily share and for two of
 * the guides, and the steps of all three guides. `steps` numbers the entries, completes each
 * picture's name with `guide_` and colours the stressed words. The module declaration adds the
 * row's type to those that the table manager knows.
 */
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface GuideStep {
  /** Rich text. */
  desc: string;
  /** A picture of "ui/wechat". */
  icon: string;
}

/**
 * The keys are whole numbers from 1. JavaScript lists such keys in rising order, so
 * `Object.values` gives the steps in sequence.
 */
type Steps = Record<string, GuideStep>;

/** The rewards and guides of the mini game; one row. */
export interface WechatMiseRow {
  daily_share_reward: RewardMap;
  mini_programe_guide_reward: RewardMap;
  main_desktop_guide_reward: RewardMap;
  mini_programe_guide_steps: Steps;
  main_desktop_guide_steps: Steps;
  subscript_guide_steps: Steps;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    wechat_mise: WechatMiseRow;
  }
}

/** What stands in 「」 is stressed. */
const steps = (...all: [icon: string, desc: string][]): Steps =>
  Object.fromEntries(
    all.map(([icon, desc], i) => [i + 1, { icon: `guide_${icon}`, desc: desc.replace(/「.+?」/g, "<color=#a03604>$&</color>") }]),
  );

/**
 * Each of the three guides starts with this step.
 */
const more: [string, string] = ["more", "点击右上角的「更多」按钮"];

export default table<WechatMiseRow>("wechat_mise", {
  1: {
    daily_share_reward: { 101000: 1000 },
    mini_programe_guide_reward: { 101000: 3000 },
    main_desktop_guide_reward: { 101000: 3000 },
    mini_programe_guide_steps: steps(
      more,
      ["add_list", "选择「添加到我的小程序」"],
      ["pull", "回到微信首页，「下拉」打开小程序列表"],
      ["enter_list", "从「我的小程序」进入游戏，奖励发放到邮箱"],
    ),
    main_desktop_guide_steps: steps(
      more,
      ["add_desktop", "选择「添加到桌面」"],
      ["enter_desktop", "从「手机桌面」进入游戏，奖励发放到邮箱"],
    ),
    subscript_guide_steps: steps(
      more,
      ["settings", "选择「设置」"],
      ["messages", "进入「订阅消息」"],
      ["switch", "打开「接收通知」，并允许需要的提醒"],
    ),
  },
});
