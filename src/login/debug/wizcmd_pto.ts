import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { debugCalls } from "../schema";

type Calls = typeof debugCalls;

/** Runs script commands on the server, as far as it lets the account. */
export class WizcmdPto {
  @c2s() static rpc_server_execute: Send<Calls, "rpc_server_execute">;

  @s2c<Calls>() static rpc_client_execute_result(): void {}
}
