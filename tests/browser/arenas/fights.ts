/*
 * Takes one player through the ladder, the drill and the siege, with fights held by a helper that
 * is set up first. Commands put the game into states that would take long to reach by play, such
 * as a lost ladder fight or a besieged city, and the screens are then opened and looked at. Each
 * part begins at btnCopy on the main screen, so ladder and drill both return there when they end.
 */
import { championWalk, type Play } from "../../page";
import { holdFights } from "../../hold_fights";

/**
 * The view's name is part of the path, as several open views can each have a btnClose; waiting
 * until it is gone keeps the next tap from hitting it.
 */
async function leave(play: Play, view: string): Promise<void> {
  await play.tap(`${view}/btnClose`);
  await play.gone(view);
}

async function ladder(play: Play): Promise<void> {
  await play.tap("btnCopy");
  await play.tapCell("list", 4);
  await play.see("当前排名");
  await play.pass(2);
  await play.tap("btnTick");
  await play.tap("btnRefresh");
  await play.look("ladder-own", "2/3");
  await play.tap("res/btnAdd");
  await play.look("ladder-stamina", "今日剩余可购买");
  // The purchase is called off, so the fight below starts with the stamina unchanged.
  await play.tap("btnCancel");
  await play.gone("btnCancel");
  await play.tap("place7/btnChallenge");
  await play.see("资源获得");
  // The burst of light goes.
  await play.pass(2);
  await play.look("ladder-won", "资源获得");
  await play.pass(2);
  await play.tap("btnExit");
  await play.gone("btnExit");
  // Sent after the won fight and before the reports are opened, so that they are looked at with it
  // in place.
  await play.command("$ladder beaten");

  await play.tap("btnReport");
  await play.look("ladder-reports", "回 放");
  await leave(play, "pvp_match_report_view");
  await play.tap("btnReward");
  await play.look("ladder-rewards", "我的排名");
  await leave(play, "pvp_match_reward_view");
  await play.tap("btnChest");
  await play.look("ladder-achievements", "成就奖励");
  await play.toMain();
  // The rank is set from the main screen and the ladder opened afresh, which then has to show 3 as
  // the current rank.
  await play.command("$ladder 3");
  await play.open("PVP_MATCH");
  await play.look("ladder-top", "当前排名：3");
  await play.open("PVP_MATCH_RANK");
  await play.look("ladder-board", "名次变化");
  await play.toMain();
}

async function drill(play: Play): Promise<void> {
  await play.command("$drilled");
  await play.tap("btnCopy");
  await play.tapCell("list", 0);
  await play.look("drill", "nodeClick");
  await play.tap("btnReward");
  await play.look("drill-rewards", "倒计时");
  await leave(play, "maneuver_reward_view");
  await play.tap("btnReport");
  await play.look("drill-log", "切 磋");
  await leave(play, "maneuver_report_view");
  await play.tap("btnChallenge");
  await play.look("drill-opponents", "积分: ");
  // The path goes through the list to its first row, since a bare btnChallenge would also fit the
  // button tapped just before.
  await play.tap("list/#0/btnChallenge");
  await play.find("btnExit");
  await play.pass(2);
  await play.look("drill-won");
  await play.toMain();
}

async function siege(play: Play): Promise<void> {
  // Both commands come before the city is opened, so its records of attacks and defences are
  // looked at with them applied.
  await play.command("$sieges 8");
  await play.command("$besieged 3");
  await play.tap("btnCopy");
  await play.tapCell("list", 5);
  await play.look("siege-city", "免战时间");
  await play.tap("btnOfficial");
  await play.look("siege-posts", "俸禄");
  await leave(play, "capture_officail_view");
  await play.tap("btnTips");
  await play.look("siege-rules", "复仇一次");
  await leave(play, "tips_text_view");
  await play.tap("btnRecord");
  await play.look("siege-attacks", "回 放");
  await play.tapCell("itemTap", 1);
  await play.look("siege-defences", "复 仇");
  // Revenge starts a battle from the record list. The walk waits for the intro and for the loading
  // text to go, leaves through the battle's own head bar, and ends once the city's view is back.
  await play.tap("listRecord/#0/btnRevenge");
  await play.passUntil("intro", 30);
  await play.gone("lblLoading");
  await play.tap("head/btnClose");
  await play.gone("battle_view");
  await play.passUntil("capture_view", 20);
}

export default championWalk("a player climbs the ladder, drills, and finds the city besieged", async (play) => {
  // Has to come before the first challenge, which ladder already makes.
  holdFights(play);
  await ladder(play);
  await drill(play);
  await siege(play);
});
