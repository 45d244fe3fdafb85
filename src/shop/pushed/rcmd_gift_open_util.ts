import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ViewManager } from "#core/views/view_manager";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";

/** The row of the jump table that leads to the pushed gifts. */
const JUMP = 25;
const DELAY = 0.2;

/** Opens the pushed gifts by themselves, once the player is on the main screen and no guide runs. */
export class RcmdGiftOpenUtil {
  /** The events after which it tries again. */
  private static readonly waits = new Set<string>();

  static checkRcmdGiftOpen(): void {
    console.log("RcmdGiftOpenUtil checkRcmdGiftOpen");
    if (ViewManager.Instance.getTopView()?.viewInfo !== ViewConfig.RCMD_VIEW) this.checkAndOpen();
  }

  static checkAndOpen(): void {
    console.log("RcmdGiftOpenUtil checkAndOpen");
    GlobalSchedule.Instance.unschedule(this.attempt);
    GlobalSchedule.Instance.scheduleOnce(this.attempt, DELAY);
  }

  private static readonly attempt = (): void => {
    RcmdGiftOpenUtil.waitFor(EventConfig.GUIDE_SYS_OVER, GameConst.IS_SYS_GUIDING);
    if (GameConst.IS_SYS_GUIDING) return;
    const onMain = ViewManager.Instance.getTopView()?.viewInfo === ViewConfig.MAIN;
    RcmdGiftOpenUtil.waitFor(EventConfig.ON_VIEW_CLOSE, !onMain);
    if (!onMain) return;
    console.log("RcmdGiftOpenUtil gotoView");
    JumpViewUtils.gotoView(JUMP);
  };

  private static waitFor(event: string, wait: boolean): void {
    if (wait === this.waits.has(event)) return;
    if (wait) {
      this.waits.add(event);
      EventManager.Instance.on(event, this.checkAndOpen, this);
    } else {
      this.waits.delete(event);
      EventManager.Instance.off(event, this.checkAndOpen, this);
    }
  }
}
