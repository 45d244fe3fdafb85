/*
 * Walks one player through five events, each opened from a row of the entrance list behind the
 * main screen's column. Most of them follow one pattern: a command gives the items, the rewards
 * view comes and goes, then the event is entered, played and looked at tab by tab. The events
 * share one game and run strictly one after another, so whatever an earlier one gave or changed is
 * still there for the next.
 */
import { type Play, walk } from "../../page";
import { tapColumn } from "../../walking/column";

/** The rewards show, and go by themselves. */
async function receive(play: Play): Promise<void> {
  // Waiting for the view to come first matters: gone() alone could pass before it has even opened.
  await play.passUntil("item_get_view", 10);
  await play.pass(5);
  await play.gone("item_get_view");
}

/** From the main screen, through the entrance's row. */
async function enter(play: Play, row: number): Promise<void> {
  // The column is tapped on the main screen, so whatever the previous event left open has to go
  // first.
  await play.toMain();
  await tapColumn(play, "活动");
  await play.tapCell("activity_entrance_view/list", row, "btnGo");
}

async function prayer(play: Play): Promise<void> {
  await play.command("$give 112013 26");
  await receive(play);
  await enter(play, 4);
  await play.tap("btnAdvance");
  await receive(play);
  await play.look("events-prayer", "22/200");
  await play.tap("btnTips1");
  await play.look("events-prayer-odds", "每次从如下奖励中获取一份");
  await play.dismiss();
  await play.tap("任 务");
  await play.look("events-prayer-missions", "次日0点重置任务");
  await play.tap("礼 包");
  await play.look("events-prayer-gifts", "次日0点重置礼包");
}

async function horse(play: Play): Promise<void> {
  await play.command("$give 112012 14");
  // The command brings up the rewards view too; it must be gone before the entrance can be tapped.
  await receive(play);
  await enter(play, 1);
  await play.tap("btnAdvance");
  await receive(play);
  await play.look("events-horse", "整备10次");
  await play.tap("任 务");
  await play.look("events-horse-missions", "登录1天");
  await play.tap("挑 战");
  await play.look("events-horse-challenges", "10/30");
  await play.tap("礼 包");
  await play.look("events-horse-gifts", "战备免费礼包");
}

async function forge(play: Play): Promise<void> {
  await play.command("$give 112009 345678");
  await receive(play);
  await enter(play, 6);
  await play.tap("礼 包");
  // The free gift's rewards are cleared away before the tab changes, and the forging comes after
  // it.
  await play.tap("免费");
  await receive(play);
  await play.tap("炼 兵");
  await play.tap("btnForge");
  await play.look("events-forge", "tick");
  await play.tap("btnRank");
  await play.tap("上期排行");
  await play.look("events-forge-rank", "96500");
  await play.dismiss();
  await play.tap("btnReward");
  await play.look("events-forge-rank-rewards", "4 ~ 6");
  await play.dismiss();
  await play.tap("兑 换");
  await play.tapCell("list", 1, "item_0/btnGet");
  await receive(play);
  await play.look("events-forge-vault", "2级宝库");
}

async function target(play: Play): Promise<void> {
  await enter(play, 5);
  await play.tapCell("taskList", 0, "btnGet");
  await receive(play);
  await play.look("events-target", "已领取");
  await play.tap("礼 包");
  // Phases are switched while the event is open: the gifts are looked at after the first switch,
  // the entrance list after the second.
  await play.command("$phase lassoTarget open");
  await play.look("events-target-gifts", "驯马6元礼包");
  await play.command("$phase ingotTarget open");
  await play.close();
  await play.look("events-entrance-plain", "百炼成兵");
}

async function sealScore(play: Play): Promise<void> {
  // Taps the column without going to the main screen first, so this has to start there; the walk
  // therefore runs it before the others.
  await tapColumn(play, "活动");
  await play.scroll("activity_entrance_view/list", "end");
  await play.look("events-entrance-seal", "封金挂印");
  await enter(play, 7);
  await play.look("events-seal", "当前士气");
  await play.tap("任务");
  await play.look("events-seal-tasks", "登录1天");
  await play.tap("礼包");
  await play.look("events-seal-shop", "挂印免费礼包");
}

export default walk("a player prays, refits horses, forges for a score, meets targets and climbs the morale ladder", async (play) => {
  await sealScore(play);
  await play.toMain();
  // target comes last: its commands change phases, while the rows tapped by the others are
  // numbered for the list as it was before.
  for (const event of [prayer, horse, forge, target]) await event(play);
});
