/*
 * Opens the gate in a running game and reads its labels as a player would see them, while
 * commands, pushed messages and posted chat lines change the state beneath. The tests share one
 * game, made for the veteran player.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { postLine } from "#server/features/social/channels";
import { ChatType } from "#social/chat/chat_const";
import { useGame } from "#tests/game";
import { DungeonPto } from "../dungeon_pto";
import { isOpen } from "../dungeon_screens";
import { dungeonCalls } from "../schema";

const game = useGame({ player: "veteran" });

test("the gate follows the phases", async () => {
  // Info is already held here, so noReq must keep the request from being sent.
  await game.open(ViewConfig.DUNGEON_VIEW, { noReq: 1 });
  expect(game.net.sent(dungeonCalls, "rpc_server_dungeon_info")).toEqual([]);
  // A hidden label comes out as null, and the running time is replaced by T so that passing
  // seconds can't break the comparison.
  const lines = () => ["lblCnts", "lblRecovry"].map((name) => game.find(name) && game.text(name).replace(/\d\d:\d\d:\d\d/, "T"));
  expect(lines()).toEqual(["组队中：T", null]);
  await game.command("$phase dungeon play");
  await game.play(1);
  expect(lines()).toEqual(["探索时间：10:00-22:00", "进行中：T"]);
  await game.command("$phase dungeon reward");
  await game.play(1);
  // The gate leads nowhere in the reward phase, so the view must still be open afterwards.
  game.tap("btnEnter");
  await game.play(0.5);
  expect([lines(), isOpen(ViewConfig.DUNGEON_VIEW)]).toEqual([["结算中：T", null], true]);
});

test("at most three servers are named, and the preview has them all", async () => {
  await game.open(ViewConfig.DUNGEON_VIEW);
  // Months count from 0, so this is 5 January, built in local time to match the text in any time
  // zone.
  const actStartTime = new Date(2026, 0, 5, 8, 5, 9).getTime() / 1000;
  for (const [names, line] of [
    ["ABC", "A, B, C"],
    ["ABCDE", "A, B, C..."],
  ]) {
    // Spreading the string makes one server of each letter: "ABCDE" becomes five names.
    game.net.push(dungeonCalls, "rpc_client_dungeon_info", { ...DungeonPto.info!, actStartTime, serverNames: [...names!] });
    await game.play(0.1);
    expect(game.text("lblServe")).toBe(`参与区服：${line}`);
  }
  game.tap("btnServer");
  await game.play(0.5);
  expect([game.text("list"), game.text("lblTime")]).toEqual(["A\nB\nC\nD\nE", expect.stringContaining("活动时间： 1/5 08:05:09 ~ 1/")]);
  // A start of 0 counts as no start, so the period stays empty.
  await game.open(ViewConfig.SERVER_PREVIEW, { serverNames: ["A"], startTime: 0 });
  expect([game.text("list"), game.text("lblTime")]).toEqual(["A", ""]);
});

test("the strip shows the newest line of both channels, and opens the chat", async () => {
  DungeonPto.rpc_server_dungeon_team_create();
  await game.play(0.5);
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_VIEW);
  expect(game.text("dungeon_view/chatLabel")).toMatch(/^\[活动] 队伍\d+正招募/);
  postLine(game.player, ChatType.DUNGEON_TEAM, { message: "一二三四五六七八九十\n二三四五六七八九十", typed: true });
  await game.play(0.5);
  // The line break became a space, and the cut falls after 14 characters: ten, the space and three
  // more.
  expect(game.text("dungeon_view/chatLabel")).toBe("[队伍] 一二三四五六七八九十 二三四");
  game.tap("dungeon_view/btnChat");
  await game.see("申请加入");
});
