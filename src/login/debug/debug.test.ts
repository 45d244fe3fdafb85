import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { GameConst } from "#core/settings/game_const";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { NetName, NetworkManager } from "#net/network_manager";
import { CmdUtil, TYPE_RECORD } from "./cmd_util";
import "#scripts";

const game = useGame();

/** What the console sends to the server, with its values. */
function sent(): unknown[][] {
  const calls: unknown[][] = [];
  vi.spyOn(NetworkManager.getNet(NetName.DEFAULT), "send").mockImplementation((...call) => {
    // Also an empty list asks for a sign of life.
    if (call[0] !== "rpc_server_heartbeat") calls.push(call);
  });
  return calls;
}

test.each([
  ["$give 101000 5", [["rpc_server_execute", "give 101000 5"]]],
  ['/rpc rpc_server_common_tips_click("a (b)")', [["rpc_server_common_tips_click", "a (b)"]]],
  ['server.rpc_server_enter_scene(1, "")', [["rpc_server_enter_scene", 1, ""]]],
  [
    '$eval "module/legion_boss/main"->TestCalBox(2147483653)',
    [["rpc_server_execute", 'eval "module/legion_boss/main"->TestCalBox(selfobj, [1, 5]);']],
  ],
  ["/other 1", []],
  ["/rpc rpc_server_heartbeat(", []],
  ["give 1", []],
])("runs %s", (cmd, expected) => {
  const calls = sent();
  CmdUtil.sendCmd("", cmd);
  expect(calls).toEqual(expected);
});

test("only internal builds send requests by name", () => {
  const calls = sent();
  vi.spyOn(GameConst, "INTERNAL_DEBUG", "get").mockReturnValue(false);
  CmdUtil.sendCmd("", "server.rpc_server_heartbeat()");
  expect(calls).toEqual([]);
});

test("a message can be played as if the server had sent it", () => {
  const handler = vi.fn();
  vi.spyOn(NetworkManager.getDispatch(NetName.BATTLE), "getFunction").mockImplementation((name) =>
    name === "rpc_client_x" ? handler : undefined,
  );
  CmdUtil.sendCmd("", 'server.rpc_client_x([1], {"a": 2})');
  expect(handler.mock.calls).toEqual([[[1], { a: 2 }]]);
});

test("remembers each command once, the newest first", () => {
  const { storage } = game.host;
  for (let i = 0; i < 30; i++) storage.remove(`cmd.history_${i}`);
  storage.remove("cmd.history_num");
  sent();
  CmdUtil.sendCmd("次日", "$day");
  expect([storage.get("cmd.history_num"), JSON.parse(storage.get("cmd.history_1")!).slice(0, 2)]).toEqual(["2", ["次日", "$day"]]);
  game.step();
  storage.set("cmd.history_0", "[damaged");
  CmdUtil.sendCmd("", "$two");
  game.step();
  CmdUtil.sendCmd("$day", "$day");
  expect(CmdUtil.getRecordCmds().map(({ name, index }) => [name, index])).toEqual([
    ["次日", 1],
    ["$two", 3],
  ]);
  expect(CmdUtil.getSearchCmds("日", TYPE_RECORD)).toHaveLength(1);
});

test("shows the server's commands and runs one of them three times, unless its window closes", async () => {
  const calls = sent();
  await ViewManager.Instance.showView(ViewConfig.DEBUG);
  await game.settle();
  game.step(0.5);
  game.tap("btnTab1");
  expect(calls.splice(0)).toEqual([["rpc_server_test_cmd_info"]]);
  CmdUtil.rpc_client_test_cmd_info([
    { name: "第二", cmd: "x", ts: 2 },
    { name: "第一", cmd: "$a+b%2Bc%2b", ts: 1 },
  ]);
  expect(game.text("lvList")).toBe("第一\n第二");
  game.tap(game.get("lvList/content").children[0]!);
  await game.settle();
  game.step(0.5);
  game.tap("editboxDelay");
  game.textFields.type("2");
  game.tap("editboxLoopCnt");
  game.textFields.type("3");
  game.tap("btnExecute");
  game.step(1.9);
  expect(calls).toEqual([]);
  game.step(10);
  expect(calls.splice(0)).toEqual(Array(3).fill(["rpc_server_execute", "a b+c%2b"]));

  game.tap("btnExecute");
  game.tap("btnClose");
  game.step(0.5);
  game.tap(game.get("lvList/content").children[0]!);
  await game.settle();
  game.step(10);
  expect(calls).toEqual([]);
});
