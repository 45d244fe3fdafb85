import type { Vec2 } from "../scene/geometry";
import { clock } from "../time/time";

/** Taps within this distance are at one place. */
const NEAR = 40;
/** In milliseconds, as all that follow: a second tap so soon belongs to the first. */
const DOUBLE = 300;
/** So long after a surprise, a finger that was on its way to something else still comes down. */
const ON_THE_WAY = 350;
/** Whoever taps only after so long has paused, and has seen what changed so long ago. */
const PAUSE = 600;

/**
 * Tells which taps are stray. A tap means what lay there when the finger set out; if that has changed since, it presses nothing.
 * Whoever changes something on the screen says here how:
 * - `screenChanged` and `targetChanged`: a tap has led to it. The player expects that, and may soon tap on what is new. Stray is
 *   only what still belongs to that tap: the second half of a double tap, or a finger that has tapped on until the answer came.
 * - `changesByItself`: nobody expects it, so for a moment every tap is stray.
 * - `awaitPause` of a button that now pays or gives up something: it hears no finger that taps on there without a pause.
 *
 * Who waits for an answer keeps `lastTap`, and hands it in when that has come: only a finger still there is concerned.
 */
class TapGuard {
  /** The last one that was heard. */
  lastTap = new Tap({ x: 0, y: 0 }, -Infinity, "");
  /** When the finger that taps began to do so at its place, without a pause. */
  tappingSince = 0;
  /** When the screen last changed, if it did since a finger came down that is no stray one. */
  changedAt = -Infinity;
  /** Where and when a finger last came down, heard or not. */
  private lastDown = { at: { x: 0, y: 0 }, time: 0 };
  /** Everywhere, or at one place. */
  surprise: { ends: number; at?: Vec2 } = { ends: 0 };

  /** The finger may still go on where the last tap was. */
  get isTapping(): boolean {
    return clock.elapsed() - this.lastTap.time < PAUSE;
  }

  /** Other things may lie there now; what was tapped still means the same. */
  screenChanged(): void {
    this.changedAt = clock.elapsed();
  }

  /** The very thing that was tapped now stands for something else, such as the next applicant. */
  targetChanged(tap = this.lastTap): void {
    const { lastTap } = this;
    if (!isNear(lastTap.at, tap.at)) return;
    this.screenChanged();
    lastTap.receiver = "";
    this.answered(tap);
  }

  /** What a tap has asked for is there, or about to open: whoever has tapped there again meanwhile still goes on for a moment. */
  answered(tap: Tap): void {
    const { lastTap } = this;
    if (lastTap !== tap && isNear(lastTap.at, tap.at)) lastTap.answeredAt = clock.elapsed();
  }

  /** With a tap, only for a finger that comes down there again: it has waited long for this. */
  changesByItself(tap?: Tap): void {
    this.surprise = { ends: clock.elapsed() + ON_THE_WAY, at: tap?.at };
  }

  /** Judges a finger that comes down, and takes note of it: ask only once for each, with the id of the node below it. */
  isStray(at: Vec2, time: number, receiver?: string): boolean {
    const { lastTap, changedAt, lastDown, surprise } = this;
    // From one start to the next: whoever isn't heard presses longer.
    if (!isNear(at, lastDown.at) || time - lastDown.time > PAUSE) this.tappingSince = time;
    this.lastDown = { at, time };
    // Who has tapped on while he waited is still at it when the answer comes, however slowly he taps, but not at what changes later.
    const goesOn = time - lastTap.time <= DOUBLE || changedAt - lastTap.answeredAt < PAUSE;
    if (time - changedAt <= PAUSE && goesOn && isNear(at, lastTap.at) && receiver !== lastTap.receiver) {
      lastTap.time = time;
      return true;
    }
    if (time < surprise.ends && isNear(at, surprise.at ?? at)) return true;
    // It has come down for what lies there now.
    this.changedAt = -Infinity;
    surprise.ends = 0;
    return false;
  }
}

/** A tap that was heard. */
export class Tap {
  /** When what an earlier tap here had asked for came, if it came after this one. */
  answeredAt = -Infinity;

  constructor(
    readonly at: Vec2,
    /** When it ended, or the last stray one that belongs to it began. */
    public time: number,
    /** The id of the node that it was for; empty once that means something else. */
    public receiver: string,
  ) {}
}

export const tapGuard = new TapGuard();

const isNear = (a: Vec2, b: Vec2): boolean => Math.hypot(a.x - b.x, a.y - b.y) <= NEAR;
