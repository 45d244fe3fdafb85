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

/** Seconds in which what follows a closed screen or an ended guide shows itself. */
const SETTLING = 0.5;

/**
 * Features that wait for a day of the server may open while the player is away. Those whose guide he has never begun are
 * announced after the login, one by one, whenever the main screen is free.
 */
export class MissedFeatures {
  private static codes: string[] = [];

  /** Called by the main screen when it starts. */
  static init(): void {
    // Without any record nobody knows what the player has seen.
    if (!GuidePto.gfs?.length) return;
    const table = TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_LV) ?? {};
    const isMissed = (code: string): boolean => {
      const { unlockWorldDay, guide } = table[code]!;
      return !!unlockWorldDay && !!guide && !GuidePto.getGuide(guide) && !Tools.openLock(code);
    };
    this.codes = Object.keys(table)
      .filter(isMissed)
      .sort((a, b) => table[a]!.id - table[b]!.id);
    if (!this.codes.length) return;
    for (const event of [EventConfig.GUIDE_SYS_OVER, EventConfig.ON_VIEW_CLOSE]) EventManager.Instance.on(event, this.wait, this);
    this.wait();
  }

  private static wait(): void {
    GlobalSchedule.Instance.unschedule(this.announce);
    GlobalSchedule.Instance.scheduleOnce(this.announce, SETTLING);
  }

  private static readonly announce = (): void => {
    if (GameConst.IS_SYS_GUIDING || !ViewManager.Instance.checkViewIsTop(ViewConfig.MAIN)) return;
    const code = MissedFeatures.codes.shift();
    if (code) void ViewManager.Instance.showView(ViewConfig.FUNC_OPEN_TIPS, code);
    else EventManager.Instance.removeAll(MissedFeatures);
  };
}
