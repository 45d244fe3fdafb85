import { Component } from "#engine/scene/component";
import { Node } from "#engine/scene/node";
import { ServerClock } from "./server_clock";

/** Whom a timer belongs to: a node, a component, or a record with an id of its own. */
export interface RealTimeTarget {
  readonly uuid?: string;
  readonly id?: string | number;
}

export type RealTimeCallback = () => void;

interface RealTimeTimer {
  target: RealTimeTarget;
  /** The server's time in seconds; NaN never comes. */
  deadline: number;
  /** One made without a delay lets one tick pass first. */
  ready: boolean;
}

/**
 * One-shots in real time, for `GlobalSchedule`: a deadline that passes in the background is met at the first tick after
 * it. They go by the server's clock, since the device's may be set, or rest while it sleeps. There is one timer per
 * callback and target. Callbacks may schedule and cancel whatever they like.
 */
export class RealTimeSchedule {
  private readonly targets = new Map<unknown, Map<RealTimeCallback, RealTimeTimer>>();
  /** The callback that is running, with its target's key. */
  private running?: { callback: RealTimeCallback; key: unknown };

  /** Scheduled again, a timer only gets the new deadline. Without seconds it has none until it is scheduled with some. */
  schedule(callback: RealTimeCallback, target: RealTimeTarget | null | undefined, seconds?: number): void {
    const key = keyOf(target);
    if (!target || !key) {
      console.warn("---target-wrong--");
      return;
    }
    const delay = seconds ?? Number.NaN;
    const deadline = delay > 0 ? ServerClock.serverTime + delay : delay;
    let timers = this.targets.get(key);
    if (!timers) this.targets.set(key, (timers = new Map()));
    const known = timers.get(callback);
    // The walk still comes to a timer that its own callback makes: it must not run twice in one tick.
    const again = this.running?.callback === callback && this.running.key === key;
    if (known) known.deadline = deadline;
    else timers.set(callback, { target, deadline, ready: deadline > 0 && !again });
  }

  unschedule(callback: RealTimeCallback | null | undefined, target: RealTimeTarget | null | undefined): void {
    const key = keyOf(target);
    const timers = this.targets.get(key);
    if (callback && timers?.delete(callback) && !timers.size) this.targets.delete(key);
  }

  /** One tick. Walking a Map reaches what is added meanwhile and passes over what is removed. */
  update(): void {
    if (!this.targets.size) return;
    const now = ServerClock.serverTime;
    for (const timers of this.targets.values()) {
      for (const [callback, timer] of timers) {
        if (!timer.ready) timer.ready = true;
        else if (now >= timer.deadline) this.fire(callback, timer);
      }
    }
  }

  private fire(callback: RealTimeCallback, { target }: RealTimeTimer): void {
    // Removed first: whatever the callback schedules is a timer of its own.
    this.unschedule(callback, target);
    this.running = { callback, key: keyOf(target) };
    try {
      callback.call(target);
    } catch (error) {
      console.error("A real-time timer's callback failed:", error);
    }
    this.running = undefined;
  }
}

/** Engine objects stand for themselves, as a component's uuid changes with its place on the node. */
function keyOf(target: RealTimeTarget | null | undefined): unknown {
  return target instanceof Node || target instanceof Component ? target : target?.uuid || target?.id?.toString();
}
