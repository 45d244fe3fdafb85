import { parseObject } from "#core/data/json";
import { Native2GameCallType, Native2GameEvent, type SharedType, type UploadRoleType } from "#core/settings/sdk_const";
import { host } from "#host/host";
import { provideFacts } from "#core/data/facts";
import { createSdkImp, createStandInAds } from "./create_sdk_imp";
import { SdkLog } from "./native_sdk_imp";
import {
  type AdCallback,
  type AnySdkImp,
  type LoginCallback,
  type PayCallback,
  type ReceiptsCallback,
  type RoleReport,
  SdkMissingError,
  type SdkRoleInfo,
  type StandInAds,
} from "./sdk_imp";
import { WxFunctionHandler } from "./wx_function_handler";

interface Native2GameMessage {
  callType: Native2GameCallType;
  /** 1 is success. */
  code: number;
  data?: string;
  msg?: string;
}

/**
 * The one way to the platform's SDK: login, payment, adverts, sharing and role reports go to the installed
 * implementation. Without one a login, a payment and an advert fail at once; everything else does nothing.
 */
export class SDK {
  static sdkImpl?: AnySdkImp;
  static standInAds?: StandInAds;
  private static _loginCallback?: LoginCallback;
  private static _adCallback?: AdCallback;
  /** The last successful login; a reconnect uses it again. */
  private static _curRoleInfo?: SdkRoleInfo;

  static init(): void {
    host().native?.on(Native2GameEvent, this.onNativeCall, this);
    this.sdkImpl = createSdkImp();
    this.sdkImpl?.init?.();
    this.standInAds = this.sdkImpl ? undefined : createStandInAds();
  }

  static login(reconnecting: boolean, retrying: boolean, callback: LoginCallback): void {
    this._loginCallback = callback;
    if ((reconnecting || retrying) && this._curRoleInfo) return this.endLogin(true, this._curRoleInfo);
    if (!this.sdkImpl) return this.endLogin(false, undefined, new SdkMissingError("登录"));
    this.sdkImpl.login(reconnecting, (ok, info, error) => {
      this._curRoleInfo = ok ? info : undefined;
      this.endLogin(ok, this._curRoleInfo, error);
    });
  }

  private static endLogin(ok: boolean, info?: SdkRoleInfo, error?: Error): void {
    const callback = this._loginCallback;
    // After a failure the SDK's own dialog may stay, and the player's next try there is still awaited.
    if (ok) this._loginCallback = undefined;
    callback?.(ok, info, error);
  }

  static logout(): void {
    this.sdkImpl?.logout?.();
  }
  /** The next login asks the SDK again. */
  static clearLoginCache(): void {
    this._curRoleInfo = undefined;
    this.sdkImpl?.clearLoginCache?.();
  }
  static showLogin(): void {
    this.sdkImpl?.showLogin?.();
  }
  static hideLogin(): void {
    this.sdkImpl?.hideLogin?.();
  }
  static uploadGameRoleInfo(type: UploadRoleType, roleInfo: RoleReport): void {
    this.sdkImpl?.uploadGameRoleInfo?.(type, roleInfo);
  }

  static pay(order: string, productId: string, productName: string, ybCount: number, callback: PayCallback): void {
    if (this.sdkImpl) this.sdkImpl.pay(order, productId, productName, ybCount, callback);
    else callback(0, undefined, undefined, new SdkMissingError("支付"));
  }
  static consumePay(order: string, productId: string, productName: string, ybCount: number, callback: ReceiptsCallback): void {
    if (this.sdkImpl?.consumePay) this.sdkImpl.consumePay(order, productId, productName, ybCount, callback);
    else callback(0, undefined, new SdkMissingError("支付"));
  }
  static checkPurchasesStatus(callback: ReceiptsCallback): void {
    this.sdkImpl?.checkPurchasesStatus?.(callback);
  }
  static consumeOwnedPurchase(receipts: string[]): void {
    this.sdkImpl?.consumeOwnedPurchase?.(receipts);
  }

  private static get ads(): AnySdkImp | StandInAds | undefined {
    return this.sdkImpl ?? this.standInAds;
  }
  static get playsAdverts(): boolean {
    return !!this.ads;
  }
  /** Where an advert is shown that has no place in the tables or the remote configuration. */
  static placementOf(id: number): string | undefined {
    return this.ads?.placementOf?.(id);
  }
  static initAd(): void {
    this.ads?.initAd?.();
  }
  static preloadAds(placeIds: string[]): void {
    this.ads?.preloadAds?.(placeIds);
  }
  static showAd(placeId: string, callback: AdCallback): void {
    this._adCallback = callback;
    if (this.ads) this.ads.showAd(placeId, callback);
    else this.endAd(false, new SdkMissingError("播放广告"));
  }

  private static endAd(ok: boolean, error?: Error): void {
    const callback = this._adCallback;
    this._adCallback = undefined;
    callback?.(ok, ok, error);
  }

  /** Is there anything that shares? */
  static get canShare(): boolean {
    return !!this.sdkImpl?.share || !!host().wechat;
  }
  static share(type: SharedType, uid: string, params?: unknown): void {
    if (this.sdkImpl?.share) this.sdkImpl.share(type, uid, params);
    else if (host().wechat) WxFunctionHandler.share(type, uid, params);
  }
  static exitSdk(): void {
    this.sdkImpl?.exitSdk?.();
  }
  static openUrl(url: string): void {
    this.sdkImpl?.openUrl?.(url);
  }
  static openCustomerService(): void {
    this.sdkImpl?.openCustomerService?.();
  }
  /** Whoever follows an invitation says so at the login, or it would never count. */
  static getLaunchParams(): Record<string, unknown> {
    return this.sdkImpl?.getLaunchParams?.() ?? WxFunctionHandler.getLaunchParams();
  }
  static openUserCenter(): void {
    this.sdkImpl?.openUserCenter?.();
  }
  static userRealName(): void {
    this.sdkImpl?.userRealName?.();
  }
  static userAgreePrivate(): void {
    this.sdkImpl?.userAgreePrivate?.();
  }
  static getChannelInfo(): void {
    this.sdkImpl?.getChannelInfo?.();
  }
  static postCustomEvent(code: string, params: unknown): void {
    this.sdkImpl?.postCustomEvent?.(code, params);
  }
  static networkStatusChange(status: unknown): void {
    this.sdkImpl?.networkStatusChange?.(status);
  }

  static reloadGame(): void {
    host().reload();
  }

  private static onNativeCall(text: string): void {
    const message = parseObject<Native2GameMessage>(text);
    if (!message) return;
    // The message itself may carry a token.
    SdkLog(`${Native2GameEvent} type ${message.callType}, code ${message.code}`);
    const ok = message.code === 1;
    const failure = new Error(message.msg);
    switch (message.callType) {
      case Native2GameCallType.LoginBack:
        if (!this._loginCallback) break;
        if (ok) this.onLoginBack(message);
        else this.endLogin(false, undefined, failure);
        break;
      case Native2GameCallType.AdPlayBack:
        this.endAd(ok, ok ? undefined : failure);
        break;
      case Native2GameCallType.LogoutBack:
      case Native2GameCallType.ExtBack:
        if (!ok) break;
        this._curRoleInfo = undefined;
        this.reloadGame();
        break;
    }
  }

  private static onLoginBack({ data }: Native2GameMessage): void {
    const record = parseObject<{ userId: string; token: string; userName: string; ext?: Record<string, unknown> }>(data);
    if (!record) return this.endLogin(false, undefined, new Error("登录数据错误"));
    const { userId, token, userName, ext } = record;
    console.log(`[login] onLoginBack ext:${Object.keys(ext ?? {}).join(", ")}`);
    this._curRoleInfo = { openId: userId, accessToken: token, name: userName, ext };
    this.endLogin(true, this._curRoleInfo);
  }
}

provideFacts({ playsAdverts: () => SDK.playsAdverts });
