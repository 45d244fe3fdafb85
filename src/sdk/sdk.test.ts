import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { facts } from "#core/data/facts";
import { type AppConfig, GameConst } from "#core/settings/game_const";
import { AUTH_TYPE, Native2GameCallType, Native2GameEvent, SharedType } from "#core/settings/sdk_const";
import { type FakeHost, fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { SDK } from "./sdk";
import { SdkMissingError } from "./sdk_imp";

let phone: FakeHost;
let logged: string;

/** A store app of an authentication type; `SDK` starts anew. */
function start(authType: AUTH_TYPE, internalDebug = false): void {
  phone = fakeHost("android");
  setHost(phone);
  GameConst.setUpAppConfig({ authType, internalDebug });
  SDK.clearLoginCache();
  SDK.init();
}

const answer = (callType: Native2GameCallType, code: number, more: object = {}): void =>
  phone.fake.receive(Native2GameEvent, JSON.stringify({ callType, code, ...more }));
/** The messages to the app, with their records decoded. */
const sent = () =>
  phone.fake.calls
    .filter((call) => call.startsWith("send game_ts_call "))
    .map((call) => {
      const { callType, data } = JSON.parse(call.slice("send game_ts_call ".length)) as { callType: number; data?: string };
      return data === undefined ? [callType] : [callType, JSON.parse(data)];
    });

beforeEach(() => {
  logged = "";
  for (const level of ["log", "warn", "error"] as const) {
    vi.spyOn(console, level).mockImplementation((...values: unknown[]) => void (logged += `${values.join(" ")}\n`));
  }
});
afterEach(() => {
  SDK.clearLoginCache();
  setHost(null);
  GameConst.setUpAppConfig(undefined as unknown as AppConfig);
  vi.restoreAllMocks();
});

const loginData = {
  data: JSON.stringify({ userId: "u1", token: "top-secret", userName: "刘备", ext: { subChannel: "7", sessionKey: "top-secret" } }),
};
const info = { openId: "u1", accessToken: "top-secret", name: "刘备", ext: { subChannel: "7", sessionKey: "top-secret" } };

test("logs in through the app, and a reconnect without it", () => {
  start(AUTH_TYPE.KEP_ANDROID);
  const done = vi.fn();
  SDK.login(false, false, done);
  phone.fake.receive(Native2GameEvent, "no JSON");
  expect(done).not.toHaveBeenCalled();
  answer(Native2GameCallType.LoginBack, 1, loginData);
  answer(Native2GameCallType.LoginBack, 1, loginData);
  expect(done.mock.calls).toEqual([[true, info, undefined]]);

  SDK.login(true, false, done);
  expect(done).toHaveBeenCalledTimes(2);
  SDK.login(false, false, done);
  answer(Native2GameCallType.LoginBack, 0, { msg: "已取消" });
  expect(done.mock.lastCall).toEqual([false, undefined, new Error("已取消")]);
  // The player tries again in the SDK's own dialog.
  answer(Native2GameCallType.LoginBack, 1, loginData);
  expect(done.mock.lastCall).toEqual([true, info, undefined]);
  // What nobody has asked for doesn't change whose game is reconnected to.
  answer(Native2GameCallType.LoginBack, 1, { data: '{"userId":"u2"}' });
  SDK.login(true, false, done);
  expect(done.mock.lastCall).toEqual([true, info, undefined]);
  expect(sent()).toEqual([[1], [2], [2]]);

  SDK.clearLoginCache();
  SDK.login(true, false, done);
  expect(sent()).toHaveLength(4);
  for (const type of [Native2GameCallType.LogoutBack, Native2GameCallType.ExtBack]) {
    answer(type, 0);
    answer(type, 1);
  }
  expect(phone.fake.calls.filter((call) => call === "reload")).toHaveLength(2);
});

test("sends the app what it needs and keeps secrets out of the log", () => {
  start(AUTH_TYPE.KEP_IOS);
  SDK.pay('{"sign":"top-secret"}', "store_6", "600元宝", 12, vi.fn());
  SDK.share(SharedType.InviteFriend, "42");
  expect(sent().slice(1)).toEqual([
    [5, { tradeInfo: { sign: "top-secret" }, productId: "store_6", productName: "600元宝", ybCount: 12 }],
    [8, { type: 1, uid: "42" }],
  ]);
  expect(() => SDK.pay("top-secret", "store_6", "600元宝", 12, vi.fn())).toThrow(/^(?!.*top-secret)/);
  SDK.login(false, false, vi.fn());
  answer(Native2GameCallType.LoginBack, 1, loginData);
  expect(logged).toContain("[sdk] call sdk pay store_6, 600元宝");
  expect(logged).toContain("[login] onLoginBack ext:subChannel");
  expect(logged).not.toContain("top-secret");
});

test("without an SDK a login, a payment and an advert fail at once with words for the player", () => {
  const missing = expect.objectContaining({ message: expect.stringContaining("当前版本没有接入平台SDK") });
  for (const type of [AUTH_TYPE.WX, AUTH_TYPE.HUAWEI_QUICK, AUTH_TYPE.KEP_WECHAT, AUTH_TYPE.INTERNAL]) {
    start(type, true);
    // As in a build for players.
    SDK.standInAds = undefined;
    expect(facts.playsAdverts()).toBe(false);
    const done = vi.fn();
    SDK.login(false, false, done);
    SDK.pay("{}", "store_6", "600元宝", 0, done);
    SDK.consumePay("{}", "store_6", "600元宝", 0, done);
    SDK.showAd("place", done);
    expect(done.mock.calls).toEqual([
      [false, undefined, missing],
      [0, undefined, undefined, missing],
      [0, undefined, missing],
      [false, false, missing],
    ]);
    expect(done.mock.calls[0]![2]).toBeInstanceOf(SdkMissingError);
    expect(sent()).toEqual([]);
    expect(SDK.getLaunchParams()).toEqual({});
  }
  expect(logged).toContain("内服测试");
});
