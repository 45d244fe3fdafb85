/** Help between two accounts. */
import { expect, test } from "vitest";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import type { Player } from "#server/feature";
import { rivalFor } from "#server/features/dungeon/foes";
import { journeyOf } from "#server/features/dungeon/journey";
import { foundTeam, teamScoreOf } from "#server/features/dungeon/store";
import { enterCave, leaveFight, tapEach } from "#tests/cave";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { RIVAL_EVENT } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { eventDataOf } from "../dungeon_rules";
import { dungeonCalls } from "../schema";

const game = useGame({ player: "veteran" });
const tap = (...names: string[]) => tapEach(game, ...names);
const MEETING = 500;

async function teamUp() {
  const mate = game.other();
  foundTeam(game.server, [mate.player.uid, game.player.uid]);
  await enterCave(game, 3);
  return mate;
}

function failAgainstRival(player: Player): void {
  journeyOf(player).meeting = { id: MEETING, row: RIVAL_EVENT, foe: { ...rivalFor(player, 1, 0.1), isAttacked: true } };
}

test("a teammate's call lights the dot; he waits while the player fights, and shares the win", async () => {
  const mate = await teamUp();
  const hisScene = () => mate.received(dungeonCalls, "rpc_client_dungeon_user_scene").at(-1)![0];
  expect(isLit(RedDotConfig.DUNGEON_EXPLORE_HELP)).toBe(false);
  failAgainstRival(mate.player);
  mate.send(dungeonCalls, "rpc_server_dungeon_mark_help");
  expect(isLit(RedDotConfig.DUNGEON_EXPLORE_HELP)).toBe(true);
  await tap("btnLog", "btnHelp");
  mate.send(dungeonCalls, "rpc_server_dungeon_op", "");
  expect([eventDataOf(hisScene()).fightUid, mate.received(dungeonCalls, "rpc_client_dungeon_op")]).toEqual([game.player.uid, [[0]]]);
  await leaveFight(game);
  await game.until(() => /协助【.+】.+击败【.+】.+，获得奖励：/.test(game.text()));
  expect([hisScene().eventId, hisScene().logRed, teamScoreOf(mate.player), DungeonPto.helpTotalInfo!.infos]).toEqual([0, 1, 1, []]);
});

test("a helper who goes away before the first blow leaves the rival to the player again, and may still help", async () => {
  const mate = await teamUp();
  failAgainstRival(game.player);
  DungeonPto.rpc_server_dungeon_user_scene();
  await game.play(0.5);
  await tap("btnShare");
  mate.send(dungeonCalls, "rpc_server_dungeon_help", game.player.uid, MEETING);
  await game.play(0.5);
  expect([game.find("btnClick"), game.text("lblHelping")]).toEqual([null, expect.stringMatching(/协助中$/)]);
  mate.leave();
  await game.until(() => game.find("btnClick"));
  expect([game.find("lblHelping"), isLit(RedDotConfig.DUNGEON_EXPLORE_LOG_PERSON)]).toEqual([null, false]);
  expect(journeyOf(mate.player)).toMatchObject({ helpTimes: 2, helpFrom: 0 });
});

test("a call that is over by the time of the tap says so, and costs nothing", async () => {
  const mate = await teamUp();
  failAgainstRival(mate.player);
  mate.send(dungeonCalls, "rpc_server_dungeon_mark_help");
  await tap("btnLog");
  journeyOf(mate.player).meeting = undefined;
  await tap("btnHelp");
  expect([game.toasts, game.text("lblHelp"), game.find("btnHelp")]).toEqual([["该求助已结束"], "协助次数：2", null]);
});
