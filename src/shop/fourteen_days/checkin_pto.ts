import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { provideMissions } from "#missions/room_missions";
import { counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { checkInCalls } from "./schema";

type Calls = typeof checkInCalls;

const DAYS = 14;

/** The sign-in of a new player's first two weeks. */
export class CheckinPto {
  /** The days that have been taken; nothing until the server has said. */
  static getArr?: number[];
  /** Days that could be taken so far. */
  static canGet = 0;

  @c2s() static rpc_server_day_check_in: Send<Calls, "rpc_server_day_check_in">;

  @s2c<Calls>()
  static rpc_client_check_in_info(taken: number[], canGet: number): void {
    const signed = !!this.getArr && taken.length > this.getArr.length;
    this.getArr = taken;
    this.canGet = canGet;
    if (signed) EventManager.Instance.emit(EventConfig.SIGN_SUCCESS_MISSION);
    const claimable = !Tools.openLock(UnLockConfig.HD) && canGet > taken.length;
    setDot(RedDotConfig.ACTIVITY_SIGN, claimable);
    EventManager.Instance.emit(EventConfig.SIGN_UPDATE);
  }

  static get hadGot(): number {
    return this.getArr?.length ?? 0;
  }

  static get getSignTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_SIGN, 1);
  }

  static get isOpen(): boolean {
    return !Tools.openLock(UnLockConfig.CHECKIN) && !!this.getArr && this.hadGot < DAYS;
  }
}

provideMissions({ trackers: { SignTemplate: counts(EventConfig.SIGN_SUCCESS_MISSION) } });
