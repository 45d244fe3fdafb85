import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { ClientConfig } from "#core/settings/client_config";
import { ClientUpdateUtil } from "#core/settings/client_update_util";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { input } from "#engine/input/input";
import { Node } from "#engine/scene/node";
import { clock } from "#engine/time/time";
import { type FakeHost, fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { ClientExcetionUtil } from "./client_excetion_util";
import { LoginHandler } from "../flow/login_handler";
import { TarnGame } from "./tarn_game";
import { UserCmdPto } from "./user_cmd_pto";
import "#scripts";

const game = useGame({ start: () => void LoginHandler.ins, mayStay: /sure_tip_view/ });

let loggedIn: boolean;
/** The server time at each heartbeat request. */
let beats: number[];

beforeEach(() => {
  loggedIn = true;
  beats = [];
  vi.spyOn(LoginHandler.ins, "hadLogin", "get").mockImplementation(() => loggedIn);
  vi.spyOn(LoginHandler.ins, "userNetworkConnect", "get").mockReturnValue(true);
  vi.spyOn(LoginHandler.ins, "expectHeartbeat").mockReturnValue();
  vi.spyOn(UserCmdPto, "rpc_server_heartbeat").mockImplementation(() => void beats.push(TarnGame.serverTime));
  // The bus is up already, with listeners that have to stay.
  vi.spyOn(EventManager.Instance, "init").mockImplementation(() => {});
});
afterEach(() => {
  const main = TarnGame.game;
  if (main?.isValid) {
    EventManager.Instance.removeAll(main);
    input.events.offTarget(main);
    main.node.destroy();
  }
  setHost(game.host);
});

function run(host: FakeHost): FakeHost {
  setHost(host);
  app.root.addChild(new Node("Game")).addComponent(TarnGame);
  game.step();
  return host;
}

test("the clock starts with the first reply; a heartbeat goes out after 30 s, then each second until one is answered", () => {
  const { fake } = run(fakeHost("desktop"));
  UserCmdPto.rpc_client_user_login_finish();
  game.step(40);
  expect(beats.splice(0)).toEqual([0]);
  UserCmdPto.rpc_client_heartbeat(1000);
  game.step(32.5);
  expect(beats.splice(0)).toEqual([1030, 1031, 1032]);

  // A reply may set the clock back, and starts no second tick.
  UserCmdPto.rpc_client_heartbeat(1020);
  game.step(10);
  fake.setBackground(true);
  fake.setBackground(false);
  expect(beats.splice(0)).toEqual([1030]);

  loggedIn = false;
  const shown = vi.fn();
  EventManager.Instance.once(EventConfig.GAME_RE_SHOW, shown);
  game.step(40);
  fake.setBackground(false);
  expect([beats, TarnGame.serverTime, shown.mock.calls.length]).toEqual([[], 1070, 1]);
});

test("where the game runs at a third of its speed, the server's time keeps up with real seconds", () => {
  run(fakeHost("desktop"));
  const { elapsed } = clock;
  vi.spyOn(clock, "elapsed").mockImplementation(() => elapsed() * 3);
  UserCmdPto.rpc_client_heartbeat(1000);
  game.step(5.5);
  expect(TarnGame.serverTime).toBe(1014);
});

test.each([
  ["android", [0, 1, 2]],
  ["wechat", [0, 0, 0]],
] as const)("only store apps look for a newer version, every 120 ticks: %s", (platform, expected) => {
  const check = vi.spyOn(ClientUpdateUtil, "checkUpdate").mockResolvedValue();
  run(fakeHost(platform));
  UserCmdPto.rpc_client_heartbeat(1000);
  const after = (seconds: number): number => (game.step(seconds), check.mock.calls.length);
  expect([after(119.5), after(1), after(120)]).toEqual(expected);
});

test.each([
  [670, 35],
  [1340, 44],
])("a mini game on a screen of 375 x %i keeps %i units free at the top", (screenHeight, inset) => {
  const host = fakeHost("wechat");
  host.fake.wechat.getSystemInfoSync = () => ({ screenWidth: 375, screenHeight, statusBarHeight: 44 });
  run(host);
  expect(GameConst.LIU_HAI).toBe(inset);
});

test("no key opens the debug console of a build for players, not even under store review", () => {
  const open = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  const internal = vi.spyOn(GameConst, "INTERNAL_DEBUG", "get").mockReturnValue(false);
  vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  run(fakeHost("desktop"));
  input.keyDown("Escape");
  expect(open).not.toHaveBeenCalled();
  internal.mockReturnValue(true);
  input.keyDown("Escape");
  expect(open).toHaveBeenCalledOnce();
});

test("an app's first uncaught error is told, with its button in reach however long the report is", async () => {
  const phone = fakeHost("ios");
  setHost(phone);
  ClientExcetionUtil.init();
  const long = "错".repeat(500);
  phone.fake.receive("native_exception_event", JSON.stringify({ message: `<b>${long}`, location: long, stack: `${long}\n`.repeat(50) }));
  phone.fake.receive("native_exception_event", "what follows from it");
  await game.settle();
  game.step(0.5);
  expect(game.text("desc")).toMatch(/^&lt;b&gt;错[^]*\n游戏将重启。$/);
  expect(game.get("panel").height).toBeLessThan(1260);
  game.tap("btnSure");
  game.step(1.1);
  expect(phone.fake.calls).toEqual(["reload"]);
});
