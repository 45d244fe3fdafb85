import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { facts } from "#core/data/facts";
import { host } from "#host/host";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { wxMiniGameCalls } from "./schema";

type Calls = typeof wxMiniGameCalls;

/** What the server knows of the player's use of the WeChat mini game's features, and the red dots that invite to them. */
export class WechatGamePto {
  private static _hasAdd2Desktop = false;
  private static _hasAdd2MyList = false;
  private static _hasSharedToday = false;
  private static _wxSubscriptsStatus: string[] = [];

  @c2s() static rpc_server_wx_mini_game_request: Send<Calls, "rpc_server_wx_mini_game_request">;
  @c2s() static rpc_server_wx_mini_game_finish: Send<Calls, "rpc_server_wx_mini_game_finish">;
  @c2s() static rpc_server_wx_mini_game_subscribe: Send<Calls, "rpc_server_wx_mini_game_subscribe">;
  @c2s() static rpc_server_wx_mini_game_unsubscribe: Send<Calls, "rpc_server_wx_mini_game_unsubscribe">;
  @c2s() static rpc_server_wx_mini_game_update_subscriptions: Send<Calls, "rpc_server_wx_mini_game_update_subscriptions">;

  static get hasAdd2Desktop(): boolean {
    return this._hasAdd2Desktop;
  }
  static get hasAdd2MyList(): boolean {
    return this._hasAdd2MyList;
  }
  static get hasSharedToday(): boolean {
    return this._hasSharedToday;
  }
  /** Row ids of the subscriptions that the server holds. */
  static getWxSubscriptsStatus(): string[] {
    return this._wxSubscriptsStatus;
  }

  @s2c<Calls>()
  static rpc_client_wx_mini_game_info(myList: number, desktop: number, sharedToday: number): void {
    this._hasAdd2MyList = myList > 0;
    this._hasAdd2Desktop = desktop > 0;
    this._hasSharedToday = sharedToday > 0;
    this.checkMiniProgressRed();
    this.checkDesktopRed();
    this.checkDailyShareRed();
    EventManager.Instance.emit(EventConfig.WECHAT_GAME_FEATURE_STATUS);
  }

  /** The server's answer to a request; handing its credential back is what counts. */
  @s2c<Calls>()
  static rpc_client_wx_mini_game_request(feature: number, credential: string): void {
    this.rpc_server_wx_mini_game_finish(feature, credential, "");
  }

  @s2c<Calls>()
  static rpc_client_wx_mini_game_subscriptions(ids: string[]): void {
    console.log(`----subscript  rpc_client_wx_mini_game_subscriptions: ${ids.length}----`);
    this._wxSubscriptsStatus = ids;
    EventManager.Instance.emit(EventConfig.WECHAT_SUBSCRIPT_UPDATE);
  }

  static checkMiniProgressRed(): void {
    this.setRed(RedDotConfig.WMG_MINI_PROGERESS_GUIDE, CommonTipsConfig.WMG_PROGRAME_GUIDE, this._hasAdd2MyList);
  }
  static checkDesktopRed(): void {
    this.setRed(RedDotConfig.WMG_DESKTOP_GUIDE, CommonTipsConfig.WMG_DESKTOP_GUIDE, this._hasAdd2Desktop);
  }
  static checkDailyShareRed(): void {
    this.setRed(RedDotConfig.WMG_DIALY_SHARE, CommonTipsConfig.WMG_DAILY_SHARE, this._hasSharedToday);
  }

  private static setRed(path: string, tip: string, used: boolean): void {
    const invites = host().platform === "wechat" && facts.hasCommonTip(tip) && !used;
    setDot(path, invites);
  }
}
