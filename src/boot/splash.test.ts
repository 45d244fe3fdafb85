import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { app } from "#engine/scene/app";
import { TouchEvent } from "#engine/input/touch";
import { Label } from "#engine/text/label";
import { Node } from "#engine/scene/node";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { type FakeHost, fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { setScripts, Splash } from "./splash";

const VERSION = "native_client_version";
let phone: FakeHost;
let splash: Splash;
const fetch = vi.fn();

beforeEach(() => {
  for (const level of ["log", "error"] as const) vi.spyOn(console, level).mockImplementation(() => {});
  vi.stubGlobal("fetch", fetch.mockReset());
  phone = fakeHost("android");
  phone.fake.answers["AppUtils.getVersionName"] = "1.0.9";
  setHost(phone);
  // The game's own code stays away: what counts is how the boot comes there.
  setScripts(() => new Promise(() => {}));
});
afterEach(() => {
  app.root.destroyAllChildren();
  app.step(0);
  setHost(null);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const bytes = (json: object): Uint8Array => new TextEncoder().encode(JSON.stringify(json));

/** Starts an app that is packed with scripts of this version. */
async function start(packaged: string | undefined, published?: object, status = 200): Promise<void> {
  const config = { clientVersion: packaged, clientCfgDomain: "https://cfg.test", serverType: "release", channel: "kep_30001" };
  phone.fake.files.set("/app/app_native_cfg.json", bytes(config));
  fetch.mockImplementation(async (url: string) => {
    if (!published) throw new TypeError("no network");
    return { status, url, arrayBuffer: async () => bytes(published) };
  });
  const node = new Node("splash");
  const label = (): Label => node.addChild(new Node("label")).addComponent(Label);
  splash = node.addComponent(Splash);
  Object.assign(splash, { lblStatus: label(), lblPercent: label(), lblStep: label(), lblVersion: label() });
  splash.loadingBar = node.addChild(new Node("bar")).addComponent(ProgressBar);
  app.root.addChild(node);
  await wait(0);
}

async function wait(seconds: number): Promise<void> {
  for (let i = 0; i <= seconds * 10; i++) app.step(0.1);
  await new Promise((done) => setImmediate(done));
}

test.each([
  ["the newest version", null, { gVersion: "1.1.0" }, "(S07)", "1.1.0"],
  ["scripts older than the package", "1.0.5", { gVersion: "1.1.0" }, "(S07)", "1.1.0"],
  ["an update of its own", "1.2.0", { gVersion: "1.2.0" }, "(S07)", "1.2.0"],
  ["an old version", null, { gVersion: "1.2.0" }, "(S03)", "1.1.0"],
  ["an old version under review", null, { gVersion: "1.2.0", verifyVersion: "1.0.9" }, "(S07)", "1.1.0"],
])("an app with %s", async (_, stored, published, step, version) => {
  if (stored) phone.storage.set(VERSION, stored);
  await start("1.1.0", published);
  expect([splash.lblStep.text, phone.storage.get(VERSION), splash.lblVersion.text]).toEqual([step, version, `v${version}`]);
});

test("an app whose downloads are gone starts anew, and knows that it is old again", async () => {
  phone.storage.set(VERSION, "1.2.0");
  phone.native!.files.searchPaths = ["/data/remote-assets/", "/app/"];
  await start("1.1.0", { gVersion: "1.2.0" });
  await wait(1);
  expect([phone.fake.calls, phone.storage.get(VERSION), fetch.mock.calls]).toEqual([["reload"], "1.1.0", []]);
});

test("asks thirty times for the configuration, then lets the player try again", async () => {
  await start("1.1.0");
  for (let i = 0; i < 35; i++) {
    expect(splash.lblStatus.text).toBe(i < 29 ? "" : "加载配置文件失败，请检查网络后重试");
    await wait(2);
  }
  expect(fetch).toHaveBeenCalledTimes(30);
  splash.node.emit(TouchEvent.END);
  await wait(1);
  expect(phone.fake.calls).toEqual(["reload"]);
});

test("an app without its own configuration stops, and one that is answered with a bad status starts anew", async () => {
  await start(undefined);
  expect([splash.lblStatus.text, fetch.mock.calls]).toEqual([expect.stringContaining("读取游戏本地配置文件失败"), []]);
  await start("1.1.0", { gVersion: "1.1.0" }, 503);
  await wait(1);
  expect([splash.lblStep.text, phone.fake.calls]).toEqual(["(S02-1)", ["reload"]]);
});

test.each([
  ["1.1.0", "1.1.0"],
  ["1.2.0", "1.2.0"],
])("files of version %s without news, where 1.2.0 is announced, count as %s", async (version, stored) => {
  const site = "https://update.test";
  const manifest = { version, assetsUrl: site, versionUrl: site, projectUrl: site };
  phone.fake.files.set("/app/resources/project.json", bytes(manifest));
  await start("1.1.0", { ...manifest, gVersion: "1.2.0" });
  expect([splash.lblStep.text, phone.storage.get(VERSION)]).toEqual(["(S07)", stored]);
});

test("code that doesn't come for long can be asked for anew by a tap", async () => {
  await start("1.1.0", { gVersion: "1.1.0" });
  await wait(19);
  expect(splash.lblStatus.text).toBe("载入中...");
  await wait(2);
  expect(splash.lblStatus.text).toBe("载入较慢，点击屏幕重试");
  splash.node.emit(TouchEvent.END);
  await wait(1);
  expect(phone.fake.calls).toEqual(["reload"]);
});

test("in a browser broken code is fetched past what was kept of it, before the page begins anew", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  setHost((phone = fakeHost("desktop")));
  setScripts(() => Promise.reject(new SyntaxError()));
  let arrive = (): void => {};
  phone.renewCode = () => new Promise<void>((done) => (arrive = done));
  await start(undefined);
  await wait(21);
  splash.node.emit(TouchEvent.END);
  await wait(1);
  expect([splash.lblStatus.text, phone.fake.calls]).toEqual(["载入中...", []]);
  arrive();
  await wait(0);
  expect(phone.fake.calls).toEqual(["reload"]);
});

test("what has come of code that is only slow is kept", async () => {
  setHost((phone = fakeHost("desktop")));
  phone.renewCode = vi.fn(async () => {});
  await start(undefined);
  await wait(21);
  splash.node.emit(TouchEvent.END);
  await wait(0);
  expect([vi.mocked(phone.renewCode).mock.calls, phone.fake.calls]).toEqual([[], ["reload"]]);
});

test("while nobody serves the page, that tap leaves the player in the game", async () => {
  setHost((phone = fakeHost("desktop")));
  vi.spyOn(phone, "reload").mockImplementation((onFail) => onFail!());
  await start(undefined);
  await wait(21);
  splash.node.emit(TouchEvent.END);
  await wait(0);
  expect(splash.lblStatus.text).toBe("请检查网络后重试");
});
