import { browserHost } from "./browser";
import { type HuaweiPlatform, huaweiHost } from "./huawei";
import { type NativeApp, nativeHost, type NativePlatform } from "./native";
import { type WechatGame, wechatHost, type WechatPlatform } from "./wechat";

/** Where the game runs: a browser on a desk or a phone, the store apps, the WeChat mini game, the Huawei quick game. */
export type Platform = "desktop" | "mobile" | "android" | "ios" | "wechat" | "huawei";

/** Texts that outlive the run. */
export interface TextStorage {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
}

/** Sizes of the device's screen in its own units, with the strips that notches and system bars take. */
export interface ScreenInfo {
  width: number;
  height: number;
  top: number;
  bottom: number;
}

/** Everything in which the platforms differ; the rest of the game asks this and never the platform itself. */
export interface Host {
  readonly platform: Platform;
  /** The phone's system, also below a browser or a mini game. */
  readonly system: "android" | "ios" | "other";
  /** Such as "zh-CN". */
  readonly language: string;
  readonly storage: TextStorage;
  /** Only in browsers: what one tab keeps for itself, also when it is loaded anew. */
  readonly tab?: TextStorage;
  readonly screen: ScreenInfo;
  /** The last network status that the platform reported; the store apps report none and count as connected. */
  readonly online: boolean;
  onNetworkChange(callback: (online: boolean) => void): void;
  /** The app went to the background (true) or came back. */
  onBackground(callback: (hidden: boolean) => void): void;
  /**
   * Starts the game anew; the Huawei quick game can only end, its player starts it again. While nobody serves the page, a
   * browser would put its own error page in its place: with `onFail` it stays and calls back.
   */
  reload(onFail?: () => void): void;
  /** Only in browsers: fetches the program past what the browser has kept of it, which may have come broken. */
  renewCode?(): Promise<unknown>;
  exit(): void;
  keepScreenOn(): void;
  /** Opens a web page outside the game; anything but http and https is refused with false. */
  openAddress(address: string): boolean;
  /** Fetches a part of the program that the platform keeps apart; at once where there is none. */
  loadSubPackage(name: string): Promise<void>;
  /** Removes what the platform has saved of the game; nothing in browsers and store apps. */
  clearCache(): Promise<void>;
  /** The app around the game, on Android and iOS. */
  readonly native: NativeApp | null;
  /** What only the WeChat mini game offers. */
  readonly wechat: WechatGame | null;
}

/** Whatever wraps the game sets `globalThis.gamePlatform` before the program starts; a plain browser doesn't. */
export type GamePlatform = NativePlatform | WechatPlatform | HuaweiPlatform;

let current: Host | null = null;

/** The one host of the run, detected at the first call. */
export function host(): Host {
  return (current ??= detect());
}

/** Replaces the host; tests hand in a fake one, and nothing to have it detected again. */
export function setHost(next: Host | null): void {
  current = next;
}

function detect(): Host {
  const platform = (globalThis as { gamePlatform?: GamePlatform }).gamePlatform;
  if (!platform) return browserHost(globalThis);
  switch (platform.kind) {
    case "wechat":
      return wechatHost(platform);
    case "huawei":
      return huaweiHost(platform);
    default:
      return nativeHost(platform);
  }
}
