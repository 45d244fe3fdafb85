import type { GameServer } from "../game_server";

/**
 * What belongs to all players of a server and not to one, made when it is first asked for:
 * `const channels = shared(() => new Map<string, ChatMsg[]>())`, then `channels(server)`.
 */
export function shared<T>(make: (server: GameServer) => T): (server: GameServer) => T {
  const made = new WeakMap<GameServer, T>();
  return (server) => {
    if (!made.has(server)) made.set(server, make(server));
    return made.get(server)!;
  };
}
