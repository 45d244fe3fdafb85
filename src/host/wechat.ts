import { openWebAddress } from "./address";
import type { Host, TextStorage } from "./host";

/** Why the platform refused something. */
export interface WechatError {
  errMsg: string;
  errCode: number;
}

/** A rewarded video of one placement. */
export interface RewardedVideo {
  onError(callback: (error: WechatError) => void): void;
  onClose(callback: (result: { isEnded: boolean }) => void): void;
  load(): Promise<void>;
  show(): Promise<void>;
}

export interface ClubButtonOptions {
  type: "image";
  image: string;
  icon: "dark";
  style: Record<string, string | number>;
}

export interface ClubButton {
  onTap(callback: (result: { errMsg?: string }) => void): void;
  show(): void;
  hide(): void;
}

/** What only this platform offers; features that exist only there use it directly. */
export interface WechatGame {
  getEnterOptionsSync(): { scene: number };
  getLaunchOptionsSync(): { query?: Record<string, string> };
  getSystemInfoSync(): { screenWidth: number; screenHeight: number; statusBarHeight: number };
  /** With the subscriptions: message template to "accept", "reject" or "ban". */
  getSetting(): Promise<{ subscriptionsSetting: { mainSwitch: boolean; itemSettings?: Record<string, string> } }>;
  /** Answers each template with its status; rejects with a WechatError. */
  requestSubscribeMessage(templates: string[]): Promise<Record<string, string>>;
  onTouchEnd(callback: () => void): void;
  offTouchEnd(callback: () => void): void;
  createGameClubButton(options: ClubButtonOptions): ClubButton;
  createRewardedVideoAd(options: { adUnitId: string; multiton: boolean }): RewardedVideo | null;
  shareAppMessage(message: { imageUrl: string; imageUrlId: string; query?: string }): void;
  getOpenDataContext(): { postMessage(message: object): void };
  /** What the player's friends may see in their ranking; rejects with a WechatError. */
  setUserCloudStorage(values: { key: string; value: string }[]): Promise<void>;
}

/** The contract with the mini game's start file: it sets `globalThis.gamePlatform` to this before the game starts. */
export interface WechatPlatform extends WechatGame {
  kind: "wechat";
  system: Host["system"];
  language: string;
  storage: TextStorage;
  onNetworkStatusChange(callback: (connected: boolean) => void): void;
  onBackground(callback: (hidden: boolean) => void): void;
  restartMiniProgram(): void;
  exitMiniProgram(): void;
  keepScreenOn(): void;
  openAddress?(address: string): void;
  clearStorage(): Promise<void>;
  clearStorageSync(): void;
  /** Older versions of the platform have no loader; there the package's own script is loaded. */
  loadSubPackage?(name: string): Promise<void>;
  loadScript(file: string): Promise<void>;
}

/** The game as a WeChat mini game. */
export function wechatHost(platform: WechatPlatform): Host {
  let online = true;
  const listeners: ((online: boolean) => void)[] = [];
  platform.onNetworkStatusChange((connected) => {
    online = connected;
    for (const tell of listeners) tell(connected);
  });
  return {
    platform: "wechat",
    system: platform.system,
    language: platform.language,
    storage: platform.storage,
    get screen() {
      const { screenWidth, screenHeight, statusBarHeight } = platform.getSystemInfoSync();
      return { width: screenWidth, height: screenHeight, top: statusBarHeight, bottom: 0 };
    },
    get online() {
      return online;
    },
    onNetworkChange: (callback) => void listeners.push(callback),
    onBackground: (callback) => platform.onBackground(callback),
    reload: () => platform.restartMiniProgram(),
    exit: () => platform.exitMiniProgram(),
    keepScreenOn: () => platform.keepScreenOn(),
    openAddress: (address) => !!platform.openAddress && openWebAddress(address, (url) => platform.openAddress!(url)),
    loadSubPackage: (name) => platform.loadSubPackage?.(name) ?? platform.loadScript(`${name}/game.js`),
    async clearCache() {
      await platform.clearStorage();
      platform.clearStorageSync();
    },
    native: null,
    wechat: platform,
  };
}
