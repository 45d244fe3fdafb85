import { BattleManager } from "#battle/battle_manager";
import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FilterEditBox } from "#core/widgets/filter_edit_box";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { MAIN_SCENE, MAIN_SCENE_BUNDLE } from "#core/resources/res_loader";
import { TextTools } from "#core/text/text_tools";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { loadedBundle, pendingLoads } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Sprite } from "#engine/drawing/sprite";
import { clock } from "#engine/time/time";
import { stopTweens, tween } from "#engine/motion/tween";
import { host } from "#host/host";
import { SDK } from "#sdk/sdk";
import { SdkMissingError } from "#sdk/sdk_imp";
import { DottedTip } from "./dotted_tip";
import { LaunchOpenUtil } from "../game/launch_open_util";
import { type InternalServerEntry, loadAppConfig, loadClientConfig, loadInternalServers, lookUpAddress } from "../flow/login_config";
import { LoginHandler, LoginLog } from "../flow/login_handler";
import { askForPrivacy } from "./privacy";
import { ServerItem } from "./server_item";

const ACCOUNT_KEY = "user_account_name";
/** Milliseconds between two clicks on the login button that count. */
const CLICK_PAUSE = 5000;
/** Servers that the list shows at a time. */
const MOST_ROWS = 3;
/** Seconds of loading after which the player is offered to clear the cache. */
const STUCK = 10;
/** Milliseconds in which the main screen's pictures may still come before it is seen; on a slow device that is a few frames. */
const PATIENCE_FOR_PICTURES = 1000;

/**
 * The first screen after the splash: gets the configuration, has the player log in where that needs hands, and shows how
 * far the game has come until the main screen stands. It lies in the main scene and goes for good.
 */
@component("LoginView")
export class LoginView extends BaseView {
  @BindView(Sprite) bg!: Sprite;
  @BindView() nodeForm!: Node;
  @BindView(FilterEditBox) edUser!: FilterEditBox;
  @BindView(List) listServers!: List;
  @BindView() lblHint!: Node;
  @BindView(Button) btnLogin!: Button;
  @BindView() gameTips!: Node;
  @BindView(Label) lblConnect!: Label;
  @BindView(Button) btnYear!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView() yearTipsNode!: Node;
  @BindView(Button) btnClean!: Button;
  @BindView(ProgressBar) loadingBar!: ProgressBar;
  @BindView(Label) lblStatus!: Label;
  @BindView(Label) lblStep!: Label;
  @BindView(Label) lblVersion!: Label;

  serverList: InternalServerEntry[] = [];
  private tip!: DottedTip;
  private _clickTime = Number.NEGATIVE_INFINITY;

  override onLoad(): void {
    super.onLoad();
    this.tip = new DottedTip(this.lblConnect);
    // In another tab somebody else may have logged in since.
    this.edUser.text = host().tab?.get(ACCOUNT_KEY) ?? host().storage.get(ACCOUNT_KEY) ?? "";
    this.listServers.repeatSelect = true;
    this.listServers.select = "single";
    this.listServers.onRender = (cell, i) => cell.getComponent(ServerItem)!.setServerInfo(this.serverList[i]!);
    this.listServers.onSelect = (_cell, i, _previous, byTouch) => byTouch && this.onClickServer(i);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.GAME_INIT_FINISH, this.gameInitFinish, this);
    events.on(EventConfig.LOGIN_SHOW_TIPS, this.showTips, this);
    events.on(EventConfig.LOGIN_HIDE_TIPS, this.hideTips, this);
    events.on(EventConfig.LOGIN_CONNECT_SUCCESS, this.hideTips, this);
    events.on(EventConfig.GAME_NETWORK_DISCONN, this.onGameNetClose, this);
    events.on(EventConfig.LOGIN_SHOW_LOGIN_BTN, this.showLoginBtn, this);
    events.on(EventConfig.LOGIN_HOST_SELECTED, this.onHostedSelected, this);
    events.on(EventConfig.GAME_LOAD_UPDATE, this.gameLoadUpdate, this);
    events.once(EventConfig.MAIN_VEIW_SHOW_FINISH, this.mainShowFinish, this);
  }

  override start(): void {
    LoginLog("login view show");
    this.step(10);
    this.yearTipsNode.active = false;
    EventManager.Instance.emit(EventConfig.LOGIN_VIEW_SHOW);
  }

  override onDisable(): void {
    this.tip.stop();
    EventManager.Instance.removeAll(this);
  }

  override onDestroy(): void {
    this.tip.stop();
    stopTweens(this.loadingBar);
    GlobalSchedule.Instance.unschedule(this.offerCleaning);
    // Its large picture is not needed any more.
    loadedBundle(MAIN_SCENE_BUNDLE)?.get(MAIN_SCENE, "scene")?.decRef();
  }

  // --- start-up -----------------------------------------------------------------------------------------------------

  /** The number that a player who is stuck can tell. */
  private step(number: number): void {
    this.lblStep.node.active = true;
    this.lblStep.text = `(S${number})`;
  }

  private async gameInitFinish(): Promise<void> {
    LoginLog("game Init Finish");
    this.step(11);
    // Once the network is gone, the dialog that has to say so can't be fetched any more.
    void ViewManager.Instance.preCreateView();
    if (GameConst.INTERNAL_DEBUG) this.gameTips.active = false;
    if (host().platform === "huawei" && !(await askForPrivacy())) LoginHandler.ins.exitGame();
    else await this.startLoadGame();
  }

  private async startLoadGame(): Promise<void> {
    this.showTips("载入中");
    if (host().native) {
      this.step(12);
      if (!loadAppConfig()) return this.showError("系统提示", "读取游戏本地配置文件失败，请卸载重装后重试，如无法解决，请联系游戏客服处理");
    } else if (GameConst.INTERNAL_DEBUG) {
      ClientConfig.internalDebug();
      await this.configLoaded();
      return;
    }
    this.step(13);
    LoginLog("start load remote config");
    this.lblVersion.text = `v${GameConst.CLIENT_VERSION}`;
    const problem = await loadClientConfig();
    if (problem) this.showError("系统提示", problem);
    else await this.configLoaded();
  }

  private async configLoaded(): Promise<void> {
    this.step(14);
    LoginLog("remote config Load success");
    SDK.init();
    TextTools.init();
    const byAccount = GameConst.INTERNAL_DEBUG || GameConst.EXPERIENCE;
    if (ClientConfig.isMaintenance) return this.showError("系统提示", "游戏正在维护中...");
    if (!byAccount && !SDK.sdkImpl) return this.showError("系统提示", new SdkMissingError("登录").message);
    await lookUpAddress();
    this.step(15);
    LoginLog("on Ip Loaded");
    if (!byAccount) return this.doConnect(ClientConfig.getLoginUrl());
    this.hideTips();
    this.nodeForm.active = true;
    this.edUser.node.active = true;
    if (!GameConst.INTERNAL_DEBUG) {
      this.btnLogin.node.active = true;
      this.nodeForm.y = this.btnLogin.node.y + this.btnLogin.node.height * 0.75;
      return;
    }
    this.listServers.node.active = true;
    this.lblHint.active = true;
    this.serverList = await loadInternalServers();
    const rows = Math.min(MOST_ROWS, Math.max(1, this.serverList.length));
    this.listServers.node.height = rows * (this.listServers.cellHeight + this.listServers.gapY);
    this.listServers.count = this.serverList.length;
  }

  private doConnect(url: string): void {
    this.step(16);
    this.edUser.blur();
    LoginHandler.ins.accountName = this.edUser.text.trim();
    LoginHandler.ins.connect(url);
    this.showTips("连接中");
  }

  // --- buttons ------------------------------------------------------------------------------------------------------

  override onClickHandler(button: Button): void {
    if (button === this.btnLogin) this.onClickLogin();
    else if (button === this.btnYear) {
      SDK.hideLogin();
      this.yearTipsNode.active = true;
    } else if (button === this.btnClose) {
      SDK.showLogin();
      this.yearTipsNode.active = false;
    } else if (button === this.btnClean) void this.clean();
  }

  private onClickLogin(): void {
    if (clock.elapsed() - this._clickTime < CLICK_PAUSE) return;
    this._clickTime = clock.elapsed();
    if (!GameConst.INTERNAL_DEBUG && !GameConst.EXPERIENCE) {
      this.btnLogin.node.active = false;
      LoginHandler.ins.loginWithSdk();
    } else if (this.keepAccount()) this.doConnect(ClientConfig.getLoginUrl());
  }

  private onClickServer(index: number): void {
    playClick();
    const server = this.serverList[index];
    if (server && this.keepAccount()) this.doConnect(server.url);
  }

  /** The name waits in the field at the next start; without one there is no login. */
  private keepAccount(): boolean {
    const { text } = this.edUser;
    if (!text.trim()) {
      LoginLog("未输入用户名");
      TipsManager.Instance.showTips("请输入用户名");
      return false;
    }
    host().storage.set(ACCOUNT_KEY, text);
    host().tab?.set(ACCOUNT_KEY, text);
    return true;
  }

  private async clean(): Promise<void> {
    const call = { wechat: "wx.clearStorage", huawei: "qg.removeSavedFile" }[host().platform as string];
    try {
      await host().clearCache();
      if (call) LoginLog(`${call} success`);
    } catch {
      LoginLog(`${call} fail`);
    }
    if (call) LoginLog(`${call} complete`);
    LoginHandler.ins.reloadGame(() => TipsManager.Instance.showTips("请检查网络后重试"));
  }

  // --- what the login controller tells ------------------------------------------------------------------------------

  private showTips(text: string): void {
    this.tip.show(text);
  }
  private hideTips(): void {
    this.tip.hide();
  }
  private onGameNetClose(): void {
    this.showTips("连接中");
  }
  private showLoginBtn(): void {
    LoginLog("call showLoginBtn");
    // The click before has had its answer.
    this._clickTime = Number.NEGATIVE_INFINITY;
    this.btnLogin.node.active = true;
  }

  private onHostedSelected(automatic: boolean, hostId: number): void {
    if (!automatic) {
      ViewManager.Instance.closeView(ViewConfig.LOGIN_SELECT);
      LoginHandler.ins.selectHost(hostId);
    }
    this.btnLogin.node.active = false;
    if (GameConst.INTERNAL_DEBUG || GameConst.EXPERIENCE) {
      for (const part of [this.edUser, this.listServers]) part.node.active = false;
      this.nodeForm.active = false;
      this.gameTips.active = true;
    }
    this.loadingBar.node.active = true;
  }

  private gameLoadUpdate(fraction: number): void {
    if (fraction === 0 && !host().native) {
      GlobalSchedule.Instance.unschedule(this.offerCleaning);
      GlobalSchedule.Instance.scheduleOnce(this.offerCleaning, STUCK);
      return;
    }
    stopTweens(this.loadingBar);
    tween(this.loadingBar).to(0.1, { progress: fraction }).start();
  }

  private readonly offerCleaning = (): void => {
    this.lblStatus.text = "若长时间无法进入游戏，请点击清理按钮，清理缓存后重启游戏";
    this.lblStatus.node.active = true;
    this.btnClean.node.active = true;
  };

  /** The main screen stands; this one is not needed any more. */
  private mainShowFinish(): void {
    // The server may have ended the line meanwhile; that dialog stays.
    if (!LoginHandler.ins.givenUp) ViewManager.Instance.closeIfOpen(ViewConfig.SURE_TIP);
    // Its first frame asks for its pictures, and takes a slow device a second by itself.
    this.scheduleOnce(() => this.uncover());
  }

  /** What battle and handler load ahead would hold up the pictures that are waited for. */
  private uncover(end = clock.elapsed() + PATIENCE_FOR_PICTURES): void {
    if (pendingLoads() && clock.elapsed() < end) return this.scheduleOnce(() => this.uncover(end), 0.1);
    BattleManager.Instance.init();
    LoginHandler.ins.onMainShow();
    LaunchOpenUtil.checkLaunchOpenAct();
    tapGuard.changesByItself();
    this.node.destroy();
  }

  private showError(title: string, text: string): void {
    LoginHandler.ins.askForRestart(title, text);
  }
}
