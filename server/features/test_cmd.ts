import { debugCalls, type TestCmd } from "../../src/login/schema";
import type { Player } from "../feature";
import { feature } from "../feature";
import { give } from "./items";

/** What testers can do to their own account, by the first word of a command. */
const commands: Record<string, (player: Player, ...words: string[]) => void> = {
  give: (player, id, amount) => give(player, "test", { [Number(id)]: Number(amount) || 1 }),
  day: ({ server }) => server.nextDay(),
};

const shared: TestCmd[] = [
  { name: "获得元宝 10000", cmd: "$give+101000+10000", ts: 1 },
  { name: "进入下一天", cmd: "$day", ts: 2 },
];

/** A blank travels as a plus sign. */
const escape = (cmd: string): string => cmd.replaceAll("%", "%25").replaceAll("+", "%2B").replaceAll(" ", "+");

/** The debug console's other side: a list of commands that testers share, and a few that run. */
export default feature({
  name: "test_cmd",
  calls: debugCalls,
  handlers: {
    rpc_server_test_cmd_info: (session) => session.send.rpc_client_test_cmd_info(shared),
    rpc_server_test_cmd_add(session, name, cmd) {
      shared.push({ name, cmd: escape(cmd), ts: session.server.now() });
      session.send.rpc_client_test_cmd_info(shared);
    },
    rpc_server_execute(session, cmd) {
      const [word = "", ...words] = cmd.trim().split(/\s+/);
      const known = Object.hasOwn(commands, word);
      if (known) commands[word]!(session.player, ...words);
      session.send.rpc_client_execute_result(known ? 1 : 0, known ? "" : `there is no command "${word}"`);
    },
  },
});
