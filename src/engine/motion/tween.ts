import { type Easing, type EasingName, easings } from "./easing";
import type { Vec2 } from "../scene/geometry";
import { type Setter, setterOf } from "./setters";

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

/** A step that takes time; on its own it only waits. */
class Timed implements Step {
  private time = 0;
  private readonly easing: Easing;
  private readonly onUpdate: StepOptions<never>["onUpdate"];
  constructor(
    protected readonly target: Record<string, number>,
    private readonly duration: number,
    { easing = "linear", onUpdate }: StepOptions<never> = {},
  ) {
    this.easing = typeof easing === "function" ? easing : easings[easing];
    this.onUpdate = onUpdate;
  }
  start(): void {
    this.time = 0;
  }
  run(dt: number): number {
    this.time += dt;
    // A hair of tolerance, as sums of frame times are never exact.
    const share = this.time >= this.duration - 1e-6 ? 1 : this.time / this.duration;
    const ratio = this.easing(share);
    this.apply(ratio);
    this.onUpdate?.(this.target as never, ratio);
    return share < 1 ? -1 : Math.max(0, this.time - this.duration);
  }
  protected apply(_ratio: number): void {}
}

class Move extends Timed {
  private readonly setters: Setter[] = [];
  /** For each property where it starts and how far it goes. */
  private readonly ways: number[] = [];
  constructor(
    target: object,
    duration: number,
    options: StepOptions<never>,
    private readonly values: Record<string, number>,
    private readonly relative: boolean,
  ) {
    super(target as Record<string, number>, duration, options);
  }
  override start(): void {
    super.start();
    const { target, values, setters, ways } = this;
    let i = 0;
    for (const key in values) {
      const from = target[key]!;
      setters[i] = setterOf(key);
      ways[2 * i] = from;
      ways[2 * i + 1] = this.relative ? values[key]! : values[key]! - from;
      i++;
    }
  }
  protected override apply(ratio: number): void {
    const { target, setters, ways } = this;
    for (let i = 0; i < setters.length; i++) setters[i]!(target, ways[2 * i]! + ways[2 * i + 1]! * ratio);
  }
}

class Arc extends Timed {
  private from: Vec2 = { x: 0, y: 0 };
  constructor(
    target: object,
    duration: number,
    options: StepOptions<never>,
    private readonly control: Vec2,
    private readonly end: Vec2,
  ) {
    super(target as Record<string, number>, duration, options);
  }
  override start(): void {
    super.start();
    this.from = { x: this.target.x!, y: this.target.y! };
  }
  protected override apply(t: number): void {
    const { target, from, control, end } = this;
    const u = 1 - t;
    target.x = u * u * from.x + 2 * u * t * control.x + t * t * end.x;
    target.y = u * u * from.y + 2 * u * t * control.y + t * t * end.y;
  }
}

class Call implements Step {
  constructor(private readonly callback: () => void) {}
  start(): void {}
  run(dt: number): number {
    this.callback.call(undefined);
    return dt;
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
  private stopped!: () => boolean;

  constructor(readonly target: T) {}

  /** Moves properties to these values, from what they are when the step starts. */
  to(duration: number, values: Values<T>, options: StepOptions<T> = {}): this {
    return this.add(new Move(this.target, duration, options, values as Record<string, number>, false));
  }

  /** Moves properties by these differences. */
  by(duration: number, values: Values<T>, options: StepOptions<T> = {}): this {
    return this.add(new Move(this.target, duration, options, values as Record<string, number>, true));
  }

  /** Moves x and y along a quadratic curve to `end`, drawn towards `control`. */
  curve(duration: number, control: Vec2, end: Vec2, options: StepOptions<T> = {}): this {
    return this.add(new Arc(this.target, duration, options, control, end));
  }

  delay(seconds: number): this {
    return this.add(new Timed(this.target as Record<string, number>, seconds));
  }

  call(callback: () => void): this {
    return this.add(new Call(callback));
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
    const root = (this.root = new Sequence(this.steps));
    // A step's callback may stop the tween or start it anew: the steps behind it must not run then.
    this.stopped = () => this.root !== root;
    root.start();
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
    const { root, stopped } = this;
    if (!root) return true;
    if (root.run(dt * this.factor, stopped) >= 0 && !stopped()) this.root = null;
    return this.root === null;
  }

  private add(step: Step): this {
    this.steps.push(step);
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
    for (const tween of this.running) tween.stop();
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
