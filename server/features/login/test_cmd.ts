import { debugCalls, type TestCmd } from "#login/schema";
import type { Player } from "#server/feature";
import { feature } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { give } from "#server/features/items/items";

/** Keeps what a player holds within the numbers that travel. */
const MOST_AT_ONCE = 10_000_000;

/** What testers can do, by the first word of a command; the answer says why it can't be done. */
const commands: Record<string, (player: Player, ...words: string[]) => string | void> = {
  give(player, id = "", amount = "1") {
    if (!Object.hasOwn(serverTable("info_items"), id)) return `there is no item "${id}"`;
    if (!/^[1-9]\d*$/.test(amount) || Number(amount) > MOST_AT_ONCE) return `the amount must be from 1 to ${MOST_AT_ONCE}`;
    return give(player, "test", { [id]: Number(amount) });
  },
  day: ({ server }) => server.nextDay(),
};

const first: TestCmd[] = [
  { name: "获得元宝 10000", cmd: "$give+101000+10000", ts: 1 },
  { name: "获得金钱 100万", cmd: "$give+101001+1000000", ts: 2 },
  { name: "获得点券 1000", cmd: "$give+101003+1000", ts: 3 },
  { name: "获得战功 1000", cmd: "$give+102000+1000", ts: 4 },
  { name: "进入下一天", cmd: "$day", ts: 5 },
];

const lists = new WeakMap<GameServer, TestCmd[]>();
const shared = (server: GameServer): TestCmd[] => lists.get(server) ?? first;

/** A blank travels as a plus sign. */
const escape = (cmd: string): string => cmd.replaceAll("%", "%25").replaceAll("+", "%2B").replaceAll(" ", "+");

/** The debug console's other side: a list of commands that testers share, and a few that run. All but reading takes a login. */
export default feature({
  name: "test_cmd",
  calls: debugCalls,
  handlers: {
    rpc_server_test_cmd_info: ({ send, server }) => send.rpc_client_test_cmd_info(shared(server)),
    rpc_server_test_cmd_add({ player: { server }, send }, name, cmd) {
      // A second tap on the button adds no second row.
      const others = shared(server).filter((known) => known.cmd !== escape(cmd));
      if (cmd) lists.set(server, [...others, { name: name || cmd, cmd: escape(cmd), ts: server.now() }]);
      send.rpc_client_test_cmd_info(shared(server));
    },
    rpc_server_execute({ player, send }, cmd) {
      const [word = "", ...words] = cmd.trim().split(/\s+/);
      const problem = Object.hasOwn(commands, word) ? commands[word]!(player, ...words) : `there is no command "${word}"`;
      send.rpc_client_execute_result(problem ? 0 : 1, problem || "");
    },
  },
});
