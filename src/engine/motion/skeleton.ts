import { Container, Matrix as DrawMatrix } from "pixi.js";
import { Component, component } from "../scene/component";
import { Cutout } from "../drawing/cutout";
import { Emitter } from "../scene/emitter";
import { Curve } from "./keyframes";
import { Matrix } from "../scene/matrix";
import { EFFECT_GRAY } from "../drawing/picture_pipe";
import { channels, type MovementData, type PartData, type SkeletonAsset } from "./skeleton_data";

export const SkeletonEvent = {
  /** After each cycle of an animation; the arguments are its name and its track. */
  COMPLETE: "complete",
} as const;

interface Track {
  name: string;
  movement: MovementData;
  loop: boolean;
  time: number;
  /** What follows after the cycle that is running. */
  next: { name: string; loop: boolean }[];
}

/** The offsets that change nothing, in the order of `channels`. */
const REST = [0, 0, 0, 1, 1, 1];
const WIDTH = REST.length;
/** Seconds over which a new animation takes over from the pose it finds. */
const BLEND = 0.12;
/** Code may wait for the end of an animation that a figure lacks: it stands still for this long instead. */
const STILL: MovementData = { duration: 0.5, parts: {} };

const drawn = new DrawMatrix();

/** Shows a cut-out figure and plays its animations; track 0 is the body's, higher tracks add their movement to it. */
@component("Skeleton")
export class Skeleton extends Component {
  static copied = ["data", "skin", "timeScale", "loop", "animation"];

  readonly events = new Emitter();
  /** 2 plays twice as fast. */
  timeScale = 1;
  private figure = new Container();
  private asset: SkeletonAsset | null = null;
  private parts: PartData[] = [];
  private pictures: Cutout[] = [];
  /** For each part the index of the one it hangs on, or -1. */
  private carriers: number[] = [];
  private skinName = "";
  private wanted = "";
  private wantedLoop = true;
  private tracks: (Track | undefined)[] = [];
  private pose: number[] = [];
  private before: number[] = [];
  private blend = 0;
  private _gray = false;

  override onAttach(): void {
    this.node._setSkin(this.figure);
  }
  override onDetach(): void {
    this.events.clear();
    // A listener may end the component in the middle of its update.
    this.tracks = [];
    this.parts = [];
    this.pictures = [];
    this.asset?.decRef();
    this.asset = null;
    // An ended node destroys all it draws by itself.
    if (!this.node.isValid) return;
    this.node._setSkin(null);
    this.figure.destroy({ children: true });
  }

  /** The figure; the component holds it. An animation chosen before starts at once. */
  get data(): SkeletonAsset | null {
    return this.asset;
  }
  set data(asset: SkeletonAsset | null) {
    if (asset === this.asset) return;
    asset?.addRef();
    this.asset?.decRef();
    this.asset = asset;
    for (const old of this.pictures) old.destroy();
    this.tracks = [];
    this.before = [];
    this.parts = asset?.data.parts ?? [];
    this.carriers = this.parts.map((part) => this.parts.findIndex((p) => p.name === part.parent));
    this.pose = this.parts.flatMap(() => REST);
    this.pictures = this.parts.map((part) => {
      const picture = new Cutout();
      picture.zIndex = part.z ?? 0;
      picture.setEffect(this._gray ? EFFECT_GRAY : 0);
      return this.figure.addChild(picture);
    });
    this.figure.sortableChildren = this.parts.some((p) => p.z);
    this.dress();
    if (asset && this.wanted) this.play(this.wanted, this.wantedLoop);
    else this.place();
  }

  /** Draws the figure without its colours. */
  get gray(): boolean {
    return this._gray;
  }
  set gray(gray: boolean) {
    this._gray = gray;
    for (const picture of this.pictures) picture.setEffect(gray ? EFFECT_GRAY : 0);
  }

  /** Which frames the parts show; an unknown skin shows the figure as it is. */
  get skin(): string {
    return this.skinName;
  }
  set skin(name: string) {
    if (name === this.skinName) return;
    this.skinName = name;
    this.dress();
  }

  /** The animation of track 0; setting it plays it as `loop` says. */
  get animation(): string {
    return this.tracks[0]?.name ?? this.wanted;
  }
  set animation(name: string) {
    if (name) this.play(name, this.wantedLoop);
  }
  get loop(): boolean {
    return this.wantedLoop;
  }
  set loop(loop: boolean) {
    this.wantedLoop = loop;
    if (this.tracks[0]) this.tracks[0].loop = loop;
  }

  get animations(): string[] {
    return Object.keys(this.asset?.data.animations ?? {});
  }

  /** Plays an animation from its start, once or for ever; before the figure's data is there it is remembered. */
  play(name: string, loop = false, track = 0): void {
    if (track === 0) {
      this.wanted = name;
      this.wantedLoop = loop;
    }
    if (!this.asset) return;
    this.before = this.tracks[0] ? [...this.pose] : [];
    this.blend = this.before.length ? BLEND : 0;
    this.tracks[track] = { name, loop, movement: this.movement(name), time: 0, next: [] };
    this.place();
  }

  /** Plays an animation after the running cycle of the track, and after those that already wait. */
  queue(name: string, loop = false, track = 0): void {
    const running = this.tracks[track];
    if (running && running.time < running.movement.duration) running.next.push({ name, loop });
    else this.play(name, loop, track);
  }

  /** Ends a track, or all of them; the figure goes back to its rest. */
  stop(track?: number): void {
    if (track === undefined) this.tracks = [];
    else this.tracks[track] = undefined;
    if (!this.tracks[0]) this.wanted = "";
    this.place();
  }

  override update(dt: number): void {
    if (!this.tracks.length || !this.asset) return;
    const passed = dt * Math.max(0, this.timeScale);
    this.blend = Math.max(0, this.blend - passed);
    this.tracks.forEach((t, i) => t && this.advance(t, i, passed));
    this.place();
  }

  private advance(track: Track, index: number, passed: number): void {
    const { duration } = track.movement;
    const over = track.time >= duration;
    track.time += passed;
    // A finished single animation keeps its last pose.
    if (over || track.time < duration - 1e-6) return;
    const next = track.next.shift();
    if (next) {
      this.play(next.name, next.loop, index);
      this.tracks[index]!.next = track.next;
    } else track.time = track.loop ? (track.time - duration) % Math.max(duration, 1e-3) : duration;
    this.events.emit(SkeletonEvent.COMPLETE, track.name, index);
  }

  private movement(name: string): MovementData {
    const known = this.asset!.data.animations[name];
    if (!known) console.warn(`Figure "${this.asset!.name}" has no animation "${name}", only: ${this.animations.join(", ")}`);
    return known ?? STILL;
  }

  private dress(): void {
    const skin = this.asset?.data.skins?.[this.skinName] ?? {};
    this.parts.forEach((part, i) => {
      const frame = this.asset!.atlas.getFrame(skin[part.name] ?? part.frame ?? "");
      this.pictures[i]!.show(frame, part.ax, part.ay);
    });
  }

  /** Adds up what the tracks do and puts every part in its place. */
  private place(): void {
    const { pose } = this;
    const joints: Matrix[] = [];
    this.parts.forEach((part, i) => {
      const at = i * WIDTH;
      this.offsets(part, at);
      const x = (part.x ?? 0) + pose[at]!;
      const y = (part.y ?? 0) + pose[at + 1]!;
      const own = Matrix.from(x, y, (part.angle ?? 0) + pose[at + 2]!, (part.sx ?? 1) * pose[at + 3]!, (part.sy ?? 1) * pose[at + 4]!);
      const m = joints[this.carriers[i]!]?.times(own) ?? own;
      joints.push(m);
      const picture = this.pictures[i]!;
      // The renderer's y points down.
      picture.setFromMatrix(drawn.set(m.a, -m.b, -m.c, m.d, m.tx, -m.ty));
      picture.alpha = ((part.opacity ?? 255) / 255) * Math.max(0, pose[at + 5]!);
    });
  }

  /** The part's offsets from its rest, all tracks together, written into the pose. */
  private offsets(part: PartData, at: number): void {
    const { pose, before } = this;
    const old = before.length ? this.blend / BLEND : 0;
    channels.forEach((channel, c) => {
      const multiplies = c >= 3;
      let value = REST[c]!;
      for (const track of this.tracks) {
        const keys = track?.movement.parts[part.name]?.[channel];
        if (!keys) continue;
        const own = Curve.of(keys).at(track!.time);
        value = multiplies ? value * own : value + own;
      }
      pose[at + c] = old > 0 ? value + (before[at + c]! - value) * old : value;
    });
  }
}
