import { clock } from "#engine/time/time";
import { RPC } from "#net/rpc";
import { Control } from "./control";
import { Account, Line, type AnyFeature, type Wire } from "./session";
import { DAY } from "./world/time";

type Handler = (session: unknown, ...values: unknown[]) => void;

interface Timer {
  at: number;
  run: () => void;
}

/**
 * The game and the battle server, in memory: hands each request to the feature that answers it, and keeps the players.
 * Knows nothing of sockets; time passes only through `step`.
 */
export class GameServer {
  readonly rpc = new RPC();
  readonly features: readonly AnyFeature[];
  readonly control: Control = new Control(this);
  /** Accepts everything and answers nothing. */
  isSilent = false;
  isMaintenance = false;
  /** Requests that are answered with a fixed call instead of being handled. */
  readonly refusals = new Map<string, readonly [name: string, ...values: unknown[]]>();

  private readonly lines = new Set<Line>();
  private readonly players = new Map<string, Account>();
  private readonly handlers = new Map<string, AnyFeature>();
  /** Requests without an answer that need no (further) complaint. */
  private readonly unknown = new Set<string>();
  private timers: Timer[] = [];
  private daysAhead = 0;
  private day = this.today();

  constructor(
    readonly schema: string,
    features: readonly AnyFeature[],
  ) {
    this.rpc.initCFG(schema);
    this.features = [...features].sort((a, b) => (a.order ?? 100) - (b.order ?? 100) || (a.name < b.name ? -1 : 1));
    for (const feature of this.features) {
      for (const name of feature.unheard ?? []) this.unknown.add(name);
      for (const name of Object.keys(feature.handlers)) {
        const other = this.handlers.get(name);
        if (other) throw new Error(`Features "${other.name}" and "${feature.name}" both answer ${name}: remove one`);
        this.handlers.set(name, feature);
      }
    }
  }

  /** The servers' time in seconds. */
  now(): number {
    return Math.floor(clock.now() / 1000) + this.daysAhead * DAY;
  }

  /** The number of the day; days begin at midnight in UTC+8. */
  today(): number {
    return Math.floor((this.now() + 8 * 3600) / DAY);
  }

  /** Calls back after some seconds; returns how to cancel. */
  after(seconds: number, run: () => void): () => void {
    const timer = { at: clock.elapsed() + seconds * 1000, run };
    this.timers.push(timer);
    return () => {
      this.timers = this.timers.filter((other) => other !== timer);
    };
  }

  /** Runs what is due. Called often by the real server, and by tests after they have moved the clock. */
  step(): void {
    const due = this.timers.filter(({ at }) => at <= clock.elapsed()).sort((a, b) => a.at - b.at);
    for (const timer of due) {
      // An earlier one may have cancelled it.
      if (!this.timers.includes(timer)) continue;
      this.timers.splice(this.timers.indexOf(timer), 1);
      this.guard("a timer", timer.run);
    }
    if (this.today() !== this.day) this.beginDay();
  }

  nextDay(): void {
    this.daysAhead++;
    this.beginDay();
  }

  private beginDay(): void {
    this.day = this.today();
    for (const line of this.lines) {
      if (!line.entered) continue;
      for (const feature of this.features) this.guard(`${feature.name}.onDay`, () => feature.onDay?.(line.as(feature)));
    }
  }

  /** A client has connected; `path` is that of the address it asked for. */
  open(path: string, wire: Wire): Line {
    const line = new Line(this, path.startsWith("/battle") ? "battle" : "default", wire);
    this.lines.add(line);
    return line;
  }

  forget(line: Line): void {
    this.lines.delete(line);
  }

  handle(line: Line, name: string, values: readonly unknown[]): void {
    if (this.isSilent) return;
    const refusal = this.refusals.get(name);
    if (refusal) {
      line.send(refusal[0], refusal.slice(1));
      // Whoever says why the line ends ends it.
      if (refusal[0] === "rpc_client_close_reason") line.close();
      return;
    }
    const feature = this.handlers.get(name);
    if (feature) return this.guard(name, () => (feature.handlers as Record<string, Handler>)[name]!(line.as(feature), ...values));
    if (!this.unknown.has(name)) console.warn(`[server] nobody answers ${name}`);
    this.unknown.add(name);
  }

  /** A feature's mistake costs its own answer, not the server. */
  guard(what: string, run: () => void): void {
    try {
      run();
    } catch (error) {
      console.error(`[server] ${what} failed:`, error);
    }
  }

  playerOf(account: string): Account {
    let player = this.players.get(account);
    if (!player) this.players.set(account, (player = new Account(account, this)));
    return player;
  }

  /** The line on which an account plays; the newest, should there be several. */
  lineOf(account: string): Line | undefined {
    return this.linesOf(account).findLast((line) => line.network === "default");
  }

  /** All lines, or those of one account. */
  linesOf(account?: string): Line[] {
    return [...this.lines].filter((line) => account === undefined || line.player?.account === account);
  }
}
