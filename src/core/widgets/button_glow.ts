import { Node } from "#engine/scene/node";
import type { ActionEffect } from "../effects/action_effect";
import { EffectManager, EffectType } from "../effects/effect_manager";

/** The node that carries each glow: its scale is the glow's size. */
const holders = new WeakMap<ActionEffect, Node>();

/**
 * Makes a button glow until the effect is removed or its view ends. Given the effect of an earlier call it only changes
 * the size. Scales of 0 leave the size as it is.
 */
export function playBtnEft(effect: ActionEffect | null | undefined, parent: Node, sx: number, sy: number): ActionEffect {
  let glow = effect;
  if (!glow) {
    // Over the button's plate, but not over its caption and red dot.
    const holder = parent.addChild(new Node("btnEft"), 0);
    glow = EffectManager.Instance.showEft("tx_ui_lg_ju", 0, null, EffectType.ACTION, holder);
    holders.set(glow, holder);
  }
  if (sx > 0 && sy > 0) holders.get(glow)?.setScale(sx, sy);
  return glow;
}

export function removeBtnEft(effect: ActionEffect | null | undefined): void {
  if (!effect) return;
  effect.destroy();
  holders.get(effect)?.destroy();
}
