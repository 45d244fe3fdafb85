import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { ScheduleCallback } from "#engine/time/scheduler";
import { type RealTimeCallback, RealTimeSchedule, type RealTimeTarget } from "./real_time_schedule";

/** Gives the persistent node the timers that every component has. */
@component("GlobalScheduleImp")
export class GlobalScheduleImp extends Component {}

/** Carries every timer that must outlive a view: frame timers on a persistent node, and one-shots in real time. */
export class GlobalSchedule {
  private static instance?: GlobalSchedule;
  static get Instance(): GlobalSchedule {
    return (GlobalSchedule.instance ??= new GlobalSchedule());
  }

  scheduleNode?: Node;
  readonly scheduler = new RealTimeSchedule();
  private scheduleImp?: GlobalScheduleImp;

  /** Called once at the start with the node "globalSchedule", which carries a `GlobalScheduleImp`. */
  setScheduleNode(node: Node): void {
    this.scheduleNode = node;
    this.scheduleImp = node.getComponent(GlobalScheduleImp) ?? undefined;
  }

  /**
   * Runs the callback `repeat` + 1 times (for ever by default), every `interval` seconds of game time (each frame for 0),
   * the first time after `delay` seconds, or without a delay after one interval. To change a running timer cancel it first.
   */
  schedule(callback: ScheduleCallback, interval?: number, repeat?: number, delay?: number): void {
    this.imp.schedule(callback, interval, repeat, delay);
  }

  /** Runs the callback once after a delay in seconds of game time, or in the next frame. */
  scheduleOnce(callback: ScheduleCallback, delay?: number): void {
    this.imp.scheduleOnce(callback, delay);
  }

  unschedule(callback: ScheduleCallback): void {
    this.imp.unschedule(callback);
  }

  /**
   * Runs the callback once, at the first tick of the server clock after this many real seconds; at the second tick for
   * none or less. Without seconds the callback only loses its former deadline.
   */
  scheduleOnceByRealTime(callback: RealTimeCallback, seconds?: number, target: RealTimeTarget | undefined = this.scheduleNode): void {
    this.scheduler.schedule(callback, target, seconds);
  }

  unscheduleByRealTime(callback: RealTimeCallback, target: RealTimeTarget | undefined = this.scheduleNode): void {
    this.scheduler.unschedule(callback, target);
  }

  /** Looks at the real-time timers; the server clock calls it once a second. */
  update(): void {
    this.scheduler.update();
  }

  private get imp(): GlobalScheduleImp {
    if (!this.scheduleImp) throw new Error("The global timers have no node yet: call setScheduleNode at the start");
    return this.scheduleImp;
  }
}
