import { debugCalls } from "#login/schema";
import { RPC } from "#net/rpc";
import type { Args, CallName, Calls } from "#net/schema_dsl";
import type { GameServer } from "#server/game_server";
import type { Line } from "#server/session";
import { Deliveries, type Delivery } from "./delivery";

export interface Message {
  name: string;
  values: readonly unknown[];
}

type Request<C extends Calls> = Extract<CallName<C>, `rpc_server_${string}`>;
type Answer<C extends Calls> = Extract<CallName<C>, `rpc_client_${string}`>;

/** Waits for the next message of its name. */
interface Trap {
  name: string;
  /** Takes the server's place. */
  instead?: (line: Line) => void;
  /** What was kept back. */
  held: Delivery[];
}

/** The call in one frame that the server has sent. */
export function readFrame({ rpc }: GameServer, bytes: Uint8Array): Message {
  const [id, ...values] = rpc.unpack(bytes, RPC.RPC_HEADER_SIZE, bytes.length)!;
  return { name: rpc.cfg.getPnameFromPid(id)!, values };
}

export const valuesOf = (messages: Message[], name: string): unknown[] =>
  messages.filter((message) => message.name === name).map(({ values }) => values);

/** Sits between a server and its clients: keeps what they ask for, and lets one answer go wrong. A test has it as `game.net`. */
export class Wiretap {
  /** All requests since the login, oldest first. */
  readonly requests: Message[] = [];
  private readonly frames: Uint8Array[] = [];
  private readonly lines = new WeakSet<Line>();
  private readonly traps: Trap[] = [];
  private readonly deliveries = new Deliveries();
  /** The trap of the request that is being answered. */
  private catching?: Trap;

  constructor(
    private readonly server: GameServer,
    /** Delivers what is on its way. */
    private readonly deliver: () => void = () => {},
  ) {
    const { deliveries } = this;
    const open = server.open.bind(server);
    const handle = server.handle.bind(server);
    const step = server.step.bind(server);
    const command = server.command.bind(server);
    server.open = (path, wire) => {
      // The test's own other players.
      if (path === "/other") return open(path, wire);
      const line = open(path, {
        send: (bytes) => this.pass(bytes, () => wire.send(bytes)),
        close() {
          deliveries.end();
          wire.close();
        },
      });
      this.lines.add(line);
      return line;
    };
    server.handle = (line, name, values) => {
      const answer = (): void => deliveries.together(() => handle(line, name, values));
      if (!this.lines.has(line)) return answer();
      this.requests.push({ name, values: structuredClone(values) });
      const trap = this.spring(name);
      if (trap?.instead) return trap.instead(line);
      this.catching = trap;
      answer();
      this.catching = undefined;
    };
    server.step = () => {
      deliveries.nextFrame();
      deliveries.together(step);
    };
    server.command = (player, text) => deliveries.together(() => command(player, text));
  }

  /** Whether something has been said that comes in a later frame. */
  get isLate(): boolean {
    return this.deliveries.areLate;
  }

  /** Delivers all that has been said. */
  flush(): void {
    do this.deliver();
    while (this.deliveries.hurry());
  }

  /** The arguments of each such request: `expect(game.net.sent(itemCalls, "rpc_server_item_use")).toEqual([[103017, 2]])`. */
  sent<C extends Calls, N extends Request<C>>(_calls: C, request: N): Args<C, N>[] {
    this.flush();
    return valuesOf(this.requests, request) as Args<C, N>[];
  }

  /** The same for what the server has said. */
  received<C extends Calls, N extends Answer<C>>(_calls: C, name: N): Args<C, N>[] {
    this.flush();
    return valuesOf(
      this.frames.map((bytes) => readFrame(this.server, bytes)),
      name,
    ) as Args<C, N>[];
  }

  /** Fails when the server could not run the newest command of the debug console. */
  _checkCommand(line: string): void {
    const [done, problem] = this.received(debugCalls, "rpc_client_execute_result").at(-1) ?? [0, "there is no answer"];
    if (!done) throw new Error(`"${line}" failed: ${problem}`);
  }

  /** The server does not carry out the next such request, and sends this in its place; without an answer, nothing. */
  refuse<C extends Calls>(calls: C, request: Request<C>): void;
  refuse<C extends Calls, N extends Answer<C>>(calls: C, request: Request<C>, answer: N, ...values: Args<C, N>): void;
  refuse(_calls: Calls, request: string, answer?: string, ...values: unknown[]): void {
    this.traps.push({ name: request, instead: (line) => answer && line.send(answer, values), held: [] });
  }

  /**
   * Keeps back all that the server says to the next such request, or its next message of that name, until the returned
   * function is called: `const arrive = game.net.delay(itemCalls, "rpc_server_item_use")`.
   */
  delay<C extends Calls>(_calls: C, name: CallName<C>): () => void {
    const trap: Trap = { name, held: [] };
    this.traps.push(trap);
    return () => {
      this.flush();
      if (this.traps.includes(trap)) throw new Error(`Nothing can arrive: "${name}" has not been sent yet`);
      this.deliveries.together(() => trap.held.splice(0).forEach((one) => this.deliveries.add(one)));
      this.flush();
    };
  }

  /** The same for ever: the server does its part, and the client never hears of it. */
  lose<C extends Calls>(calls: C, name: CallName<C>): void {
    this.delay(calls, name);
  }

  /** The server says something by itself, on the newest line of that network. */
  push<C extends Calls, N extends Answer<C>>(_calls: C, name: N, ...values: Args<C, N>): void {
    this.pushOn("default", name, values);
  }

  pushOn(network: string, name: string, values: readonly unknown[]): void {
    const line = this.server.linesOf().findLast((line) => this.lines.has(line) && line.network === network);
    if (!line) throw new Error(`"${name}" can't be pushed: the client has no line to the network "${network}"`);
    line.send(name, values);
    this.flush();
  }

  /** Forgets all; returns the messages that were to go wrong and never came, so that their test has proved nothing. */
  _reset(): string[] {
    this.requests.length = 0;
    this.frames.length = 0;
    return this.traps.splice(0).map(({ name }) => name);
  }

  private spring(name: string): Trap | undefined {
    const at = this.traps.findIndex((trap) => trap.name === name);
    return at < 0 ? undefined : this.traps.splice(at, 1)[0];
  }

  private pass(bytes: Uint8Array, deliver: () => void): void {
    this.frames.push(bytes.slice());
    const { cfg } = this.server.rpc;
    const id = new DataView(bytes.buffer, bytes.byteOffset).getInt32(RPC.RPC_HEADER_SIZE, true);
    const one = { name: cfg.getPnameFromPid(id)!, deliver };
    const trap = this.catching ?? this.spring(one.name);
    if (trap) trap.held.push(one);
    else this.deliveries.add(one);
  }
}
