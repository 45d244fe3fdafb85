import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { Component, component } from "#engine/scene/component";
import type { Label } from "#engine/text/label";
import type { RichText } from "#engine/text/rich_text";
import { clock } from "#engine/time/time";

export interface CountdownOptions {
  /** The text for the seconds left, which are above 0; "1天01:01:01" by default. */
  text?: (left: number) => string;
  /** The text once the time is up, and while the end is unknown; empty by default. */
  over?: string;
  /** Called once when the time is up, and never from within `countDown`. */
  onEnd?: () => void;
}

/** In server seconds; a function for an end that the server may move while it is shown. */
export type End = number | (() => number);

export const momentOf = (end: End): number => (typeof end === "function" ? end() : end);

/** Milliseconds between two ends: a screen that asks the server at the end may be told the same end again. */
const PAUSE = 1000;

/** Keeps its node's text in step with the server's clock; `countDown` adds it. */
@component("Countdown")
export class Countdown extends Component {
  private running?: CountdownOptions & { label: Label | RichText; end: End };
  private shown = Number.NaN;
  private endedAt = Number.NEGATIVE_INFINITY;

  run(label: Label | RichText, end: End, options: CountdownOptions): void {
    this.running = { ...options, label, end };
    this.shown = Number.NaN;
    this.draw();
    if (!momentOf(end)) this.stop();
  }

  stop(): void {
    this.running = undefined;
  }

  override update(): void {
    if (!this.running || this.draw() > 0 || clock.elapsed() - this.endedAt < PAUSE) return;
    const { onEnd } = this.running;
    this.endedAt = clock.elapsed();
    this.stop();
    onEnd?.();
  }

  /** Gives the seconds left. */
  private draw(): number {
    const { label, end, text = TimeUtils.CD2Str, over = "" } = this.running!;
    const left = Math.max(0, Math.ceil(momentOf(end) - ServerClock.serverTime));
    if (left !== this.shown) label.text = left ? text(left) : over;
    return (this.shown = left);
  }
}

/**
 * Lets any label count down to `end`, in server seconds, in place of what it counted before. An end of 0 or none is
 * unknown and never comes. It rests while the label is hidden and ends with it: there is no timer to clear.
 *
 *     countDown(this.lblTime, info.finishTick, { text: (left) => `${TimeUtils.CD2Str(left)}后刷新`, onEnd: () => this.ask() });
 */
export function countDown(label: Label | RichText, end: End | undefined, options: CountdownOptions = {}): void {
  (label.getComponent(Countdown) ?? label.node.addComponent(Countdown)).run(label, end ?? 0, options);
}

/** Leaves the label's text to its owner again, as a reused cell needs it. */
export function stopCountDown(label: Label | RichText): void {
  label.getComponent(Countdown)?.stop();
}
