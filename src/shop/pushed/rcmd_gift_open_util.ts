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

  /** What closes in this frame may begin a guide at its end, so a second look in the next one decides. */
  private static readonly attempt = (): void => {
    if (RcmdGiftOpenUtil.isFree()) GlobalSchedule.Instance.scheduleOnce(RcmdGiftOpenUtil.open);
  };

  private static readonly open = (): void => {
    if (!RcmdGiftOpenUtil.isFree()) return;
    console.log("RcmdGiftOpenUtil gotoView");
    JumpViewUtils.gotoView(JUMP);
  };

  /** Otherwise it tries again after what is in the way. */
  private static isFree(): boolean {
    this.waitFor(EventConfig.GUIDE_SYS_OVER, GameConst.IS_SYS_GUIDING);
    if (GameConst.IS_SYS_GUIDING) return false;
    const onMain = ViewManager.Instance.getTopView()?.viewInfo === ViewConfig.MAIN;
    this.waitFor(EventConfig.ON_VIEW_CLOSE, !onMain);
    return onMain;
  }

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
