import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { treasureCalls } from "./schema";

/** The player's treasures. */
export class TreasureMainPto {
  /** Those that the player owns, by id. */
  static readonly treasureDic: Record<number, { tid: number; star: number; grade: number }> = {};
  /** Nothing until the server has sent it; with all appraisals so far. */
  static recruitInfo?: { totalRecruit: number };

  @c2s() static rpc_server_treasure_recruit_info: Send<typeof treasureCalls, "rpc_server_treasure_recruit_info">;
  /** Appraises once or five times. */
  @c2s() static rpc_server_treasure_recruit: Send<typeof treasureCalls, "rpc_server_treasure_recruit">;

  static getTreasure(tid: number) {
    return this.treasureDic[tid];
  }
  static getTable(tid: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_TREASURE, tid);
  }
}
