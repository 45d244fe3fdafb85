import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Mask } from "#engine/drawing/mask";
import { Button } from "#engine/input/button";
import { input } from "#engine/input/input";
import { type Touch, TouchEvent } from "#engine/input/touch";
import { Label } from "#engine/text/label";
import { Skeleton } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { GuideType } from "./guide_config";
import type { GuideRow } from "./tables/guide";

/** No hole is smaller than a fingertip. */
const LEAST = 80;
/** How far the gold frame stands out around the hole. */
const RIM = 16;
/** The hand reaches this far to the right of its tip and below it. */
const HAND = 130;

/** Where a row points on its target, in world space. */
export function placeOf(target: Node, { fingerOffset: [dx, dy] = [0, 0] }: GuideRow): Vec2 {
  const { x, y, width, height } = target.worldRect;
  return { x: x + width / 2 + dx, y: y + height / 2 + dy };
}

/** How dark all but the target is. */
const [DARK, DIM] = [160, 40];

/** The finger of a guide. In a system-open guide all but the target is dark, and only the target can be touched. */
@component("GuideFingerView")
export class GuideFingerView extends BaseComponent {
  /** Its box is the hole. */
  @BindView(Mask) guideMask!: Mask;
  /** The dark around the hole. */
  @BindView() bg!: Node;
  @BindView() rim!: Node;
  @BindView(Skeleton) finger!: Skeleton;

  /** The view manager overlooks the finger of a mission's guide. */
  guideType?: GuideType;
  /** A touch has gone through the hole. */
  onHit?: () => void;
  private target!: Node;
  private row!: GuideRow;
  private drawnAt?: Vec2;

  showFinger(target: Node, row: GuideRow, guideType: GuideType): void {
    this.guideType = guideType;
    this.target = target;
    this.row = row;
    if (guideType === GuideType.SysOpen) this.mask();
    else this.unmask();
    if (!this.hasTarget()) return;
    // Who is to tap a hint away shall still see what has just been won.
    this.bg.opacity = target.getComponent(Label) ? DIM : DARK;
    this.finger.node.angle = typeof row.rotation === "number" ? row.rotation : 0;
    this.setPosition(this.node.toLocal(placeOf(target, row)));
    this.finger.play(row.animation === 2 ? "clickclick2" : "clickclick1", true);
  }

  private mask(): void {
    this.guideMask.node.active = this.rim.active = true;
    this.guideMask.inverted = true;
    this.node.on(TouchEvent.START, this.onTouchStart, this);
  }

  /** Leaves the screen to the player; the finger goes on pointing. */
  unmask(): void {
    this.guideMask.node.active = this.rim.active = false;
    this.node.off(TouchEvent.START, this.onTouchStart, this);
  }

  /** Moves finger and hole, in the space of the guide layer. */
  setPosition({ x, y }: Vec2): void {
    if (x === this.drawnAt?.x && y === this.drawnAt.y) return;
    this.drawnAt = { x, y };
    const [width, height] = [Math.max(LEAST, this.target.width), Math.max(LEAST, this.target.height)];
    for (const node of [this.finger.node, this.guideMask.node, this.rim]) node.setPosition(x, y);
    this.guideMask.node.setSize(width, height);
    this.rim.setSize(width + RIM, height + RIM);
    // At the screen's edge the hand comes from the other side.
    if (!this.row.rotation) this.finger.node.setScale(x + HAND > this.node.width / 2 ? -1 : 1, y - HAND < -this.node.height / 2 ? -1 : 1);
  }

  /** A touch that is let through stays so to its end. */
  private onTouchStart(touch: Touch): void {
    if (!this.hasTarget()) return;
    if (this.guideMask.shows(touch.location)) return console.log("未命中目标节点，拦截");
    if (this.hitsAnother(touch)) console.log("点击了目标上的其他按钮，拦截");
    else {
      console.log("命中目标节点，放行");
      touch.letThrough();
    }
    this.onHit?.();
  }

  /** A small button may lie on the target. */
  private hitsAnother({ location }: Touch): boolean {
    const taker = input.receiverBelow(this.node, location);
    return !!taker?.getComponent(Button) && taker !== this.target && !this.target.isAncestorOf(taker);
  }

  private hasTarget(): boolean {
    if (!this.target.isValid) EventManager.Instance.emit(EventConfig.GUIDE_INTERRUPT);
    return this.target.isValid;
  }
}
