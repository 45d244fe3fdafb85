import { Container } from "pixi.js";
import { Component, component } from "../scene/component";
import { Cutout } from "../drawing/cutout";
import { Emitter } from "../scene/emitter";
import type { Node } from "../scene/node";
// Registers how particle files are loaded.
import "./particles_data";
import type { ParticleAsset, ParticleData, Range } from "./particles_data";
import { random } from "../time/time";

export const ParticlesEvent = {
  /** When the last particle of a run that ends by itself or was stopped is gone. */
  FINISHED: "finished",
} as const;

interface Particle {
  picture: Cutout;
  age: number;
  life: number;
  x: number;
  y: number;
  speedX: number;
  speedY: number;
  spin: number;
  scaleFrom: number;
  scaleTo: number;
  opacityFrom: number;
  opacityTo: number;
}

const pick = (range: Range): number => (typeof range === "number" ? range : range[0] + (range[1] - range[0]) * random());

/** Shows sparks, smoke and petals as a particle file describes them; starts by itself. */
@component("Particles")
export class Particles extends Component {
  static copied = ["data", "speed"];

  readonly events = new Emitter();
  /** 2 runs twice as fast. */
  speed = 1;
  private readonly cloud = new Container();
  private asset: ParticleAsset | null = null;
  private live: Particle[] = [];
  private spare: Cutout[] = [];
  private running = false;
  private time = 0;
  /** Particles due, with the fraction of the next one. */
  private due = 0;

  override onAttach(): void {
    this.node._setSkin(this.cloud);
  }
  override onDetach(): void {
    this.events.clear();
    this.asset?.decRef();
    this.asset = null;
    this.live = [];
    for (const picture of this.spare.splice(0)) picture.destroy();
    // An ended node destroys all it draws by itself.
    if (!this.node.isValid) return;
    this.node._setSkin(null);
    this.cloud.destroy({ children: true });
  }

  /** The particle file; the component holds it and starts it. */
  get data(): ParticleAsset | null {
    return this.asset;
  }
  set data(asset: ParticleAsset | null) {
    if (asset === this.asset) return;
    asset?.addRef();
    this.clear();
    for (const picture of this.spare.splice(0)) picture.destroy();
    this.asset?.decRef();
    this.asset = asset;
    if (asset) this.restart();
    else this.running = false;
  }

  /** Removes what is there and begins anew. */
  restart(): void {
    this.clear();
    this.time = 0;
    this.due = this.asset?.data.burst ?? 0;
    this.running = this.asset !== null;
  }

  /** No more are born; those that live end as they would. */
  stop(): void {
    this.running = false;
  }

  /** True while particles are born or live. */
  get isPlaying(): boolean {
    return this.running || this.live.length > 0;
  }

  override update(dt: number): void {
    if (!this.isPlaying || !this.asset) return;
    const { data } = this.asset;
    const passed = dt * Math.max(0, this.speed);
    this.moveAll(data, passed);
    if (this.running) {
      const end = data.duration ?? (data.rate ? Number.POSITIVE_INFINITY : 0);
      this.due += (data.rate ?? 0) * Math.max(0, Math.min(passed, end - this.time));
      this.time += passed;
      for (; this.due >= 1 - 1e-6; this.due--) this.live.push(this.bear(data));
      if (this.time >= end) this.running = false;
    }
    if (!this.isPlaying) this.events.emit(ParticlesEvent.FINISHED);
  }

  private makePicture({ color = "#ffffff", glow }: ParticleData): Cutout {
    const picture = new Cutout();
    picture.show(this.asset!.frame);
    picture.tint = color;
    if (glow) picture.blendMode = "add";
    return picture;
  }

  private bear(data: ParticleData): Particle {
    const picture = this.spare.pop() ?? this.makePicture(data);
    const direction = (pick(data.direction ?? 90) * Math.PI) / 180;
    const speed = pick(data.speed ?? 0);
    const x = (random() - 0.5) * (data.width ?? 0);
    const y = (random() - 0.5) * (data.height ?? 0);
    picture.angle = -pick(data.angle ?? 0);
    const particle: Particle = {
      picture,
      age: 0,
      life: Math.max(1e-3, pick(data.life)),
      x,
      y,
      speedX: Math.cos(direction) * speed,
      speedY: Math.sin(direction) * speed,
      spin: pick(data.spin ?? 0),
      scaleFrom: pick(data.scale?.[0] ?? 1),
      scaleTo: pick(data.scale?.[1] ?? 1),
      opacityFrom: pick(data.opacity?.[0] ?? 255),
      opacityTo: pick(data.opacity?.[1] ?? 0),
    };
    this.cloud.addChild(picture);
    this.look(particle);
    return particle;
  }

  private moveAll({ gravityX = 0, gravityY = 0 }: ParticleData, dt: number): void {
    const { live } = this;
    let kept = 0;
    for (const p of live) {
      p.age += dt;
      if (p.age >= p.life) {
        this.putAway(p);
        continue;
      }
      p.speedX += gravityX * dt;
      p.speedY += gravityY * dt;
      p.x += p.speedX * dt;
      p.y -= p.speedY * dt;
      if (p.spin) p.picture.angle -= p.spin * dt;
      this.look(p);
      live[kept++] = p;
    }
    if (kept < live.length) live.length = kept;
  }

  private look(p: Particle): void {
    const { picture } = p;
    const share = p.age / p.life;
    picture.position.set(p.x, p.y);
    picture.scale.set(p.scaleFrom + (p.scaleTo - p.scaleFrom) * share);
    picture.alpha = (p.opacityFrom + (p.opacityTo - p.opacityFrom) * share) / 255;
  }

  private putAway({ picture }: Particle): void {
    this.cloud.removeChild(picture);
    this.spare.push(picture);
  }

  private clear(): void {
    for (const p of this.live.splice(0)) this.putAway(p);
  }
}

/** Starts every particle system below a node anew. */
export function restartParticles(node: Node): void {
  for (const p of node.getComponentsInChildren(Particles)) p.restart();
}

/** Stops every particle system below a node. */
export function stopParticles(node: Node): void {
  for (const p of node.getComponentsInChildren(Particles)) p.stop();
}
