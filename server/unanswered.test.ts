import { expect, test, vi } from "vitest";
import { ClientConfig } from "#core/settings/client_config";
import { FollowUp } from "#login/flow/follow_up";
import { NetworkManager } from "#net/network_manager";
import { useGame } from "#tests/game";
import "#scripts";

const game = useGame({
  server: true,
  start() {
    ClientConfig.internalDebug();
    game.enter();
  },
});

test("the server has nothing to complain of at the login and in the days after, but of a request that was forgotten", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  new FollowUp().start();
  for (let day = 0; day < 3; day++) {
    game.server.nextDay();
    game.step(0.5);
  }
  NetworkManager.getNet("default").send("rpc_server_req_ls");
  game.step();
  expect(warn.mock.calls.flat().filter((line) => String(line).startsWith("[server]"))).toEqual([
    "[server] nobody answers rpc_server_req_ls",
  ]);
});
