/*
 * Holds the limit on mails in a box and the texts of template mails. Small helpers build the rows
 * that share a wording; wordsOf picks a row by the id in a mail's message and fills in the
 * arguments.
 */
import { table } from "#content/table";

export interface MailTextRow {
  title: string;
  /** Rich text, with a "%s" for each argument. */
  contain: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    mail_other: { maxNum: number };
    mail_text: MailTextRow;
  }
}

/** It is written at midnight: what was "today" is over by then. */
const ranked = (title: string, where: string): MailTextRow => ({
  title,
  contain: `恭喜主公在${where}中位列第%s名，奖励已随信送达，请查收。`,
});
/**
 * The event goes into both texts when the table is built; a "%s" passed as the event stays in them
 * to be filled for each mail.
 */
const unclaimed = (event: string): MailTextRow => ({
  title: `${event}奖励补发`,
  contain: `${event}已经结束，主公尚未领取的奖励已随信送达，请查收。`,
});
const converted = (event: string): MailTextRow => ({
  title: `${event}道具回收`,
  contain: `${event}已经结束，主公剩余的活动道具已转化为以下物品，请查收。`,
});

/**
 * The keys are the ids that mails carry, so renumbering a row changes what those mails say.
 * Arguments go in by order: row 36 names the legion, then its new leader. Row 27 has a "%s" in
 * title and body, and wordsOf fills both from the same values.
 */
const texts: Record<number, MailTextRow> = {
  1: { title: "背包已满", contain: "主公的背包已满，放不下的物品已随信送达，请整理背包后领取。" },
  2: { title: "官职奖励", contain: "主公现任%s，俸禄已随信送达，请查收。" },
  3: ranked("攻城赛季奖励", "攻城掠地赛季排名"),
  4: ranked("群雄争霸每日奖励", "群雄争霸每日排名"),
  5: ranked("群雄争霸赛季奖励", "群雄争霸赛季排名"),
  6: ranked("蛮族入侵排名奖励", "蛮族入侵每日排名"),
  7: ranked("演武每日奖励", "演武每日排名"),
  8: ranked("演武每周奖励", "演武每周排名"),
  9: ranked("一统天下冲榜奖励", "一统天下冲榜"),
  10: ranked("讨伐异族个人奖励", "讨伐异族个人排行"),
  11: ranked("讨伐异族阵营奖励", "讨伐异族阵营排行"),
  12: ranked("地宫探宝个人奖励", "地宫探宝个人排行"),
  13: ranked("地宫探宝队伍奖励", "地宫探宝队伍排行"),
  14: ranked("军团乱斗个人奖励", "军团乱斗个人排行"),
  15: ranked("军团乱斗军团奖励", "军团乱斗军团排行"),
  16: ranked("八荒会盟个人奖励", "八荒会盟个人排行"),
  17: ranked("八荒会盟军团奖励", "八荒会盟军团排行"),
  18: ranked("活动排名奖励", "本期活动"),
  19: unclaimed("军团挑战"),
  20: unclaimed("军团竞赛"),
  21: unclaimed("军团乱斗"),
  22: unclaimed("八荒会盟"),
  23: unclaimed("地宫探宝"),
  24: unclaimed("讨伐异族"),
  25: unclaimed("诸侯之始"),
  26: unclaimed("累计充值"),
  27: unclaimed("%s"),
  28: converted("八荒会盟"),
  29: converted("洛阳探宝"),
  30: converted("沙盘演武"),
  31: converted("祈福活动"),
  32: converted("厉兵秣马"),
  33: { title: "三国令奖励补发", contain: "第%s期三国令已经结束，主公尚未领取的奖励已随信送达，请查收。" },
  34: { title: "离开军团", contain: "主公已被请离军团【%s】。天下之大，何愁没有并肩之人。" },
  35: { title: "%s奖励补发", contain: "主公尚有%s奖励未领取，已随信送达，请查收。" },
  36: { title: "军团长易位", contain: "主公久未上线，军团【%s】的军团长已由【%s】接任。" },
};

/**
 * MailPto reads the limit from key 1.
 */
export default [table("mail_other", { 1: { maxNum: 100 } }), table<MailTextRow>("mail_text", texts)];
