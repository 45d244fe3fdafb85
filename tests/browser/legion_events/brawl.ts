/*
 * Takes a legion member through a brawl: entering from the limited challenges, looking into the
 * side windows, fighting a match, finding the rank rewards and being barred after changing
 * legions. The parts run strictly in turn and each starts on the screen the one before left.
 * Commands move the brawl between its phases, and two moments too short to catch are held, one by
 * stopping the game and one by delaying an answer.
 */
import { legionBrawlCalls } from "#legion_events/brawl/schema";
import { championWalk, type Play } from "../../page";
import { tapColumn } from "../../walking/column";

async function enter(play: Play): Promise<void> {
  await play.toMain();
  await tapColumn(play, "限时挑战");
  await play.see("军团乱斗");
  // Finds the brawl's row from the text on the screen. The names may also stand elsewhere, so only
  // the last four matches count as the list: if these read 地宫探宝, 军团竞赛, 军团乱斗, 讨伐异族, the row is 2.
  const row = (await play.text())
    .match(/讨伐异族|军团竞赛|军团乱斗|地宫探宝/g)!
    .slice(-4)
    .indexOf("军团乱斗");
  await play.tapCell("limit_challenge_view/list", row, "btnGo");
  await play.find("btnMatch");
}

async function sides(play: Play): Promise<void> {
  await play.look("brawl-field", "开启中");
  await play.tap("btnServer");
  await play.look("brawl-servers", "10服 赤壁");
  await play.dismiss();
  for (const [button, name, awaited, second] of [
    ["btnRank", "rank", "个人积分", "总积分"],
    ["btnReport", "report", "上荣耀榜条件", "通过匹配"],
    ["btnAchieve", "achievements", "累计出战", "军团总出战"],
    ["btnExchange", "shop", "本轮获得乱斗功勋"],
    ["btnGift", "gifts", "乱斗免费礼包"],
  ]) {
    await play.tap(button!);
    await play.look(`brawl-${name}`, awaited);
    // Only the windows with a fourth entry have a second tab to look at.
    if (second) {
      await play.tapCell("itemTap", 1);
      await play.look(`brawl-${name}-second`, second);
    }
    await play.close();
  }
}

async function match(play: Play): Promise<void> {
  await play.command("$brawl wins");
  // Stops the game once imgVs is active and has shrunk below a scale of 1.05. While the view does
  // not exist yet, the optional access gives undefined, the comparison is false and the second
  // line is not reached.
  await play.stopWhen(
    (game) =>
      game("core/views/view_manager").ViewManager.Instance.getView("LegionBrawlMatchView")?.imgVs.scaleX < 1.05 &&
      game("core/views/view_manager").ViewManager.Instance.getView("LegionBrawlMatchView").imgVs.active,
    () => play.tap("btnMatch"),
  );
  await play.look("brawl-match", "镇远大将军");
  // Lets the stopped game run again; the bonus cannot appear before this.
  await play.goOn();
  await play.look("brawl-bonus", "走过路过不要错过");
  await play.tapCell("list", 2, "btnSel");
  await play.tap("btnSure");
  await play.gone("btnSel");
  await play.tap("btnTick");
  await play.tap("actor3/btnChallenge");
  await play.find("overView");
  await play.pass(2);
  await play.look("brawl-skipped", "累计积分");
  await play.dismiss();
  await play.look("brawl-camp", "475/500");
  await play.tap("btnTips");
  await play.look("brawl-attributes", "lblGeneral");
  await play.dismiss();
  await play.tap("一键挑战");
  // Set up before the confirming tap, so the answer is already held when the request goes out and
  // the fighting text stays up for the look.
  const answer = play.net.delay(legionBrawlCalls, "rpc_server_legion_brawl_one_key_fight");
  await play.tap("btnSure");
  await play.look("brawl-one-key", "厮杀中");
  answer();
  // With the answer released, the walk waits up to 20 for the rewards.
  await play.passUntil("获得奖励", 20);
  await play.look("brawl-match-end");
  await play.tap("btnSure");
  await play.look("brawl-field-after", "后+1");
}

async function settlement(play: Play): Promise<void> {
  await play.command("$phase brawl settle");
  await play.pass(2);
  await play.look("brawl-settling", "结算中");
  await play.tap("btnReward");
  await play.look("brawl-rewards", "个人奖励");
}

async function barred(play: Play): Promise<void> {
  await play.close();
  // Goes back to the fighting phase, then leaves the legion and joins again. Fresh membership is
  // what bars the player from the match.
  for (const command of ["$phase brawl fight", "$legion leave", "$legion join"]) await play.command(command);
  await enter(play);
  await play.look("brawl-barred", "不满足匹配条件");
  await play.tap("btnAchieve");
  await play.look("brawl-achievements-barred", "不满足领取条件");
}

export default championWalk("a legion member looks around the brawl, fights a match and finds the rank rewards", async (play) => {
  for (const part of [enter, sides, match, settlement, barred]) await part(play);
});
