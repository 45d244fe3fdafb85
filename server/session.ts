import { RPC } from "#net/rpc";
import type { Calls } from "#net/schema_dsl";
import type { Feature, Player, Session } from "./feature";
import type { GameServer } from "./game_server";
import { type Host, OLD_HOST } from "./world/hosts";

/** The server's end of a socket. */
export interface Wire {
  send(bytes: Uint8Array<ArrayBuffer>): void;
  close(): void;
}

export type AnyFeature = Feature<any, any>;

/** A role with what the features keep of it. */
export class Account implements Player {
  readonly states = new Map<AnyFeature, unknown>();
  /** The number of the day that is world day 1. */
  openingDay: number;
  lastSeen: number;

  constructor(
    readonly account: string,
    readonly host: Host,
    readonly uid: number,
    readonly server: GameServer,
  ) {
    this.openingDay = server.today() - host.firstDay + 1;
    this.lastSeen = server.now();
  }

  get isVeteran(): boolean {
    return this.host === OLD_HOST;
  }

  get worldDay(): number {
    return this.server.today() - this.openingDay + 1;
  }

  get awayFor(): number {
    return this.line ? 0 : Math.max(1, this.server.now() - this.lastSeen);
  }

  /** The line on which the role is in the game. */
  get line(): Line | undefined {
    return this.server.linesOf(this.account).findLast((line) => line.player === this && line.entered);
  }

  of<S>(feature: Feature<S, any>): S {
    if (!this.states.has(feature)) this.states.set(feature, feature.state?.(this));
    return this.states.get(feature) as S;
  }

  push(_calls: Calls, name: string, ...values: unknown[]): void {
    this.line?.send(name, values);
  }
}

/** One connection: reads requests, has the features answer them, and sends. */
export class Line {
  player?: Account;
  /** In the game, and not only logged in. */
  entered = false;
  private closed = false;
  private readonly views = new Map<AnyFeature, Session<any, any>>();

  constructor(
    readonly server: GameServer,
    readonly network: string,
    private readonly wire: Wire,
  ) {}

  /** Takes one message, which holds whole frames. */
  receive(bytes: Uint8Array): void {
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
    let pos = 0;
    // A client that was sent away may go on sending until it has heard of it.
    while (!this.closed && pos + 8 <= bytes.length) {
      const start = pos + RPC.RPC_HEADER_SIZE;
      const end = start + view.getInt32(pos, true);
      if (end < start + 4 || end > bytes.length) return this.close();
      this.server.guard("a request", () => {
        const call = this.server.rpc.unpack(bytes, start, end);
        if (call) this.server.handle(this, this.server.rpc.cfg.getPnameFromPid(call[0])!, call.slice(1));
      });
      pos = end;
    }
  }

  send(name: string, values: readonly unknown[]): void {
    if (this.server.isSilent) return;
    const id = this.server.rpc.cfg.getPidFromPname(name);
    if (!id) throw new Error(`No schema declares "${name}": add it to the schema.ts of its room`);
    this.wire.send(this.server.rpc.pack(id, ...values));
  }

  close(): void {
    this.closed = true;
    this.wire.close();
    this.server.forget(this);
  }

  enter(): void {
    this.entered = true;
    this.tell("onEnter");
  }

  /** Calls a hook of every feature. */
  tell(hook: "onEnter" | "onClose" | "onDay" | "onJump"): void {
    for (const feature of this.server.features) this.server.guard(`${feature.name}.${hook}`, () => feature[hook]?.(this.as(feature)));
  }

  /** The line as one feature sees it. */
  as(feature: AnyFeature): Session<any, any> {
    let session = this.views.get(feature);
    if (!session) this.views.set(feature, (session = this.view(feature)));
    return session;
  }

  private view(feature: AnyFeature): Session<any, any> {
    const line = this;
    return {
      get player() {
        if (!line.player) throw new Error(`Feature "${feature.name}" asks for a player before the login`);
        return line.player;
      },
      get state() {
        return this.player.of(feature);
      },
      server: line.server,
      network: line.network,
      send: new Proxy(
        {},
        {
          get:
            (_, name) =>
            (...values: unknown[]) =>
              line.send(String(name), values),
        },
      ),
      push: (_calls, name, ...values) => line.send(name, values),
      login: (account, host) => (line.player = line.server.playerOf(account, host)),
      enter: () => line.enter(),
      close: () => line.close(),
    };
  }
}
