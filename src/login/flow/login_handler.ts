import { WonItems } from "#activities/won_items";
import { MissedRewards } from "#core/data/missed_rewards";
import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { SentAgain } from "#core/data/sent_again";
import { ServerClock } from "#core/time/server_clock";
import { StringUtils } from "#core/text/string_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { tapGuard } from "#engine/input/tap_guard";
import { clock } from "#engine/time/time";
import { host } from "#host/host";
import { onReplaced } from "#host/site_files";
import { GuideManager } from "#missions/guides/guide_manager";
import { server } from "#net/decorators";
import { NetName, type Network, NetworkManager } from "#net/network_manager";
import { VersionPto } from "#net/version_pto";
import { PayPto } from "#sdk/pay_pto";
import { SDK } from "#sdk/sdk";
import type { SdkRoleInfo } from "#sdk/sdk_imp";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import { FuntionType, WxFunctionHandler } from "#sdk/wx_function_handler";
import { CloseReasonType } from "./close_pto";
import { FollowUp } from "./follow_up";
import { LineWatch } from "./line_watch";
import { accountLogin, channelName, launchActivity, sdkLogin } from "./login_info";
import { LoginLog } from "./login_log";
import { LoginPto } from "./login_pto";
import { Preload, warmUp } from "./preload";
import { ToldState } from "./told_state";
import type { LoginInfo } from "../schema";
import { UserCmdPto } from "../game/user_cmd_pto";

export { LoginLog };

/** The local-storage key of the host that the next start must enter. */
export const HANDLE_SELECT_HOST_KEY = "select_new_host";

const MOST_ATTEMPTS = 10;
const MOST_LOGINS = 5;
/** Seconds that the server may take for the version or a heartbeat, and for the login or the entry into a host. */
const LINE_PATIENCE = 10;
const STEP_PATIENCE = 15;
/** So many lines in a row may fall silent on the way into the game. */
const MOST_SILENCES = 3;
/** Servers count the roles' last logins in seconds or in milliseconds; from this value on it is the latter. */
const MILLISECONDS = 1e11;
const KEEP_ALIVE = JSON.stringify({ module: "ka", action: "hb", param: "{}" });
/** Never comes from the server: all attempts to connect have failed. */
const NO_CONNECTION = -99;

/** Where the line to the game's server stands. */
type LineState =
  /** Nobody has said yet where to connect to. */
  | "idle"
  /** It has dropped. The next attempt comes by itself, with the player's return or with the network's. */
  | "down"
  /** An attempt is under way, until the versions have been exchanged. */
  | "connecting"
  /** The login has not been accepted yet; the player may still be asked for it. */
  | "loggingIn"
  /** A host is chosen, what it needs is loaded, and it is asked to let the player in. */
  | "entering"
  | "playing"
  /** The server has refused the login and is about to end the line. */
  | "refused"
  /** The player has been told that it doesn't go on; only a restart helps. */
  | "over";

/** What leads where. Anything else has come too late or twice, and changes nothing. */
const NEXT: Record<LineState, readonly LineState[]> = {
  idle: ["connecting", "over"],
  down: ["connecting", "idle", "over"],
  connecting: ["loggingIn", "down", "over"],
  loggingIn: ["entering", "refused", "down", "over"],
  entering: ["playing", "refused", "down", "over"],
  playing: ["refused", "down", "over"],
  refused: ["down", "over"],
  over: [],
};
/** The server hears what is sent now. */
const CONNECTED: readonly LineState[] = ["loggingIn", "entering", "playing", "refused"];

const once = (callback: () => void, seconds: number): void => GlobalSchedule.Instance.scheduleOnce(callback, seconds);
const emit = (event: string, ...values: unknown[]): void => EventManager.Instance.emit(event, ...values);

/**
 * Takes the player from the address of a login endpoint into the game, and keeps the line: a game that was entered is
 * reconnected to behind a cover, a refused login is tried anew, and a line that the server has closed stays closed. The
 * login screen drives it.
 */
export class LoginHandler {
  private static instance?: LoginHandler;
  static get ins(): LoginHandler {
    return (LoginHandler.instance ??= new LoginHandler());
  }

  private state: LineState = "idle";
  /** The game runs, and the next login leads back into it behind a cover. After a refusal it is entered anew instead. */
  private entered = false;
  /** When this device last asked to be let into the game, in milliseconds since the start. */
  private enteredAt = 0;
  private gameHide = false;
  /** Where a new attempt goes. */
  private connectUrl = "";
  /** The one whose callbacks count: an earlier one may report its end much later. */
  private network?: Network;
  private _hostId = -1;
  /** The host that the player has asked for before this start, until it has been entered. */
  private askedHost?: string;
  private _accountName = "";
  private loginInfo?: LoginInfo;
  /** Whose game this page holds: letters, lists and dots stay until it is loaded anew. */
  private player?: string;
  private disconnectSec = 0;
  private tryLoginCount = 0;
  private mainPageIndex = 1;
  private _launchOpenActivity = -1;
  private preload?: Preload;
  private readonly toldState = new ToldState();
  private readonly followUp = new FollowUp();
  private readonly watch = new LineWatch(LINE_PATIENCE, () => this.hangUp());
  /** For the steps after the version reply; a heartbeat that comes meanwhile doesn't answer them. */
  private readonly stepWatch = new LineWatch(STEP_PATIENCE, () => this.onSilentStep());
  private silences = 0;

  private constructor() {
    const events = EventManager.Instance;
    events.on(EventConfig.GAME_HIDE_IN_BACK, this.onGameHide, this);
    events.on(EventConfig.GAME_RE_SHOW, this.onGameReShow, this);
    events.on(EventConfig.HEARTBEAT_BACK, () => this.watch.heard(), this);
    events.on("rpc_client_enter_scene", this.onEnterScene, this);
    events.on("rpc_client_version_return", this.onRpcServerVersion, this);
    events.on("rpc_client_roll_login_server_list", this.onLoginReturn, this);
    events.on("rpc_client_close_reason", this.onCloseReason, this);
    if (["wechat", "huawei"].includes(host().platform)) host().onNetworkChange(this.onNetworkStatusChange);
    onReplaced(() => this.onReplaced());
    GlobalSchedule.Instance.schedule(this.loginHeartBeatHandler, 10);
  }

  get hostId(): number {
    return this._hostId;
  }
  /** The server has accepted a login and has not taken that back. */
  get hadLogin(): boolean {
    return this.state === "entering" || this.state === "playing" || this.isReconnect;
  }
  get userNetworkConnect(): boolean {
    return CONNECTED.includes(this.state);
  }
  /** The game can't ask its server anything until it is entered, or entered again. */
  get isCutOff(): boolean {
    return this.state !== "playing";
  }
  get givenUp(): boolean {
    return this.state === "over";
  }
  /** The game runs and waits for its line. */
  private get isReconnect(): boolean {
    return this.entered && this.state !== "playing" && this.state !== "over";
  }
  get networkReady(): boolean {
    return host().online;
  }
  set accountName(name: string) {
    this._accountName = name;
  }
  /** Number of the screen that a link into the game names, -1 without one, 0 once it has been opened. */
  get launchOpenActivity(): number {
    return this._launchOpenActivity;
  }
  set launchOpenActivity(id: number) {
    this._launchOpenActivity = id;
  }
  /** The page at which the main screen opens. */
  setMainPageIndex(index: number): void {
    this.mainPageIndex = index;
  }

  // --- the line -----------------------------------------------------------------------------------------------------

  /** False where the table knows no such way. */
  private go(to: LineState): boolean {
    if (!NEXT[this.state].includes(to)) return false;
    this.state = to;
    this.stepWatch.heard();
    return true;
  }

  /** Starts with the line to a login endpoint. Called again, the newest address counts. */
  connect(url: string): void {
    LoginLog("login handler connect");
    if (this.network) NetworkManager.closeNet(NetName.DEFAULT);
    this.go("down");
    NetworkManager.cutOff = false;
    GlobalSchedule.Instance.unschedule(this.doReconnect);
    this.connectUrl = url;
    this.openLine();
  }

  private openLine(): void {
    if (!this.go("connecting")) return;
    const network = NetworkManager.getNet(NetName.DEFAULT);
    this.network = network;
    network.openCallback = this.onConnected;
    network.closeCallback = this.onSocketClose;
    network.errorCallback = this.onSocketError;
    this.watch.heard();
    this.watch.expect();
    network.connectURL(this.connectUrl);
  }

  /** Called with each heartbeat request: without an answer the line counts as dead. On the way into the game none has to come. */
  expectHeartbeat(): void {
    if (!this.isCutOff) this.watch.expect();
  }

  /** These are counted apart: each of their lines has brought a version reply, which starts the count of attempts anew. */
  private onSilentStep(): void {
    if (++this.silences >= MOST_SILENCES) this.giveUpConnecting();
    this.hangUp();
  }

  /** Ends a silent line. Its socket may need minutes to notice, so nobody waits for it. */
  private hangUp(): void {
    LoginLog("the server is silent: the line is closed");
    const silent = this.network;
    NetworkManager.closeNet(NetName.DEFAULT);
    if (silent) this.onSocketClose(silent);
    if (this.network === silent) this.network = undefined;
  }

  private readonly onConnected = (network: Network): void => {
    if (network !== this.network) return;
    LoginLog("socket onConnected");
    VersionPto.rpc_server_version(GameConst.CLIENT_ENGINE_VERSION, GameConst.CLIENT_VERSION, "NULL", channelName());
  };

  private readonly onSocketError = (network: Network): void => {
    if (network === this.network) LoginLog("game onSocketError");
  };

  private readonly onSocketClose = (network: Network): void => {
    if (network !== this.network) return;
    LoginLog("game onSocketClose");
    const before = this.state;
    this.go("down");
    this.watch.heard();
    this.stopEntering();
    this.followUp.stop();
    if (before === "refused") return this.tryReLogin();
    if (before === "connecting") return this.tryReconnect();
    if (NetworkManager.cutOff) return this.letGo();
    emit(EventConfig.GAME_NETWORK_DISCONN);
    if (before === "over") emit(EventConfig.LOGIN_HIDE_TIPS);
    else if (!this.gameHide) this.tryReconnect();
  };

  /** The tester has left the choice of hosts and picks another server now. */
  private letGo(): void {
    NetworkManager.cutOff = false;
    this.go("idle");
    emit(EventConfig.LOGIN_HIDE_TIPS);
  }

  /** One more attempt, a second later and counted. */
  private tryReconnect(): void {
    if (++this.disconnectSec < MOST_ATTEMPTS) once(this.doReconnect, 1);
    else this.giveUpConnecting();
  }

  private giveUpConnecting(): void {
    this.showError("服务器连接失败", NO_CONNECTION, "请检查网络后重试，如长时间无法连接，联系客服处理(%s)");
  }

  private readonly doReconnect = (): void => {
    const { networkReady, state, userNetworkConnect } = this;
    LoginLog(`networkReady: ${networkReady}, tryConnectting: ${state === "connecting"}, networkConnect: ${userNetworkConnect}`);
    if (state !== "down") return;
    // The line had dropped before that choice was left.
    if (NetworkManager.cutOff) return this.letGo();
    if (this.isReconnect) this.showCover();
    this.openLine();
  };

  private showCover(): void {
    const onShown = (): void => {
      // It may come when it is no longer needed.
      if (!this.isReconnect) this.hideCover();
    };
    ViewManager.Instance.showView(ViewConfig.RECONNECT_VIEW).then(onShown, () => {});
  }

  private hideCover(): void {
    if (ViewManager.Instance.closeIfOpen(ViewConfig.RECONNECT_VIEW)) tapGuard.changesByItself();
  }

  private readonly onNetworkStatusChange = (connected: boolean): void => {
    if (host().platform === "wechat") LoginLog(`wx onNetworkStatusChange ${connected}`);
    else console.log(`hw onNetworkStatusChange isConnected = ${connected}`);
    if (connected) this.doReconnect();
  };

  private onGameHide(): void {
    this.gameHide = true;
  }

  private onGameReShow(): void {
    LoginLog("!!! onGameReShow  !!!");
    this.gameHide = false;
    this.doReconnect();
    if (this.entered) this.inviteToShortcuts();
  }

  /** Keeps the line alive while the server works on the login. */
  private readonly loginHeartBeatHandler = (): void => {
    if (this.state === "loggingIn") UserCmdPto.rpc_server_fightd_reserve(KEEP_ALIVE);
  };

  // --- the login ----------------------------------------------------------------------------------------------------

  private onRpcServerVersion(): void {
    LoginLog(" rpc server version back");
    this.watch.heard();
    // Said twice, it must not lead to a second login.
    if (!this.go("loggingIn")) return;
    this.disconnectSec = 0;
    if (GameConst.INTERNAL_DEBUG || GameConst.EXPERIENCE) this.loginInternel();
    else this.loginWithSdk();
  }

  private loginInternel(): void {
    LoginLog("login internel");
    emit(EventConfig.LOGIN_CONNECT_SUCCESS);
    this.sendLogin(accountLogin(this._accountName));
  }

  private sendLogin(info: LoginInfo): void {
    this.loginInfo = info;
    LoginLog("send rpc server login");
    this.tryLoginCount++;
    this.stepWatch.expect();
    LoginPto.rpc_server_login(this.loginInfo);
  }

  /** Logs in with what the platform's SDK says about the player. */
  loginWithSdk(): void {
    LoginLog("call loginWithSdk");
    const native = !!host().native;
    if (native) emit(EventConfig.LOGIN_CONNECT_SUCCESS);
    else emit(EventConfig.LOGIN_SHOW_TIPS, "登录中");
    const retrying = !this.isReconnect && this.tryLoginCount > 1;
    SDK.login(this.isReconnect, retrying, (ok, info, error) => {
      if (!native) emit(EventConfig.LOGIN_HIDE_TIPS);
      if (!ok || !info) this.onSdkFailure(error);
      // The line may have gone meanwhile; the next one asks again.
      else if (this.state === "loggingIn") this.onSdkLogin(info);
    });
  }

  private onSdkLogin(info: SdkRoleInfo): void {
    LoginLog("sdk login success");
    // After a refusal in the middle of the game somebody else may have logged in on this device.
    if (this.player !== undefined && this.player !== info.openId) return this.reloadGame();
    const ext: Record<string, unknown> = { ...info.ext, name: info.name ?? "", avatar: info.avatar ?? "" };
    if (host().platform === "wechat") Object.assign(ext, SDK.getLaunchParams());
    const activity = launchActivity(ext);
    if (activity !== undefined && this._launchOpenActivity === -1) {
      this._launchOpenActivity = activity;
      LoginLog(`launchOpenActivity:${activity}`);
    }
    this.sendLogin(sdkLogin(info, ext));
  }

  private onSdkFailure(error?: Error): void {
    LoginLog(`sdk login fail ${error?.message}`);
    if (error && host().platform !== "huawei") TipsManager.Instance.showTips(error.message);
    if (this.player !== undefined) {
      // There is no login screen any more to try again on, and the game would look alive but answer nothing.
      if (this.state === "loggingIn") this.showLoginFailure();
      return;
    }
    // Apps show their login again by themselves; elsewhere its window may be gone for good.
    if (!host().native) emit(EventConfig.LOGIN_SHOW_LOGIN_BTN);
  }

  /** The server has accepted the login and says where the player can go. */
  private onLoginReturn(): void {
    LoginLog("rpc server login back");
    if (!this.go("entering")) return;
    this.tryLoginCount = 0;
    if (this.isReconnect) return this.enterHost();
    if (GameConst.INTERNAL_DEBUG && this._hostId === -1) {
      const [all, userAc, recomment] = LoginPto.getServerList(true);
      void ViewManager.Instance.showView(ViewConfig.LOGIN_SELECT, { all, userAc, recomment, handleSelect: false });
      return;
    }
    // A tester who has chosen is not asked again: nobody would hear the answer in the game.
    const hostId = GameConst.INTERNAL_DEBUG ? this._hostId : this.bestHost();
    if (hostId === undefined) {
      TipsManager.Instance.showTips("服务器列表为空，请重试。");
      once(() => this.reloadGame(), 1);
      return;
    }
    this.selectHost(hostId);
    emit(EventConfig.LOGIN_HOST_SELECTED, true, hostId);
  }

  /** The host that the player has asked for, played last, or is recommended; else the newest. */
  private bestHost(): number | undefined {
    const [all, roles, recommended] = LoginPto.getServerList(true);
    this.askedHost ??= host().storage.get(HANDLE_SELECT_HOST_KEY) ?? undefined;
    host().storage.remove(HANDLE_SELECT_HOST_KEY);
    return this.askedHost ? Number(this.askedHost) : (roles[0]?.hostId ?? recommended[0] ?? all[0]?.hostId);
  }

  /** Loads what the game needs, and enters the host. */
  selectHost(hostId: number): void {
    LoginLog(`login host id ${hostId}`);
    this._hostId = hostId;
    emit(EventConfig.LOGIN_SHOW_TIPS, "资源加载中");
    this.stopEntering();
    this.preload = new Preload(() => {
      GuideManager.ins.init();
      TipsManager.Instance.init();
      once(this.enterHost, 1);
    });
    this.preload.start();
  }

  /** A host may be chosen while the line is down; then the next accepted login leads to it. */
  private readonly enterHost = (): void => {
    if (this.state !== "entering") return;
    this.stepWatch.expect();
    if (this.player !== undefined) {
      // What was won there has been seen there.
      if (this.wasElsewhere()) emit(EventConfig.PLAYED_ELSEWHERE);
      else MissedRewards.watch();
    }
    this.enteredAt = clock.elapsed();
    this.toldState.await();
    LoginPto.rpc_server_roll_login_select_hostid(this._hostId);
    SentAgain.beginEntry();
  };

  /** The player has been in the game on another device meanwhile. */
  private wasElsewhere(): boolean {
    const enteredAt = ServerClock.reckoned - (clock.elapsed() - this.enteredAt) / 1000;
    const { ts = 0 } = LoginPto.userServers.find(({ hostId }) => hostId === this._hostId) ?? {};
    const playedAt = ts < MILLISECONDS ? ts : ts / 1000;
    // Its own entry may have reached the server so much later, by a clock that is so far behind.
    return !!ServerClock.sendHeartBeatTime && playedAt > enteredAt + STEP_PATIENCE + LINE_PATIENCE;
  }

  /** After a drop the next login leads to the host again. */
  private stopEntering(): void {
    this.preload?.cancel();
    this.toldState.forget();
    GlobalSchedule.Instance.unschedule(this.enterHost);
  }

  // --- the game -----------------------------------------------------------------------------------------------------

  /** The server has put the player into a scene: at first into the game, or back into it after a broken line. */
  private onEnterScene(scene: number, argument: number): void {
    const { isReconnect } = this;
    LoginLog(`!!! onEnterScene sceneType:${scene}, args:${argument}, isReconnect:${isReconnect} !!!`);
    const first = scene === 1 && argument === 1;
    if (isReconnect) {
      this.resumeGame();
      this.bringUpWhenSeen();
    } else if (first) this.openMain();
    else PayPto.checkPurchasesStatus();
    if (first) this.followUp.start();
  }

  private resumeGame(): void {
    this.beginPlaying();
    this.hideCover();
    this.bringUpToDate();
  }

  /** The line is back, and the server has sent its state again, part of it without an event. */
  private bringUpToDate(): void {
    emit(EventConfig.GAME_RECONNECT);
    TipsManager.Instance.showTips("已重连至游戏");
    ViewManager.Instance.refill();
    WonItems.announce(MissedRewards.take());
  }

  private beginPlaying(): void {
    this.go("playing");
    this.entered = true;
    this.player = this.loginInfo?.openid;
    this.silences = 0;
  }

  private openMain(): void {
    const isBack = this.player !== undefined;
    this.beginPlaying();
    this.askedHost = undefined;
    emit(EventConfig.LOGIN_SHOW_TIPS, "场景初始化中");
    const views = ViewManager.Instance;
    void views.preCreateView();
    views.moveLoginView();
    views.showView(ViewConfig.MAIN, this.mainPageIndex).catch(() => this.askForRestart("系统提示", "场景加载失败，请检查网络后重试"));
    // The server had forgotten the login, and full screens stay open.
    if (isBack) this.bringUpToDate();
    once(() => {
      this.bringUpWhenSeen();
      if (ClientConfig.isSupportAds) SDK.preloadAds([]);
      this.inviteToShortcuts();
    }, 3);
  }

  /** Purchases and adverts that were never paid out: what they bring is not to pass below the login screen or the greeting. */
  private readonly bringUpWhenSeen = (): void => {
    const views = ViewManager.Instance;
    if (views.forceNode.childByName("login_view") || views.isOpen(ViewConfig.NOTICE.viewName)) once(this.bringUpWhenSeen, 1);
    else if (!this.isCutOff) {
      PayPto.checkPurchasesStatus();
      SentAgain.sendReports(server);
    }
  };

  /** On WeChat: looks whether the player came through a shortcut that is to be rewarded. */
  private inviteToShortcuts(): void {
    if (host().platform !== "wechat") return;
    if (!WechatGamePto.hasAdd2Desktop) WxFunctionHandler.excutWxFunction(FuntionType.DesktopShortcut);
    if (!WechatGamePto.hasAdd2MyList) WxFunctionHandler.excutWxFunction(FuntionType.Add2MyMiniGame);
  }

  /** The main screen has shown, and the login screen goes. */
  onMainShow(): void {
    if (host().platform === "wechat") void WxFunctionHandler.initSubscript();
    warmUp();
  }

  // --- the end ------------------------------------------------------------------------------------------------------

  /** Logs in anew after a refusal, as long as that makes sense. */
  private tryReLogin(): void {
    SDK.clearLoginCache();
    if (this.tryLoginCount <= MOST_LOGINS) this.doReconnect();
    else this.showLoginFailure();
  }

  private showLoginFailure(): void {
    this.showError("登录失败", CloseReasonType.LOGIN_AUTH_ERROR, "请稍后重试，如长时间无法登陆，请联系客服处理(%s)");
  }

  private onCloseReason(code: number, reason: string): void {
    LoginLog(`game onCloseReason ${code} ${reason}`);
    if (code >= CloseReasonType.LOGIN_NO_CACHE && code <= CloseReasonType.LOGIN_INVALID_PARAMS) {
      this.entered = false;
      this.hideCover();
      // The next login waits for the server to end this line.
      if (this.go("refused")) this.stepWatch.expect();
      return;
    }
    const byServer = code === CloseReasonType.SERVER_CLOSE || code === CloseReasonType.SERVER_CLOSE_WITH_TIME;
    this.askForRestart(byServer ? "系统提示" : "与服务器断开连接", `${reasonText(reason)}(${code})`);
  }

  /** Screens that this page has not fetched yet can't open any more. A fight goes on without what it lacks. */
  private onReplaced(): void {
    if (!this.entered) this.reloadGame();
    else if (!GameConst.IS_IN_BATTLE) this.askForRestart("提示", "发现新版本，重启游戏并更新");
  }

  showError(title: string, code: number, text: string): void {
    this.askForRestart(title, StringUtils.format(text, code) ?? text);
  }

  /** Tells the player why it doesn't go on. */
  askForRestart(title: string, text: string): void {
    LoginLog(`${title}: ${text}`);
    this.go("over");
    this.hideCover();
    emit(EventConfig.LOGIN_HIDE_TIPS);
    const views = ViewManager.Instance;
    // While the main screen opens the login screen lies above everything, and would hide the dialog.
    const cover = views.forceNode.childByName("login_view");
    if (cover) views.dialogNode.parent!.addChild(cover, views.dialogNode.siblingIndex);
    ViewConfig.SURE_TIP.remainedOpen = true;
    views.showLastDialog(ViewConfig.SURE_TIP, {
      title,
      text,
      btnCount: 1,
      hideCloseBtn: true,
      showMask: true,
      sureFun: () => {
        this.reloadGame(() => TipsManager.Instance.showTips("请检查网络后重试"));
        return true;
      },
    });
  }

  /** Starts the game anew; calls back where that would lead away from it. */
  reloadGame(onFail?: () => void): void {
    LoginLog("call reload game");
    if (!host().native) {
      host().reload(onFail);
      return;
    }
    once(() => {
      LoginLog("call game.restart");
      host().reload();
    }, 1);
  }

  exitGame(): void {
    host().exit();
  }
}

/** The server's reason as the player reads it; one that is no array of a format and its arguments stands as it came. */
function reasonText(reason: string): string {
  try {
    const parts: unknown = JSON.parse(reason);
    const [format, ...values] = Array.isArray(parts) ? (parts as unknown[]) : [reason];
    const text = String(format ?? "");
    return StringUtils.format(text, ...values) ?? text;
  } catch {
    return reason;
  }
}
