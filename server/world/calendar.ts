import { EVENT_NAMES, EVENTS, type EventName, type PhaseOf, type TimedEvent } from "./events";
import { DAY, dayOf, startOfDay } from "./time";

/** From `startTs` until just before `endTs`, in server seconds. */
export interface Span {
  readonly startTs: number;
  readonly endTs: number;
}

/** One edition of an event, in one of its phases. Its span is the running time, so it can be sent as an `ActTimeWindow`. */
export interface Run<E extends EventName = EventName> extends Span {
  readonly event: E;
  /** From 1. */
  readonly edition: number;
  readonly phase: PhaseOf<E>;
  /** Neither "before" nor "over". */
  readonly isOpen: boolean;
  /** The day of the running time, from 1; 0 before it. */
  readonly dayNo: number;
  readonly phases: Readonly<Record<PhaseOf<E>, Span>>;
}

const lengthsOf = (event: EventName): [phase: string, seconds: number][] => Object.entries(EVENTS[event].phases);
const total = (lengths: [string, number][]): number => lengths.reduce((sum, [, seconds]) => sum + seconds, 0);
const isOpen = (phase: string): boolean => phase !== "before" && phase !== "over";

/** When the timed events run: `server.calendar.run("dungeon").phase`. Moments are counted in steps, one for each phase. */
export class Calendar {
  /** When the first edition began, or would have by the present timetable. */
  private readonly origins = new Map<EventName, number>();
  /** The last step that `passed` has told. */
  private readonly told = new Map<EventName, number>();
  /** What `during` looks back at. */
  private settled?: Run;

  constructor(private readonly now: () => number) {
    for (const event of EVENT_NAMES) {
      const { later = 0 }: TimedEvent = EVENTS[event];
      this.origins.set(event, startOfDay(dayOf(now()) + later) - EVENTS[event].phases.before);
      this.told.set(event, this.stepOf(event));
    }
  }

  /** How an event stands now, or in the phase that is being settled. */
  run<E extends EventName>(event: E): Run<E> {
    return this.settled?.event === event ? (this.settled as Run<E>) : this.runAt(event, this.stepOf(event));
  }

  /** The same for who counts down to it: once it is over, its next edition. */
  ahead<E extends EventName>(event: E): Run<E> {
    const { phase } = this.runAt(event, this.stepOf(event));
    return this.runAt(event, this.stepOf(event) + Number(phase === "over"));
  }

  /** Lets an event stand as in this run while `settle` works: a jump may have left its edition behind. */
  during(run: Run, settle: () => void): void {
    this.settled = run;
    settle();
    this.settled = undefined;
  }

  /** The running times of the present edition and of those that follow. */
  coming(event: EventName, editions: number): Span[] {
    return Array.from({ length: editions }, (_, i) => this.runAt(event, this.stepOf(event) + i * lengthsOf(event).length));
  }

  /** Lets a phase begin, with today if it lasts whole days. Events never go back: an earlier phase is the next edition's. */
  begin<E extends EventName>(event: E, phase: PhaseOf<E>): void {
    const lengths = lengthsOf(event);
    const index = lengths.findIndex(([name]) => name === phase);
    if (index < 0) throw new Error(`"${event}" has no phase "${phase}"`);
    const editionsBefore = Math.ceil((this.stepOf(event) - index) / lengths.length);
    const start = lengths[index]![1] % DAY ? this.now() : startOfDay(dayOf(this.now()));
    this.origins.set(event, start - editionsBefore * total(lengths) - total(lengths.slice(0, index)));
  }

  /**
   * Every phase that has begun since the last call, in its order; also those that a jump has left behind. What ends comes before
   * what begins at the same time.
   */
  passed(): Run[] {
    const runs: Run[] = [];
    for (const [event, told] of this.told) {
      const present = this.stepOf(event);
      for (let step = told + 1; step <= present; step++) runs.push(this.runAt(event, step));
      this.told.set(event, Math.max(told, present));
    }
    const begin = ({ phases, phase }: Run): number => phases[phase].startTs;
    return runs.sort((a, b) => begin(a) - begin(b) || Number(a.isOpen) - Number(b.isOpen));
  }

  private stepOf(event: EventName): number {
    const lengths = lengthsOf(event);
    const age = Math.max(0, this.now() - this.origins.get(event)!);
    let left = age % total(lengths);
    return Math.floor(age / total(lengths)) * lengths.length + lengths.findIndex(([, seconds]) => (left -= seconds) < 0);
  }

  private runAt<E extends EventName>(event: E, step: number): Run<E> {
    const lengths = lengthsOf(event);
    const edition = Math.floor(step / lengths.length) + 1;
    let at = this.origins.get(event)! + (edition - 1) * total(lengths);
    const spans = lengths.map(([name, seconds]): [string, Span] => [name, { startTs: at, endTs: (at += seconds) }]);
    const running = spans.filter(([name]) => isOpen(name)).map(([, span]) => span);
    const [startTs, endTs] = [running[0]!.startTs, running.at(-1)!.endTs];
    const phase = lengths[step % lengths.length]![0] as PhaseOf<E>;
    const dayNo = phase === "before" ? 0 : dayOf(Math.min(this.now(), endTs - 1)) - dayOf(startTs) + 1;
    return { event, edition, phase, isOpen: isOpen(phase), startTs, endTs, dayNo, phases: Object.fromEntries(spans) as Run<E>["phases"] };
  }
}
