import { table } from "#content/table";

interface SubscriptionRow {
  /** The platform's message template, 43 characters; registration data of the game's account. */
  template_id: string;
  /** The subscription screen has a group for each, in ascending order. */
  type: number;
  title: string;
  conent: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    wx_msg_subscript: SubscriptionRow;
  }
}

const row = (id: string, type: number, title: string, conent: string): [string, SubscriptionRow] => [
  id,
  { template_id: `template_${id}_`.padEnd(43, "0"), type, title, conent },
];

export default table<SubscriptionRow>(
  "wx_msg_subscript",
  Object.fromEntries([
    row("daily_r", 1, "每日定时福利", "可领取提醒"),
    row("pve_hook", 2, "一统天下", "赋税收益上限提醒"),
    row("mane_fight", 3, "演武", "被挑战提醒"),
    row("mine_refresh", 4, "矿场", "资源刷新提醒"),
    row("mine_rob", 4, "矿场", "资源抢夺提醒"),
    row("travel_energy", 5, "游历", "游历体力恢复提醒"),
    row("horse_patrol", 6, "坐骑巡视", "收益上限提醒"),
    row("fight_alien", 7, "讨伐异族", "活动开始前5分钟提醒"),
    row("hero_compet", 8, "群雄争霸", "排名变化提醒"),
    row("legion_brawl", 9, "军团乱斗", "体力恢复提醒"),
    row("hunt_challenge", 10, "地宫探宝", "被挑战提醒"),
    row("hunt_energy", 10, "地宫探宝", "体力恢复提醒"),
  ]),
);
