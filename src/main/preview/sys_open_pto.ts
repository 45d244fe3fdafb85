import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { Prediction, previewCalls } from "../schema";
import type { LockPreRow } from "./tables/lock_pre";

type Calls = typeof previewCalls;

/** The gifts for features to come, and the calendar of events. */
export class SysOpenPto {
  /** Previews whose gift has been claimed; nothing until the server has said. */
  private static _pls?: Map<number, true>;
  private static _curDay = 0;
  private static _predictionList: Prediction[] = [];

  @c2s() static rpc_server_sys_preview_get_reward: Send<Calls, "rpc_server_sys_preview_get_reward">;
  @c2s("question") static rpc_server_prediction_info: Send<Calls, "rpc_server_prediction_info">;

  static get pls(): ReadonlyMap<number, true> | undefined {
    return this._pls;
  }
  /** The server's number of today, from 1; 0 until the schedule has come. */
  static get curDay(): number {
    return this._curDay;
  }
  static get predictionList(): readonly Prediction[] {
    return this._predictionList;
  }

  /** Is there still something to look forward to? */
  static isShow(): boolean {
    return !!this._pls && !Tools.openLock(UnLockConfig.GNYL) && this._pls.size < TableManager.Instance.getLength(TableConfig.INFO_LOCK_PRE);
  }

  /** The gift's feature is open; whether it has been claimed is another question. */
  static isReached({ keyIndex }: LockPreRow): boolean {
    return !!keyIndex && !Tools.openLock(keyIndex);
  }

  static checkRed(): void {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_PRE) ?? {});
    const claimable = this.isShow() && rows.some(([id, row]) => !this._pls!.has(Number(id)) && this.isReached(row));
    setDot(RedDotConfig.FUNCPRE_GET, claimable);
  }

  @s2c<Calls>()
  static rpc_client_sys_preview_list(ids: number[]): void {
    if (!this._pls) EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpenHandler, this);
    this._pls = new Map(ids.map((id) => [id, true]));
    this.checkRed();
    EventManager.Instance.emit(EventConfig.FUNC_PREVIEW_UPDATE_INFO);
    if (this._pls.size >= TableManager.Instance.getLength(TableConfig.INFO_LOCK_PRE))
      EventManager.Instance.emit(EventConfig.FUNC_PREVIEW_UPDATE_SHOW);
  }

  static onFuncOpenHandler(code: string): void {
    if (code === UnLockConfig.GNYL) return this.checkRed();
    // Features that open together are looked at once, when all of them have been announced.
    if (!RedDotManager.Instance.isRedDot(RedDotConfig.FUNCPRE_GET)) GlobalSchedule.Instance.scheduleOnce(this.checkLater);
  }

  private static readonly checkLater = (): void => SysOpenPto.checkRed();

  @s2c<Calls>()
  static rpc_client_prediction_info(curDay: number, entries: Prediction[]): void {
    this._curDay = curDay;
    this._predictionList = entries;
    EventManager.Instance.emit(EventConfig.FUNC_PREDICTION_UPDATE);
  }

  /** The new list says it too. */
  @s2c<Calls>() static rpc_client_sys_preview_get_reward(): void {}
  @s2c<Calls>() static rpc_client_sys_open_user_state(): void {}
}
