import { Component, component } from "#engine/scene/component";
import { type Node, NodeEvent } from "#engine/scene/node";
import { ScrollView } from "#engine/lists/scroll_view";

/** On a scroll view whose content has one child, a text or a column: lets all of it be scrolled, however long it gets. */
@component("ScrollText")
export class ScrollText extends Component {
  /** With a limit the scroll view is as high as its text, up to it. */
  most = 0;
  private text?: Node;

  override onEnable(): void {
    this.text = this.node.getComponent(ScrollView)?.content?.children[0];
    this.text?.on(NodeEvent.SIZE_CHANGED, this.follow, this);
    this.follow();
  }
  override onDisable(): void {
    this.text?.off(NodeEvent.SIZE_CHANGED, this.follow, this);
  }

  private follow(): void {
    const { text, most } = this;
    if (!text) return;
    text.parent!.height = text.height;
    if (most) this.node.height = Math.min(most, text.height);
  }
}
