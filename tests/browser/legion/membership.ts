/*
 * Takes a member through the life of a legion: looking around the camp, leaving, searching the
 * list, founding a legion and running it. The parts hand over the open screen, so they work only
 * in this order. Other members are moved on the server directly or act through a second
 * connection, while what the player does goes through the screen or a command.
 */
import { Legion_Op } from "#legion/positions";
import { legionCalls } from "#legion/schema";
import { appoint, dismiss } from "#server/features/legion/roster";
import { legionOf, legions, Post } from "#server/world/legions";
import { type Play, walk } from "../../page";

async function camp(play: Play): Promise<void> {
  await play.tap("btnLegion");
  await play.look("legion-camp", "虎牢义师");
  await play.tap("btnRank");
  await play.look("legion-rank", "排名：");
  await play.tapCell("legion_rank_view/list", 0);
  await play.look("legion-other", "成员：");
  await play.close();
  // The second close leaves the ranking, and the camp stays open for the next part.
  await play.close();
}

async function leave(play: Play): Promise<void> {
  await play.command("$legion leader");
  await play.tap("btnFlag");
  await play.look("legion-tent-full", "军团大帐");
  await play.tapCell("legion_info_view/list", 0, "btnCheck");
  await play.tapCell("listOp", 0);
  await play.tap("sure_tip_view/btnSure");
  // The camp closing is the sign that the player is out of the legion.
  await play.gone("legion_entrance_view");
}

async function search(play: Play): Promise<void> {
  // A leader of the cast would accept the application after a while.
  const strongest = legions(play.server).find(({ name }) => name === "桃园盟")!;
  const { uid } = play.server.playerOf("sunquan");
  // The new leader is taken out of any present post first and only then put in charge of the
  // legion searched for.
  dismiss(play.server, uid);
  appoint(play.server, strongest, uid, Post.LEADER, Legion_Op.Transfer);
  await play.tap("btnLegion");
  await play.see("桃园盟");
  await play.tapCell("legion_list_view/list", 0);
  await play.look("legion-other-apply", "申请加入");
  await play.tap("legion_other_view/btnApply");
  await play.see("已申请");
  await play.close();
  await play.look("legion-list", "1/2");
  await play.tap("创建军团");
  await play.look("legion-create-window", "军团徽记");
  // Closes the window for founding, since the search below works on the list behind it. The
  // founding itself is done later from the other tab.
  await play.close();
  await play.type("editName", "无此军团");
  await play.tap("btnSearch");
  await play.look("legion-list-none", "没有找到军团");
}

async function found(play: Play): Promise<void> {
  // Starts on the list that search left open and switches to its second tab.
  await play.tapCell("itemTap", 1);
  await play.see("军团徽记");
  await play.type("editName", "中兴汉室大将军");
  await play.type("editPower", "10000");
  await play.tap("btnRight");
  await play.look("legion-create", "需要审核");
  await play.tap("btnCreate");
  await play.look("legion-create-ask", "创建军团?");
  await play.tap("sure_tip_view/btnSure");
  // The founder is the only member so far, out of 15 places.
  await play.see("1/15");
}

async function lead(play: Play): Promise<void> {
  const other = play.other();
  play.server.command(other.player, "legion leave");
  // The other player has to be without a legion before asking to join. The player's own legion
  // exists by now because found has run, which is what the non-null assertion relies on.
  other.send(legionCalls, "rpc_server_legion_request_join", [legionOf(play.server, play.player.uid)!.id]);
  await play.command("$legion apply");
  await play.tap("btnInfo");
  await play.tap("btnRequest");
  await play.look("legion-applicants", "同 意");
  // Each approval adds one to the founder, so the count goes from 1 to 2, 3 and 4. The first row
  // is tapped each time, and waiting for the new count keeps the next tap from coming too early.
  for (const count of [2, 3, 4]) {
    await play.tapCell("legion_apply_view/list", 0, "btnAgree");
    await play.see(`${count}/15`);
  }
  await play.close();
  await play.tapCell("legion_info_view/list", 1, "btnCheck");
  await play.look("legion-member-menu", "listOp");
  await play.tapCell("listOp", 1);
  await play.tap("sure_tip_view/btnSure");
  await play.tap("btnManager");
  await play.tap("btnRevise");
  // A notice of several sentences shows how a long text is laid out. The looks below wait only for
  // its opening words.
  await play.type("editNotice", "汉贼不两立，王业不偏安。每日辰时点卯，戌时共讨强敌；有事先告假，三日不至者请离，不得有误。");
  await play.look("legion-manage", "汉贼不两立");
  await play.tap("btnSure");
  await play.gone("legion_manager_view");
  await play.tap("btnHead");
  await play.tapCell("legion_change_avtar_view/list", 1);
  await play.look("legion-emblem", "使用中");
  await play.tap("btnSure");
  await play.gone("legion_change_avtar_view");
  await play.look("legion-tent", "公告: 汉贼不两立");
}

export default walk("a member leaves the camp, looks for a legion, founds one and runs it", async (play) => {
  await camp(play);
  await leave(play);
  await search(play);
  await found(play);
  await lead(play);
});
