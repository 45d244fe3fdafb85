/*
 * Follows a legion through its contest, from signing up through one attack to the results of the
 * season. Commands set each phase while the contest's screen stays open, so the screen has to
 * change by itself. The player is made leader before the camp is opened, because signing up comes
 * first.
 */
import { holdFights } from "../../hold_fights";
import { championWalk, type Play } from "../../page";

async function attack(play: Play): Promise<void> {
  await play.tapCell("fightList", 13, "btnFight");
  await play.passUntil("intro", 30);
  await play.gone("lblLoading");
  await play.tap("btnDropAll");
  // Allows up to 200 for the fight to reach its result, then 2 seconds for the result to settle
  // before the look.
  await play.passUntil("rowButtons", 200);
  await play.pass(2);
  await play.look("contest-fight-result", undefined, { allow: /objectLayer|floatLayer|fightLayer|kill_tips/ });
  await play.tap("btnExit");
  await play.passUntil("pnlFight", 20);
  await play.gone("lblLoading");
}

export default championWalk("the legions' contest", async (play) => {
  holdFights(play);
  await play.command("$legion leader");
  await play.tap("btnLegion");
  await play.tap("btnBattle");
  await play.look("contest-sign-up", "报名时间");
  await play.tap("btnSignUp");
  // The button vanishing shows that the sign-up went through.
  await play.gone("btnSignUp");
  await play.look("contest-signed-up", "imgStatus");
  await play.tap("pnlView/btnReward");
  await play.look("contest-rewards", "军团胜方");
  await play.close("legion_battle_reward_view/btnClose");

  await play.command("$phase contest fight1");
  // Sent after the phase has changed and before the attack, which taps the row with index 13.
  await play.command("$contest siege");
  await play.look("contest-fight", "对战对象");
  await attack(play);
  await play.tap("btnFightReport");
  await play.look("contest-reports", "timeLabel");
  await play.close("legion_battle_report_view/btnClose");
  await play.tap("btnFightInfo");
  await play.look("contest-members", "进攻胜场");
  await play.close("legion_battle_Info_view/btnClose");

  await play.command("$phase contest pairing2");
  await play.look("contest-pairing", "匹配时间");
  await play.command("$phase contest over");
  await play.look("contest-over", "本赛季战斗已结束");
  await play.tap("btnFightResult");
  await play.look("contest-results", "成员战果");
});
