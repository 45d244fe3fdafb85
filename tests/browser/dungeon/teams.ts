import { loners } from "#server/features/dungeon/boards";
import { foundTeam } from "#server/features/dungeon/store";
import { championWalk, type Play } from "../../page";
import { goToGate } from "../../walking/dungeon";

async function findTeam(play: Play): Promise<void> {
  // The fourth of the list has a leader who never answers; those of the cast would let the player in meanwhile.
  const mates = loners(play.server).slice(-2);
  foundTeam(
    play.server,
    [play.other().player, ...mates].map(({ uid }) => uid),
  );
  await play.tap("btnEnter");
  await play.look("dungeon-team-reminder", "组队结束倒计时");
  await play.tap("btnSure");
  await play.tapCell("list", 3, "btnApply");
  await play.look("dungeon-team-list", "撤 销");
  await play.tapCell("list", 3, "btnCancel");
  await play.tapCell("list", 0, "btnTips");
  await play.pass(2);
  await play.look("dungeon-team-details", "虚位以待");
  await play.tap("dungeon_team_details_view/btnClose");
  await play.tap("指定入队");
  await play.type("editId", "1003");
  await play.tap("查 询");
  await play.look("dungeon-team-search", "dungeon_team_search_view/btnApply");
  await play.tap("dungeon_team_search_view/btnClose");
  await play.tap("dungeon_team_list_view/btnClose");
}

async function leadTeam(play: Play): Promise<void> {
  await play.tap("btnTeam");
  await play.tap("btnCancel");
  await play.look("dungeon-team-create", "首次免费");
  await play.tap("dungeon_team_create_view/btnSure");
  await play.look("dungeon-team-created", "创建成功");
  await play.tap("点击空白处关闭");
  await play.pass(3);
  await play.tap("btnApply");
  await play.look("dungeon-team-requests", "同 意");
  for (let i = 0; i < 2; i++) await play.tapCell("list", 0, "btnAgree");
  await play.tap("dungeon_team_apply_view/btnClose");
  await play.look("dungeon-team", "发送邀请");
  await play.tap("player4/btnAdd");
  await play.tap("dungeon_team_view/btnClose");
  await play.tap("dungeon_view/btnChat");
  await play.pass(2);
  await play.look("dungeon-invitations", "申请加入");
  await play.toMain();
}

async function settle(play: Play): Promise<void> {
  await play.command("$phase dungeon play");
  await play.jump({ days: 1 });
  await play.command("$give 250016 9000");
  await play.command("$give 250017 24");
  await goToGate(play);
  await play.look("dungeon-gate-open", "探索时间");
  await play.tap("btnRank");
  await play.look("dungeon-rank-players", "积分：");
  await play.tapCell("itemTap", 1);
  await play.look("dungeon-rank-teams", "队长：");
  await play.tap("dungeon_rank_view/btnClose");
  await play.command("$phase dungeon reward");
  await goToGate(play);
  await play.tap("btnReward");
  await play.look("dungeon-settlement", "我的排名");
}

export default championWalk("the dungeon's gate, teams, ranks and rewards", async (play) => {
  await goToGate(play);
  await play.look("dungeon-gate", "组队中");
  await play.tap("btnServer");
  await play.look("dungeon-servers", "server_preview_view");
  await play.tap("server_preview_view/btnClose");
  await play.tap("btnGift");
  await play.look("dungeon-gifts", "地宫免费礼包");
  await play.tap("dungeon_gift_view/btnClose");
  await play.tap("btnRule");
  await play.look("dungeon-book", "硕鼠");
  await play.tapCell("tapList", 2);
  await play.scroll("dungeon_intelligence_view/list", 3);
  await play.look("dungeon-book-finds", "探宝者");
  await play.tap("dungeon_intelligence_view/btnClose");
  await findTeam(play);
  await leadTeam(play);
  await settle(play);
});
