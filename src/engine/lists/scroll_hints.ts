import { Graphics } from "../drawing/graphics";
import { Node } from "../scene/node";

/** What is hidden beyond an edge counts from this length on; less is only padding. */
const WORTH = 14;
const SHADOW_DEPTH = 22;
const SHADOW_LAYERS = 9;

/** Each edge with the turn of its sign, which is drawn for the lower one. */
const ANGLES = { bottom: 0, right: 90, top: 180, left: 270 } as const;
export type Edge = keyof typeof ANGLES;

/** Shows at which edges of a scroll view there is more: the content slides under a shadow there, and an arrow points on. */
export class ScrollHints {
  /** Made when an edge first needs one; most lists never do. */
  private readonly signs: Partial<Record<Edge, Node>> = {};

  /** `hidden` is the length of content beyond this edge of the view. */
  update(view: Node, edge: Edge, hidden: number): void {
    let sign = this.signs[edge];
    if (hidden < WORTH) {
      if (sign) sign.active = false;
      return;
    }
    if (!sign) {
      sign = this.signs[edge] = view.parent!.addChild(new Node(`more_${edge}`));
      sign.angle = ANGLES[edge];
      sign.addComponent(Graphics);
    }
    sign.active = true;
    const { x, y, width, height } = view.box;
    const across = edge === "left" ? 0 : edge === "right" ? 1 : 0.5;
    const up = edge === "bottom" ? 0 : edge === "top" ? 1 : 0.5;
    const [atX, atY] = [view.x + x + width * across, view.y + y + height * up];
    if (sign.x !== atX || sign.y !== atY) sign.setPosition(atX, atY);
    const length = up === 0.5 ? height : width;
    if (sign.width === length) return;
    sign.width = length;
    draw(sign.getComponent(Graphics)!.clear(), length / 2);
  }
}

function draw(pen: Graphics, half: number): void {
  for (let layer = 1; layer <= SHADOW_LAYERS; layer++) {
    const depth = (SHADOW_DEPTH * layer) / SHADOW_LAYERS;
    pen
      .moveTo(-half, 0)
      .curveTo(-half * 0.9, depth, 0, depth)
      .curveTo(half * 0.9, depth, half, 0)
      .close()
      .fill("#2a1710", 11);
  }
  pen.moveTo(-half, 0).lineTo(half, 0).stroke("#a8702a", 2);
  pen.moveTo(-14, 5).lineTo(0, 1).lineTo(14, 5).lineTo(0, -11).close().fill("#ffe7b0").stroke("#5a2d12", 2.5);
}
