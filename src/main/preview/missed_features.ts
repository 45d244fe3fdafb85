import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ViewManager } from "#core/views/view_manager";
import { GuidePto } from "#missions/guides/guide_pto";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import { BasicPto } from "#player/basic_pto";
import { JumpViewUtils } from "../jumps/jump_view_utils";

/** Seconds in which what follows a closed screen or an ended guide shows itself. */
const SETTLING = 0.5;

/** Shows the player what has just opened: its screen, a notice, or its guide at once. */
export function announce(code: string): void {
  const { showView, preViewDesc, guide } = BasicPto.getLockLvTabel(code) ?? {};
  // What can't be shown now waits for the main screen.
  if (showView) {
    if (ViewManager.Instance.checkIsInGeneralView()) JumpViewUtils.gotoView(showView);
    else BasicPto.funcShowViewlist.push(showView);
  }
  if (preViewDesc) {
    if (GameConst.IS_IN_BATTLE) BasicPto.funcOpenTipslist.push(code);
    else void ViewManager.Instance.showView(ViewConfig.FUNC_OPEN_TIPS, code);
  } else if (guide) {
    GuideSysOpenManager.ins.sysOpen(guide);
  }
}

/** Features that opened at a bad time. They are announced one by one, whenever the main screen is free. */
export class MissedFeatures {
  private static codes: string[] = [];

  /**
   * Called by the main screen when it starts. Features that wait for a day of the server may have opened while the player
   * was away: those whose guide he has never begun.
   */
  static init(): void {
    // Without any record nobody knows what the player has seen.
    if (!GuidePto.gfs?.length) return;
    const table = TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_LV) ?? {};
    const isMissed = (code: string): boolean => {
      const { unlockWorldDay, guide } = table[code]!;
      return !!unlockWorldDay && !!guide && !GuidePto.getGuide(guide) && !Tools.openLock(code);
    };
    this.add(
      ...Object.keys(table)
        .filter(isMissed)
        .sort((a, b) => table[a]!.id - table[b]!.id),
    );
  }

  static add(...codes: string[]): void {
    if (!codes.length) return;
    this.codes = [...new Set([...this.codes, ...codes])];
    EventManager.Instance.removeAll(this);
    for (const event of [EventConfig.GUIDE_SYS_OVER, EventConfig.ON_VIEW_CLOSE]) EventManager.Instance.on(event, this.wait, this);
    this.wait();
  }

  private static wait(): void {
    GlobalSchedule.Instance.unschedule(this.next);
    GlobalSchedule.Instance.scheduleOnce(this.next, SETTLING);
  }

  private static readonly next = (): void => {
    if (GameConst.IS_SYS_GUIDING || !ViewManager.Instance.checkViewIsTop(ViewConfig.MAIN)) return;
    const code = MissedFeatures.codes.shift();
    if (code) announce(code);
    else EventManager.Instance.removeAll(MissedFeatures);
  };
}
