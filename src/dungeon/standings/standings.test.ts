/*
 * Plays through the rank and reward windows against the game's server: how boards are fetched and
 * drawn, when a reward can be claimed, and what happens to one left unclaimed. Commands move the
 * event from phase to phase, and the checks read the shown text, the calls sent and received, or
 * the mailbox.
 */
import { expect, test } from "vitest";
import { rankCalls } from "#arenas/rank/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { foundTeam } from "#server/features/dungeon/store";
import { give } from "#server/features/items/items";
import mail from "#server/features/social/mail";
import { useGame } from "#tests/game";
import { DungeonPto } from "../dungeon_pto";
import { dungeonCalls } from "../schema";

const game = useGame({ player: "veteran" });

async function choose(tab: number): Promise<void> {
  game.tap(game.cell("itemTap", tab));
  await game.play(0.3);
}

test("each board is asked for once, none shows under the other's heads, and a team's head opens its details", async () => {
  await game.command("$phase dungeon play");
  await game.open(ViewConfig.DUNGEON_RANK);
  expect([game.text("nodeMine"), game.text(game.cell("list", 0).find("lblRank")!)]).toEqual(["我的排名：\n未上榜\n0", "4"]);
  // Holds the team board back, so that the tab can be seen while it is still empty.
  const release = game.net.delay(rankCalls, "rpc_client_rank_dungeon_team_info");
  await choose(1);
  expect([game.find("list"), game.text("actor1"), game.text("lbl3")]).toEqual([null, "虚位以待", "队伍积分"]);
  release();
  await choose(0);
  await choose(1);
  await choose(0);
  await choose(1);
  // The players' tab has been on show three times by now, at the opening and twice after, yet one
  // request was enough. The list starts at place 4, as the first three stand on the podium.
  expect(game.net.sent(dungeonCalls, "rpc_server_dungeon_player_rank")).toHaveLength(1);
  expect(game.text(game.cell("list", 0))).toMatch(/^4\n队长：.+\nID：10\d\d\n\d+\n【.+】$/);
  game.tap(game.cell("list", 0).find("headImg")!);
  await game.see("队伍详情");
});

test("nothing can be claimed before the settlement, or without a place", async () => {
  await game.command("$phase dungeon play");
  await game.command("$give 250016 99999");
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_REWARD);
  expect(game.text("nodeMine")).toBe("我的排名：1\n我的积分：99999\n领 取");
  game.tap("btnGet");
  await game.command("$phase dungeon reward");
  await choose(1);
  // Neither tap may send a claim: the first came before the reward phase, this one is for a team
  // without a place.
  game.tap("btnGet");
  expect([game.text("nodeMine/lblRank"), game.net.sent(dungeonCalls, "rpc_server_dungeon_settle_reward")]).toEqual([
    "队伍排名：未上榜",
    [],
  ]);
  expect([7, 9].map((i) => game.text(game.cell("list", i).find("lblRank")!))).toEqual(["第36~50名", "第 100+ 名"]);
  // These calls go past the button to test the server itself: the team's claim is refused with 0,
  // the player's first gives 1, and the repeat gives 0.
  for (const kind of [2, 1, 1]) DungeonPto.rpc_server_dungeon_settle_reward(kind);
  await game.play(0.3);
  expect(game.net.received(dungeonCalls, "rpc_client_dungeon_settle_reward").map(([, result]) => result)).toEqual([0, 1, 0]);
});

test("a team's forgotten reward comes to each member by mail, whoever has earned the place", async () => {
  const mate = game.other();
  await game.command("$phase dungeon play");
  foundTeam(game.server, [mate.player.uid, game.player.uid]);
  // Only the mate scores, so what the player receives can only come from the team's place.
  give(mate.player, "test", { 250016: 500, 250017: 9999 });
  // Passes through the reward phase without a claim, which leaves the rewards to be mailed once
  // the event is over.
  for (const phase of ["reward", "over"]) await game.command(`$phase dungeon ${phase}`);
  const sent = [game.player, mate.player].map((player) => JSON.parse(player.of(mail).boxes[1]!.at(-1)!.reward) as object);
  // The player's mail must hold exactly the team's reward; the mate, who has a score of their own,
  // may have more in it.
  expect(sent).toEqual([{ 103017: 25, 103020: 80, 103021: 40 }, expect.objectContaining({ 103017: 25, 103020: 80, 103021: 40 })]);
});
