import "#scripts";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableManager } from "#core/data/table_manager";
import { EffectManager } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ClientConfig } from "#core/settings/client_config";
import { TextTools } from "#core/text/text_tools";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { Emitter } from "#engine/scene/emitter";
import { Node } from "#engine/scene/node";
import { scheduler } from "#engine/time/scheduler";
import { BattleManager } from "#battle/battle_manager";
import { LoginHandler } from "#login/flow/login_handler";
import { TarnGame } from "#login/game/tarn_game";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { MissedFeatures } from "#main/preview/missed_features";
import { GuideManager } from "#missions/guides/guide_manager";
import { NetName, NetworkManager } from "#net/network_manager";
import { SDK } from "#sdk/sdk";
import type { Game } from "../game";
import { snapshot } from "./snapshot";

const modules = import.meta.glob(
  [
    "../../src/*/**/*.ts",
    "!../../src/{boot,host,showroom}/**",
    "!**/{art,pieces,prefabs,tables,texts}/**",
    "!**/schema.ts",
    "!**/*.test.ts",
    "!**/*.d.ts",
  ],
  { eager: true },
);

/** What owns nodes, files and sockets; it is tidied up by its own means. */
const machinery = /\/src\/(engine|net|core\/(audio|effects|resources|tips|views))\/|\/table_manager\.ts$/;

/**
 * The whole client as it runs after the splash, for `useGame({ player })`. It logs in by the real login, and ends as a
 * closed page does: the static members of all classes, their listeners and their timers are as before the login again.
 */
export class Client {
  private readonly tarn: TarnGame;
  private restore = (): void => {};

  constructor(private readonly game: Game) {
    this.tarn = app.root.find("Canvas")!.parent!.addChild(new Node("Game")).addComponent(TarnGame);
    EventManager.Instance.emit(EventConfig.LOGIN_VIEW_SHOW);
    ClientConfig.internalDebug();
    SDK.init();
    TextTools.init();
    // The tables are there, and the same for every login.
    TableManager.Instance.init = async () => {};
    void [EffectManager.Instance, TipsManager.Instance];
  }

  /** From here on, `end` leads back to this moment. */
  remember(): void {
    const exportsOf = (apart: boolean): unknown[] =>
      Object.entries(modules).flatMap(([file, exports]) => (machinery.test(file) === apart ? Object.values(exports) : []));
    const apart = new Set(exportsOf(true));
    apart.delete(Emitter);
    const isApart = (value: object): boolean => {
      for (let kind = Object.getPrototypeOf(value); kind && typeof value !== "function"; kind = Object.getPrototypeOf(kind))
        if (apart.has(kind.constructor)) return true;
      return apart.has(value);
    };
    const handled = Object.values(NetName).map((name) => NetworkManager.getDispatch(name).handled);
    const restoreState = snapshot([...exportsOf(false), ...handled], isApart);
    const timers = new Set([...scheduler["timers"].values()].flat());
    this.restore = () => {
      for (const timer of [...scheduler["timers"].values()].flat())
        if (!timers.has(timer)) scheduler.unschedule(timer.callback, timer.target);
      restoreState();
    };
  }

  /** Logs in and waits until the main screen stands. */
  async enter(account: string, hostId: number): Promise<void> {
    let shown = false;
    const onShown = (): void => void (shown = true);
    EventManager.Instance.on(EventConfig.MAIN_VEIW_SHOW_FINISH, onShown, this);
    const login = LoginHandler.ins;
    login.accountName = account;
    login["_hostId"] = hostId;
    login.connect("ws://local/game");
    await this.game.until(() => shown, "The main screen never came");
    EventManager.Instance.removeAll(this);
    // The login screen's last deeds, but for loading ahead what a test will hardly need.
    BattleManager.Instance.init();
    await this.game.play(1);
  }

  /** Asks the server for its time. */
  heartbeat(): void {
    if (LoginHandler.ins.userNetworkConnect) UserCmdPto.rpc_server_heartbeat();
  }

  /** Ends a guide and those that wait for its end, closes all but the main screen, and what opens when that closes. */
  async toMain(): Promise<void> {
    const views = ViewManager.Instance;
    MissedFeatures["codes"] = [];
    for (let left = 20; left > 0; left--) {
      await this.game.settle();
      GuideManager.ins.stopGuide();
      if ([...views["viewCache"].keys()].every((name) => name === ViewConfig.MAIN.viewName || !views.isOpen(name))) return;
      views.closeAllViewExceptMain();
      // Offers that came by themselves take no tap at first, nor does what lies below.
      this.game.step(0.4);
    }
  }

  async end(): Promise<void> {
    await this.game.settle();
    const views = ViewManager.Instance;
    // The dialog that only a new page leads out of ends with the page.
    views["last"] = undefined;
    GuideManager.ins.stopGuide();
    // Nobody is to reconnect.
    LoginHandler.ins["network"] = undefined;
    for (const name of Object.values(NetName)) NetworkManager.closeNet(name);
    scheduler.unscheduleTarget(this.tarn);
    this.tarn.freshTiemFlag = false;
    // Also those that object, and those that are kept for the next opening: they know the former player.
    for (const [name, node] of views["viewCache"]) {
      const entry = node.getComponent(BaseView)?.viewInfo ?? Object.values(ViewConfig).find(({ viewName }) => viewName === name)!;
      views["dropping"].get(entry)?.();
      if (node.isValid) views["destroyView"]({ ...entry, keepViewNode: false }, node);
    }
    views["scheduleView"].clear();
    views.closeAllViewExceptMain();
    views.closeWaittingView();
    await this.game.until(() => !TipsManager.Instance.timerFlag, "The toasts never end", 600);
    await this.game.play(2);
    // A notice that was closed above may have begun its feature's guide, which would stay on the next page.
    GuideManager.ins.stopGuide();
    this.restore();
  }
}
