import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_person_log: { logText: string };
    dungeon_team_log: { logText: string };
  }
}

const numbered = (texts: string[]) => texts.map((logText, i) => ({ id: i + 1, logText }));

export default [
  table(
    "dungeon_person_log",
    numbered([
      "%s对你造成了%s伤害，击败了你，|你被抢夺了%s，|损失夜明珠*%s，|士气值降低到0，掉落到%s",
      "%s对你造成了%s伤害，你击败了来犯的敌人",
      "成功击败%s，造成%s伤害",
      "挑战%s失败，造成%s伤害",
      "协助%s攻击%s，造成%s伤害",
      "%s协助攻击%s，造成%s伤害",
      "拾取到一个珍稀的宝箱",
      "使用%s开启%s",
      "突然撞上一道黑影，定睛一看竟是地宫行商",
      "购买地宫行商礼包",
      "突然行至一处封闭密室，想方设法进入其内",
    ]),
  ),
  table("dungeon_team_log", numbered(["%s成功击败%s", "%s使用%s开启%s", "%s购买地宫行商礼包", "%s突然行至一处封闭密室，想方设法进入期内"])),
];
