import { holdFights } from "../hold_fights";
import { type Play, walk } from "../page";
import { tapColumn } from "../walking/column";

/** The rewards show, and go by themselves. */
async function receive(play: Play): Promise<void> {
  await play.passUntil("item_get_view", 15);
  await play.pass(5);
  await play.gone("item_get_view");
}

async function wheel(play: Play): Promise<void> {
  await tapColumn(play, "送2024抽");
  await play.look("draws-wheel-targets", "锻造20次");
  await play.tapCell("taskList", 0, "btnGet");
  await receive(play);
  await play.tap("btnBowl");
  await play.look("draws-wheel-bowl", "完成10个达标任务");
  await play.tap("act_draw_buy_view/btnClose");
  await play.tap("夺 宝");
  await play.tap("tgTen");
  await play.tap("btnDraw");
  await receive(play);
  await play.look("draws-wheel", "56/10");
  await play.tap("礼 包");
  await play.look("draws-wheel-gifts", "夺宝免费礼包");
  await play.toMain();
}

async function dig(play: Play): Promise<void> {
  await play.command("$give 103022 345678");
  await receive(play);
  await play.command("$dig 7");
  await tapColumn(play, "披荆斩棘");
  await play.tap("btnDig");
  await play.pass(8);
  await play.look("draws-dig", "34.56万/1");
  await play.command("$dig 2");
  await play.tap("tgAll");
  await play.look("draws-dig-small", "第1层");
  await play.tap("btnDig");
  await receive(play);
  await play.look("draws-dig-cleared", "下一层");
  await play.tap("任 务");
  await play.look("draws-dig-tasks", "次日0点重置任务");
  await play.tap("奖 励");
  await play.look("draws-dig-rewards", "第2层核心奖励");
  await play.tap("礼 包");
  await play.look("draws-dig-gifts", "披荆免费礼包");
  await play.toMain();
}

async function fight(play: Play): Promise<void> {
  const onTheMap = { allow: /objectLayer|floatLayer|fightLayer|kill_tips/ };
  await play.tap("btnBoss");
  await play.passUntil("btnDropAll", 30);
  await play.gone("lblLoading");
  await play.tap("btnDropAll");
  await play.pass(12);
  await play.look("draws-raid-fight", undefined, onTheMap);
  await play.passUntil("btnExit", 150);
  await play.pass(2);
  await play.look("draws-raid-result", undefined, onTheMap);
  await play.tap("btnExit");
  await play.passUntil("yizhu_pass_view", 20);
  await play.gone("battle_loading_view");
}

async function raid(play: Play): Promise<void> {
  await play.command("$raid 1800");
  await play.look("draws-raid-entry", "活动时间 20:00 - 20:30");
  await play.toMain();
  await tapColumn(play, "限时挑战");
  await play.look("draws-hub", "地宫探宝");
  await play.tapCell("limit_challenge_view/list", 0, "btnGo");
  await play.look("draws-raid-camp", "imgCamp");
  await play.tap("btnSure");
  await fight(play);
  await play.look("draws-raid", "冒顿");
  const dialogs = [
    ["btnAttrUp", "cheer", "剩余次数：10/10"],
    ["btnCj", "achievements", "领 取"],
    ["btnAward", "floors", "当前boss等级：Lv."],
    ["btnBossInfo", "boss", "剑将详情"],
    ["btnShowAward", "camp-rewards", "第一名", "个人奖励", "node0"],
    ["btnRank", "camp-ranks", "camp3", "个人排行", "我的排名："],
  ] as const;
  for (const [button, name, awaited, tab, onTab] of dialogs) {
    await play.tap(button);
    await play.look(`draws-raid-${name}`, awaited);
    if (tab) {
      await play.tap(tab);
      await play.look(`draws-raid-${name.replace("camp", "player")}`, onTab);
    }
    await play.dismiss();
  }
}

export default walk("the coupon wheel, the dig, the hub of timed challenges and the raid", async (play) => {
  holdFights(play);
  await wheel(play);
  await dig(play);
  await raid(play);
});
