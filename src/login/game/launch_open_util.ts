import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { LoginHandler, LoginLog } from "../flow/login_handler";

/** Opens the screen that a link into the game has named, as soon as nothing lies in the way. */
export class LaunchOpenUtil {
  /** Waits for the end of a guide, or for a view to close; never for both. */
  private static guideEventActive = false;
  private static viewEventActive = false;

  static checkLaunchOpenAct(): void {
    const id = LoginHandler.ins.launchOpenActivity;
    if (id > 0 && TableManager.Instance.getTable(TableConfig.INFO_LAUNCH_JUMP, id)) this.checkAndOpen();
  }

  static checkAndOpen(): void {
    GlobalSchedule.Instance.scheduleOnce(LaunchOpenUtil.open, 0.5);
  }

  private static readonly open = (): void => {
    const self = LaunchOpenUtil;
    const waits = self.guideEventActive || self.viewEventActive;
    if (GameConst.IS_SYS_GUIDING) {
      if (!waits) self.waitForGuide(true);
      return;
    }
    self.waitForGuide(false);
    if (ViewManager.Instance.getTopView()?.viewInfo?.viewName !== ViewConfig.MAIN.viewName) {
      self.waitForView(true);
      return;
    }
    const id = LoginHandler.ins.launchOpenActivity;
    self.waitForView(false);
    if (id <= 0) return;
    LoginLog(`launch openActivity:${id}`);
    LoginHandler.ins.launchOpenActivity = 0;
    JumpViewUtils.gotoView(id, true);
  };

  private static waitForGuide(on: boolean): void {
    if (on === this.guideEventActive) return;
    this.guideEventActive = on;
    this.listen(on, EventConfig.GUIDE_SYS_OVER);
  }

  private static waitForView(on: boolean): void {
    if (on === this.viewEventActive) return;
    this.viewEventActive = on;
    this.listen(on, EventConfig.ON_VIEW_CLOSE);
  }

  private static listen(on: boolean, event: string): void {
    if (on) EventManager.Instance.on(event, this.checkAndOpen, this);
    else EventManager.Instance.off(event, this.checkAndOpen, this);
  }
}
