import { clock } from "#engine/time/time";
import { RPC } from "#net/rpc";
import { Control } from "./control";
import type { Command, Player } from "./feature";
import { Account, Line, type AnyFeature, type Wire } from "./session";
import { Calendar } from "./world/calendar";
import type { EventName, PhaseOf } from "./world/events";
import { type Host, OLD_HOST } from "./world/hosts";
import { DAY, dayOf, HOUR, MINUTE, startOfDay, WEEK, weekdayOf, weekOf } from "./world/time";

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
  /** Where clients find the battle server. */
  battleUrl = "ws://local/battle";
  /** Requests that are answered with a fixed call instead of being handled. */
  readonly refusals = new Map<string, readonly [name: string, ...values: unknown[]]>();

  /** Every role, in the game or not. */
  readonly players: Account[] = [];
  readonly commands = new Map<string, Command>();

  private readonly lines = new Set<Line>();
  private readonly handlers = new Map<string, AnyFeature>();
  /** Requests without an answer that need no (further) complaint. */
  private readonly unknown = new Set<string>();
  private timers: Timer[] = [];
  /** Seconds by which the clock has been moved. */
  private ahead = 0;
  private day = this.today();
  /** The second in which days and phases were last looked at. */
  private looked = this.now();
  readonly calendar = new Calendar(() => this.now());
  /** What has ended is being settled; after a jump of the clock that may be long ago. */
  isSettling = false;

  constructor(
    readonly schema: string,
    features: readonly AnyFeature[],
  ) {
    this.rpc.initCFG(schema);
    this.features = [...features].sort((a, b) => (a.order ?? 100) - (b.order ?? 100) || (a.name < b.name ? -1 : 1));
    for (const feature of this.features) {
      for (const [word, command] of Object.entries(feature.commands ?? {})) {
        if (this.commands.has(word)) throw new Error(`Two features have the command "${word}": rename that of "${feature.name}"`);
        this.commands.set(word, command);
      }
      for (const name of Object.keys(feature.handlers)) {
        const other = this.handlers.get(name);
        if (other) throw new Error(`Features "${other.name}" and "${feature.name}" both answer ${name}: remove one`);
        this.handlers.set(name, feature);
      }
    }
  }

  /** The servers' time in seconds. */
  now(): number {
    return Math.floor(clock.now() / 1000) + this.ahead;
  }

  /** The number of the day; days begin at midnight in UTC+8. */
  today(): number {
    return dayOf(this.now());
  }

  /** Calls back after some seconds, or when the clock is moved past them; returns how to cancel. */
  after(seconds: number, run: () => void): () => void {
    const timer = { at: this.elapsed() + seconds * 1000, run };
    this.timers.push(timer);
    return () => {
      this.timers = this.timers.filter((other) => other !== timer);
    };
  }

  /** Runs what is due. Called often by the real server, and by tests after they have moved the clock. */
  step(): void {
    if (this.now() !== this.looked) this.turnCalendar();
    const due = this.timers.filter(({ at }) => at <= this.elapsed()).sort((a, b) => a.at - b.at);
    for (const timer of due) {
      // An earlier one may have cancelled it.
      if (!this.timers.includes(timer)) continue;
      this.timers.splice(this.timers.indexOf(timer), 1);
      this.guard("a timer", timer.run);
    }
  }

  /** The time of the timers, in milliseconds. */
  elapsed(): number {
    return clock.elapsed() + this.ahead * 1000;
  }

  /** Moves the clock for everyone; it never goes back. */
  forward(seconds: number): void {
    this.ahead += Math.max(0, Math.round(seconds));
    for (const line of this.playing()) line.tell("onJump");
    this.step();
  }

  nextDay(): void {
    this.forward(DAY);
  }

  /** Moves the clock to the next time that it shows this in UTC+8; weekday 1 is Monday, and without one any day will do. */
  moveTo({ weekday, hour, minute = 0 }: { weekday?: number; hour: number; minute?: number }): void {
    const day = this.today() + (weekday ? weekday - weekdayOf(this.today()) : 0);
    const wait = startOfDay(day) + hour * HOUR + minute * MINUTE - this.now();
    this.forward(wait < 0 ? wait + (weekday ? WEEK : DAY) : wait);
  }

  /** Lets a phase of an event begin now, and leaves the clock alone. */
  setPhase<E extends EventName>(event: E, phase: PhaseOf<E>): void {
    this.calendar.begin(event, phase);
    this.turnCalendar(event);
  }

  /** Makes the host older for one player, and leaves the clock and the events alone. */
  age({ account, host }: Player, days: number): void {
    const player = this.playerOf(account, host);
    player.openingDay -= days;
    player.line?.tell("onDay");
  }

  /** Changes every state for the days and phases that have begun; only then are the players told. */
  private turnCalendar(moved?: EventName): void {
    const [before, today] = [this.day, this.today()];
    this.day = Math.max(before, today);
    this.looked = this.now();
    const runs = this.calendar.passed();
    const changed = new Set([...runs.map(({ event }) => event), ...(moved ? [moved] : [])]);
    if (today <= before && !changed.size) return;
    const isNewWeek = weekOf(today) > weekOf(before);
    const kept = this.features.map((feature) => ({
      feature,
      players: this.players.filter(({ states }) => !feature.state || states.has(feature)),
    }));
    this.isSettling = true;
    for (const { feature, players } of kept) {
      // All take each step together: whoever began anew earlier would leave the boards before the others' places are paid.
      const all = (step: (state: unknown, player: Player) => void): void => {
        for (const player of players) this.guard(`${feature.name}'s new day or phase`, () => step(player.of(feature), player));
      };
      if (today > before) {
        all((state, player) => feature.endDay?.(state, player, isNewWeek));
        all((state, player) => feature.newDay?.(state, player, today - before));
      }
      if (isNewWeek) all((state, player) => feature.newWeek?.(state, player));
      for (const run of runs) {
        if (!feature.events?.includes(run.event)) continue;
        this.calendar.during(run, () => all((state, player) => feature.newPhase?.(state, player, run)));
      }
    }
    this.isSettling = false;
    for (const line of this.playing()) {
      if (today > before) line.tell("onDay");
      for (const feature of this.features) {
        for (const event of feature.events?.filter((own) => changed.has(own)) ?? [])
          this.guard(`${feature.name}.onPhase`, () => feature.onPhase?.(line.as(feature), this.calendar.run(event)));
      }
    }
  }

  private playing(): Line[] {
    return [...this.lines].filter((line) => line.entered);
  }

  /** Runs a line of the console, without its "$"; answers with a text when it can't be done. */
  command(player: Player, text: string): string | void {
    const [word = "", ...words] = text.trim().split(/\s+/);
    const command = this.commands.get(word);
    return command ? command.run(player, ...words) : `there is no command "${word}"`;
  }

  /** A client has connected; `path` is that of the address it asked for. */
  open(path: string, wire: Wire): Line {
    const line = new Line(this, path.startsWith("/battle") ? "battle" : "default", wire);
    this.lines.add(line);
    return line;
  }

  forget(line: Line): void {
    if (!this.lines.delete(line) || !line.player) return;
    if (line.entered) line.player.lastSeen = this.now();
    line.tell("onClose");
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

  /** An account's role: the veteran, or with `NEW_HOST` the newcomer. It is created when it is new. */
  playerOf(account: string, host: Host = OLD_HOST): Account {
    const known = this.players.find((player) => player.account === account && player.host === host);
    if (known) return known;
    const player = new Account(account, host, this.freeUid(host === OLD_HOST ? account : `${account}@${host.id}`), this);
    this.players.push(player);
    for (const feature of this.features) this.guard(`${feature.name}.newPlayer`, () => feature.newPlayer?.(player));
    return player;
  }

  /** Six digits; the same name gets the same at every start, unless another has them. */
  private freeUid(name: string): number {
    let hash = 7;
    for (const char of name) hash = (hash * 31 + char.codePointAt(0)!) % 900000;
    while (this.players.some(({ uid }) => uid === 100000 + hash)) hash = (hash + 1) % 900000;
    return 100000 + hash;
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
