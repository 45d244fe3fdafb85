import type { Node } from "#engine/scene/node";
import { Particles, ParticlesEvent } from "#engine/motion/particles";
import type { ParticleAsset } from "#engine/motion/particles_data";
import { PooledEffect } from "./effect_base";

/** The particle system "effect/particle/<name>"; a counted one runs as often as its file lets it end. */
export class ParticleEffect extends PooledEffect<"particle"> {
  protected readonly type = "particle";
  protected override readonly registers = false;
  private particle: Particles | null = null;

  get speed(): number {
    return this.particle?.speed ?? 0;
  }
  set speed(speed: number) {
    if (this.particle) this.particle.speed = speed;
  }

  protected pathOf(name: string): string {
    return `effect/particle/${name}`;
  }

  protected show(node: Node, data: ParticleAsset): void {
    const particle = node.getComponent(Particles) ?? node.addComponent(Particles);
    this.particle = particle;
    particle.data = data;
    this.followSpeed(particle.speed);
    particle.events.on(ParticlesEvent.FINISHED, this.onFinished);
  }

  private readonly onFinished = (): void => {
    if (this.counts + 1 < this.playCounts) this.particle?.restart();
    this.countPlay();
  };
}
