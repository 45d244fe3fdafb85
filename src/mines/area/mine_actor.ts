/*
 * Shows a group of miners as one figure with a head count and, if one is given, a name. The owning
 * point calls updateData to choose the side and updateNum for the count, and calls remove once the
 * group is gone.
 */
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Skeleton } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { AreaType } from "./area_type";

/** The miners of one side of a point, hauling at their rope. */
@component("MineActor")
export class MineActor extends BaseComponent {
  @BindView(Skeleton) ownActor!: Skeleton;
  @BindView(Skeleton) robActor!: Skeleton;
  @BindView(Label) lblNum!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() bgDispathch!: Node;
  @BindView() bgName!: Node;

  updateData(_type: AreaType, isOwner: boolean, name: string): void {
    this.ownActor.node.active = isOwner;
    this.robActor.node.active = !isOwner;
    const figure = isOwner ? this.ownActor : this.robActor;
    // A figure already in this animation is left alone, so a redraw does not start its loop over.
    if (figure.animation !== "wakuang") figure.play("wakuang", true);
    this.lblName.node.x = isOwner ? -14 : 10;
    this.bgName.x = isOwner ? -8 : 20;
    for (const node of [this.lblNum.node, this.bgDispathch]) node.setPosition(isOwner ? 10 : 25, isOwner ? -25 : -40);
    this.lblName.text = name;
    this.bgName.active = !!name;
  }

  updateNum(count: number): void {
    this.lblNum.text = count;
  }

  /**
   * The caller must drop its reference afterwards, since the node is destroyed.
   */
  remove(): void {
    this.node.removeFromParent();
    this.node.destroy();
  }
}
