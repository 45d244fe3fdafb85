export type ScheduleCallback = (dt: number) => void;

/** What a timer belongs to: the callback's receiver, which may let its timers rest. */
export interface ScheduleTarget {
  enabledInHierarchy?: boolean;
  isValid?: boolean;
}

export interface ScheduleOptions {
  /** Seconds of game time between runs; 0 is every frame. */
  interval?: number;
  /** Further runs after the first; endless by default. */
  repeat?: number;
  /** Seconds before the first run; without any it comes after one interval. */
  delay?: number;
}

/** Seconds of one tick. */
export const TICK = 1 / 60;

/**
 * Makes a callback for every frame out of one for every tick: it runs sixty times a second on any display, so several
 * times in a long frame and not at all in a short one. `this.schedule(inTicks(() => this.tick()))`
 */
export function inTicks(tick: () => void): ScheduleCallback {
  let owed = 0;
  return (dt) => {
    for (owed += dt; owed > TICK - 1e-6; owed -= TICK) tick();
  };
}

interface Timer {
  callback: ScheduleCallback;
  target: ScheduleTarget;
  interval: number;
  left: number;
  wait: number;
  since: number;
  /** Frame in which it was made; it never runs in the same one. */
  born: number;
  dead: boolean;
}

/** Frame timers of the whole game: they run on game time and stop with the frame loop. */
class Scheduler {
  private readonly timers = new Map<ScheduleTarget, Timer[]>();
  private frame = 0;

  /** One timer per callback and target: scheduling it again changes the running one. */
  schedule(callback: ScheduleCallback, target: ScheduleTarget, options: ScheduleOptions = {}): void {
    const { interval = 0, repeat = Number.POSITIVE_INFINITY, delay = 0 } = options;
    const list = this.timers.get(target) ?? [];
    if (!list.length) this.timers.set(target, list);
    const known = list.find((t) => t.callback === callback && !t.dead);
    if (known) {
      known.interval = interval;
      known.left = repeat + 1;
      return;
    }
    list.push({
      callback,
      target,
      interval,
      left: repeat + 1,
      wait: delay > 0 ? delay : interval,
      since: 0,
      born: this.frame,
      dead: false,
    });
  }

  unschedule(callback: ScheduleCallback, target: ScheduleTarget): void {
    const list = this.timers.get(target);
    const timer = list?.find((t) => t.callback === callback && !t.dead);
    if (timer) this.end(timer);
  }

  unscheduleTarget(target: ScheduleTarget): void {
    for (const timer of this.timers.get(target) ?? []) timer.dead = true;
    this.timers.delete(target);
  }

  /** Opens a frame: what is scheduled from here on runs in the next one. */
  beginFrame(): void {
    this.frame++;
  }

  /** Runs what is due; at most one run of a timer a frame, the rest of a long frame is dropped. */
  update(dt: number): void {
    for (const [target, list] of [...this.timers]) {
      if (target.enabledInHierarchy === false || target.isValid === false) continue;
      for (const timer of [...list]) {
        if (timer.dead || timer.born === this.frame) continue;
        timer.since += dt;
        // A hair of tolerance: 60 frames of 1/60 s are one second.
        if (timer.since < timer.wait - 1e-6) continue;
        const passed = timer.since;
        timer.since = timer.interval > 0 ? (timer.since - timer.wait) % timer.interval : 0;
        if (timer.interval - timer.since < 1e-6) timer.since = 0;
        timer.wait = timer.interval;
        if (--timer.left <= 0) this.end(timer);
        try {
          timer.callback.call(timer.target, passed);
        } catch (error) {
          console.error("A timer's callback failed:", error);
        }
      }
    }
  }

  /** How many timers are running, for tests that look for leftovers. */
  get count(): number {
    let count = 0;
    for (const list of this.timers.values()) count += list.length;
    return count;
  }

  clear(): void {
    for (const list of this.timers.values()) for (const timer of list) timer.dead = true;
    this.timers.clear();
  }

  private end(timer: Timer): void {
    timer.dead = true;
    const list = this.timers.get(timer.target);
    if (!list) return;
    const at = list.indexOf(timer);
    if (at >= 0) list.splice(at, 1);
    if (!list.length) this.timers.delete(timer.target);
  }
}

export const scheduler = new Scheduler();
