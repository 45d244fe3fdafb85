import { describe, expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { useGame } from "#tests/game";
import { newOnes, stillThere } from "#tests/leftovers";
import { BattleState } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { fightdLoginCalls, gameCalls } from "../schema";

const game = useGame({ player: "veteran" });

const manager = () => BattleManager.Instance;
const emit = (event: string, ...values: unknown[]) => EventManager.Instance.emit(event, ...values);
const isCovered = () => ViewManager.Instance.isOpen(ViewConfig.BATTLE_LOADING.viewName);
const stands = () => game.until(() => [BattleState.BATTLE_VIEW_INIT, BattleState.BATTLE_VIEW].includes(manager().state) && !isCovered());
const backOnMain = () => game.until(() => !GameConst.IS_IN_BATTLE && !isCovered());
const lineOf = (network: string) => game.server.linesOf().findLast((line) => line.network === network)!;

async function fightToTheEnd(): Promise<void> {
  await stands();
  emit(EventConfig.BATTLE_DROP_ALL_SOLDIER);
  for (let left = 150; left > 0 && manager().state !== BattleState.BATTLE_SHOW_RESULT; left--) await game.play(1);
  expect(manager().state).toBe(BattleState.BATTLE_SHOW_RESULT);
  await game.play(2.6);
}

async function leave(): Promise<void> {
  emit(EventConfig.BATTLE_EXIT, true, false);
  await backOnMain();
  await game.toMain();
  await game.play(10);
}

test("displays of 30, 60 and 120 Hz play the same number of frames", async () => {
  const played: number[] = [];
  for (const hertz of [30, 60, 120]) {
    await game.command("$fight 7");
    await stands();
    await game.play(2);
    const before = manager().battleFrame;
    for (let drawn = 0; drawn < 10 * hertz; drawn++) {
      game["elapsed"] += 1000 / hertz;
      game.server.step();
      game["flush"]();
      app.step(1 / hertz);
    }
    played.push(manager().battleFrame - before);
    emit(EventConfig.BATTLE_HANDLE_PULL_OUT);
    await backOnMain();
    await game.toMain();
  }
  for (const frames of played) expect(Math.abs(frames - 100)).toBeLessThanOrEqual(1);
});

test("three chained fights and an exit leave no timer, tween, listener or asset reference", { timeout: 900_000 }, async () => {
  // The first battle of all leaves what is kept on purpose, such as the cover's prefab.
  await game.command("$fight 1 win");
  await fightToTheEnd();
  await leave();
  const before = stillThere();
  await game.command("$fight 1 win");
  for (let fights = 1; fights <= 3; fights++) {
    await fightToTheEnd();
    if (fights < 3) emit(EventConfig.BATTLE_NEXT_FIGHT);
  }
  await leave();
  expect(game.net.received(gameCalls, "rpc_client_sfight_user_fight_result")).toHaveLength(4);
  expect(newOnes(stillThere(), before)).toEqual([]);
  expect(stillThere().filter((line) => /the (timer|asset).*(Battle|effect\/(battle|common|buff)|game_objects)/.test(line))).toEqual([]);
});

describe.each<[string, () => unknown]>([
  [
    "a refused room",
    () => game.net.refuse(fightdLoginCalls, "rpc_server_fightd_login", "rpc_client_fightd_login_return", { result: -1, msg: "" }),
  ],
  ["no answer", () => game.net.refuse(fightdLoginCalls, "rpc_server_fightd_login")],
  ["a lost battle line", () => stands().then(() => lineOf("battle").close())],
  ["a lost game line", () => stands().then(() => lineOf("default").close())],
  ["a frame that is no JSON", () => stands().then(() => lineOf("battle").send("rpc_client_sfight_user_frame", [1, "{"]))],
])("after %s", (_, breakIt) => {
  test.each(["first", "second"])("in a %s fight the player gets back, and can fight again", async (which) => {
    await game.command("$fight 1 win");
    if (which === "second") {
      await fightToTheEnd();
      emit(EventConfig.BATTLE_NEXT_FIGHT);
    }
    await breakIt();
    await game.until(() => game.text().includes("战斗出错") || !GameConst.IS_IN_BATTLE);
    await game.play(3);
    if (GameConst.IS_IN_BATTLE) game.tap("确定");
    await backOnMain();
    expect(ViewManager.Instance.isOpen(ViewConfig.MAIN.viewName)).toBe(true);
    // The server gives up a room that nobody has entered.
    await game.play(30);
    await game.command("$fight 1");
    await stands();
    game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
  });
});
