import { tapGuard } from "#engine/input/tap_guard";
import { Layout } from "#engine/layout/layout";
import type { Node } from "#engine/scene/node";
import { rise } from "../views/view_motion";

/** How far below the finger the buttons begin: a picture that is still loading may make the text a line higher. */
const CLEAR = 40;

/**
 * Has a dialog that opens rise less high when its `yes`, which pays or gives up something, would come to lie under the finger that
 * has tapped for it: whoever goes on tapping there would press it unread. `top` is the highest thing near it that can be pressed.
 */
export function stepAside(dialog: Node, yes: Node, top = yes): void {
  if (!tapGuard.isTapping || !yes.active || !dialog.parent) return;
  for (let node = yes.parent; node && node !== dialog; node = node.parent) node.getComponent(Layout)?.arrange();
  // The dialog is still on its way to the middle.
  const finger = dialog.parent.toLocal(tapGuard.lastTap.at);
  const middle = dialog.toLocal(yes.worldPosition);
  const limit = dialog.toLocal(top.worldPosition).y + top.height / 2 + CLEAR;
  if (Math.abs(finger.x - middle.x) > yes.width / 2 || finger.y > limit || finger.y < middle.y - yes.height / 2 - CLEAR) return;
  dialog.y = finger.y - limit;
  rise(dialog);
}
