import { createHash } from "node:crypto";
import { browserHost } from "./browser";
import type { Host, Platform, TextStorage } from "./host";
import { huaweiHost } from "./huawei";
import { LIFE_EVENT, type NativeFiles, nativeHost, type NativePlatform } from "./native";
import { type RewardedVideo, type WechatGame, wechatHost } from "./wechat";

/** What a test sees and steers of the platform below a fake host. */
export interface FakePlatform {
  /** What the game asked of the platform, in order: "reload", "exit", "open https://...", "send <event> <text>". */
  calls: string[];
  setOnline(online: boolean): void;
  setBackground(hidden: boolean): void;
  /** An event of the app around the game. */
  receive(event: string, text: string): void;
  /** Answers of the app's static methods: "AppUtils.getVersionName" to its text. */
  answers: Record<string, string>;
  /** The app's files by whole path; its search path is "/app/", its writable one "/data/". */
  files: Map<string, Uint8Array>;
  /** Replaces what the mini game's own operations do. */
  wechat: Partial<WechatGame>;
}

export type FakeHost = Host & { fake: FakePlatform };

/** The real host of a platform, on top of a platform that a test steers. */
export function fakeHost(platform: Platform = "desktop"): FakeHost {
  const calls: string[] = [];
  const log = (call: string) => () => void calls.push(call);
  const texts = new Map<string, string>();
  const storage: TextStorage = {
    get: (key) => texts.get(key) ?? null,
    set: (key, value) => void texts.set(key, value),
    remove: (key) => void texts.delete(key),
  };
  const screen = { width: 375, height: 670, top: 0, bottom: 0 };
  const network: ((online: boolean) => void)[] = [];
  const background: ((hidden: boolean) => void)[] = [];
  const fake: FakePlatform = {
    calls,
    setOnline: (online) => network.forEach((tell) => tell(online)),
    setBackground: (hidden) => background.forEach((tell) => tell(hidden)),
    receive: () => {},
    answers: {},
    files: new Map(),
    wechat: {},
  };
  const common = {
    language: "zh-CN",
    storage,
    screen,
    onNetworkStatusChange: (callback: (online: boolean) => void) => void network.push(callback),
    onBackground: (callback: (hidden: boolean) => void) => void background.push(callback),
    keepScreenOn: log("keep screen on"),
    openAddress: (address: string) => void calls.push(`open ${address}`),
  };
  return Object.assign(make(), { fake });

  function make(): Host {
    switch (platform) {
      case "android":
      case "ios": {
        const app: NativePlatform = {
          ...common,
          kind: platform,
          files: fakeFiles(fake.files),
          callStatic: (className, method) => fake.answers[`${className}.${method}`] ?? null,
          send: (event, text) => void calls.push(`send ${event} ${text}`),
          restart: log("reload"),
          exit: log("exit"),
        };
        const host = nativeHost(app);
        fake.receive = (event, text) => app.receive?.(event, text);
        fake.setBackground = (hidden) => fake.receive(LIFE_EVENT, JSON.stringify({ type: hidden ? "onPause" : "onResume" }));
        return host;
      }
      case "wechat":
        return wechatHost({
          ...common,
          kind: "wechat",
          system: "android",
          restartMiniProgram: log("reload"),
          exitMiniProgram: log("exit"),
          clearStorage: async () => texts.clear(),
          clearStorageSync: () => texts.clear(),
          loadSubPackage: async (name) => void calls.push(`load ${name}`),
          loadScript: async (file) => void calls.push(`load ${file}`),
          ...wechatGame(fake, screen),
        });
      case "huawei":
        return huaweiHost({
          ...common,
          kind: "huawei",
          exitApplication: log("exit"),
          removeSavedFile: async (address) => void calls.push(`remove ${address}`),
        });
      default:
        return fakeBrowser(platform, fake, texts);
    }
  }
}

function fakeFiles(files: Map<string, Uint8Array>): NativeFiles {
  const find = (name: string): Uint8Array | undefined => {
    const places = name.startsWith("/") ? [name] : host.searchPaths.map((folder) => folder + name);
    return places.map((place) => files.get(place)).find((data) => data);
  };
  const host: NativeFiles = {
    writablePath: "/data/",
    searchPaths: ["/app/"],
    readText: (name) => new TextDecoder().decode(find(name)),
    md5(name) {
      const data = find(name);
      return data ? createHash("md5").update(data).digest("hex") : "";
    },
    size: (name) => find(name)?.length ?? 0,
    write: async (path, data) => void files.set(path, data),
    async move(from, to) {
      const data = files.get(from);
      if (!data) throw new Error(`There is no file "${from}" to move`);
      files.set(to, data);
      files.delete(from);
    },
    async remove(path) {
      const folder = `${path.replace(/\/$/, "")}/`;
      for (const file of [...files.keys()]) if (file === path || file.startsWith(folder)) files.delete(file);
    },
  };
  return host;
}

function fakeBrowser(platform: Platform, fake: FakePlatform, texts: Map<string, string>): Host {
  const listeners: { type: string; callback: () => void }[] = [];
  const listen = (type: string, callback: () => void): void => void listeners.push({ type, callback });
  const tell = (type: string): void => listeners.filter((l) => l.type === type).forEach((l) => l.callback());
  const navigator = {
    userAgent: platform === "mobile" ? "Mobile" : "Desktop",
    language: "zh-CN",
    onLine: true,
    wakeLock: {
      request: async () => {
        fake.calls.push("keep screen on");
        return { released: false };
      },
    },
  };
  const document = { hidden: false, addEventListener: listen };
  fake.setOnline = (online) => {
    navigator.onLine = online;
    tell(online ? "online" : "offline");
  };
  fake.setBackground = (hidden) => {
    document.hidden = hidden;
    tell("visibilitychange");
  };
  return browserHost({
    navigator,
    document,
    screen: { width: 375, height: 670 },
    localStorage: {
      getItem: (key) => texts.get(key) ?? null,
      setItem: (key, value) => void texts.set(key, value),
      removeItem: (key) => void texts.delete(key),
    },
    location: { reload: () => void fake.calls.push("reload"), replace: () => void fake.calls.push("exit") },
    open: (address) => void fake.calls.push(`open ${address}`),
    addEventListener: listen,
  });
}

/** A mini game whose player accepts everything; a test's own operations in `fake.wechat` come first. */
function wechatGame(fake: FakePlatform, screen: { width: number; height: number }): WechatGame {
  const video: RewardedVideo = { onError: () => {}, onClose: () => {}, load: async () => {}, show: async () => {} };
  const game: WechatGame = {
    getEnterOptionsSync: () => ({ scene: 1001 }),
    getLaunchOptionsSync: () => ({}),
    getSystemInfoSync: () => ({ screenWidth: screen.width, screenHeight: screen.height, statusBarHeight: 20 }),
    getSetting: async () => ({ subscriptionsSetting: { mainSwitch: true } }),
    requestSubscribeMessage: async (templates) => Object.fromEntries(templates.map((t) => [t, "accept"])),
    onTouchEnd: () => {},
    offTouchEnd: () => {},
    createGameClubButton: () => ({ onTap: () => {}, show: () => {}, hide: () => {} }),
    createRewardedVideoAd: () => video,
    shareAppMessage: (message) => void fake.calls.push(`share ${JSON.stringify(message)}`),
    getOpenDataContext: () => ({ postMessage: (message) => void fake.calls.push(`post ${JSON.stringify(message)}`) }),
    setUserCloudStorage: async (values) => void fake.calls.push(`cloud ${JSON.stringify(values)}`),
  };
  // Looked up at each call: a test may replace an operation at any time.
  const forward =
    (name: string) =>
    (...args: unknown[]) =>
      ({ ...game, ...fake.wechat } as Record<string, (...a: unknown[]) => unknown>)[name]!(...args);
  return Object.fromEntries(Object.keys(game).map((name) => [name, forward(name)])) as unknown as WechatGame;
}
