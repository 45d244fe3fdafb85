import { Game2NativeCallType, Game2NativeEvent, type SharedType, type UploadRoleType } from "#core/settings/sdk_const";
import { host } from "#host/host";
import type { RoleReport, SdkImp } from "./sdk_imp";

/** Order texts, tokens and receipts never belong into this log. */
export function SdkLog(text: string): void {
  console.log(`[sdk] ${text}`);
}

const logCall = (name: string, ...values: unknown[]): void => {
  const shown = values
    .filter((value) => value !== undefined)
    .map((value) => (typeof value === "object" ? JSON.stringify(value) : String(value)));
  SdkLog(`call sdk ${name} ${shown.join(", ")}`.trimEnd());
};

/** The publisher's SDK inside the store apps: each call is a message to the app, whose answers `SDK` receives. */
export class NativeSdkImp implements SdkImp {
  private send(callType: Game2NativeCallType, data?: object): void {
    host().native?.send(Game2NativeEvent, JSON.stringify({ callType, data: data && JSON.stringify(data) }));
  }

  init(): void {
    logCall("init");
    this.send(Game2NativeCallType.SdkInit);
  }
  login(): void {
    logCall("login");
    this.send(Game2NativeCallType.Login);
  }
  logout(): void {
    logCall("logout");
    this.send(Game2NativeCallType.Logout);
  }
  uploadGameRoleInfo(type: UploadRoleType, roleInfo: RoleReport): void {
    logCall("uploadGameRoleInfo", type);
    this.send(Game2NativeCallType.UploadRoleInfo, { type, roleInfo });
  }
  postCustomEvent(code: string, params: unknown): void {
    logCall("postCustomEvent", code, params);
    this.send(Game2NativeCallType.CustomEventReport, { code, params });
  }
  openUserCenter(): void {
    logCall("openUserCenter");
    this.send(Game2NativeCallType.OpenUserCenter);
  }
  userRealName(): void {
    logCall("userRealName");
    this.send(Game2NativeCallType.UserRealName);
  }
  userAgreePrivate(): void {
    logCall("userAgreePrivate");
    this.send(Game2NativeCallType.UserPrivate);
  }
  getChannelInfo(): void {
    logCall("getChannelInfo");
    this.send(Game2NativeCallType.GetChannelInfo);
  }
  pay(order: string, productId: string, productName: string, ybCount: number): void {
    logCall("pay", productId, productName);
    this.send(Game2NativeCallType.CallPay, { tradeInfo: parseOrder(order), productId, productName, ybCount });
  }
  exitSdk(): void {
    logCall("exitSdk");
    this.send(Game2NativeCallType.SdKExit);
  }
  initAd(): void {
    logCall("initAd");
    this.send(Game2NativeCallType.AdInit);
  }
  preloadAds(placeIds: string[]): void {
    logCall("preloadAds");
    this.send(Game2NativeCallType.PreLoadAds, { placeIds });
  }
  showAd(placeId: string): void {
    logCall("showAd", placeId);
    this.send(Game2NativeCallType.AdPlay, { placeId });
  }
  share(type: SharedType, uid: string, params?: unknown): void {
    logCall("share", type, params);
    this.send(Game2NativeCallType.Shared, { type, uid, params });
  }
  openUrl(url: string): void {
    this.send(Game2NativeCallType.OpenUrl, { url });
  }

  // The app has no counterpart of these.
  openCustomerService(): void {}
  hideLogin(): void {}
  showLogin(): void {}
  clearLoginCache(): void {}
  networkStatusChange(): void {}
  consumePay(): void {}
  checkPurchasesStatus(): void {}
  consumeOwnedPurchase(): void {}
  getLaunchParams(): Record<string, unknown> {
    return {};
  }
}

/** The parser's own message would quote the order. */
function parseOrder(order: string): unknown {
  try {
    return JSON.parse(order);
  } catch {
    throw new Error("The server's order is no JSON text");
  }
}
