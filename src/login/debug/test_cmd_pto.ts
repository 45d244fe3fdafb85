import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { debugCalls, TestCmd } from "../schema";
import { CmdUtil } from "./cmd_util";

type Calls = typeof debugCalls;

/** The commands that testers share on the server. */
export class TestCmdPto {
  @c2s("question") static rpc_server_test_cmd_info: Send<Calls, "rpc_server_test_cmd_info">;
  @c2s() static rpc_server_test_cmd_add: Send<Calls, "rpc_server_test_cmd_add">;

  @s2c<Calls>()
  static rpc_client_test_cmd_info(commands: TestCmd[]): void {
    CmdUtil.rpc_client_test_cmd_info(commands);
  }
}
