import { describe, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import type { BaseView } from "#core/views/base_view";
import { ClientConfig } from "#core/settings/client_config";
import { CommonTipsConfig as Tip } from "#core/catalogues/common_tips_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { UnLockConfig } from "#core/data/unlock_config";
import { UnLockData } from "#core/data/unlock_data";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { LegionPto } from "#legion/legion_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { NetworkManager } from "#net/network_manager";
import { BasicPto, type PlayerBasicInfo } from "#player/basic_pto";
import { LaunchOpenUtil } from "../game/launch_open_util";
import { LoginHandler } from "./login_handler";
import { LoginPto } from "./login_pto";
import { ReservePto } from "../game/reserve_pto";
import type { ServerEntry, UserServerEntry } from "../schema";
import { UserCmdPto } from "../game/user_cmd_pto";
import "#scripts";

const game = useGame({
  start() {
    ClientConfig.internalDebug();
    void LoginHandler.ins;
  },
  // Toasts and the confirm dialog keep what they look like.
  mayStay: /bg_mask_zl01|sure_tip_view/,
});

const player = (grade: number): void => void (BasicPto.playerInfo = { grade } as PlayerBasicInfo);
/** Hears the requests that go out, by name. */
function requests(): string[] {
  const sent: string[] = [];
  vi.spyOn(NetworkManager.getNet("default"), "send").mockImplementation((name, ...values) => void sent.push([name, ...values].join(" ")));
  return sent;
}

test("marks become red dots once their feature is open; a mark is cleared here and on the server", () => {
  const dot = (path: string): number | undefined => RedDotManager.Instance.searchNode(path)?.redPointCnt;
  const sent = requests();
  player(1);
  UserCmdPto.rpc_client_common_tips(Tip.MONTH_CARD, 1);
  expect(dot(Dot.ACTIVITY_MOUTH_TIP)).toBe(0);
  player(60);
  UserCmdPto.redUpdate(UnLockConfig.YK);
  expect(dot(Dot.ACTIVITY_MOUTH_TIP)).toBe(1);

  // A mark that never came counts as set, but for the first purchase.
  UserCmdPto.redUpdate(UnLockConfig.HY);
  UserCmdPto.rpc_client_common_tips(Tip.GIFT_NEWBIE, 1);
  expect([dot(Dot.FRIEND_APPLY), dot(Dot.FRIEND_REWARD), dot(Dot.GIFT_FRIST_ONE)]).toEqual([1, 1, 0]);
  UserCmdPto.setCommonTips(Tip.FRIEND_APPLY);
  UserCmdPto.redUpdate(UnLockConfig.HY);
  expect([dot(Dot.FRIEND_APPLY), UserCmdPto.getTipBoolen(Tip.FRIEND_APPLY), sent]).toEqual([
    0,
    false,
    ["rpc_server_common_tips_click friendApply"],
  ]);

  const paying = vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(false);
  UserCmdPto.rpc_client_common_tips(Tip.REC_RED, 1);
  UserCmdPto.rpc_client_common_tips(Tip.IMPERIAL_SEAL, 1);
  expect([dot(Dot.ACTIVITY_REC), dot(Dot.ACTIVITY_CGYX)]).toEqual([0, 1]);
  paying.mockRestore();
});

test("a new day announces what it opens, in order, and asks one thing in each frame", () => {
  const sent = requests();
  player(100);
  ReservePto.rpc_client_user_first_protocol('{"mainId":200,"worldDay":5}');
  UnLockData.markOpened();
  const heard: string[] = [];
  const listener = {};
  EventManager.Instance.on(EventConfig.FUNC_OPEN, (code: string) => heard.push(code), listener);
  EventManager.Instance.on(EventConfig.CROSS_DAY, () => heard.push("day"), listener);
  ReservePto.rpc_client_reserve_cross_day(0, '{"worldDay":7}');
  expect([ServerClock.worldDay, heard]).toEqual([7, ["QXZB", "BW", "JYMK", "LEGION_BRAWL", "LYTB", "day"]]);
  ReservePto.rpc_client_reserve_cross_day(0, '{"worldDay":6}');
  expect(heard.slice(6)).toEqual(["day"]);
  EventManager.Instance.removeAll(listener);

  const daily = (): string[] => sent.splice(0).filter((name) => !/heartbeat/.test(name));
  daily();
  const frames = Array.from({ length: 8 }, () => {
    game.step();
    return daily().length;
  });
  expect(frames).toEqual([1, 1, 1, 1, 1, 1, 0, 0]);
  vi.spyOn(LegionPto, "inLegion").mockReturnValue(true);
  ReservePto.rpc_client_reserve_cross_day(0, '{"worldDay":6}');
  game.step(0.5);
  expect(daily()).toHaveLength(11);
});

test("whoever hears of a new day finds the clock in it, though its tick may come later", () => {
  requests();
  player(100);
  const [lastSecond, noon] = [Date.UTC(2026, 0, 9, 15, 59, 59) / 1000, Date.UTC(2026, 0, 10, 4) / 1000];
  const listener = {};
  const heard: number[] = [];
  EventManager.Instance.on(EventConfig.CROSS_DAY, () => heard.push(ServerClock.serverTime), listener);
  for (const time of [lastSecond, noon]) {
    ServerClock.serverTime = time;
    ReservePto.rpc_client_reserve_cross_day(0, '{"worldDay":7}');
  }
  EventManager.Instance.removeAll(listener);
  expect(heard).toEqual([lastSecond + 1, noon]);
});

test("a reconnect that brings a later day begins it once, and a text that can't be read changes nothing", () => {
  requests();
  player(100);
  ServerClock.worldDay = 0;
  const emit = vi.spyOn(EventManager.Instance, "emit");
  const changes = (): number => emit.mock.calls.filter(([event]) => event === EventConfig.CROSS_DAY).length;
  const enter = (worldDay: number): number => (
    ReservePto.rpc_client_user_first_protocol(JSON.stringify({ mainId: 200, worldDay })),
    changes()
  );
  expect([20, 20, 22, 22].map(enter)).toEqual([0, 0, 1, 1]);
  ReservePto.rpc_client_reserve_cross_day(0, '{"worldDay":22}');
  for (const text of ["{", "null", "{}"]) {
    ReservePto.rpc_client_user_first_protocol(text);
    ReservePto.rpc_client_reserve_cross_day(0, text);
  }
  expect([changes(), ServerClock.worldDay, game.errors.splice(0).length]).toEqual([1, 22, 6]);
});

test("a link into the game opens its screen once, when nothing lies above the main screen", () => {
  const opened = vi.spyOn(JumpViewUtils, "gotoView").mockReturnValue(false);
  const top = vi.spyOn(ViewManager.Instance, "getTopView");
  const onTop = (viewInfo: ViewEntry): void => void top.mockReturnValue({ viewInfo } as BaseView);
  const handler = LoginHandler.ins;
  const closeView = (): void => {
    EventManager.Instance.emit(EventConfig.ON_VIEW_CLOSE);
    game.step(0.6);
  };
  handler.launchOpenActivity = 999;
  LaunchOpenUtil.checkLaunchOpenAct();
  handler.launchOpenActivity = 1011;
  GameConst.IS_SYS_GUIDING = true;
  onTop(ViewConfig.MAIN);
  LaunchOpenUtil.checkLaunchOpenAct();
  game.step(0.6);
  GameConst.IS_SYS_GUIDING = false;
  onTop(ViewConfig.BAG);
  EventManager.Instance.emit(EventConfig.GUIDE_SYS_OVER);
  game.step(0.6);
  closeView();
  expect(opened).not.toHaveBeenCalled();
  onTop(ViewConfig.MAIN);
  closeView();
  closeView();
  LaunchOpenUtil.checkLaunchOpenAct();
  game.step(0.6);
  expect([opened.mock.calls, handler.launchOpenActivity]).toEqual([[[1011, true]], 0]);
});

describe("hosts", () => {
  const host = (hostId: number, state = 1, groupName = "甲", ts = 0): ServerEntry => ({
    hostId,
    hostName: `${hostId}服`,
    groupName,
    state,
    ts,
  });
  const role = (hostInfo: ServerEntry, ts: number): UserServerEntry => ({
    hostId: hostInfo.hostId,
    uid: 1,
    name: "刘备",
    lv: 9,
    ts,
    hostInfo,
  });

  test("are kept by number, roles by their last login, the current one first", () => {
    LoginPto.rpc_client_roll_login_server_list(
      [host(3), host(12), host(7, 0)],
      [role(host(3), 5), role(host(12), 9)] as Required<UserServerEntry>[],
      [2, 9, 5],
    );
    const ids = (all: boolean) => LoginPto.getServerList(all)[0].map(({ hostId }) => hostId);
    expect([ids(true), ids(false), LoginPto.recommendServers]).toEqual([
      [12, 7, 3],
      [12, 3],
      [9, 5, 2],
    ]);
    LoginPto.updateHostCache(3, 1, "玄德", 40);
    expect(LoginPto.userServers.map(({ hostId, name, lv }) => [hostId, name, lv])).toEqual([
      [3, "玄德", 9],
      [12, "刘备", 9],
    ]);
    LoginPto.updateHostCache(7, 1, "玄德", 40);
    expect(LoginPto.userServers.find(({ hostId }) => hostId === 7)).toMatchObject({ lv: 40, hostInfo: undefined });
  });

  test("can be changed from inside the game, which then starts anew", async () => {
    ServerClock.serverTime = 1_000_000;
    const [here, old, fresh, soon] = [
      host(1),
      host(2, 2, "甲", 1_000_000 - 49 * 3600),
      host(3, 1, "甲", 1_000_000 - 47 * 3600),
      host(4, 0, "甲", 2_000_000),
    ];
    const all = [soon, fresh, old, here];
    const params = {
      all,
      userAc: [role(here, 1), { ...role(here, 0), hostId: 9, hostInfo: undefined }],
      recomment: [],
      handleSelect: true,
      curHostId: 1,
    };
    await ViewManager.Instance.showView(ViewConfig.LOGIN_SELECT, params);
    await game.settle();
    game.step(0.5);
    const rows = () => game.get("listServer/content").children;
    expect(game.text("listServer")).toBe("1服\n刘备\n流畅\n刘备");
    game.tap(rows()[0]!);
    game.step(0.5);
    expect(game.text()).toContain("您当前正在此服务器");

    game.step(5);
    game.tap(game.get("tapServer/content").children[1]!);
    expect(rows().map((row) => game.text(row).split("\n").join(" "))).toEqual([
      "4服 暂无角色 即将开服",
      "3服 暂无角色 流畅 新服",
      "2服 暂无角色 爆满",
      "1服 刘备 流畅",
    ]);
    game.tap(rows()[2]!);
    await game.settle();
    game.step(0.5);
    game.tap("btnSure");
    expect([game.host.storage.get("select_new_host"), game.host.fake.calls]).toEqual(["2", ["reload"]]);
  });
});
