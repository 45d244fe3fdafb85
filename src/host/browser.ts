import { openWebAddress } from "./address";
import type { Host, TextStorage } from "./host";

/** Milliseconds in which a server that is there answers. */
const PATIENCE = 5000;

/** Fails while the page can't be fetched. Without `no-cors` it also would in a frame that has no origin. */
const reach = (page: string): Promise<unknown> =>
  Promise.race([
    fetch(page, { method: "HEAD", mode: "no-cors", cache: "no-store" }),
    new Promise((_, giveUp) => setTimeout(giveUp, PATIENCE)),
  ]);

type PageStorage = Pick<Storage, "getItem" | "setItem" | "removeItem">;

/** What the host uses of a browser's window; Node.js has hardly any of it. */
export interface BrowserWindow {
  navigator?: {
    userAgent?: string;
    maxTouchPoints?: number;
    language?: string;
    onLine?: boolean;
    wakeLock?: { request(type: "screen"): Promise<{ released: boolean }> };
  };
  screen?: { width: number; height: number };
  location?: { href?: string; reload(): void; replace(address: string): void };
  document?: { hidden: boolean; addEventListener(type: string, callback: () => void): void };
  localStorage?: PageStorage;
  sessionStorage?: PageStorage;
  open?(address: string, target: string, features: string): unknown;
  close?(): void;
  addEventListener?(type: string, callback: () => void): void;
  /** The page's own, in index.html. */
  renewCode?(): Promise<unknown>;
}

/** The game in a web page, on a desk or a phone. */
export function browserHost(window: BrowserWindow): Host {
  const { navigator = {}, document } = window;
  const agent = navigator.userAgent ?? "";
  // Tablets call themselves computers, iPads Macs and the others ones with Linux; hardly any of those has a touch screen.
  const tablet = (navigator.maxTouchPoints ?? 0) > 1 ? agent : "";
  const apple = /iPhone|iPad|iPod/.test(agent) || /Macintosh/.test(tablet);
  const android = /Android/.test(agent) || /X11; Linux/.test(tablet);
  const system = apple ? "ios" : android ? "android" : "other";
  return {
    platform: system !== "other" || /Mobi|Tablet/.test(agent) ? "mobile" : "desktop",
    system,
    language: navigator.language ?? "zh-CN",
    storage: pageStorage(() => window.localStorage),
    tab: pageStorage(() => window.sessionStorage),
    get screen() {
      return { width: window.screen?.width ?? 0, height: window.screen?.height ?? 0, top: 0, bottom: 0 };
    },
    get online() {
      return navigator.onLine ?? true;
    },
    onNetworkChange(callback) {
      window.addEventListener?.("online", () => callback(true));
      window.addEventListener?.("offline", () => callback(false));
    },
    onBackground(callback) {
      document?.addEventListener("visibilitychange", () => callback(document.hidden));
    },
    reload(onFail) {
      const { location } = window;
      const load = (): void => location?.reload();
      // What follows the address may count for one visit only.
      const page = /^https?:[^?#]+/.exec(location?.href ?? "")?.[0];
      if (onFail && page) reach(page).then(load, onFail);
      else load();
    },
    renewCode: async () => window.renewCode?.(),
    exit() {
      window.close?.();
      // Only windows that a script has opened can be closed; any other one is left empty.
      window.location?.replace("about:blank");
    },
    keepScreenOn() {
      let lock: { released: boolean } | undefined;
      const ask = async (): Promise<void> => {
        if (lock?.released !== false) lock = await navigator.wakeLock?.request("screen").catch(() => undefined);
      };
      void ask();
      // A hidden page loses it, and Safari gives it only to a finger.
      window.addEventListener?.("touchend", () => void ask());
    },
    openAddress: (address) => openWebAddress(address, (url) => window.open?.(url, "_blank", "noopener,noreferrer")),
    loadSubPackage: async () => {},
    clearCache: async () => {},
    native: null,
    wechat: null,
  };
}

/** A storage of the page; in pages that may not store anything, texts last as long as the page. */
function pageStorage(find: () => PageStorage | undefined): TextStorage {
  const memory = new Map<string, string>();
  const attempt = <T>(use: (storage: PageStorage) => T): T | null => {
    try {
      const storage = find();
      return storage ? use(storage) : null;
    } catch {
      return null;
    }
  };
  return {
    get: (key) => memory.get(key) ?? attempt((s) => s.getItem(key)),
    set(key, value) {
      const stored = attempt((s) => {
        s.setItem(key, value);
        return true;
      });
      if (stored) memory.delete(key);
      else memory.set(key, value);
    },
    remove(key) {
      memory.delete(key);
      attempt((s) => s.removeItem(key));
    },
  };
}
