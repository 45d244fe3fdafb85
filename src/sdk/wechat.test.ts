import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SharedType } from "#core/settings/sdk_const";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { type FakeHost, fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import type { RewardedVideo, WechatError } from "#host/wechat";
import { SDK } from "./sdk";
import subscriptions from "./tables/wx_msg_subscript";
import { WechatGamePto } from "./wechat_game_pto";
import { FuntionType, WxFunctionHandler } from "./wx_function_handler";

let phone: FakeHost;
let tips: string[];
const ids = Object.keys(subscriptions.rows);
const template = (id: string): string => (subscriptions.rows[id] as { template_id: string }).template_id;
/** What went to the server: the call's last word and its arguments. */
let sent: unknown[][];

beforeEach(() => {
  for (const level of ["log", "warn", "error"] as const) vi.spyOn(console, level).mockImplementation(() => {});
  phone = fakeHost("wechat");
  setHost(phone);
  [sent, tips] = [[], []];
  for (const name of ["request", "finish", "subscribe", "unsubscribe"] as const) {
    vi.spyOn(WechatGamePto, `rpc_server_wx_mini_game_${name}`).mockImplementation(
      (...values: unknown[]) => void sent.push([name, ...values]),
    );
  }
  vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(((text: string) => void tips.push(text)) as never);
  TableManager.Instance.setTables({ info_wx_msg_subscript: subscriptions.rows });
  EventManager.Instance.init();
});
afterEach(() => {
  setHost(null);
  vi.restoreAllMocks();
});

test("the red dots invite to what the player hasn't used, on this platform only", () => {
  RedDotManager.Instance.init();
  const { WMG_MINI_PROGERESS_GUIDE, WMG_DESKTOP_GUIDE, WMG_DIALY_SHARE } = RedDotConfig;
  const dots = (): boolean[] =>
    [WMG_MINI_PROGERESS_GUIDE, WMG_DESKTOP_GUIDE, WMG_DIALY_SHARE].map((path) => RedDotManager.Instance.isRedDot(path));
  WechatGamePto.rpc_client_wx_mini_game_info(1, 0, 0);
  expect([WechatGamePto.hasAdd2MyList, WechatGamePto.hasAdd2Desktop, dots()]).toEqual([true, false, [false, true, true]]);
  setHost(fakeHost("desktop"));
  WechatGamePto.rpc_client_wx_mini_game_info(0, 0, 0);
  expect(dots()).toEqual([false, false, false]);
});

test("the scene of entry proves where the player has put the game", () => {
  for (const scene of [1001, 1023, 1103, 1104]) {
    phone.fake.wechat.getEnterOptionsSync = () => ({ scene });
    WxFunctionHandler.excutWxFunction(FuntionType.DesktopShortcut);
    WxFunctionHandler.excutWxFunction(FuntionType.Add2MyMiniGame);
  }
  WechatGamePto.rpc_client_wx_mini_game_request(2, "abc");
  expect(sent).toEqual([
    ["request", 2],
    ["request", 1],
    ["request", 1],
    ["finish", 2, "abc", ""],
  ]);
});

test("accepted subscriptions are renewed three a touch", async () => {
  const accepted = ids.slice(0, 7);
  WechatGamePto.rpc_client_wx_mini_game_subscriptions([...accepted, ids[8]!]);
  const requests: string[][] = [];
  let touch: (() => void) | undefined;
  phone.fake.wechat = {
    getSetting: async () => ({
      subscriptionsSetting: {
        mainSwitch: true,
        itemSettings: {
          ...Object.fromEntries([...accepted, ids[7]!].map((id) => [template(id), "accept"])),
          [template(ids[8]!)]: "ban",
          unknown: "accept",
        },
      },
    }),
    requestSubscribeMessage: async (templates) => {
      requests.push(templates);
      return {};
    },
    onTouchEnd: (callback) => void (touch = callback),
    offTouchEnd: (callback) => void (touch = touch === callback ? undefined : touch),
  };
  await WxFunctionHandler.initSubscript();
  for (let i = 0; i < 4; i++) touch!();
  expect(requests).toEqual([accepted.slice(0, 3), accepted.slice(3, 6), accepted.slice(6)].map((part) => part.map(template)));
  expect(touch).toBeUndefined();

  // The switches: what the platform says decides.
  const closed = vi.fn();
  EventManager.Instance.on(EventConfig.WECHAT_SUBSCRIPT_ITEM_CLOSE, closed);
  const dialog = vi.spyOn(SureTipView, "openSureTip").mockImplementation(() => undefined as never);
  const flip = async (id: string, value: boolean): Promise<void> => {
    WxFunctionHandler.excutWxFunction(FuntionType.ChangeSubscript, 0, { itemId: id, value });
    await new Promise(setImmediate);
  };
  await flip(ids[0]!, false);
  await flip(ids[7]!, true);
  await flip(ids[8]!, true);
  expect(sent).toEqual([
    ["unsubscribe", ids[0]],
    ["subscribe", ids[7]],
  ]);
  expect([closed.mock.calls[0]![0], dialog.mock.calls.length]).toEqual([ids[8], 1]);

  // The player is asked, refuses once, and the platform fails once.
  phone.fake.wechat.requestSubscribeMessage = async ([asked]) => ({ [asked!]: "reject" });
  await flip(ids[9]!, true);
  phone.fake.wechat.requestSubscribeMessage = () => Promise.reject({ errMsg: "busy", errCode: 5 } satisfies WechatError);
  await flip(ids[10]!, true);
  expect(sent.slice(2)).toEqual([["unsubscribe", ids[9]]]);
  expect(tips).toEqual(["未获得授权", "授权失败:busy(5)"]);
  expect(closed.mock.calls.slice(1).map(([id]) => id)).toEqual([ids[9], ids[10]]);
});

test("a second advert fails while the first one loads, and takes over its events", async () => {
  let load = (): void => {};
  let close: Parameters<RewardedVideo["onClose"]>[0] | undefined;
  const video: RewardedVideo = {
    onError: () => {},
    onClose: (callback) => void (close = callback),
    load: () => new Promise((done) => (load = done)),
    show: async () => {},
  };
  phone.fake.wechat.createRewardedVideoAd = () => video;
  const [first, second] = [vi.fn(), vi.fn()];
  const shown = WxFunctionHandler.showAd("unit", first);
  void WxFunctionHandler.showAd("unit", second);
  expect(second).toHaveBeenCalledWith(false, false, new Error("广告加载中，请稍后重试"));
  load();
  await shown;
  close!({ isEnded: true });
  expect(second).toHaveBeenLastCalledWith(true, true);
  expect(first).not.toHaveBeenCalled();
});

test("the club button lies where the design has room for it", () => {
  // The fake screen is half as wide as the design.
  expect(WxFunctionHandler.getButtonRect(226, 84, 0, -147)).toEqual({ width: 113, height: 42, left: 187 - 56.5, top: 408 - 21 });
});

test("a share names who invites; only that of the game is reported, a second later", () => {
  const later = vi.spyOn(GlobalSchedule.Instance, "scheduleOnce").mockImplementation((run) => run(0));
  WxFunctionHandler.share(SharedType.InviteFriend, "42");
  expect(sent).toEqual([]);
  WxFunctionHandler.share(SharedType.GameShared, "42");
  expect([sent, later.mock.lastCall![1]]).toEqual([[["request", 3]], 1]);
  expect(phone.fake.calls).toEqual(Array(2).fill(expect.stringContaining('"query":"inviteFrom=42"')));
  // Who follows it names him at the login, also where the plugged-in SDK knows nothing of that.
  phone.fake.wechat.getLaunchOptionsSync = () => ({ query: { inviteFrom: "42" } });
  expect(SDK.getLaunchParams()).toEqual({ inviteFrom: "42" });
});
