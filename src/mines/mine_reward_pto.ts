import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { mineRewardCalls } from "./schema";

/** The treasure bowl. */
export class MineRewardPto {
  @c2s() static rpc_server_mine_reward_info: Send<typeof mineRewardCalls, "rpc_server_mine_reward_info">;
}
