// Registers how clips are loaded.
import "../drawing/clip";
import type { Clip } from "../drawing/clip";
import { Component, component } from "../scene/component";
import { Emitter } from "../scene/emitter";
import { ClipBinding } from "./clip_binding";

export const AnimationEvent = {
  /** Once per play, after its last cycle; the argument is the AnimationState. */
  FINISHED: "finished",
} as const;

/** How one clip of an Animation plays: speed, number of cycles and where it stands. */
export class AnimationState {
  speed: number;
  /** Cycles of one play; Infinity plays until it is stopped. */
  repeatCount: number;
  time = 0;
  /** Cycles completed since `play`. */
  cycles = 0;
  isPlaying = false;
  /** Counts the plays, so that an event handler that starts the clip anew is noticed. */
  run = 0;
  binding: ClipBinding | null = null;

  constructor(readonly clip: Clip) {
    this.speed = clip.data.speed ?? 1;
    this.repeatCount = clip.data.loop ? Number.POSITIVE_INFINITY : 1;
  }
  get name(): string {
    return this.clip.name;
  }
  get duration(): number {
    return this.clip.duration;
  }
  /** "once" is one cycle, "loop" goes on until it is stopped or `repeatCount` says how often. */
  get wrapMode(): "once" | "loop" {
    return this.repeatCount === 1 ? "once" : "loop";
  }
  set wrapMode(mode: "once" | "loop") {
    this.repeatCount = mode === "once" ? 1 : Number.POSITIVE_INFINITY;
  }
}

/** Plays clips on its node and the nodes below: effects, button halos, frame animations. */
@component("Animation")
export class Animation extends Component {
  static copied = ["clips", "defaultClip", "playOnLoad"];

  readonly events = new Emitter();
  playOnLoad = false;
  private readonly states = new Map<string, AnimationState>();
  private first = "";
  private current: AnimationState | null = null;
  private paused = false;

  get clips(): Clip[] {
    return [...this.states.values()].map((s) => s.clip);
  }
  set clips(clips: (Clip | null)[]) {
    const held = [...this.states.values()];
    this.stop();
    this.states.clear();
    for (const clip of clips) if (clip) this.addClip(clip);
    for (const { clip } of held) clip.decRef();
  }

  /** The clip that `play` without a name plays: the first one unless another is chosen. */
  get defaultClip(): string {
    return this.first || (this.states.keys().next().value ?? "");
  }
  set defaultClip(name: string) {
    this.first = name;
  }

  /** Adds a clip and holds it as long as the component lives; one of the same name is replaced. */
  addClip(clip: Clip): AnimationState {
    const known = this.states.get(clip.name);
    if (known?.clip === clip) return known;
    if (known === this.current) this.stop();
    const state = new AnimationState(clip);
    this.states.set(clip.name, state);
    clip.addRef();
    known?.clip.decRef();
    return state;
  }

  /** How a clip plays, the default one without a name; nothing when there is no such clip. */
  getState(name = this.defaultClip): AnimationState | null {
    return this.states.get(name) ?? null;
  }

  /** Starts a clip from its beginning and ends the one that plays. */
  play(name = this.defaultClip): AnimationState | null {
    const state = this.getState(name);
    if (!state) {
      if (name) console.warn(`The animation on "${this.node.name}" has no clip "${name}", only: ${[...this.states.keys()].join(", ")}`);
      return null;
    }
    this.stop();
    this.current = state;
    this.paused = false;
    state.run++;
    state.isPlaying = true;
    state.time = 0;
    state.cycles = 0;
    if (!state.binding?.stillFits) state.binding = new ClipBinding(this.node, state.clip);
    this.pose(state);
    return state;
  }

  /** Ends the play where it stands, without a finished event. */
  stop(): void {
    if (this.current) this.current.isPlaying = false;
    this.current = null;
  }
  pause(): void {
    this.paused = true;
  }
  resume(): void {
    this.paused = false;
  }
  get isPlaying(): boolean {
    return this.current !== null && !this.paused;
  }

  override onEnable(): void {
    if (this.playOnLoad && !this.current) this.play();
  }

  override update(dt: number): void {
    const state = this.current;
    if (!state || this.paused) return;
    const { run, clip } = state;
    let left = dt * Math.max(0, state.speed);
    // A clip without length is over at once.
    const length = Math.max(clip.duration, 1e-3);
    while (left > 0 && state.isPlaying && state.run === run) {
      const from = state.time;
      const cycleEnds = from + left >= length - 1e-6;
      const to = cycleEnds ? length : from + left;
      left = cycleEnds ? from + left - length : 0;
      state.time = to;
      for (const { time, call, args } of clip.calls) {
        const passed = (time > from || (time === 0 && from === 0)) && time <= to;
        if (passed && state.run === run) this.call(call, args);
      }
      if (!cycleEnds || state.run !== run || !state.isPlaying) continue;
      if (++state.cycles < state.repeatCount) state.time = 0;
      else {
        this.pose(state);
        this.stop();
        this.events.emit(AnimationEvent.FINISHED, state);
        return;
      }
    }
    if (state.isPlaying && state.run === run) this.pose(state);
  }

  override onDetach(): void {
    this.clips = [];
    this.events.clear();
  }

  private pose(state: AnimationState): void {
    state.binding?.pose(state.time);
  }

  private call(name: string, args: unknown[] = []): void {
    for (const c of [...this.node.components]) {
      const method = (c as unknown as Record<string, unknown>)[name];
      if (typeof method === "function") method.apply(c, args);
    }
  }
}
