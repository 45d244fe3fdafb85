import { Component, component } from "../scene/component";
import { type Touch, TouchEvent } from "./touch";

const ALL = [TouchEvent.START, TouchEvent.MOVE, TouchEvent.END, TouchEvent.CANCEL];

/**
 * Swallows touches in its node's box, so that nothing below reacts: panels and full-screen covers carry it. A listener of
 * the node's touch start may call `touch.letThrough()` to give that one touch to what lies below as well.
 */
@component("BlockInput")
export class BlockInput extends Component {
  override onEnable(): void {
    for (const type of ALL) this.node.on(type, this.swallow, this);
  }
  override onDisable(): void {
    for (const type of ALL) this.node.off(type, this.swallow, this);
  }

  private swallow(touch: Touch): void {
    touch.stop();
  }
}
