import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { DUNGEON_STATE } from "./dungeon_const";
import { exploringHours, miscRow } from "./dungeon_rules";
import type { dungeonCalls, DungeonInfo, DungeonOpenTime, DungeonSimpleInfo } from "./schema";
import type { DungeonMiscRow } from "./tables/dungeon_misc";

type Calls = typeof dungeonCalls;

const now = (): number => ServerClock.serverTime;

/** When the dungeon runs, and its phase, which all else in it asks for. `DungeonPto` follows them. */
export class DungeonPhasePto {
  private static _simpleInfo?: DungeonSimpleInfo;
  private static _info?: DungeonInfo;
  private static _openTime?: DungeonOpenTime;

  @c2s("question") static rpc_server_dungeon_info: Send<Calls, "rpc_server_dungeon_info">;
  @c2s("question") static rpc_server_dungeon_open_time: Send<Calls, "rpc_server_dungeon_open_time">;

  static get simpleInfo(): DungeonSimpleInfo | undefined {
    return this._simpleInfo;
  }
  static set simpleInfo(info: DungeonSimpleInfo) {
    this._simpleInfo = info;
  }
  static get info(): DungeonInfo | undefined {
    return this._info;
  }
  static set info(info: DungeonInfo) {
    this._info = info;
  }
  static get openTime() {
    return this._openTime;
  }

  /** The dungeon's rules. */
  static get misc(): DungeonMiscRow {
    return miscRow();
  }

  @s2c<Calls>()
  static rpc_client_dungeon_open_time(time: DungeonOpenTime): void {
    this._openTime = time;
  }

  /** True while the dungeon runs for this player. */
  static isShow(): boolean {
    const info = this._simpleInfo;
    return !!info && !Tools.openLock(UnLockConfig.DGTB) && now() >= info.actStartTime && now() < info.actEndTime;
  }

  /** True while the dungeon runs for this player, in this phase. */
  static isIn(state: DUNGEON_STATE): boolean {
    return this.isShow() && this._info?.state === state;
  }

  /** Whether it is one of the day's hours of exploring. */
  static checkActTime(showTip = true): boolean {
    const [start, end] = exploringHours();
    const inside = now() >= start && now() <= end;
    if (!inside && showTip) TipsManager.Instance.showTips("不在探索时间内");
    return inside;
  }
}
