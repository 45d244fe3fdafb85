import { facts } from "../data/facts";
import { buildSettings } from "./build_settings";
import { random } from "#engine/time/time";
import { host, type Platform } from "#host/host";
import { AppUtils } from "./app_utils";
import { GameConst, SERVER_TYPE } from "./game_const";
import { CHANNEL_LIST } from "./sdk_const";

/** The platform's number in the login record. */
export enum PLATFORM_ID {
  DESKTOP_BROSER = 1,
  ANDROID = 2,
  IOS = 3,
  WECHAT_MINI_GAME = 4,
  WEB_MOBILE = 5,
  HUAWEI_QUICK = 6,
}

interface Endpoint {
  /** A WebSocket address, "ws" or "wss". */
  url: string;
}

/** The remote client configuration, as the configuration server publishes it for a channel. */
export interface RemoteConfig {
  isMaintenance?: boolean;
  /** The newest published script version. */
  gVersion?: string;
  gServerList?: Endpoint[];
  /** The version under store review, and where its build logs in. */
  verifyVersion?: string;
  verifyServerList?: Endpoint[];
  /** The client version that counts as a test build in browsers and mini games, and where it logs in. */
  testVersion?: string;
  testServerList?: Endpoint[];
  surportAds?: boolean;
  surportPay?: boolean;
  openTextFilter?: boolean;
  payZone?: string;
  payEnv?: number;
  /** Advert placements of the mini games: that of advert n at position n, counted from 1. */
  adUnit?: string[];
}

const INTERNAL_CONFIG: RemoteConfig = {
  isMaintenance: false,
  gVersion: "1.0.0",
  gServerList: [],
  surportAds: true,
  surportPay: true,
  openTextFilter: true,
  payZone: "1",
  payEnv: 0,
  adUnit: [],
};

/** The lowest version that may show adverts, by channel. Native apps of other channels never do. */
const LOWEST_AD_VERSION = new Map<string, string>([
  [CHANNEL_LIST.INTERNAL, "1.0.0"],
  [CHANNEL_LIST.WECHAT, "1.0.1"],
  [CHANNEL_LIST.KEP_WECHAT, "1.0.13"],
  [CHANNEL_LIST.KEP_IOS, "1.0.6"],
  [CHANNEL_LIST.KEP_TAPTAP, "1.0.13"],
  [CHANNEL_LIST.KEP_ALIGAME, "1.0.13"],
  [CHANNEL_LIST.KEP_DORVA, "1.11.20"],
  [CHANNEL_LIST.KEP_QUICK, "1.0.2"],
  [CHANNEL_LIST.KEP_HUAWEI, "1.0.13"],
]);

const PLATFORMS: Partial<Record<Platform, PLATFORM_ID>> = {
  android: PLATFORM_ID.ANDROID,
  ios: PLATFORM_ID.IOS,
  wechat: PLATFORM_ID.WECHAT_MINI_GAME,
  mobile: PLATFORM_ID.WEB_MOBILE,
  huawei: PLATFORM_ID.HUAWEI_QUICK,
};

/** The host of the agreement pages; a setting. */
const AGREEMENT_HOST = buildSettings.VITE_AGREEMENT_HOST ?? "https://www.example.com";

const isObject = (value: unknown): value is object => typeof value === "object" && value !== null && !Array.isArray(value);
const isEndpoint = (entry: unknown): entry is Endpoint => isObject(entry) && "url" in entry && /^wss?:\/\/./i.test(String(entry.url));

/** The remote client configuration and the switches that follow from it; the login screen installs it, the whole game asks. */
export class ClientConfig {
  private static record?: RemoteConfig;
  /** The player's address as the client-info endpoint tells it. */
  static IP = "0.0.0.0";

  /**
   * Installs a fetched configuration. False, with nothing changed, when the text is no configuration or names no
   * endpoint for this build: the caller treats that as a failed load.
   */
  static initWithRemote(text: string): boolean {
    const before = this.record;
    try {
      const record: unknown = JSON.parse(text);
      if (!isObject(record)) throw new Error("it is no JSON object");
      this.record = record;
      // During maintenance the list may be empty: the player reads that instead.
      if (!this.isMaintenance && !this.endpoints().length) throw new Error("it names no ws or wss endpoint for this build");
      return true;
    } catch (error) {
      this.record = before;
      console.error("The client configuration can't be used:", error instanceof Error ? error.message : error);
      return false;
    }
  }

  /** Installs the built-in configuration of internal builds in browsers, which fetch none. */
  static internalDebug(): void {
    this.record = { ...INTERNAL_CONFIG };
  }

  /** One of this build's login endpoints, drawn anew at each call; empty when there is none. */
  static getLoginUrl(): string {
    const list = this.endpoints();
    return list[Math.floor(random() * list.length)]?.url ?? "";
  }

  private static endpoints(): Endpoint[] {
    const { gServerList, verifyServerList, testServerList } = this.record ?? {};
    const list: unknown = this.isVerify ? verifyServerList : !this.isNative && this.isTest ? testServerList : gServerList;
    return Array.isArray(list) ? list.filter(isEndpoint) : [];
  }

  private static get isNative(): boolean {
    return host().platform === "android" || host().platform === "ios";
  }

  static get isMaintenance(): boolean {
    return !!this.record?.isMaintenance && !this.isVerify;
  }

  /** This build is under store review. */
  static get isVerify(): boolean {
    const version = this.record?.verifyVersion;
    if (!version) return false;
    if (!this.isNative) return GameConst.CLIENT_VERSION === version;
    return GameConst.SERVER_TYPE === SERVER_TYPE.RELEASE && AppUtils.versionCompare(AppUtils.getAppVersionName(), version) === 0;
  }
  static get isIOSVerify(): boolean {
    return host().platform === "ios" && this.isVerify;
  }
  static get isTest(): boolean {
    return this.isNative ? GameConst.SERVER_TYPE === SERVER_TYPE.TEST : GameConst.CLIENT_VERSION === this.record?.testVersion;
  }
  static get isRelease(): boolean {
    return (this.isNative ? GameConst.SERVER_TYPE === SERVER_TYPE.RELEASE : !this.isTest) && !this.isVerify;
  }
  static get isDev(): boolean {
    return GameConst.SERVER_TYPE === SERVER_TYPE.DEV;
  }
  /** Goods come without a payment. A native app's configuration may say so; browsers and mini games only while they are developed. */
  static get isInternalPack(): boolean {
    return GameConst.CHANNEL === CHANNEL_LIST.INTERNAL && (this.isNative || GameConst.INTERNAL_DEBUG);
  }

  /** Where no adverts can play, nothing offers them. */
  static get isSupportAds(): boolean {
    return this.isMeantForAds && facts.playsAdverts();
  }
  /** The channel, the version and the configuration allow adverts. */
  static get isMeantForAds(): boolean {
    if (!(this.record?.surportAds || this.isVerify || this.isTest)) return false;
    const lowest = LOWEST_AD_VERSION.get(GameConst.CHANNEL);
    if (!lowest) return !this.isNative;
    return AppUtils.versionCompare(this.isNative ? AppUtils.getAppVersionName() : GameConst.CLIENT_VERSION, lowest) >= 0;
  }
  static get isSupportPayment(): boolean {
    // The review of mini games on iOS refuses payment.
    if (host().platform === "wechat" && host().system === "ios" && this.isVerify) return false;
    return !!this.record?.surportPay;
  }
  static get isOpenTxtFilter(): boolean {
    return !!this.record?.openTextFilter;
  }
  static get payZone(): string {
    return this.record?.payZone || "1";
  }
  static get payEnv(): number {
    const value = Number.parseInt(String(this.record?.payEnv), 10);
    return Number.isNaN(value) ? 1 : value;
  }

  /** The mini games' placement of an advert, counted from 1; empty when the configuration has none. */
  static getAdUnitId(index: number): string {
    return this.record?.adUnit?.[index - 1] ?? "";
  }

  static isShowExitGameBtn(): boolean {
    return GameConst.CHANNEL === CHANNEL_LIST.KEP_QUICK;
  }
  static isShowPrivateBtn(): boolean {
    return ["huawei", "wechat"].includes(host().platform) || GameConst.CHANNEL === CHANNEL_LIST.KEP_QUICK;
  }
  /** The channel's user agreement; only one channel has such pages. */
  static getUserProtocolUrl(): string | undefined {
    return GameConst.CHANNEL === CHANNEL_LIST.KEP_QUICK ? `${AGREEMENT_HOST}/templates/yszc/yhxy.html` : undefined;
  }
  static getChannelPrivateUrl(): string | undefined {
    return GameConst.CHANNEL === CHANNEL_LIST.KEP_QUICK ? `${AGREEMENT_HOST}/templates/yszc/yszc.html` : undefined;
  }

  static get platform(): PLATFORM_ID {
    return PLATFORMS[host().platform] ?? PLATFORM_ID.DESKTOP_BROSER;
  }
}
