import missions, { targetOf } from "#server/features/missions/missions";
import { setLevel } from "#server/features/player/lord";
import player from "#server/features/player/player";
import { type Play, walk } from "../page";

async function ownCard(play: Play): Promise<void> {
  await play.command("$level 936");
  await play.toMain();
  await play.tap("btnLv");
  await play.look("profile-promotion-highest", "MAX");
  await play.close();
  await play.tap("btnHead");
  await play.look("profile-own", "虎牢义师");

  await play.tap("btnHeadRefresh");
  await play.see("穿戴中");
  await play.tapCell("list", 1);
  await play.look("profile-heads", "使 用");
  await play.tap("btnSure");
  await play.see("穿戴中");
  await play.close();

  await play.tap("btnChange");
  await play.see("已选中");
  await play.tapCell("styleList", 1);
  await play.look("profile-frames", "选择");
  await play.tap("btnSure");
  await play.see("已选中");
  await play.close();

  await play.tap("btnRevise");
  await play.look("profile-name", "免 费");
  await play.type("editBox", "云中客");
  await play.close("btnSure");
  await play.tap("btnRevise");
  await play.type("editBox", "江上不系舟之客");
  await play.tap("btnSure");
  await play.look("profile-name-paid", "修改名字?");
  await play.tap("确 认");
  await play.gone("player_revise_name_view");
  await play.look("profile-own-changed", "江上不系舟之客");
}

async function settingsAndGift(play: Play): Promise<void> {
  await play.tapCell("listBtn", 0);
  await play.tap("btnLook");
  await play.look("profile-settings", "全军出击自动开启战报");
  await play.close();

  await play.tapCell("listBtn", 1);
  await play.look("profile-gift", "请输入正确的礼包码");
  await play.type("editBox", "TAOYUAN");
  await play.tap("btnSure");
  await play.see("s后退出");
  await play.toMain();
}

/** The card, and what the other player does from there. */
async function seenByAnother(play: Play): Promise<void> {
  const { uid } = play.player.of(player).info;
  await play.tap("btnChat");
  await play.type("editBox", "谁来与我切磋");
  await play.tap("btnSend");
  await play.toMain();
  const other = await play.secondWindow("caocao");
  await other.tap("btnChat");
  await other.see("谁来与我切磋");
  const line = await other.run(
    (game, from) =>
      game("social/chat/chat_pto")
        .ChatPto.getChatInfos("1")
        .findIndex((said: { uid: number }) => said.uid === from),
    uid,
  );
  await other.tapCell("chatList", line, "btnHead");
  await other.look("profile-other", "江上不系舟之客");
  await other.tap("阵型");
  await other.look("profile-visit", "fighterList");
  await other.close();
  await other.tap("切磋");
  await other.passUntil("objectLayer", 30);
  await other.page.close();
}

async function promotion(play: Play): Promise<void> {
  // At the last level of the rank, with full merit.
  setLevel(play.player, 55);
  play.player.of(player).info.exp = 1195;
  for (const [id, state] of Object.entries({ zg1008: 4, zg2008: 4, zg3008: 2 }))
    play.player.of(missions).records.set(id, { id, state, progress: targetOf(id) });
  await play.restart();
  await play.tap("btnLv");
  await play.look("profile-promotion", "可领取");
  await play.tap("可领取");
  await play.see("s后退出");
  await play.pass(6);
  await play.gone("item_get_view");

  // While the first number flies.
  await play.stopWhen(
    (game) => game("core/views/view_manager").ViewManager.Instance.getTopView().numLabel.node.y > 40,
    () => play.tap("btnUp"),
  );
  await play.look("profile-promotion-blow");
  await play.goOn();
  await play.see("都尉(上)\n血量");
  await play.gone("tx_ui_wj_js_shengji");
  await play.look("profile-promotion-result", "晋升成功");
  await play.tap("genItem");
  await play.gone("actionNode");
  await play.look("profile-promotion-next", "校尉(下)");
}

export default walk("a player changes head, frame, name and settings, is seen by another, and rises in rank", async (play) => {
  await ownCard(play);
  await settingsAndGift(play);
  await seenByAnother(play);
  await promotion(play);
});
