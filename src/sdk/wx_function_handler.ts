import { buildSettings } from "#core/settings/build_settings";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { SharedType } from "#core/settings/sdk_const";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { clock } from "#engine/time/time";
import { host } from "#host/host";
import type { ClubButton, RewardedVideo, WechatError } from "#host/wechat";
import type { AdCallback } from "./sdk_imp";
import { WechatGamePto } from "./wechat_game_pto";

/** The mini game's features; the server knows the first three by these numbers. */
export enum FuntionType {
  Add2MyMiniGame = 1,
  DesktopShortcut = 2,
  Share = 3,
  ShowClubButton = 4,
  HideClubButton = 5,
  SyncSubscript2Server = 6,
  ChangeSubscript = 7,
}

/** The scenes through which the game is entered from the player's list of mini programs and from the desktop. */
const MY_LIST_SCENES = [1103, 1104];
const DESKTOP_SCENE = 1023;
/** The platform takes no more templates in one request. */
const TEMPLATES_PER_REQUEST = 3;
/** The game-club button in design units around the screen's middle, y up. */
export const CLUB_BUTTON = { width: 226, height: 84, y: -147 };
const STATUSES: Partial<Record<string, number>> = { accept: 1, reject: 0, ban: -1 };
/** The picture of shared messages and the platform's id of its reviewed copy; without them the platform takes a screenshot. */
const SHARE_IMAGE = { imageUrl: buildSettings.VITE_SHARE_IMAGE_URL ?? "", imageUrlId: buildSettings.VITE_SHARE_IMAGE_ID ?? "" };

/** The WeChat mini game's own features: entry checks, game-club button, subscriptions, adverts and sharing. */
export class WxFunctionHandler {
  /** The last function asked for, -1 for none. */
  static curFunType: FuntionType | -1 = -1;
  private static readonly wxKey2TableId = new Map<string, string>();
  /** By row id: 1 when the server holds the subscription. */
  private static readonly serverSubscriptStatus = new Map<string, number>();
  /** By row id: 1 accepted, 0 rejected, -1 banned on the platform. */
  private static readonly wxSubscriptStatus = new Map<string, number>();
  /** The platform's main switch for subscription messages. */
  static notifyMain = true;
  /** Templates whose acceptance is renewed at the next touches. */
  private static subscripts: string[] = [];
  private static requestIdx = 0;
  private static wxTouchEvent?: () => void;
  private static wxButton?: ClubButton;
  private static adCallback?: AdCallback;
  private static adLoading = false;
  private static preAdClientList?: Map<string, RewardedVideo>;

  static excutWxFunction(type: FuntionType, _unused?: unknown, params?: { itemId: string; value: boolean }): void {
    this.curFunType = type;
    switch (type) {
      case FuntionType.DesktopShortcut:
      case FuntionType.Add2MyMiniGame:
        this.checkEnterOption();
        break;
      case FuntionType.ShowClubButton:
        this.showWxClubButton();
        break;
      case FuntionType.HideClubButton:
        this.hideWxClubButton();
        break;
      case FuntionType.ChangeSubscript:
        if (params) void this.changeSubscript(params.itemId, params.value);
        break;
    }
  }

  /** The platform doesn't say when the player adds the game somewhere; entering it from there proves it. */
  private static checkEnterOption(): void {
    const option = host().wechat?.getEnterOptionsSync();
    if (!option) return;
    console.log("----option----", option);
    const proves =
      (MY_LIST_SCENES.includes(option.scene) && this.curFunType === FuntionType.Add2MyMiniGame) ||
      (option.scene === DESKTOP_SCENE && this.curFunType === FuntionType.DesktopShortcut);
    if (proves) WechatGamePto.rpc_server_wx_mini_game_request(this.curFunType);
  }

  // Subscriptions to the platform's reminders.

  /** Compares the platform's subscriptions with the server's, and renews at the next touches what both hold. */
  static async initSubscript(): Promise<void> {
    const { wechat } = host();
    if (!wechat) return;
    console.log("----subscript  initSubscript ----");
    const held = WechatGamePto.getWxSubscriptsStatus();
    console.log(`----subscript server:${JSON.stringify(held)}----`);
    for (const [id, row] of Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_WECHAT_MSG_SUBSCRIPT) ?? {})) {
      this.wxKey2TableId.set(row.template_id, id);
      this.serverSubscriptStatus.set(id, held.includes(id) ? 1 : 0);
    }
    try {
      const { mainSwitch, itemSettings = {} } = (await wechat.getSetting()).subscriptionsSetting;
      this.notifyMain = mainSwitch;
      for (const [template, text] of Object.entries(itemSettings)) {
        const id = this.wxKey2TableId.get(template);
        if (id === undefined) continue;
        const status = this.notifyStatStr2Num(text);
        this.wxSubscriptStatus.set(id, status);
        if (status === 1 && this.serverSubscriptStatus.get(id) === 1) this.subscripts.push(template);
      }
      if (this.subscripts.length) this.addWxTouchEvent();
    } catch {
      console.warn("获取订阅设置失败");
    }
  }

  private static notifyStatStr2Num(status: string): number {
    return STATUSES[status] ?? 0;
  }

  /** The platform takes subscription requests only from a touch. */
  private static addWxTouchEvent(): void {
    const wechat = host().wechat!;
    if (this.wxTouchEvent) return;
    this.wxTouchEvent = () => {
      if (this.requestIdx >= this.subscripts.length) {
        wechat.offTouchEnd(this.wxTouchEvent!);
        this.wxTouchEvent = undefined;
        return;
      }
      const templates = this.subscripts.slice(this.requestIdx, this.requestIdx + TEMPLATES_PER_REQUEST);
      this.requestIdx += templates.length;
      const log = (answer: unknown) => console.log("----subscript renewal:", answer);
      wechat.requestSubscribeMessage(templates).then(log, log);
    };
    wechat.onTouchEnd(this.wxTouchEvent);
  }

  /** The player has moved the switch of a reminder. */
  private static async changeSubscript(id: string, on: boolean): Promise<void> {
    if (!on) {
      WechatGamePto.rpc_server_wx_mini_game_unsubscribe(id);
      return;
    }
    const status = this.wxSubscriptStatus.get(id);
    if (status === 1) {
      WechatGamePto.rpc_server_wx_mini_game_subscribe(id);
    } else if (status === undefined) {
      await this.askForSubscript(id);
    } else {
      EventManager.Instance.emit(EventConfig.WECHAT_SUBSCRIPT_ITEM_CLOSE, id);
      SureTipView.openSureTip({
        title: "提示",
        text: "主公需要在微信后台打开消息订阅。",
        sureStr: "查看教程",
        cancelStr: "知道了",
        hideCloseBtn: true,
        sureFun: () => void ViewManager.Instance.showView(ViewConfig.WECHAT_SHORTCUT, { type: 3 }),
      });
    }
  }

  private static async askForSubscript(id: string): Promise<void> {
    const template = TableManager.Instance.getTable(TableConfig.INFO_WECHAT_MSG_SUBSCRIPT, id)?.template_id;
    const { wechat } = host();
    if (!template || !wechat) return;
    let answer: string | undefined;
    try {
      answer = (await wechat.requestSubscribeMessage([template]))[template];
    } catch (error) {
      const { errMsg, errCode } = error as WechatError;
      TipsManager.Instance.showTips(`授权失败:${errMsg}(${errCode})`);
      EventManager.Instance.emit(EventConfig.WECHAT_SUBSCRIPT_ITEM_CLOSE, id);
      return;
    }
    if (answer === undefined) return;
    const status = this.notifyStatStr2Num(answer);
    this.wxSubscriptStatus.set(id, status);
    if (status === 1) {
      WechatGamePto.rpc_server_wx_mini_game_subscribe(id);
      return;
    }
    TipsManager.Instance.showTips("未获得授权");
    WechatGamePto.rpc_server_wx_mini_game_unsubscribe(id);
    EventManager.Instance.emit(EventConfig.WECHAT_SUBSCRIPT_ITEM_CLOSE, id);
  }

  // The game-club button, which the platform draws over the game.

  /** Makes the button, hidden at first, where the player's own page has room for it. */
  static createWxClubButton(): ClubButton | undefined {
    const { wechat } = host();
    if (this.wxButton || !wechat) return this.wxButton;
    const rect = this.getButtonRect(CLUB_BUTTON.width, CLUB_BUTTON.height, 0, CLUB_BUTTON.y);
    const button = wechat.createGameClubButton({
      type: "image",
      image: `${new URL(GameConst.CLIENT_CONFIG_URL).origin}/view_img/btn_gotowechat01.png?v=${clock.now()}`,
      icon: "dark",
      style: {
        ...rect,
        backgroundColor: "#00000000",
        borderColor: "#00000000",
        borderRadius: 4,
        borderWidth: 0,
        color: "#ffffff",
        fontSize: 20,
        lineHeight: (rect.height * 4) / 5,
        textAlign: "center",
      },
    });
    button.onTap(({ errMsg }) => {
      if (errMsg) TipsManager.Instance.showTips(errMsg);
    });
    button.hide();
    this.wxButton = button;
    return button;
  }

  private static showWxClubButton(): void {
    this.createWxClubButton()?.show();
  }
  private static hideWxClubButton(): void {
    this.wxButton?.hide();
  }

  /** From design units around the screen's centre, y up, to the platform's screen with its corner at the top left. */
  static getButtonRect(width: number, height: number, x: number, y: number): Record<"width" | "height" | "left" | "top", number> {
    const screen = host().screen;
    const scale = screen.width / GameConst.designWidth;
    const designHeight = screen.height / scale;
    return {
      width: width * scale,
      height: height * scale,
      left: Math.floor((screen.width * (x + GameConst.designWidth / 2)) / GameConst.designWidth) - (width * scale) / 2,
      top: Math.floor((screen.height * (designHeight / 2 - y)) / designHeight) - (height * scale) / 2,
    };
  }

  // Adverts, sharing and launch options, for an SDK implementation of this platform.

  static init(): void {
    this.preAdClientList ??= new Map();
  }
  static initAd(): void {
    this.init();
  }
  static preloadAds(_placeIds: string[]): void {}

  /** Shows a rewarded video. A later call takes over the events of an earlier one. */
  static async showAd(adUnitId: string, callback: AdCallback): Promise<void> {
    this.adCallback = callback;
    if (this.adLoading) {
      console.warn("----  ad loading ---");
      callback(false, false, new Error("广告加载中，请稍后重试"));
      return;
    }
    const video = this.getVideo(adUnitId);
    if (!video) {
      callback(false, false, new Error("广告组件创建失败，请稍后重试"));
      return;
    }
    this.adLoading = true;
    try {
      await video.load();
      this.adLoading = false;
      await video.show();
    } catch {
      this.adLoading = false;
      this.adCallback(false, false, new Error("广告播放失败，请稍后重试"));
    }
  }

  private static getVideo(adUnitId: string): RewardedVideo | undefined {
    this.initAd();
    const known = this.preAdClientList!.get(adUnitId);
    if (known) return known;
    const video = host().wechat?.createRewardedVideoAd({ adUnitId, multiton: true });
    if (!video) return undefined;
    video.onError(({ errMsg, errCode }) => {
      this.adLoading = false;
      this.adCallback?.(false, false, new Error(`广告播放失败，${errMsg}(${errCode}), 请稍后再试`));
    });
    video.onClose(({ isEnded }) => this.adCallback?.(true, isEnded));
    this.preAdClientList!.set(adUnitId, video);
    return video;
  }

  /** Offers a message to the player's friends; whoever follows it starts the game with `inviteFrom`. */
  static share(type: SharedType, uid: string, params?: unknown): void {
    console.log("---- share type:", type, uid, params);
    if (type === SharedType.GameShared) {
      GlobalSchedule.Instance.scheduleOnce(() => {
        this.curFunType = FuntionType.Share;
        WechatGamePto.rpc_server_wx_mini_game_request(FuntionType.Share);
      }, 1);
    }
    const invites = type === SharedType.GameShared || type === SharedType.InviteFriend;
    host().wechat?.shareAppMessage({ ...SHARE_IMAGE, ...(invites && { query: `inviteFrom=${uid}` }) });
  }

  static onCredentialReturn(credential: string): void {
    if (this.curFunType === -1) return;
    WechatGamePto.rpc_server_wx_mini_game_finish(this.curFunType, credential, "");
    this.curFunType = -1;
  }

  static getLaunchParams(): { inviteFrom?: string } {
    const query = host().wechat?.getLaunchOptionsSync().query;
    return query ? { inviteFrom: query["inviteFrom"] } : {};
  }
}
