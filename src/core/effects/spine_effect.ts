import type { Node } from "#engine/scene/node";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import type { SkeletonAsset } from "#engine/motion/skeleton_data";
import { PooledEffect } from "./effect_base";

/** A figure that plays its animation "jump"; the effect's name is the skeleton's path. */
export class SpineEffect extends PooledEffect<"skeleton"> {
  protected readonly type = "skeleton";
  private gSpine: Skeleton | null = null;

  get speed(): number {
    return this.gSpine?.timeScale ?? 0;
  }
  set speed(speed: number) {
    if (this.gSpine) this.gSpine.timeScale = speed;
  }

  protected pathOf(name: string): string {
    return name;
  }

  protected show(node: Node, data: SkeletonAsset): void {
    const spine = node.getComponent(Skeleton) ?? node.addComponent(Skeleton);
    this.gSpine = spine;
    spine.events.on(SkeletonEvent.COMPLETE, this.countPlay);
    spine.data = data;
    spine.skin = "default";
    this.followSpeed(spine.timeScale);
    spine.play("jump", this.playCounts !== 1);
  }
}
