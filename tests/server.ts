import { afterEach, beforeAll, beforeEach, expect, vi } from "vitest";
import { setTimeSource } from "#engine/time/time";
import { GameServer } from "#server/game_server";
import { loadGameServer } from "#server/load";
import type { AnyFeature } from "#server/session";
import { type Host, OLD_HOST } from "#server/world/hosts";

/** A Monday noon in UTC+8. */
export const MONDAY_NOON = Date.UTC(2026, 0, 5, 4) / 1000;

/** For tests of the server's own rules, without a client: each gets a new server with all features and these, on a clock that stands. */
export function useServer(...more: AnyFeature[]) {
  let loaded: GameServer;
  const world = {
    server: undefined as unknown as GameServer,
    /** A new server in place of the present one. */
    restart: (): void => void (world.server = new GameServer(loaded.schema, [...loaded.features, ...more])),
    /** Enters the game as the client does. */
    enter(account: string, host: Host = OLD_HOST) {
      const { rpc } = world.server;
      const heard: [name: string, ...values: any[]][] = [];
      const line = world.server.open("/game", {
        send(bytes) {
          const [id, ...values] = rpc.unpack(bytes, 4)!;
          heard.push([rpc.cfg.getPnameFromPid(id)!, ...values]);
        },
        close() {},
      });
      const ask = (name: string, ...values: unknown[]): void => world.server.handle(line, name, values);
      ask("rpc_server_login", { openid: account });
      ask("rpc_server_roll_login_select_hostid", host.id);
      /** The values of the newest message of this name. */
      const last = (name: string): any[] => heard.findLast((message) => message[0] === name)?.slice(1) ?? [];
      return { player: line.player!, line, heard, ask, last };
    },
  };
  beforeAll(async () => void (loaded = await loadGameServer()));
  beforeEach(() => {
    setTimeSource({ now: () => MONDAY_NOON * 1000, elapsed: () => 0, random: () => 0.5 });
    vi.spyOn(console, "error");
    world.restart();
  });
  afterEach(() => {
    setTimeSource();
    const { calls } = vi.mocked(console.error).mock;
    vi.restoreAllMocks();
    expect(calls).toEqual([]);
  });
  return world;
}
