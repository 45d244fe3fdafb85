import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionBrawlCalls } from "./schema";

/** The brawl of the legions. */
export class LegionBrawlPto {
  @c2s() static rpc_server_legion_brawl_act_time: Send<typeof legionBrawlCalls, "rpc_server_legion_brawl_act_time">;
  /** With 1 the answer opens the screen. */
  @c2s() static rpc_server_legion_brawl_user_info: Send<typeof legionBrawlCalls, "rpc_server_legion_brawl_user_info">;
  @c2s() static rpc_server_legion_brawl_turn_info: Send<typeof legionBrawlCalls, "rpc_server_legion_brawl_turn_info">;
}
