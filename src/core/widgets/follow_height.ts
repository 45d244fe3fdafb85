import { Component, component } from "#engine/scene/component";
import { type Node, NodeEvent } from "#engine/scene/node";

/** Keeps its node as high as another one: a popup's frame as high as the column of its content, whatever the text. */
@component("FollowHeight")
export class FollowHeight extends Component {
  target: Node | null = null;

  override onEnable(): void {
    this.target?.on(NodeEvent.SIZE_CHANGED, this.follow, this);
    this.follow();
  }
  override onDisable(): void {
    this.target?.off(NodeEvent.SIZE_CHANGED, this.follow, this);
  }

  private follow(): void {
    if (this.target) this.node.height = this.target.height;
  }
}
