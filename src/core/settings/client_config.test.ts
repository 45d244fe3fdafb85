import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { fakeHost } from "#host/fake";
import { type Platform, setHost } from "#host/host";
import { ClientConfig, PLATFORM_ID, type RemoteConfig } from "./client_config";
import { type AppConfig, GameConst } from "./game_const";
import { versionCompare } from "./version";

const game = { url: "wss://game.example.com/a" };
const review = { url: "ws://review.example.com" };
const trial = { url: "ws://test.example.com" };

/** Runs on a platform with an app of a version and configuration. */
function run(platform: Platform, appVersion = "1.0.13", app?: AppConfig): void {
  const host = fakeHost(platform);
  host.fake.answers["AppUtils.getVersionName"] = appVersion;
  setHost(host);
  GameConst.setUpAppConfig(app as AppConfig);
}
const load = (config: RemoteConfig): boolean => ClientConfig.initWithRemote(JSON.stringify({ gServerList: [game], ...config }));

beforeEach(() => {
  vi.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => {
  setHost(null);
  GameConst.setUpAppConfig(undefined as unknown as AppConfig);
  vi.restoreAllMocks();
});

test.each([
  ["1.0.13", "1.0.2", 1],
  ["1.0", "1.0.0", 0],
  ["1.11.20", "1.2", 1],
  ["1.0", "1.0.1", -1],
  ["1.x.3", "1.2.3", 0],
])("versionCompare(%s, %s) is %i", (a, b, expected) => {
  expect(versionCompare(a, b)).toBe(expected);
  expect(versionCompare(b, a)).toBe(expected && -expected);
});

test("a text without an endpoint for this build is a failed load and changes nothing", () => {
  run("desktop");
  expect(load({ payZone: "7" })).toBe(true);
  const bad = ["", "<html>", "null", "[]", "{}", '{"gServerList":[]}', '{"gServerList":[{"url":"http://game.example.com"},null]}'];
  expect(bad.map((text) => ClientConfig.initWithRemote(text))).toEqual(bad.map(() => false));
  // This build is under review, and its endpoints are missing.
  expect(load({ verifyVersion: "1.0.0" })).toBe(false);
  expect([ClientConfig.payZone, ClientConfig.getLoginUrl()]).toEqual(["7", game.url]);
  // Closed servers may be taken off the list.
  expect(ClientConfig.initWithRemote('{"isMaintenance":true}')).toBe(true);
});

const release: AppConfig = { serverType: "release", channel: "kep_30001" };
test.each<[what: string, start: () => void, verify: boolean, testing: boolean, isRelease: boolean, url: string]>([
  ["a store app under review", () => run("ios", "1.0.13", release), true, false, false, review.url],
  ["a store app of another version", () => run("android", "1.0.12", release), false, false, true, game.url],
  ["a test app, whatever its version", () => run("android", "1.0.13", { ...release, serverType: "test" }), false, true, false, game.url],
  ["a browser build that counts as a test", () => run("desktop"), false, true, false, trial.url],
])("knows %s", (_, start, verify, testing, isRelease, url) => {
  start();
  const version = "1.0.13";
  load({ isMaintenance: true, verifyVersion: version, verifyServerList: [review], testVersion: "1.0.0", testServerList: [trial] });
  const { isVerify, isTest, isMaintenance } = ClientConfig;
  expect([isVerify, isTest, ClientConfig.isRelease, isMaintenance]).toEqual([verify, testing, isRelease, !verify]);
  expect(ClientConfig.getLoginUrl()).toBe(url);
});

test("adverts need a channel and a version that have them", () => {
  const supported = (version: string, app: AppConfig, config: RemoteConfig): boolean => {
    run("android", version, app);
    load(config);
    return ClientConfig.isSupportAds;
  };
  const dorva = { serverType: "release", channel: "kep_30003" };
  expect(supported("1.11.19", dorva, { surportAds: true })).toBe(false);
  expect(supported("1.11.20", dorva, { surportAds: true })).toBe(true);
  expect(supported("1.11.20", dorva, { surportAds: false })).toBe(false);
  expect(supported("1.11.20", { ...dorva, serverType: "test" }, { surportAds: false })).toBe(true);
  expect(supported("9.0.0", { ...dorva, channel: "kep_99999" }, { surportAds: true })).toBe(false);
});

test("missing fields have safe values", () => {
  run("wechat");
  load({ payEnv: 0, adUnit: ["a", "b"] });
  expect([ClientConfig.payEnv, ClientConfig.getAdUnitId(2), ClientConfig.getAdUnitId(3)]).toEqual([0, "b", ""]);
  load({});
  const { payEnv, payZone, isSupportPayment, isOpenTxtFilter, platform } = ClientConfig;
  expect([payEnv, payZone, isSupportPayment, isOpenTxtFilter, platform]).toEqual([1, "1", false, false, PLATFORM_ID.WECHAT_MINI_GAME]);
});
