import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { provideMarks, UserCmdPto } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { RankPto } from "../rank/rank_pto";
import { Rank_Type } from "../rank/rank_type";
import type { maneuverCalls, ManeuverOpponent, ManeuverReport, ManeuverScoreDelta } from "./schema";
import type { ManeuverMiscRow } from "./tables/maneuver";

type Calls = typeof maneuverCalls;

/** Holds "1" while a drill's whole army goes out by itself. */
export const AUTO_DROP_KEY = "unity_auto_drop_soldier_maneuver";

const isOpen = (): boolean => !Tools.openLock(UnLockConfig.YW);
const isShown = ({ viewName }: ViewEntry): boolean => ViewManager.Instance.isOpen(viewName);

/** The weekly drill. */
export class ManeuverPto {
  /** Nothing until the server has sent them. */
  static fightList?: ManeuverOpponent[];
  static reportList?: ManeuverReport[];
  /** The two sides of the last drill, the player first. */
  static fightDeltas?: [ManeuverScoreDelta, ManeuverScoreDelta];
  /** When this week's fights end, in server seconds. */
  private static fightEndTime = 0;
  private static _logRedFlag = false;

  @c2s("question") static rpc_server_maneuver_fight_list: Send<Calls, "rpc_server_maneuver_fight_list">;
  @c2s() static rpc_server_maneuver_refresh_fight_list: Send<Calls, "rpc_server_maneuver_refresh_fight_list">;
  @c2s() static rpc_server_maneuver_start_fight: Send<Calls, "rpc_server_maneuver_start_fight">;
  @c2s("question") static rpc_server_maneuver_report_info: Send<Calls, "rpc_server_maneuver_report_info">;

  @s2c<Calls>()
  static rpc_client_maneuver_fight_list(opponents: ManeuverOpponent[]): void {
    this.fightList = opponents;
    EventManager.Instance.emit(EventConfig.MANEUVER_FIGHT_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_maneuver_report_info(reports: ManeuverReport[]): void {
    this.reportList = reports;
    EventManager.Instance.emit(EventConfig.MANEUVER_REPORT_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_maneuver_score_delta(mine: ManeuverScoreDelta, theirs: ManeuverScoreDelta): void {
    this.fightDeltas = [mine, theirs];
  }

  /** The new opponents and the fight come in messages of their own. */
  @s2c<Calls>() static rpc_client_maneuver_refresh_fight_list(): void {}
  @s2c<Calls>() static rpc_client_maneuver_start_fight(): void {}

  /** The drill's rules. */
  static get misc(): ManeuverMiscRow {
    return TableManager.Instance.getTable(TableConfig.INFO_MANEUVER_MISC, 1)!;
  }

  /** How many tickets the player may hold. */
  static getChallengeMax(): number {
    const { itemLimit, yuekaAddItemLimit, zhongshenAddItemLimit, jrAddItemLimit } = this.misc;
    const { isOpenMonth, isOpenForever, isOpenAct } = YuekaPto;
    return (
      itemLimit + (isOpenMonth ? yuekaAddItemLimit : 0) + (isOpenForever ? zhongshenAddItemLimit : 0) + (isOpenAct ? jrAddItemLimit : 0)
    );
  }

  /** Follows the tickets and the week, from the unlock on; the main screen calls it at each start. */
  static init(): void {
    if (isOpen()) this.begin();
    else EventManager.Instance.on(EventConfig.FUNC_OPEN, this.funcOpen, this);
  }

  private static funcOpen(code: string): void {
    if (code === UnLockConfig.YW) this.begin();
  }

  private static begin(): void {
    EventManager.Instance.off(EventConfig.FUNC_OPEN, this.funcOpen, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItemUpdate, this);
    withClock(this.nextTurn, this);
  }

  private static onItemUpdate(ids?: number[]): void {
    if (ids?.includes(this.misc.itemId)) this.checkFightRed();
  }

  private static updateFightEndTime(): void {
    const weekEnd = Tools.getWeekTime(0);
    const nextTurnTime = weekEnd + 1;
    this.fightEndTime = weekEnd - this.misc.settleProtectTime;
    watchUntil(this.fightEndTime + 1, this.checkRed);
    watchUntil(nextTurnTime + 1, this.nextTurn);
  }

  // These two are the timers' callbacks, so without `this`.
  private static checkRed(): void {
    ManeuverPto.checkFightRed();
  }
  private static nextTurn(): void {
    ManeuverPto.updateFightEndTime();
    ManeuverPto.checkFightRed();
    // Monday begins a new board, also for who is looking at the last one.
    ManeuverPto.renewShown();
  }

  /** Asks anew for what is being looked at. */
  static renewShown(): void {
    if (isShown(ViewConfig.MANEUVER_VIEW)) RankPto.rpc_server_fetch_rank_info(Rank_Type.MANEUVER);
    if (isShown(ViewConfig.MANEUVER_REPORT)) this.rpc_server_maneuver_report_info();
  }

  static checkFightRed(): void {
    const canFight = isOpen() && ServerClock.serverTime < this.fightEndTime && ItemPto.getItemCounts(this.misc.itemId) > 0;
    setDot(RedDotConfig.MANEUVER_FIGHT, canFight);
  }

  /** There is a new report of a fight. */
  static get logRedFlag(): boolean {
    return this._logRedFlag;
  }
  static set logRedFlag(on: boolean) {
    if (on === this._logRedFlag) return;
    this._logRedFlag = on;
    this.checkLogRed();
  }

  static checkLogRed(): void {
    if (isOpen()) setDot(RedDotConfig.MANEUVER_LOG, this._logRedFlag);
  }
}

provideMarks({
  [CommonTipsConfig.MANEUVER_REPORT]: {
    show(on) {
      ManeuverPto.logRedFlag = on;
      if (!on) return;
      // Each defeat moves the player on the board.
      ManeuverPto.renewShown();
      if (isShown(ViewConfig.MANEUVER_REPORT)) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.MANEUVER_REPORT);
    },
  },
});
