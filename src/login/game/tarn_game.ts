import { AudioManager } from "#core/audio/audio_manager";
import { provideFacts } from "#core/data/facts";
import { ClientUpdateUtil } from "#core/settings/client_update_util";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule, GlobalScheduleImp } from "#core/time/global_schedule";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { Component, component } from "#engine/scene/component";
import { clock } from "#engine/time/time";
import { input, KeyEvent } from "#engine/input/input";
import { Node } from "#engine/scene/node";
import { host } from "#host/host";
import { FuncOpenManager } from "#main/preview/func_open_manager";
import { coverUntilPassed } from "#net/await_answer";
import { NetName, NetworkManager } from "#net/network_manager";
import { LoginHandler } from "../flow/login_handler";
import { UserCmdPto } from "./user_cmd_pto";

/** Ticks between two looks for a newer version. */
const UPDATE_TICKS = 120;
/** Seconds of silence after which the server is asked for a sign of life: the screen that waits for its answer is empty. */
const SILENCE = 5;

/**
 * Lives for the whole run on the main scene's node "Game": starts the services that everything stands on, keeps the
 * server's time and the login alive, and tells of pause and resume.
 */
@component("TarnGame")
export class TarnGame extends Component {
  static game?: TarnGame;

  globalSchedule?: Node;
  globaleAudio?: Node;
  /** The one-second tick runs. */
  freshTiemFlag = false;
  checkUpdateSec = 0;

  /** The same values as `ServerClock`, for code that has the game at hand. */
  static get serverTime(): number {
    return ServerClock.serverTime;
  }
  static get sendHeartBeatTime(): number {
    return ServerClock.sendHeartBeatTime;
  }
  static get worldDay(): number {
    return ServerClock.worldDay;
  }

  override onLoad(): void {
    TarnGame.game = this;
    const events = EventManager.Instance;
    events.init();
    events.on(EventConfig.LOGIN_VIEW_SHOW, this.onLoginShow, this);
    events.on(EventConfig.USER_LOGIN_FINISH, this.onLoginFinish, this);
    events.on(EventConfig.HEARTBEAT_BACK, this.onHeartBeatHandler, this);
    events.on(EventConfig.ANSWER_OVERDUE, this.checkLine, this);
    events.on(EventConfig.QUESTION_SENT, this.onQuestionSent, this);
    host().onBackground((hidden) => (hidden ? this.onHide() : this.onShow()));
    input.events.on(KeyEvent.DOWN, this.onKey, this);
    if (host().platform === "wechat") this.fitNotch();
  }

  /** Out of the scene, which may change. */
  override start(): void {
    this.node.persistent = true;
    app.root.addChild(this.node);
  }

  /** Only internal builds have a key for the debug console: one under store review is in strangers' hands. */
  private onKey(key: string): void {
    if (key === "Escape" && GameConst.INTERNAL_DEBUG && ViewManager.Instance.isReady) void ViewManager.Instance.showView(ViewConfig.DEBUG);
  }

  /** Long screens have a camera in the way. */
  private fitNotch(): void {
    const { screenWidth, screenHeight, statusBarHeight } = host().wechat!.getSystemInfoSync();
    if (screenHeight / screenWidth >= 2) GameConst.LIU_HAI = (GameConst.designHeight / screenHeight) * statusBarHeight;
  }

  private onLoginShow(): void {
    this.globalSchedule = persistent("globalSchedule");
    this.globalSchedule.addComponent(GlobalScheduleImp);
    GlobalSchedule.Instance.setScheduleNode(this.globalSchedule);
    ViewManager.Instance.init();
    RedDotManager.Instance.init();
    this.globaleAudio = persistent("globaleAudio");
    AudioManager.ins.init(this.globaleAudio);
    AudioManager.ins.holdMainMusic(new Promise((done) => EventManager.Instance.once(EventConfig.MAIN_VEIW_SHOW_FINISH, done)));
    FuncOpenManager.ins.init();
    EventManager.Instance.emit(EventConfig.GAME_INIT_FINISH);
  }

  private onLoginFinish(): void {
    ServerClock.forgetBeats();
    this.sendHeartbeat();
  }

  private sendHeartbeat(): void {
    ServerClock.beatSent();
    UserCmdPto.rpc_server_heartbeat();
    LoginHandler.ins.expectHeartbeat();
  }

  private onHeartBeatHandler(time: number): void {
    ServerClock.serverTime = time;
    ServerClock.sendHeartBeatTime = time;
    ServerClock.heardAt = clock.elapsed();
    ServerClock.beatAnswered();
    if (this.freshTiemFlag) return;
    this.freshTiemFlag = true;
    this.schedule(this.updataTime, 1);
  }

  /** The server clock's tick. On a slow device a second of the game lasts longer than a real one. */
  private updataTime(): void {
    ServerClock.serverTime = Math.max(ServerClock.serverTime + 1, ServerClock.reckoned);
    const { hadLogin, userNetworkConnect, isCutOff } = LoginHandler.ins;
    if (hadLogin && userNetworkConnect && (this.isBeatDue || this.isSilent)) this.sendHeartbeat();
    // Most of what is due then is a question to the server: it waits for the line, and isn't lost.
    if (!isCutOff) GlobalSchedule.Instance.update();
    if (!host().native || ++this.checkUpdateSec < UPDATE_TICKS) return;
    this.checkUpdateSec = 0;
    void ClientUpdateUtil.checkUpdate();
  }

  private get isBeatDue(): boolean {
    return ServerClock.serverTime - ServerClock.sendHeartBeatTime >= GameConst.HEART_RATE;
  }
  private get isSilent(): boolean {
    return !ServerClock.awaitsBeat && (NetworkManager.getNet(NetName.DEFAULT).conn?.silence ?? 0) >= SILENCE;
  }

  private onHide(): void {
    console.log("---- onHide ----");
    EventManager.Instance.emit(EventConfig.GAME_HIDE_IN_BACK);
  }

  private onShow(): void {
    console.log("---- onShow ----");
    EventManager.Instance.emit(EventConfig.GAME_RE_SHOW);
    this.checkLine();
  }

  /** A question closes at once: whoever taps on must not press what it has uncovered, and must see that he was heard. */
  private onQuestionSent(): void {
    if (this.freshTiemFlag && !ViewManager.Instance.isOpen(ViewConfig.WAITING_VIEW.viewName)) coverUntilPassed();
  }

  /** Without an answer to this the line is mended. */
  private checkLine(): void {
    // Until the game is entered nobody has to answer a heartbeat, and the silence would end the line.
    if (!this.freshTiemFlag) return;
    const { hadLogin, userNetworkConnect } = LoginHandler.ins;
    if (hadLogin && userNetworkConnect) this.sendHeartbeat();
  }
}

/** A node beside the scene, which stays when that changes. */
function persistent(name: string): Node {
  const node = new Node(name);
  node.persistent = true;
  return app.root.addChild(node);
}

provideFacts({ enteredHost: () => LoginHandler.ins.hostId });
