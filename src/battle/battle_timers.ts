import { scheduler, type ScheduleCallback } from "#engine/time/scheduler";

/** Timers on game time that end together. Unlike a component's they go on while its node is hidden. */
export class BattleTimers {
  /** Calls back once. The same callback, given again, waits anew. Returns it, for `cancel`. */
  after(seconds: number, callback: ScheduleCallback): ScheduleCallback {
    this.cancel(callback);
    scheduler.schedule(callback, this, { repeat: 0, delay: seconds });
    return callback;
  }

  /** Calls back at this interval (0 is each frame), the first time after `delay` or else after one interval. */
  every(interval: number, callback: ScheduleCallback, { times = Number.POSITIVE_INFINITY, delay = 0 } = {}): ScheduleCallback {
    this.cancel(callback);
    if (times > 0) scheduler.schedule(callback, this, { interval, repeat: times - 1, delay });
    return callback;
  }

  cancel(callback: ScheduleCallback | undefined): void {
    if (callback) scheduler.unschedule(callback, this);
  }

  clear(): void {
    scheduler.unscheduleTarget(this);
  }

  declare readonly isValid?: boolean;
}

/** The timers of all that a fight shows. They end before the parts are reset for the next fight, and when the battle is left. */
export const battleTimers = new BattleTimers();
