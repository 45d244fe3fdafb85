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
}
