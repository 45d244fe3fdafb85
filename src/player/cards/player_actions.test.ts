import { expect, test } from "vitest";
import { MatchPto } from "#arenas/ladder/match_pto";
import { BattleManager } from "#battle/battle_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { GameConst } from "#core/settings/game_const";
import { List } from "#engine/lists/list";
import { ChatPto, ChatType } from "#social/chat/chat_pto";
import { chatCalls } from "#social/chat/schema";
import { FriendPto } from "#social/friends/friend_pto";
import { friendCalls } from "#social/friends/schema";
import { useGame } from "#tests/game";
import { VisitPto } from "../visit/visit_pto";
import { PlayerType } from "./player_type";
import { visitCalls } from "./schema";

const game = useGame({ player: "veteran" });
const stranger = (): number => game.other().player.uid;
const buttons = (): string => ["私聊", "切磋", "阵型", "删除好友"].filter((text) => game.text("player_info_view").includes(text)).join(" ");

test.each([
  ["a player of a rank board", () => ({ uid: stranger(), type: PlayerType.RANK }), "私聊 切磋 阵型"],
  ["a friend", () => ({ uid: stranger(), type: PlayerType.FRIEND }), "私聊 切磋 阵型 删除好友"],
  ["a monster's guard", () => ({ uid: 900001, type: PlayerType.SHEILD }), ""],
  ["oneself", () => ({ uid: game.player.uid, type: PlayerType.RANK }), ""],
])("the card of %s offers what can be done", async (_who, params, offered) => {
  await game.open(ViewConfig.PLAYER_INFO, params());
  expect(buttons()).toBe(offered);
});

test("nobody begins a fight during a battle, nor a talk before talks are open", async () => {
  GameConst.IS_IN_BATTLE = true;
  await game.open(ViewConfig.PLAYER_INFO, { uid: stranger(), type: PlayerType.RANK });
  expect(buttons()).toBe("私聊 阵型");
  GameConst.IS_IN_BATTLE = false;
  await game.beginAs("newcomer");
  await game.open(ViewConfig.PLAYER_INFO, { uid: stranger(), type: PlayerType.RANK });
  expect(buttons()).toBe("");
});

test("a talk with somebody from the chat goes on there, and so does the next", async () => {
  game.tap("btnChat");
  await game.play(1);
  for (let n = 0; n < 2; n++) {
    const lines = ChatPto.getChatInfos(ChatType.WORLD)!;
    const index = lines.findIndex(({ uid }) => uid > 0 && !ChatPto.privateInfo.has(uid));
    game.tap("本服");
    await game.play(1);
    game.tap(game.cell("chatList", index).find("btnHead")!);
    await game.play(1);
    game.tap("btnTalk");
    await game.play(1);
    game.type("editBox", "幸会");
    game.tap("btnSend");
    await game.play(1);
    expect(game.net.sent(chatCalls, "rpc_server_chat").at(-1)).toEqual([
      ChatType.PLAYER,
      "幸会",
      1,
      JSON.stringify({ targetUid: lines[index]!.uid }),
    ]);
  }
});

test("one can talk to whoever holds a place on the ladder, also after the next login", async () => {
  await game.open(ViewConfig.PVP_MATCH);
  const { uid, name } = MatchPto.fighterList.at(-1)!;
  await game.open(ViewConfig.PLAYER_INFO, { uid, type: PlayerType.RANK });
  game.tap("btnTalk");
  await game.play(1);
  game.type("editBox", "幸会");
  game.tap("btnSend");
  await game.see("幸会");
  await game.restart();
  expect([ChatPto.getNameInfo(uid).name, ChatPto.getPrivateInfo(uid)[0]?.message]).toEqual([name, "幸会"]);
});

test("a city that comes late is entered once and shows nobody twice", async () => {
  await game.open(ViewConfig.PLAYER_INFO, { uid: stranger(), type: PlayerType.RANK });
  game.net.lose(visitCalls, "rpc_client_visit_building_info");
  game.tap("btnVisit");
  game.tap("btnVisit");
  expect(game.net.sent(visitCalls, "rpc_server_visit")).toHaveLength(1);
  await game.play(6);
  game.tap("btnVisit");
  VisitPto.rpc_server_visit(stranger());
  await game.play(1);
  expect([!!game.find("visit_defence_view"), VisitPto.getGenerals().length]).toEqual([true, 4]);
});

test.each(["rpc_client_visit_player_info", "rpc_client_visit_general_info"] as const)(
  "a city opens whole when %s comes last",
  async (last) => {
    await game.open(ViewConfig.PLAYER_INFO, { uid: stranger(), type: PlayerType.RANK });
    const arrive = game.net.delay(visitCalls, last);
    game.tap("btnVisit");
    await game.play(1);
    arrive();
    await game.play(1);
    expect([game.get("fighterList").getComponent(List)!.count, VisitPto.getBuildings().length > 0]).toEqual([4, true]);
  },
);

test("a friend goes after a question and the server's yes", async () => {
  await game.open(ViewConfig.FRIEND);
  const { uid } = FriendPto.friendInfos[0]!;
  game.tap(game.cell("friendList", 0).find("btnHead")!);
  await game.play(0.5);
  const part = async (): Promise<boolean> => {
    game.tap("删除好友");
    await game.play(0.5);
    game.tap("sure_tip_view/btnSure");
    await game.play(0.5);
    return FriendPto.friendInfos.some((friend) => friend.uid === uid);
  };
  game.net.refuse(friendCalls, "rpc_server_friend_delete", "rpc_client_friend_delete", uid, 0);
  expect([await part(), !!game.find("player_info_view")]).toEqual([true, true]);
  expect([await part(), game.find("player_info_view")]).toEqual([false, null]);
});

test("a practice fight is asked for once", async () => {
  const uid = stranger();
  await game.open(ViewConfig.PLAYER_INFO, { uid, type: PlayerType.RANK });
  game.net.refuse(visitCalls, "rpc_server_visit_fight");
  game.tap("btnFight");
  game.tap("btnFight");
  expect([game.net.sent(visitCalls, "rpc_server_visit_fight"), BattleManager.Instance.battleFrame]).toEqual([[[uid]], 0]);
});
