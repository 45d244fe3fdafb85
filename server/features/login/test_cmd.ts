import { debugCalls, type TestCmd } from "#login/schema";
import { feature } from "#server/feature";
import { shared } from "#server/world/shared";

/** A blank travels as a plus sign. */
const escape = (cmd: string): string => cmd.replaceAll("%", "%25").replaceAll("+", "%2B").replaceAll(" ", "+");

/** The rows of the features' commands, and after them those that testers have added. */
const listOf = shared((server) => ({
  rows: [...server.commands]
    .flatMap(([word, { list }]) => Object.entries(list).map(([name, words]) => ({ name, cmd: escape(`$${word} ${words}`.trim()) })))
    .map((row, i): TestCmd => ({ ...row, ts: i + 1 })),
}));

/** The debug console's other side: lists and runs the `commands` of all features. All but reading takes a login. */
export default feature({
  name: "test_cmd",
  calls: debugCalls,
  handlers: {
    rpc_server_test_cmd_info: ({ send, server }) => send.rpc_client_test_cmd_info(listOf(server).rows),
    rpc_server_test_cmd_add({ player: { server }, send }, name, cmd) {
      const list = listOf(server);
      // A second tap on the button adds no second row.
      const others = list.rows.filter((known) => known.cmd !== escape(cmd));
      if (cmd) list.rows = [...others, { name: name || cmd, cmd: escape(cmd), ts: server.now() }];
      send.rpc_client_test_cmd_info(list.rows);
    },
    rpc_server_execute({ player, send, server }, cmd) {
      const problem = server.command(player, cmd);
      send.rpc_client_execute_result(problem ? 0 : 1, problem || "");
    },
  },
});
