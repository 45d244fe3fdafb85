/*
 * Plays one event from the invitation to the settlement and on into the next, with a second player
 * as team leader and the clock moved by jumps. It is a single test because each step builds on the
 * last: the team makes the team score, the fight makes the player's score, and the settlement pays
 * out both.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { ClickEventHandler } from "#social/click_event_handler";
import { goToGate, tapEach } from "#tests/cave";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { DungeonPto } from "./dungeon_pto";
import { isOpen } from "./dungeon_screens";
import { dungeonCalls } from "./schema";

const game = useGame({ player: "veteran" });
const tap = (...names: string[]) => tapEach(game, ...names);
const [PERSON_PRIZE, TEAM_PRIZE] = [103019, 103020];

test("a whole event: an invitation in the chat, the team, the cave, the settlement, and a fresh start", async () => {
  const leader = game.other();
  leader.send(dungeonCalls, "rpc_server_dungeon_team_create");
  leader.send(dungeonCalls, "rpc_server_dungeon_team_invite");
  await goToGate(game);
  await tap("dungeon_view/btnChat");
  // The newest message in the chat is the leader's invitation.
  const invitation = game.get("chat_view").getComponentsInChildren(ClickEventHandler).at(-1)!;
  invitation.onClicked({ location: { x: 0, y: 0 } }, "dungeonInvite:team,2");
  await game.play(0.3);
  // The leader may hold other requests too, so the check only asks that the player's is among
  // them.
  const [requests] = leader.received(dungeonCalls, "rpc_client_dungeon_team_request_list").at(-1)!;
  expect([game.toasts.at(-1), requests.map(({ uid }) => uid)]).toEqual(["已发送申请", expect.arrayContaining([game.player.uid])]);
  leader.send(dungeonCalls, "rpc_server_dungeon_team_request_list_op", game.player.uid, 1);
  await goToGate(game);
  await tap("btnEnter");
  // In the team phase there is no button to explore yet, and the third place is still vacant.
  expect([game.find("btnExplore"), game.text("player3"), game.text("lblRank")]).toEqual([null, "虚位以待", "未上榜"]);

  // The dungeon opens at midnight, and can be entered from ten.
  await game.jump({ hours: 37 });
  await game.play(1);
  await tap("btnExplore");
  expect([game.toasts.at(-1), game.find("btnQuit"), game.find("player3")]).toEqual(["不在探索时间内", null, null]);
  // The team outlasts this call in the play phase: its score is read below and it is ranked in the
  // settlement.
  leader.send(dungeonCalls, "rpc_server_dungeon_team_break");
  await game.jump({ hours: 10 });
  await tap("btnExplore");
  expect([ViewConfig.DUNGEON_EXPLORE, ViewConfig.DUNGEON_TEAM].map(isOpen)).toEqual([true, false]);
  await game.command("$cave 3");
  await game.command("$meet 10021 10");
  DungeonPto.skipFight = 1;
  await tap("btnClick");
  await game.play(2);
  await tap("btnExit");
  await receive(game);
  // Kept for the comparison with the settled score days later.
  const { score } = DungeonPto.sceneInfo!;
  await tap("btnClose", "btnTeam");
  expect([score > 0, game.text("player2/lblScore")]).toEqual([true, "队伍积分： 1"]);

  await game.jump({ days: 3 });
  await goToGate(game);
  // The veteran may own such items already, so the prizes are measured as a difference.
  const before = [PERSON_PRIZE, TEAM_PRIZE].map((id) => ItemPto.getItemCounts(id));
  await tap("btnReward");
  for (const tab of [0, 1]) {
    // Checked before each claim: the dot must stay lit after the first prize, while the second is
    // still waiting.
    expect(isLit(RedDotConfig.DUNGEON_REWARD)).toBe(true);
    game.tap(game.cell("itemTap", tab));
    await tap("btnGet");
    await receive(game);
    expect(game.text("nodeMine")).toContain("已领取");
  }
  expect(DungeonPto.settleInfo).toMatchObject({ userRank: 91, userScore: score, teamRank: 17, teamScore: 1 });
  expect([PERSON_PRIZE, TEAM_PRIZE].map((id, i) => ItemPto.getItemCounts(id) - before[i]!)).toEqual([9, 20]);
  expect(isLit(RedDotConfig.DUNGEON_REWARD)).toBe(false);

  // The event ends here, and both screens must have closed without a tap.
  await game.jump({ days: 1 });
  await game.play(1);
  expect([ViewConfig.DUNGEON_VIEW, ViewConfig.DUNGEON_REWARD].map(isOpen)).toEqual([false, false]);
  await game.jump({ days: 4 });
  await goToGate(game);
  // In the new event the player has no team, so btnTeam brings up the tips instead of the team
  // screen.
  await tap("btnTeam", "btnCancel");
  expect([game.text("lblPrice"), isLit(RedDotConfig.DUNGEON_TEAM_EMPTY)]).toEqual(["首次免费", true]);
  await game.jump({ days: 2 });
  // The next event starts over on layer 1 with a score of 0.
  expect([DungeonPto.sceneInfo, game.toasts.filter((text) => text.startsWith("掉落到"))]).toMatchObject([{ layer: 1, score: 0 }, []]);
});
