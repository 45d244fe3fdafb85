import { openWebAddress } from "./address";
import type { Host, ScreenInfo, TextStorage } from "./host";

/** The contract with the quick game's start file: it sets `globalThis.gamePlatform` to this before the game starts. */
export interface HuaweiPlatform {
  kind: "huawei";
  language: string;
  screen: ScreenInfo;
  storage: TextStorage;
  onNetworkStatusChange(callback: (connected: boolean) => void): void;
  onBackground(callback: (hidden: boolean) => void): void;
  exitApplication(): void;
  keepScreenOn(): void;
  openAddress(address: string): void;
  removeSavedFile(address: string): Promise<void>;
}

/** Where the platform keeps downloaded game files. */
const SAVED_FILES = "proto-file://usr/gamecaches";

/** The game as a Huawei quick game. */
export function huaweiHost(platform: HuaweiPlatform): Host {
  let online = true;
  const listeners: ((online: boolean) => void)[] = [];
  platform.onNetworkStatusChange((connected) => {
    online = connected;
    for (const tell of listeners) tell(connected);
  });
  return {
    platform: "huawei",
    system: "android",
    language: platform.language,
    storage: platform.storage,
    screen: platform.screen,
    get online() {
      return online;
    },
    onNetworkChange: (callback) => void listeners.push(callback),
    onBackground: (callback) => platform.onBackground(callback),
    reload: () => platform.exitApplication(),
    exit: () => platform.exitApplication(),
    keepScreenOn: () => platform.keepScreenOn(),
    openAddress: (address) => openWebAddress(address, (url) => platform.openAddress(url)),
    loadSubPackage: async () => {},
    clearCache: () => platform.removeSavedFile(SAVED_FILES),
    native: null,
    wechat: null,
  };
}
