import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { viewCalls } from "#player/cards/schema";
import { take } from "#server/features/items/items";
import { findPerson } from "#server/world/people";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { RequestOp, RequestSource } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { isOpen } from "../dungeon_screens";
import { dungeonCalls, type DungeonTeamBrief } from "../schema";
import { DungeonTeamDetailsItem } from "./dungeon_team_details_item";

const game = useGame({ player: "veteran" });
const INGOTS = 101000;

async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

async function press(index: number, button: string): Promise<void> {
  game.tap(game.cell("list", index).find(button)!);
  await game.play(0.6);
}

const count = (list = "list"): number => game.get(list).getComponent(List)!.count;
const shown = (...names: string[]): string[] => names.filter((name) => game.find(name));
const screens = (): boolean[] => [ViewConfig.DUNGEON_VIEW, ViewConfig.DUNGEON_TEAM].map(isOpen);

async function lead(): Promise<number> {
  await game.open(ViewConfig.DUNGEON_VIEW);
  await tap("btnEnter", "btnCancel", "btnSure", "点击空白处关闭");
  await game.play(2);
  return DungeonPto.info!.teamId;
}

/** Another account founds a team. */
function rival() {
  const leader = game.other();
  leader.send(dungeonCalls, "rpc_server_dungeon_team_create");
  return { leader, teamId: leader.received(dungeonCalls, "rpc_client_dungeon_team_create")[0]![1] };
}

test("a team whose creation was answered into a broken line is not offered again", async () => {
  await game.open(ViewConfig.DUNGEON_VIEW);
  await tap("btnTeam", "btnCancel");
  game.net.lose(dungeonCalls, "rpc_server_dungeon_team_create");
  await tap("btnSure");
  await game.reconnect();
  await game.until(() => DungeonPto.info!.teamId);
  await game.play(0.5);
  expect(game.find("dungeon_team_create_view")).toBeNull();
});

test("only the first team is free, and a refused creation or dissolving leaves its screen open", async () => {
  await game.open(ViewConfig.DUNGEON_VIEW);
  const owned = ItemPto.getItemCounts(INGOTS);
  await tap("btnTeam", "btnCancel");
  game.net.refuse(dungeonCalls, "rpc_server_dungeon_team_create", "rpc_client_dungeon_team_create", 0, 0);
  await tap("btnSure");
  expect([game.text("lblPrice"), isLit(RedDotConfig.DUNGEON_TEAM_EMPTY)]).toEqual(["首次免费", true]);
  await tap("btnSure");
  expect([game.text("lblId"), isLit(RedDotConfig.DUNGEON_TEAM_EMPTY)]).toEqual([`${DungeonPto.info!.teamId}`, false]);
  await tap("点击空白处关闭");
  expect([screens(), ItemPto.getItemCounts(INGOTS)]).toEqual([[false, true], owned]);

  game.net.refuse(dungeonCalls, "rpc_server_dungeon_team_break", "rpc_client_dungeon_team_break", 0);
  await tap("btnDissolution", "btnSure");
  expect([screens(), isLit(RedDotConfig.DUNGEON_TEAM_APPLY)]).toEqual([[false, true], true]);
  await tap("btnDissolution", "btnSure");
  expect([screens(), isLit(RedDotConfig.DUNGEON_TEAM_APPLY), DungeonPto.info!.teamId]).toEqual([[true, false], false, 0]);

  take(game.player, { [INGOTS]: owned - 800 });
  await tap("btnTeam", "btnCancel");
  const price = game.get("lblPrice").getComponent(Label)!;
  expect([price.text, price.color]).toEqual(["1000", "#ff4d37"]);
  await game.command(`$give ${INGOTS} 400`);
  await game.play(0.5);
  expect(price.color).toBe("#807872");
  DungeonPto.rpc_server_dungeon_team_create();
  await game.play(0.5);
  expect(ItemPto.getItemCounts(INGOTS)).toBe(200);
});

test("the leader answers requests, removes a member, and waits between two invitations", async () => {
  await lead();
  expect(shown("redApply", "player1/imgLeader", "player1/btnKickout", "btnQuit", "btnExplore")).toEqual(["redApply", "player1/imgLeader"]);
  await tap("btnApply");
  const { name, lv } = DungeonPto.requestInfos![0]!;
  expect(game.text(game.cell("list", 0))).toContain(`${name}\nLv.${lv}`);
  await press(0, "btnAgree");
  await press(0, "btnRefuse");
  expect(count()).toBe(1);
  await tap("dungeon_team_apply_view/btnClose");
  expect([game.net.sent(dungeonCalls, "rpc_server_dungeon_team_request_list"), shown("redApply")]).toEqual([[[1], [1]], []]);
  expect([game.text("player2/lblName"), game.text("player3")]).toEqual([name, "发送邀请"]);
  await tap("player2/btnKickout", "btnSure", "player2/btnAdd");
  await game.jump({ seconds: 22 });
  await tap("player3/btnAdd");
  expect(game.toasts.slice(-2)).toEqual(["已发送组队邀请", expect.stringMatching(/^3[78]秒后才能继续邀请$/)]);
  expect([game.net.sent(dungeonCalls, "rpc_server_dungeon_team_invite").length, shown("redApply")]).toEqual([1, ["redApply"]]);
});

test("the red dot goes out when every new request has been answered", async () => {
  await lead();
  await tap("btnApply");
  for (let i = 0; i < 3; i++) await press(0, "btnAgree");
  expect(game.text("dungeon_team_apply_view/nodeEmpty")).toBe("暂时没有人申请入队");
  await tap("dungeon_team_apply_view/btnClose");
  expect(shown("redApply", "btnAdd", "player4/btnKickout")).toEqual(["player4/btnKickout"]);
});

test.each([
  ["leaves", undefined],
  ["is removed", "被踢出队伍"],
  ["sees the team dissolved", "队伍已解散"],
])("a member who %s is back at the gate", async (how, toast) => {
  const { leader, teamId } = rival();
  DungeonPto.rpc_server_dungeon_team_request(teamId, 0);
  await game.play(0.1);
  leader.send(dungeonCalls, "rpc_server_dungeon_team_request_list_op", game.player.uid, 1);
  await game.open(ViewConfig.DUNGEON_TEAM);
  expect([shown("btnQuit", "btnDissolution", "btnApply", "btnKickout", "btnAdd"), game.text("player3")]).toEqual([["btnQuit"], "虚位以待"]);
  game.toasts.length = 0;
  if (how === "leaves") await tap("btnQuit", "btnSure");
  else if (how === "is removed") leader.send(dungeonCalls, "rpc_server_dungeon_team_kick", game.player.uid);
  else leader.send(dungeonCalls, "rpc_server_dungeon_team_break");
  await game.play(0.6);
  expect([screens(), shown("redTeam"), game.toasts.at(-1)]).toEqual([[true, false], ["redTeam"], toast]);
});

test.each(["dissolves it", "leaves", "is removed", "sees it dissolved"])(
  "a player whose team ends over a broken line, because he %s, is back at the gate",
  async (how) => {
    if (how === "dissolves it") {
      await lead();
      game.net.lose(dungeonCalls, "rpc_server_dungeon_team_break");
      await tap("btnDissolution", "btnSure");
    } else {
      const { leader, teamId } = rival();
      DungeonPto.rpc_server_dungeon_team_request(teamId, 0);
      await game.play(0.1);
      leader.send(dungeonCalls, "rpc_server_dungeon_team_request_list_op", game.player.uid, 1);
      await game.open(ViewConfig.DUNGEON_TEAM);
      if (how === "leaves") {
        game.net.lose(dungeonCalls, "rpc_server_dungeon_team_leave");
        await tap("btnQuit", "btnSure");
      } else {
        const isRemoved = how === "is removed";
        game.net.lose(dungeonCalls, "rpc_client_dungeon_info");
        game.net.lose(dungeonCalls, isRemoved ? "rpc_client_dungeon_team_be_kick" : "rpc_client_dungeon_team_break");
        if (isRemoved) leader.send(dungeonCalls, "rpc_server_dungeon_team_kick", game.player.uid);
        else leader.send(dungeonCalls, "rpc_server_dungeon_team_break");
      }
    }
    expect(screens()).toEqual([false, true]);
    await game.reconnect();
    await game.play(0.6);
    expect(screens()).toEqual([true, false]);
  },
);

test("the second tap of a double one doesn't take the application back", async () => {
  await game.open(ViewConfig.DUNGEON_TEAM_LIST);
  for (const button of ["btnApply", "btnCancel"]) {
    game.tap(game.cell("list", 0).find(button)!);
    game.step(0.1);
  }
  expect(game.net.sent(dungeonCalls, "rpc_server_dungeon_team_revert_request")).toEqual([]);
});

test("who has asked to join hears the answer, wherever he is, and may ask again after a refusal", async () => {
  const { leader, teamId } = rival();
  const answer = (op: RequestOp) => leader.send(dungeonCalls, "rpc_server_dungeon_team_request_list_op", game.player.uid, op);
  const ask = async () => {
    DungeonPto.rpc_server_dungeon_team_request(teamId, RequestSource.LIST);
    await game.play(0.1);
  };
  await game.open(ViewConfig.DUNGEON_TEAM_LIST);
  const isWaiting = () => DungeonPto.teamInfos!.find((team) => team.teamId === teamId)!.isRequest;
  await ask();
  expect(isWaiting()).toBe(1);
  answer(RequestOp.REFUSE);
  await game.play(0.1);
  expect([isWaiting(), game.toasts.splice(0)]).toEqual([0, ["您的入队申请未通过"]]);
  await ask();
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_TEAM_CREATE);
  answer(RequestOp.ACCEPT);
  await game.play(0.1);
  expect(game.toasts).toEqual([`加入ID${teamId}队伍`]);
});

test("of two who ask for a team's last place, the second hears that it is full, and no longer waits", async () => {
  await game.open(ViewConfig.DUNGEON_TEAM_LIST);
  const team = DungeonPto.teamInfos!.find(({ memberIds }) => memberIds.length === DungeonPto.misc.teamSize - 1)!;
  game.other().send(dungeonCalls, "rpc_server_dungeon_team_request", team.teamId, RequestSource.LIST);
  DungeonPto.rpc_server_dungeon_team_request(team.teamId, RequestSource.LIST);
  await game.play(0.1);
  expect(team.isRequest).toBe(1);
  await game.jump({ seconds: 10 });
  expect([team.isRequest, game.toasts]).toEqual([0, ["该队伍已满员"]]);
});

test("a team that was dissolved meanwhile leaves the list when the player asks to join it", async () => {
  const { leader, teamId } = rival();
  await game.open(ViewConfig.DUNGEON_TEAM_LIST);
  const isListed = () => DungeonPto.teamInfos!.some((team) => team.teamId === teamId);
  leader.send(dungeonCalls, "rpc_server_dungeon_team_break");
  expect(isListed()).toBe(true);
  DungeonPto.rpc_server_dungeon_team_request(teamId, 0);
  await game.play(0.1);
  expect([isListed(), game.toasts]).toEqual([false, ["该队伍已解散"]]);
});

test("a team that is looked at when the event ends leaves no screen of it behind", async () => {
  await lead();
  await game.command("$phase dungeon reward");
  await game.jump({ days: 3 });
  await game.play(8);
  expect(screens()).toEqual([false, false]);
});

test("the list puts teams with room first, and can keep to the own server", async () => {
  const team = (teamId: number, size: number): DungeonTeamBrief => ({
    ...{ teamId, leaderName: "甲", leaderServerName: "7服", totalForce: 5, hostId: 7, isRequest: 0 },
    memberIds: Array.from({ length: size }, (_, i) => i),
  });
  await game.open(ViewConfig.DUNGEON_TEAM_LIST);
  game.net.push(dungeonCalls, "rpc_client_dungeon_team_list", [team(7, 4), team(5, 2), team(3, 2), team(9, 3)]);
  await game.play(0.1);
  expect([0, 1, 2, 3].map((i) => game.text(game.cell("list", i).find("lblId")!))).toEqual(["9", "3", "5", "7"]);
  await tap("btnTick");
  expect(shown("list", "nodeEmpty")).toEqual(["nodeEmpty"]);
  await tap("btnTick");
  expect([count(), game.net.sent(dungeonCalls, "rpc_server_dungeon_team_list").length]).toEqual([4, 1]);
});

test("a request that was withdrawn is not granted; one from the search is, and both dialogs go", async () => {
  await game.open(ViewConfig.DUNGEON_VIEW);
  await tap("btnTeam", "btnSure");
  await press(0, "btnApply");
  await press(0, "btnCancel");
  await game.jump({ seconds: 10 });
  await tap("指定入队", "查 询");
  expect(game.net.sent(dungeonCalls, "rpc_server_dungeon_team_search")).toEqual([]);
  game.type("editId", "77");
  await tap("查 询");
  game.type("editId", "1003");
  await tap("查 询", "dungeon_team_search_view/btnApply");
  expect(shown("dungeon_team_search_view/btnCancel")).toHaveLength(1);
  await game.jump({ seconds: 10 });
  await game.play(0.6);
  expect([game.toasts, shown("dungeon_team_search_view", "dungeon_team_list_view")]).toEqual([
    ["请输入有效的队伍id", "加入ID1003队伍"],
    [],
  ]);
});

test("the details show each member with his own lineup, and an icon opens the general of its slot", async () => {
  await game.open(ViewConfig.DUNGEON_TEAM_LIST);
  const { memberIds } = DungeonPto.teamInfos!.find(({ teamId }) => `${teamId}` === game.text(game.cell("list", 0).find("lblId")!))!;
  const release = game.net.delay(viewCalls, "rpc_client_view_general_info");
  await press(0, "btnTips");
  release();
  await game.play(2);
  const seat = (i: number) => game.cell("dungeon_team_details_view/list", i);
  for (const [i, uid] of memberIds.entries()) {
    const { name, team } = findPerson(game.server, uid)!;
    expect([game.text(seat(i).find("lblName")!), seat(i).find("imgLeader")!.active]).toEqual([name, i === 0]);
    expect(seat(i).getComponent(DungeonTeamDetailsItem)!.data!.heros).toEqual(team);
  }
  expect(game.text(seat(3))).toBe("虚位以待");

  const cell = seat(0).getComponent(DungeonTeamDetailsItem)!;
  const { heros, attributes } = cell.data!;
  cell.updateData({ ...cell.data!, heros: heros!.with(1, { ...heros![1]!, gid: "" }) });
  await game.play(0.1);
  expect(cell.listHero.count).toBe(3);
  game.tap(cell.listHero.cellAt(1)!);
  await game.play(0.6);
  expect(ViewManager.Instance.getTopView()!.viewParams).toMatchObject({ gen: heros![2], arrt: attributes![2] });
});

test("dialogs that form teams go when that is over", async () => {
  await game.open(ViewConfig.DUNGEON_VIEW);
  const dialogs = [ViewConfig.DUNGEON_TEAM_LIST, ViewConfig.DUNGEON_TEAM_SEARCH, ViewConfig.DUNGEON_TEAM_CREATE];
  for (const dialog of dialogs) await game.open(dialog);
  expect(dialogs.map(isOpen)).toEqual([true, true, true]);
  await game.command("$phase dungeon play");
  await game.play(1);
  expect(dialogs.map(isOpen)).toEqual([false, false, false]);
});

test("the reminder counts down, and goes when teams can no longer be formed", async () => {
  await game.open(ViewConfig.DUNGEON_VIEW);
  await tap("btnTeam");
  expect(game.text("lblTime")).toMatch(/^组队结束倒计时：35:59:\d\d$/);
  await game.command("$phase dungeon play");
  await game.play(2);
  expect(isOpen(ViewConfig.DUNGEON_TEAM_TIPS)).toBe(false);
  await tap("btnTeam");
  expect(game.toasts.at(-1)).toBe("未加入队伍");
});
