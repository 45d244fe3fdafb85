import type { SharedType, UploadRoleType } from "#core/settings/sdk_const";

/** Who the player is, as the SDK says; the login controller sends it to the game server. */
export interface SdkRoleInfo {
  openId: string;
  accessToken: string;
  name: string;
  avatar?: string;
  /** Whatever the SDK adds; the login reads `subChannel` and `launchParams`. */
  ext?: Record<string, unknown>;
}

/** The player's role as the SDK wants to hear of it; texts, but for the combat power. */
export interface RoleReport {
  serverID: string;
  serverName: string;
  gameRoleName: string;
  gameRoleId: string;
  gameRoleLevel: string;
  vipLevel: string;
  gameRolePower: number;
}

export type LoginCallback = (ok: boolean, info?: SdkRoleInfo, error?: Error) => void;
/** Code 1 is success. */
export type PayCallback = (code: number, extra?: unknown, receipt?: string, error?: Error) => void;
export type ReceiptsCallback = (code: number, receipts?: string[], error?: Error) => void;
/** `ok`: the advert was shown; `finished`: to its end. */
export type AdCallback = (ok: boolean, finished: boolean, error?: Error) => void;

/** What a platform's SDK has to offer; `createSdkImp` chooses the one of a build. */
export interface SdkImp {
  init(): void;
  login(reconnecting: boolean, callback: LoginCallback): void;
  logout(): void;
  uploadGameRoleInfo(type: UploadRoleType, roleInfo: RoleReport): void;
  postCustomEvent(code: string, params: unknown): void;
  openUserCenter(): void;
  userRealName(): void;
  userAgreePrivate(): void;
  getChannelInfo(): void;
  pay(order: string, productId: string, productName: string, ybCount: number, callback: PayCallback): void;
  exitSdk(): void;
  initAd(): void;
  preloadAds(placeIds: string[]): void;
  showAd(placeId: string, callback: AdCallback): void;
  share(type: SharedType, uid: string, params?: unknown): void;
  openUrl(url: string): void;
  openCustomerService(): void;
  hideLogin(): void;
  showLogin(): void;
  clearLoginCache(): void;
  networkStatusChange(status: unknown): void;
  getLaunchParams(): Record<string, unknown>;
  /** As `pay`, where the store hands out receipts that have to be consumed. */
  consumePay(order: string, productId: string, productName: string, ybCount: number, callback: ReceiptsCallback): void;
  /** Purchases that are paid but not consumed. */
  checkPurchasesStatus(callback: ReceiptsCallback): void;
  consumeOwnedPurchase(receipts: string[]): void;
}

type Needed = "login" | "pay" | "showAd";

/** The SDK of a browser or mini game. What it leaves out does nothing. */
export interface WebSdkImp extends Pick<SdkImp, Needed>, Partial<Omit<SdkImp, Needed>> {
  /** Where it shows an advert of the table `adv`. Mini games look first into the remote configuration. */
  placementOf(id: number): string;
}

export type AnySdkImp = (SdkImp & { placementOf?: undefined }) | WebSdkImp;

/** What shows adverts where there is no SDK: only whoever develops the game has one. */
export type StandInAds = Pick<WebSdkImp, "initAd" | "preloadAds" | "showAd" | "placementOf">;

/** The build has no SDK that could do what was asked; the message is for the player. */
export class SdkMissingError extends Error {
  constructor(what: string) {
    super(`当前版本没有接入平台SDK，无法${what}`);
  }
}
