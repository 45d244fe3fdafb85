import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { treasureCalls } from "./schema";

/** The player's treasures. */
export class TreasureMainPto {
  @c2s() static rpc_server_treasure_recruit_info: Send<typeof treasureCalls, "rpc_server_treasure_recruit_info">;
  /** Appraises once or five times. */
  @c2s() static rpc_server_treasure_recruit: Send<typeof treasureCalls, "rpc_server_treasure_recruit">;
}
