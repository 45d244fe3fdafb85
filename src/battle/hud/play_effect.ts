import { Animation } from "#engine/motion/animation";
import { restartParticles } from "#engine/motion/particles";
import type { Node } from "#engine/scene/node";

/** Shows an effect that is part of a layout, and starts its clips and particles from their beginning. */
export function playEffect(node: Node, { loop = false } = {}): void {
  node.active = true;
  for (const animation of node.getComponentsInChildren(Animation)) {
    const state = animation.play();
    if (state && loop) state.wrapMode = "loop";
  }
  restartParticles(node);
}
