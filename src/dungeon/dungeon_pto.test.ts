import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { BasicPto } from "#player/basic_pto";
import { journeyOf } from "#server/features/dungeon/journey";
import { enterCave } from "#tests/cave";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { exploringHours } from "./dungeon_rules";
import { DUNGEON_STATE, DungeonPto } from "./dungeon_pto";
import { dungeonCalls } from "./schema";

const game = useGame({ player: "veteran" });
const now = () => ServerClock.serverTime;

test("the client follows the phases, and asks again seven seconds after one ends", async () => {
  expect([DungeonPto.info!.state, isLit(RedDotConfig.DUNGEON_TEAM_EMPTY)]).toEqual([DUNGEON_STATE.TEAM, true]);
  const asked = () => game.net.sent(dungeonCalls, "rpc_server_dungeon_info").length;
  DungeonPto.rpc_client_dungeon_info({ ...DungeonPto.info!, stateEndTime: now() + 100 });
  await game.jump({ seconds: 105 });
  expect(asked()).toBe(0);
  await game.play(4);
  expect(asked()).toBe(1);

  await enterCave(game);
  expect([game.net.sent(dungeonCalls, "rpc_server_dungeon_help_list").length, isLit(RedDotConfig.DUNGEON_TEAM)]).toEqual([1, false]);
  await game.command("$phase dungeon reward");
  await game.until(() => !game.find("dungeon_explore_view"));
  expect([game.net.sent(dungeonCalls, "rpc_server_dungeon_settle_show").length, isLit(RedDotConfig.DUNGEON_EXPLORE)]).toEqual([1, false]);
});

test("a phase that turned while the line was broken is caught up with", async () => {
  game.net.lose(dungeonCalls, "rpc_client_dungeon_info");
  await game.command("$phase dungeon play");
  game.net.lose(dungeonCalls, "rpc_client_dungeon_info");
  DungeonPto.rpc_client_dungeon_info({ ...DungeonPto.info!, stateEndTime: now() + 10 });
  await game.jump({ seconds: 30 });
  expect(DungeonPto.info!.state).toBe(DUNGEON_STATE.TEAM);
  await game.reconnect();
  await game.until(() => DungeonPto.info!.state === DUNGEON_STATE.PLAY);
});

test("a client that ran before the window opened also sees its end", async () => {
  await enterCave(game);
  DungeonPto.rpc_client_dungeon_simple_info({ actStartTime: now() + 10, actEndTime: now() + 60 });
  expect(DungeonPto.isShow()).toBe(false);
  await game.jump({ seconds: 12 });
  await game.open(ViewConfig.DUNGEON_ATTR);
  expect([DungeonPto.isShow(), isLit(RedDotConfig.DUNGEON)]).toEqual([true, true]);
  await game.jump({ seconds: 50 });
  await game.play(2);
  expect([isLit(RedDotConfig.DUNGEON), game.find("dungeon_explore_view"), game.find("dungeon_attr_view"), !!DungeonPto.sceneInfo]).toEqual([
    false,
    null,
    null,
    true,
  ]);
});

test("the dots go out when the day's hours end, and come back with the next day's", async () => {
  await game.command("$cave 1");
  const dots = () => [RedDotConfig.DUNGEON_EXPLORE_DO, RedDotConfig.DUNGEON_EXPLORE_HELP].map(isLit);
  await game.jump({ seconds: exploringHours()[1] - now() - 5 });
  expect(dots()).toEqual([true, true]);
  await game.play(8);
  expect(dots()).toEqual([false, false]);
  await game.jump({ hours: 12, seconds: 3 });
  expect(dots()).toEqual([true, true]);
});

test("energy is counted up to its cap between two scenes", async () => {
  await game.command("$cave 1");
  DungeonPto.rpc_client_dungeon_user_scene({ ...DungeonPto.sceneInfo!, energy: 28, energyLastRecoverTime: now() - 100 });
  const seen = [];
  for (const seconds of [795, 10, 905, 905]) {
    await game.jump({ seconds });
    await game.play(0.1);
    seen.push(DungeonPto.sceneInfo!.energy);
  }
  expect(seen).toEqual([28, 29, 30, 30]);
});

test("who has been elsewhere for an hour sees the energy of that hour, as the server counts it", async () => {
  await game.command("$cave 1");
  Object.assign(journeyOf(game.player), { energy: 5, recoveredAt: now() - 100 });
  await game.command("$cave 1");
  await game.leaveFor(1);
  const { energy, energyLastRecoverTime } = DungeonPto.sceneInfo!;
  DungeonPto.rpc_server_dungeon_user_scene();
  await game.play(0.1);
  expect([energy, energyLastRecoverTime]).toEqual([9, DungeonPto.sceneInfo!.energyLastRecoverTime]);
});

test("the dot of help waits for the earliest cooldown, and not for the player's own call", async () => {
  await game.command("$cave 1");
  const call = DungeonPto.helpTotalInfo!.infos[0]!;
  const infos = [{ ...call, findUid: BasicPto.playerInfo!.uid }, ...[50, 20].map((left) => ({ ...call, helpCdEndTime: now() + left }))];
  DungeonPto.rpc_client_dungeon_help_list({ helpTimes: 1, infos });
  await game.jump({ seconds: 18 });
  expect(isLit(RedDotConfig.DUNGEON_EXPLORE_HELP)).toBe(false);
  await game.play(5);
  expect(isLit(RedDotConfig.DUNGEON_EXPLORE_HELP)).toBe(true);
});

test("the dot of the gifts counts an advert only where there are adverts", () => {
  DungeonPto.gifts.set(1, { giftIdx: 1, buyCount: 1 });
  const lit = [true, false].map((supported) => {
    vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(supported);
    DungeonPto.checkGiftRed();
    return isLit(RedDotConfig.DUNGEON_GIFT);
  });
  expect(lit).toEqual([true, false]);
});
