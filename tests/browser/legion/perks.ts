/*
 * Visits the places in the legion's camp one after another: tasks and the gift, red packets, the
 * bargain and the shop, help and the daily sign-in. Each visit sets out from the main screen, so
 * the parts do not depend on where the one before ended. Progress is set on the server before the
 * game is restarted, and one refusal is arranged to show a red packet that yields nothing.
 */
import { legionPerkCalls } from "#legion/perks/schema";
import { advance } from "#server/features/missions/missions";
import { type Play, walk } from "../../page";

/** Goes from the main screen to a place in the legion's camp. */
async function visit(play: Play, button: string): Promise<void> {
  // Going home first closes whatever is open, and the path below picks the button in the camp, not
  // one of the same name elsewhere.
  await play.toMain();
  await play.tap("btnLegion");
  await play.tap(`legion_entrance_view/${button}`);
}

/** Waits until the rewards have come and gone. */
const receive = (play: Play) => play.pass(7);

async function tasks(play: Play): Promise<void> {
  await visit(play, "btnMission");
  await play.look("legion-tasks", "120/200");
  await play.tap("btnGift");
  await play.look("legion-gift-list-price", "6600");
  // The gift is first seen at its list price. The activity is then raised while the window stays
  // open, so the discount has to show without reopening it.
  await play.command("$activity 30");
  await play.look("legion-gift-discount", "已享受折扣");
  await play.tap("legion_gift_view/btnClose");
  // Taps the reward by its label, not by a node's name.
  await play.tap("45");
  await receive(play);
  await play.tapCell("list", 0, "btnGet");
  await receive(play);
  await play.look("legion-tasks-discount", "1折");
  await play.tap("btnGift");
  await play.tap("btnSure");
  await receive(play);
  await play.look("legion-gift-bought", "已购买");
}

async function packets(play: Play): Promise<void> {
  await visit(play, "btnRedPacket");
  await play.look("legion-red-packets", "今日可开启红包：10");
  await play.tap("btnOpen");
  await play.pass(4);
  await play.look("legion-red-packet-won", "imgSucceed");
  await play.tap("btnThanks");
  await play.look("legion-red-packet-next", "legion_redpacket_open_view");
  // Arranged before the tap, so the draw is answered with a refusal and the window shows imgFail.
  play.net.refuse(legionPerkCalls, "rpc_server_legion_redpack_draw", "rpc_client_legion_redpack_draw", 2, 0);
  await play.tap("legion_redpacket_open_view/btnOpen");
  await play.look("legion-red-packet-empty", "imgFail");
  await play.tap("btnThanks");
  await play.look("legion-red-packets-none", "暂无待领的红包");
}

async function market(play: Play): Promise<void> {
  await visit(play, "btnBargain");
  await play.look("legion-bargain", "我要议价");
  await play.tap("btnClick");
  await play.tap("btnBuy");
  await play.look("legion-bargain-confirm", "今日已议价次数");
  await play.tap("btnSure");
  await receive(play);
  // Brings the cell with index 17 into view, where the purchase just made is awaited as bought.
  await play.scroll("legion_bargaining_view/list", 17);
  await play.look("legion-bargain-bought", "已购买");
  await visit(play, "btnShop");
  await play.look("legion-shop", "每日0点刷新");
}

export default walk("the legion's perks", async (play) => {
  // Done before the restart, so that the game loads the new progress. The tasks then show 120/200.
  advance(play.player, "OpenBoxTemplate", 120);
  await play.restart();
  await tasks(play);
  await packets(play);
  await market(play);
  await visit(play, "btnHelp");
  await play.look("legion-help", "10/10次");
  await visit(play, "btnSign");
  await play.look("legion-sign", "每天可签到1次");
});
