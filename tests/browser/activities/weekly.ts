/*
 * Plays three weekly events in one go, entering each from the same entrance list and closing it
 * back to that list. All items are given at the start, before the list is opened. Draws end in a
 * rewards view that has to leave before the next tap, and ranks, odds and gifts are looked at in
 * between. Two views that no tap reaches are opened by name at the end.
 */
import { type Play, walk } from "../../page";
import { tapColumn } from "../../walking/column";

/**
 * The awaited text belongs to the event's own screen, so later taps don't land on the list while
 * it is still opening.
 */
async function enter(play: Play, row: number, awaited: string): Promise<void> {
  await play.tapCell("list", row);
  await play.see(awaited);
}

async function takeRewards(play: Play): Promise<void> {
  // Waits for the text of the closing countdown rather than for the view itself, then lets the
  // time run out.
  await play.passUntil("后退出");
  await play.pass(4);
  await play.gone("item_get_view");
}

export default walk("a player visits scholars, digs for treasure and plays at the sand table", async (play) => {
  for (const item of ["112002 22", "112004 345678", "112006 345678"]) await play.command(`$give ${item}`);
  await play.command("$give 112009 30");
  await play.toMain();
  await tapColumn(play, "活动");
  await play.look("activities-entrance", "名士寻访");

  await enter(play, 0, "第1轮");
  await play.look("activities-visit-new");
  await play.tap("btnMulti");
  await takeRewards(play);
  await play.tap("btnMulti");
  await takeRewards(play);
  await play.tap("guy_hunt_view/boxNode/red");
  await takeRewards(play);
  await play.look("activities-visit", "20/25");
  await play.tap("任 务");
  await play.look("activities-weekly-missions", "登录1次游戏");
  await play.tap("挑 战");
  await play.look("activities-weekly-challenges", "累计寻访");
  await play.tap("礼 包");
  await play.look("activities-weekly-gifts", "名士免费礼包");
  // Back to the entrance list, whose rows the next enter() taps.
  await play.close("btnClose1");

  await enter(play, 3, "寻宝概率");
  await play.look("activities-treasure");
  await play.tap("btnTips1");
  await play.look("activities-reward-preview", "32.5%");
  await play.close();
  await play.tap("btnMulti");
  // The result view comes before the rewards here, unlike with the scholars, so it is checked
  // before takeRewards passes the time.
  await play.find("weekly_act_result_view");
  await takeRewards(play);
  await play.tap("btnRank");
  await play.look("activities-treasure-rank", "weekly_act_rank_view");
  // Two closes: the first takes away the ranking, the second the event beneath it.
  await play.close();
  await play.close("btnClose1");

  await enter(play, 2, "演武概率");
  await play.look("activities-war");
  await play.tap("btnMulti");
  await play.find("weekly_act_result_view");
  await takeRewards(play);
  await play.tap("btnReward");
  await play.look("activities-war-rank-rewards", "weekly_act_rank_reward_view");
  await play.close();
  await play.tap("挑 战");
  await play.look("activities-war-challenges", "累计演武");
  await play.close("btnClose1");
  await play.scroll("list", "end");
  await play.look("activities-entrance-end");

  // No tap leads to these two.
  await play.open("WEEKLY_ACT_RATE", { actId: 2 });
  await play.look("activities-rate", "25.5%");
  await play.close();
  await play.toMain();
  await play.open("WEEKLY_ACT_EXCHANGE", { actId: 4 });
  await play.look("activities-exchange", "限兑");
});
