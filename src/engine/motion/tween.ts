import { type Easing, type EasingName, easings } from "./easing";
import type { Vec2 } from "../scene/geometry";
import { setterOf } from "./setters";

/** What a tween can move: any object; one that is no longer valid ends its tweens. */
type Target = object;
type Values<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface StepOptions<T = unknown> {
  easing?: EasingName | Easing;
  /** Called each frame of the step with the eased share of the way. */
  onUpdate?: (target: T, ratio: number) => void;
}

/** One piece of a tween: gets the time and answers how much of it was left over, or -1 while it needs more. */
interface Step {
  start(): void;
  run(dt: number, stopped: () => boolean): number;
}

class Timed implements Step {
  private time = 0;
  private apply: (ratio: number) => void = () => {};
  constructor(
    private readonly duration: number,
    private readonly prepare: () => (ratio: number) => void,
    private readonly easing: Easing = easings.linear,
  ) {}
  start(): void {
    this.time = 0;
    this.apply = this.prepare();
  }
  run(dt: number): number {
    this.time += dt;
    // A hair of tolerance, as sums of frame times are never exact.
    const share = this.time >= this.duration - 1e-6 ? 1 : this.time / this.duration;
    this.apply(this.easing(share));
    return share < 1 ? -1 : Math.max(0, this.time - this.duration);
  }
}

class Sequence implements Step {
  private at = 0;
  private round = 0;
  constructor(
    private readonly steps: Step[],
    private readonly times = 1,
  ) {}
  start(): void {
    this.round = 0;
    this.begin();
  }
  private begin(): void {
    this.at = 0;
    this.steps[0]?.start();
  }
  run(dt: number, stopped: () => boolean): number {
    let left = dt;
    // An endless sequence without any duration must not hang the frame.
    for (let guard = 0; guard < 1000; guard++) {
      const step = this.steps[this.at];
      if (!step) {
        if (++this.round >= this.times || !this.steps.length) return left;
        this.begin();
        continue;
      }
      left = step.run(left, stopped);
      if (left < 0 || stopped()) return -1;
      this.at++;
      this.steps[this.at]?.start();
    }
    return -1;
  }
}

class Parallel implements Step {
  private left: number[] = [];
  constructor(private readonly steps: Step[]) {}
  start(): void {
    this.left = this.steps.map(() => -1);
    for (const s of this.steps) s.start();
  }
  run(dt: number, stopped: () => boolean): number {
    this.steps.forEach((s, i) => {
      if (stopped()) return;
      this.left[i] = this.left[i]! < 0 ? s.run(dt, stopped) : this.left[i]! + dt;
    });
    return this.left.some((l) => l < 0) ? -1 : Math.min(dt, ...this.left);
  }
}

/** A movement of an object's numbers over game time; built step by step, then started. */
export class Tween<T extends Target = Target> {
  steps: Step[] = [];
  private root: Sequence | null = null;
  private factor = 1;

  constructor(readonly target: T) {}

  /** Moves properties to these values, from what they are when the step starts. */
  to(duration: number, values: Values<T>, options: StepOptions<T> = {}): this {
    return this.move(duration, options, (from, key) => (values as Record<string, number>)[key]! - from, values);
  }

  /** Moves properties by these differences. */
  by(duration: number, values: Values<T>, options: StepOptions<T> = {}): this {
    return this.move(duration, options, (_from, key) => (values as Record<string, number>)[key]!, values);
  }

  /** Moves x and y along a quadratic curve to `end`, drawn towards `control`. */
  curve(duration: number, control: Vec2, end: Vec2, options: StepOptions<T> = {}): this {
    const target = this.target as unknown as Vec2;
    return this.timed(duration, options, () => {
      const x = target.x;
      const y = target.y;
      return (t) => {
        const u = 1 - t;
        target.x = u * u * x + 2 * u * t * control.x + t * t * end.x;
        target.y = u * u * y + 2 * u * t * control.y + t * t * end.y;
      };
    });
  }

  delay(seconds: number): this {
    this.steps.push(new Timed(seconds, () => () => {}));
    return this;
  }

  call(callback: () => void): this {
    this.steps.push({
      start: () => {},
      run: (dt) => {
        callback();
        return dt;
      },
    });
    return this;
  }

  /** Appends the steps of other tweens, one after the other; their own targets are moved. */
  then(...others: { steps: Step[] }[]): this {
    for (const t of others) this.steps.push(new Sequence(t.steps));
    return this;
  }

  /** Runs other tweens side by side; the longest one ends the step. */
  parallel(...others: { steps: Step[] }[]): this {
    this.steps.push(new Parallel(others.map((t) => new Sequence(t.steps))));
    return this;
  }

  /** Runs everything built so far this many times in all. */
  repeat(times: number): this {
    this.steps = [new Sequence(this.steps, times)];
    return this;
  }

  repeatForever(): this {
    return this.repeat(Number.POSITIVE_INFINITY);
  }

  /** 2 runs twice as fast. */
  speed(factor: number): this {
    this.factor = factor;
    return this;
  }

  start(): this {
    this.root = new Sequence(this.steps);
    this.root.start();
    tweens.add(this);
    return this;
  }

  stop(): void {
    this.root = null;
    tweens.remove(this);
  }

  get running(): boolean {
    return this.root !== null;
  }

  /** Moves on by a frame; true when the tween has ended. */
  _run(dt: number): boolean {
    if ((this.target as { isValid?: boolean }).isValid === false) {
      this.root = null;
      return true;
    }
    const root = this.root;
    if (!root) return true;
    // A step's callback may stop the tween or start it anew: the steps behind it must not run then.
    const stopped = () => this.root !== root;
    if (root.run(dt * this.factor, stopped) >= 0 && !stopped()) this.root = null;
    return this.root === null;
  }

  private move(duration: number, options: StepOptions<T>, way: (from: number, key: string) => number, values: object): this {
    const target = this.target as Record<string, number>;
    return this.timed(duration, options, () => {
      const parts = Object.keys(values).map((key) => ({ set: setterOf(key), from: target[key]!, way: way(target[key]!, key) }));
      return (t) => {
        for (const p of parts) p.set(target, p.from + p.way * t);
      };
    });
  }

  private timed(duration: number, options: StepOptions<T>, prepare: () => (t: number) => void): this {
    const easing = typeof options.easing === "function" ? options.easing : easings[options.easing ?? "linear"];
    const { onUpdate } = options;
    const { target } = this;
    const full = (): ((t: number) => void) => {
      const apply = prepare();
      return onUpdate
        ? (t) => {
            apply(t);
            onUpdate(target, t);
          }
        : apply;
    };
    this.steps.push(new Timed(duration, full, easing));
    return this;
  }
}

type AnyTween = Pick<Tween, "target" | "stop" | "_run">;

/** All running tweens; the app moves them on each frame. */
class Tweens {
  private running = new Set<AnyTween>();

  add(tween: AnyTween): void {
    this.running.add(tween);
  }
  remove(tween: AnyTween): void {
    this.running.delete(tween);
  }

  update(dt: number): void {
    for (const tween of [...this.running]) {
      if (!this.running.has(tween)) continue;
      try {
        if (tween._run(dt)) this.running.delete(tween);
      } catch (error) {
        this.running.delete(tween);
        console.error("A tween failed:", error);
      }
    }
  }

  stopTarget(target: object): void {
    for (const tween of [...this.running]) if (tween.target === target) tween.stop();
  }

  get count(): number {
    return this.running.size;
  }
  clear(): void {
    this.running.clear();
  }
}

export const tweens = new Tweens();

/** Begins a movement of this object; nothing moves before `start`. */
export function tween<T extends Target>(target: T): Tween<T> {
  return new Tween(target);
}

/** Stops every running tween of this object. */
export function stopTweens(target: object): void {
  tweens.stopTarget(target);
}
