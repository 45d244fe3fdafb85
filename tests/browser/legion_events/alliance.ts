/*
 * Looks through the alliance's tent: a donation raises it, then its side windows are opened and
 * closed in turn, and a last command makes the aura window worth seeing. The items for the
 * donation are given on the server before the camp is opened.
 */
import { give } from "#server/features/items/items";
import { walk } from "../../page";

export default walk("the alliance's tent", async (play) => {
  give(play.player, "player.bornReward", { 103023: 17 });
  await play.tap("btnLegion");
  await play.tap("btnBhhm");
  await play.look("alliance", "3200/3500");
  await play.tap("five/btnRecurit");
  await play.pass(7);
  await play.look("alliance-raised", "Lv.10");

  for (const [button, view, awaited] of [
    ["btnExchange", "exchange", "1级宝库"],
    ["btnGift", "gift", "会盟免费礼包"],
    ["btnCj", "cj", "建设10次"],
    ["btnMission", "mission", "登录1天"],
    ["btnAward", "award", "我的积分：10"],
    ["btnRank", "rank", "我的排名："],
  ]) {
    // The middle entry of each triple serves twice: "cj" names the look alliance-cj and the view
    // legion_bhhm_cj_view that is closed at the end of the turn.
    await play.tap(`legion_bhhm_view/${button}`);
    await play.look(`alliance-${view}`, awaited);
    // Two of the windows have a second tab, which is looked at before the window closes.
    if (view === "cj") {
      await play.tapCell("tapList", 1);
      await play.look("alliance-cj-tent", "大帐等级达到2级");
    } else if (view === "rank") {
      await play.tap("军团排名");
      await play.look("alliance-rank-legions", "我的军团：");
    }
    await play.close(`legion_bhhm_${view}_view/btnClose`);
  }
  await play.tap("btnServer");
  await play.look("alliance-hosts", "8服 江夏");
  await play.close("server_preview_view/btnClose");

  await play.command("$tent 40000");
  await play.tap("legion_bhhm_view/btnClick");
  await play.look("alliance-aura", "八荒会盟活动结束后生效");
});
