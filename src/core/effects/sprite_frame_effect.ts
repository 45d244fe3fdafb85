import { Animation, AnimationEvent, type AnimationState } from "#engine/motion/animation";
import type { SpriteAtlas } from "#engine/assets/assets";
import { clipFromFrames } from "#engine/drawing/clip";
import type { Node } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";
import { PooledEffect } from "./effect_base";

/** Shows all frames of the atlas "effect/sprite_frame/<name>" one after the other, in one second. */
export class SpriteFrameEffect extends PooledEffect<"atlas"> {
  protected readonly type = "atlas";
  private state: AnimationState | null = null;

  get speed(): number {
    return this.state?.speed ?? 0;
  }
  set speed(speed: number) {
    if (this.state) this.state.speed = speed;
  }

  protected pathOf(name: string): string {
    return `effect/sprite_frame/${name}`;
  }

  protected show(node: Node, atlas: SpriteAtlas): void {
    if (!node.getComponent(Sprite)) node.addComponent(Sprite).raw = true;
    const animation = node.getComponent(Animation) ?? node.addComponent(Animation);
    this.state = animation.addClip(clipFromFrames(atlas, this.name));
    this.state.repeatCount = this.playCounts || Number.POSITIVE_INFINITY;
    this.followSpeed(this.state.speed);
    animation.events.on(AnimationEvent.FINISHED, this.onFinished);
    animation.play(this.name);
  }

  private readonly onFinished = (): void => this.complete();
}
