import { Emitter } from "#engine/scene/emitter";
import { openWebAddress } from "./address";
import type { Host, ScreenInfo, TextStorage } from "./host";

/** The app's event that tells of pause and resume: a JSON object whose `type` is "onPause" or "onResume". */
export const LIFE_EVENT = "native_life_event";

/** The contract with the Android and iOS apps: they set `globalThis.gamePlatform` to this before the game starts. */
export interface NativePlatform {
  kind: "android" | "ios";
  language: string;
  screen: ScreenInfo;
  /** The app reads it too, at its start. */
  storage: TextStorage;
  files: NativeFiles;
  /** Calls a static method of the app by its names. */
  callStatic(className: string, method: string, ...args: string[]): string | null;
  /** Sends an event with a text to the app. */
  send(event: string, text: string): void;
  /** The game sets it; the app calls it with its own events, on the game's thread. */
  receive?: (event: string, text: string) => void;
  restart(): void;
  exit(): void;
  keepScreenOn(): void;
  openAddress(address: string): void;
}

/** The app's files. A name without a leading slash is looked for along the search paths, the first match counts. */
export interface NativeFiles {
  /** The folder that the game may write to, with a slash at its end; empty when the app offers none. */
  readonly writablePath: string;
  /** Setting it counts for this run. */
  searchPaths: string[];
  /** Empty when there is no such file. */
  readText(name: string): string;
  /** Digest in lower-case hexadecimal digits; empty when there is no such file. */
  md5(name: string): string;
  /** Bytes; 0 when there is no such file. */
  size(name: string): number;
  /** Writes a whole file and makes its folders. */
  write(path: string, data: Uint8Array): Promise<void>;
  /** Moves a file over whatever is there, and makes the folders. */
  move(from: string, to: string): Promise<void>;
  /** Removes a file, or a folder with all in it; nothing happens when there is none. */
  remove(path: string): Promise<void>;
}

/** The bridge to the app around the game. */
export interface NativeApp {
  /** Calls a static method of the app by its names; empty when it returns nothing. */
  callStatic(className: string, method: string, ...args: string[]): string;
  send(event: string, text: string): void;
  on(event: string, callback: (text: string) => void, target?: unknown): void;
  off(event: string, callback: (text: string) => void, target?: unknown): void;
  readonly files: NativeFiles;
}

/** The game inside a store app. */
export function nativeHost(platform: NativePlatform): Host {
  const events = new Emitter();
  platform.receive = (event, text) => events.emit(event, text);
  return {
    platform: platform.kind,
    system: platform.kind,
    language: platform.language,
    storage: platform.storage,
    screen: platform.screen,
    online: true,
    onNetworkChange: () => {},
    onBackground(callback) {
      events.on(LIFE_EVENT, (text: string) => {
        const type = lifeEventType(text);
        if (type === "onPause" || type === "onResume") callback(type === "onPause");
      });
    },
    reload: () => platform.restart(),
    exit: () => platform.exit(),
    keepScreenOn: () => platform.keepScreenOn(),
    openAddress: (address) => openWebAddress(address, (url) => platform.openAddress(url)),
    loadSubPackage: async () => {},
    clearCache: async () => {},
    native: {
      callStatic: (className, method, ...args) => platform.callStatic(className, method, ...args) ?? "",
      send: (event, text) => platform.send(event, text),
      on: (event, callback, target) => events.on(event, callback, target),
      off: (event, callback, target) => events.off(event, callback, target),
      files: platform.files,
    },
    wechat: null,
  };
}

/** The `type` of a life event; empty when the text isn't one. */
export function lifeEventType(text: string): string {
  try {
    return String((JSON.parse(text) as { type?: unknown } | null)?.type ?? "");
  } catch {
    return "";
  }
}
