import type { Args, CallName, Calls } from "#net/schema_dsl";
import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import type { Line } from "#server/session";
import { HOSTS, type PlayerKind } from "./hosts";
import { type Message, readFrame, valuesOf } from "./wiretap";

/** A player on the same server who has no screen: `game.other("caocao").send(chatCalls, "rpc_server_chat", 1, "你好")`. */
export class OtherPlayer {
  /** All that the server has sent since the login, oldest first. */
  readonly messages: Message[] = [];
  private readonly line: Line;

  constructor(
    private readonly server: GameServer,
    account: string,
    kind: PlayerKind,
    private readonly flush: () => void = () => {},
  ) {
    this.line = server.open("/other", { send: (bytes) => this.messages.push(readFrame(server, bytes)), close() {} });
    server.handle(this.line, "rpc_server_login", [{ openid: account }]);
    server.handle(this.line, "rpc_server_roll_login_select_hostid", [HOSTS[kind]]);
    this.messages.length = 0;
    flush();
  }

  /** What the server keeps: `other.player.of(player).info.uid`. */
  get player(): Player {
    return this.line.player!;
  }

  /** Sends a request; what it means to the tested player has arrived when this returns. */
  send<C extends Calls, N extends Extract<CallName<C>, `rpc_server_${string}`>>(_calls: C, request: N, ...values: Args<C, N>): void {
    const { rpc } = this.server;
    this.line.receive(rpc.pack(rpc.cfg.getPidFromPname(request)!, ...(values as unknown[])));
    this.flush();
  }

  /** The arguments of each such message that has come. */
  received<C extends Calls, N extends CallName<C>>(_calls: C, name: N): Args<C, N>[] {
    this.flush();
    return valuesOf(this.messages, name) as Args<C, N>[];
  }

  leave(): void {
    this.line.close();
    this.flush();
  }
}
