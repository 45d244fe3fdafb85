import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { dungeonCalls } from "./schema";

type Calls = typeof dungeonCalls;

/** The team dungeon. */
export class DungeonPto {
  /** Nothing until the server has said when it runs. */
  static summary?: { actStartTime: number; actEndTime: number };
  /** The player's standing in the dungeon; team 0 is none. */
  static info?: { teamId: number };

  @c2s() static rpc_server_dungeon_team_request: Send<Calls, "rpc_server_dungeon_team_request">;
  @c2s() static rpc_server_dungeon_gift_info: Send<Calls, "rpc_server_dungeon_gift_info">;
  @c2s() static rpc_server_dungeon_open_time: Send<Calls, "rpc_server_dungeon_open_time">;
  @c2s() static rpc_server_dungeon_use_energy_item: Send<Calls, "rpc_server_dungeon_use_energy_item">;

  /** The dungeon's rules. */
  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_MISC, 1);
  }

  /** True while the dungeon runs for this player. */
  static isShow(): boolean {
    const { serverTime } = ServerClock;
    return (
      !!this.summary &&
      !Tools.openLock(UnLockConfig.DGTB) &&
      serverTime >= this.summary.actStartTime &&
      serverTime < this.summary.actEndTime
    );
  }
}
