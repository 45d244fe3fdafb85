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
  speedX: number;
  speedY: number;
  spin: number;
  scale: [number, number];
  opacity: [number, number];
}

const pick = (range: Range): number => (typeof range === "number" ? range : range[0] + (range[1] - range[0]) * random());
const pickBoth = ([from, to]: [Range, Range]): [number, number] => [pick(from), pick(to)];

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
    if (!this.asset || !this.isPlaying) return;
    const { data } = this.asset;
    const passed = dt * Math.max(0, this.speed);
    this.live = this.live.filter((p) => this.move(p, data, passed));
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
    picture.position.set((random() - 0.5) * (data.width ?? 0), (random() - 0.5) * (data.height ?? 0));
    picture.angle = -pick(data.angle ?? 0);
    const particle: Particle = {
      picture,
      age: 0,
      life: Math.max(1e-3, pick(data.life)),
      speedX: Math.cos(direction) * speed,
      speedY: Math.sin(direction) * speed,
      spin: pick(data.spin ?? 0),
      scale: pickBoth(data.scale ?? [1, 1]),
      opacity: pickBoth(data.opacity ?? [255, 0]),
    };
    this.cloud.addChild(picture);
    this.look(particle);
    return particle;
  }

  /** False when its life is over. */
  private move(p: Particle, data: ParticleData, dt: number): boolean {
    p.age += dt;
    if (p.age >= p.life) {
      this.cloud.removeChild(p.picture);
      this.spare.push(p.picture);
      return false;
    }
    p.speedX += (data.gravityX ?? 0) * dt;
    p.speedY += (data.gravityY ?? 0) * dt;
    const { position } = p.picture;
    position.set(position.x + p.speedX * dt, position.y - p.speedY * dt);
    if (p.spin) p.picture.angle -= p.spin * dt;
    this.look(p);
    return true;
  }

  private look({ picture, age, life, scale, opacity }: Particle): void {
    const share = age / life;
    picture.scale.set(scale[0] + (scale[1] - scale[0]) * share);
    picture.alpha = (opacity[0] + (opacity[1] - opacity[0]) * share) / 255;
  }

  private clear(): void {
    for (const { picture } of this.live.splice(0)) {
      this.cloud.removeChild(picture);
      this.spare.push(picture);
    }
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
