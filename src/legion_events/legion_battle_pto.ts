import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionBattleCalls } from "./schema";

type Calls = typeof legionBattleCalls;

/** The contest of the legions. */
export class LegionBattlePto {
  @c2s() static rpc_server_legion_battle_act_time: Send<Calls, "rpc_server_legion_battle_act_time">;
  @c2s() static rpc_server_legion_battle_overview: Send<Calls, "rpc_server_legion_battle_overview">;
}
