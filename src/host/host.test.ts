import { describe, expect, test, vi } from "vitest";
import { fitStage, steadyFrom } from "./browser_stage";
import { browserHost } from "./browser";
import { fakeHost } from "./fake";
import { type Platform, host, setHost } from "./host";

const platforms: Platform[] = ["desktop", "mobile", "android", "ios", "wechat", "huawei"];

describe.each(platforms)("on %s", (platform) => {
  const game = fakeHost(platform);
  const { fake } = game;

  test("texts stay, the background is reported, and only web addresses open", () => {
    expect(game.platform).toBe(platform);
    game.storage.set("name", "刘备");
    expect(game.storage.get("name")).toBe("刘备");
    game.storage.remove("name");
    expect(game.storage.get("name")).toBeNull();

    const hidden: boolean[] = [];
    game.onBackground((now) => hidden.push(now));
    fake.setBackground(true);
    fake.setBackground(false);
    expect(hidden).toEqual([true, false]);

    for (const address of ["javascript:alert(1)", "file:///etc/passwd", "intent://x", "//x.test", ""])
      expect(game.openAddress(address)).toBe(false);
    expect(game.openAddress("https://x.test/a?b=1")).toBe(true);
    expect(fake.calls).toEqual(["open https://x.test/a?b=1"]);
  });

  test("starts anew, the quick game by ending", () => {
    fake.calls.length = 0;
    game.reload();
    expect(fake.calls).toEqual([platform === "huawei" ? "exit" : "reload"]);
  });

  test("knows the last network status; store apps count as connected", () => {
    const told = vi.fn();
    game.onNetworkChange(told);
    fake.setOnline(false);
    const native = platform === "android" || platform === "ios";
    expect(game.online).toBe(native);
    expect(told.mock.calls).toEqual(native ? [] : [[false]]);
  });
});

test("a page that nobody serves now isn't left for the browser's error page", async () => {
  const [reload, fail] = [vi.fn(), vi.fn()];
  const fetch = vi.spyOn(globalThis, "fetch").mockRejectedValueOnce(new TypeError("Failed to fetch"));
  const page = browserHost({ location: { href: "https://x.test/game/?once=1#a", reload, replace() {} } });
  page.reload(fail);
  await vi.waitFor(() => expect(fail).toHaveBeenCalled());
  expect(reload).not.toHaveBeenCalled();
  fetch.mockResolvedValueOnce(new Response());
  page.reload(fail);
  await vi.waitFor(() => expect(reload).toHaveBeenCalled());
  expect([fail.mock.calls.length, fetch.mock.lastCall![0]]).toEqual([1, "https://x.test/game/"]);
  fetch.mockRestore();
});

test("a store app answers static calls and exchanges events; broken life events are ignored", () => {
  const { native, fake, onBackground } = fakeHost("ios");
  fake.answers["AppUtils.getVersionName"] = "1.2.0";
  expect([native!.callStatic("AppUtils", "getVersionName"), native!.callStatic("AppUtils", "other")]).toEqual(["1.2.0", ""]);
  const heard = vi.fn();
  native!.on("native_call", heard);
  fake.receive("native_call", "{}");
  native!.off("native_call", heard);
  fake.receive("native_call", "{}");
  expect(heard.mock.calls).toEqual([["{}"]]);
  const hidden = vi.fn();
  onBackground(hidden);
  for (const text of ["", "null", "{", '{"type":"onStop"}']) fake.receive("native_life_event", text);
  expect(hidden).not.toHaveBeenCalled();
});

test("texts last as long as the page when the browser forbids to store them", () => {
  const refuse = (): never => {
    throw new Error("denied");
  };
  const { storage } = browserHost({ localStorage: { getItem: refuse, setItem: refuse, removeItem: refuse } });
  storage.set("a", "1");
  expect(storage.get("a")).toBe("1");
  storage.remove("a");
  expect(storage.get("a")).toBeNull();
});

test.each([
  ["iPhone; CPU iPhone OS 17_0 like Mac OS X", 5, "mobile", "ios"],
  ["Linux; Android 14; Pixel 8", 5, "mobile", "android"],
  ["Tablet; OpenHarmony 5.0", 10, "mobile", "other"],
  // Other tablets ask for the pages of computers.
  ["Macintosh; Intel Mac OS X 10_15_7", 5, "mobile", "ios"],
  ["X11; Linux x86_64", 5, "mobile", "android"],
  ["Macintosh; Intel Mac OS X 10_15_7", 0, "desktop", "other"],
  ["X11; Linux x86_64", 0, "desktop", "other"],
  ["Windows NT 10.0; Win64; x64", 10, "desktop", "other"],
])("%s with %i touches is %s", (device, maxTouchPoints, platform, system) => {
  expect(browserHost({ navigator: { userAgent: `Mozilla/5.0 (${device})`, maxTouchPoints } })).toMatchObject({ platform, system });
});

test("a phone's screen stays on, also after the page was hidden", async () => {
  const locks: { released: boolean }[] = [];
  const request = async () => locks[locks.push({ released: false }) - 1]!;
  const touch = vi.fn<(type: string, callback: () => void) => void>();
  browserHost({ navigator: { wakeLock: { request } }, addEventListener: touch }).keepScreenOn();
  const tap = async (): Promise<number> => {
    await new Promise(setImmediate);
    touch.mock.calls[0]![1]();
    return locks.length;
  };
  expect(await tap()).toBe(1);
  locks[0]!.released = true;
  expect(await tap()).toBe(2);
});

test("the platform's start file decides which host it is", () => {
  setHost(null);
  expect(host().platform).toBe("desktop");
  expect(host()).toBe(host());
  setHost(null);
  vi.stubGlobal("gamePlatform", { kind: "huawei", onNetworkStatusChange: () => {} });
  expect(host().platform).toBe("huawei");
  vi.unstubAllGlobals();
  setHost(null);
});

test.each([
  // A phone, a taller phone, a desktop window, a wide and low one.
  [375, 730, 1460, 0.5, 0, 0],
  [375, 844, 1624, 0.5, 0, 16],
  [1600, 1340, 1340, 1, 425, 0],
  [3000, 670, 1340, 0.5, 1312.5, 0],
])("a window of %d x %d shows %d units", (width, height, visibleHeight, scale, left, top) => {
  expect(fitStage(width, height)).toEqual({ visibleHeight, scale, left, top });
});

test("a thumb that rolls stays where it came down, and what it then drags moves without a jump", () => {
  const placeOf = steadyFrom(100, 100);
  const places = [103, 106, 116, 126, 160, 103].map((x) => placeOf(x, 100)[0]);
  expect(places).toEqual([100, 100, 113, 126, 160, 103]);
});
