import { FingerEvent, input } from "#engine/input/input";
import { Node } from "#engine/scene/node";
import { type Touch, TouchEvent } from "#engine/input/touch";
import { clock } from "#engine/time/time";
import { SpriteExtends } from "../resources/sprite_extends";
import { stretch } from "./view_layers";
import { isMoving, settle } from "./view_motion";
import { WattingCoverView } from "./watting_cover_view";

const DARKNESS = 200;
/** Milliseconds in which a touch outside a dialog is still the second tap on what opened it, or closed the one above. */
const DOUBLE_TAP = 300;

/** The dark plane below the newest dialog: it keeps touches from what lies under it and reports those outside the dialog. */
export class DialogMask {
  readonly node = new Node("touchMask");
  /** When a dialog was shown, or closed by a touch outside. */
  private changedAt = 0;

  constructor(
    private readonly layer: Node,
    private readonly onTouchOutside: () => void,
  ) {
    const { node } = this;
    node.active = false;
    node.opacity = DARKNESS;
    stretch(node);
    layer.addChild(node, 0);
    const picture = node.addComponent(SpriteExtends);
    picture.color = "#000000";
    picture.loadSpriteFrame("main_scene/ui/img_common_zz01");
    node.on(TouchEvent.END, this.onDialogTouch, this);
    // Whoever knows a dialog taps before it has quite risen, and means what will lie there.
    input.events.on(FingerEvent.DOWN, () => layer.children.forEach(settle), node);
  }

  /** While the newest dialog is on its way in or out, touches outside it mean nothing. */
  get touchMaskFlag(): boolean {
    return isMoving(this.layer.children.at(-1)!);
  }

  /** Lies below the newest dialog. */
  show(): void {
    this.changedAt = clock.elapsed();
    this.node.active = true;
    this.update();
  }

  /** After a dialog has closed: goes on to the next one, or away with the last. The waiting cover darkens by itself, and late. */
  update(): void {
    const others = this.layer.children.filter((node) => node !== this.node);
    const place = others.findLastIndex((node) => !node.getComponent(WattingCoverView));
    if (place < 0) this.hide();
    else this.node.siblingIndex = place;
  }

  hide(): void {
    this.node.active = false;
  }

  private onDialogTouch(touch: Touch): void {
    if (touch.endsTyping || clock.elapsed() - this.changedAt < DOUBLE_TAP) return;
    // A finger that ends on the dialog, or on something above it, belongs there.
    if (this.touchMaskFlag || input.receiverAbove(this.node, touch.location)) return;
    this.changedAt = clock.elapsed();
    this.onTouchOutside();
  }
}
