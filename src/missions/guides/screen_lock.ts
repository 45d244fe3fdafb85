import { ResLoader } from "#core/resources/res_loader";
import { ViewManager } from "#core/views/view_manager";
import { ScrollView } from "#engine/lists/scroll_view";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";

export const BLOCKER = "guide/guide_mask_view";

/** What keeps the player of a system-open guide on its path: a cover while no finger shows, and lists that stand still. */
export class ScreenLock {
  private wanted = false;
  private blocker?: Node;
  /** With the state that each had before. */
  private readonly frozen = new Map<ScrollView, boolean>();

  raise(): void {
    if (this.wanted) return;
    this.wanted = true;
    ResLoader.load(null, BLOCKER, "prefab", (error, prefab) => {
      if (error) return;
      if (this.wanted) this.blocker ??= ViewManager.Instance.guideNode.addChild(instantiate(prefab), 0);
      prefab.decRef();
    });
  }

  lower(): void {
    this.wanted = false;
    removeNode(this.blocker);
    this.blocker = undefined;
  }

  /** Stops all that scrolls between the target and its view, which has one of these names. */
  freeze(target: Node, viewNames: readonly string[]): void {
    for (let node: Node | null = target; node && !viewNames.includes(node.name); node = node.parent) {
      const scroller = node.getComponent(ScrollView);
      if (!scroller || this.frozen.has(scroller)) continue;
      this.frozen.set(scroller, scroller.enabled);
      scroller.enabled = false;
    }
  }

  release(): void {
    this.lower();
    for (const [scroller, enabled] of this.frozen) if (scroller.isValid) scroller.enabled = enabled;
    this.frozen.clear();
  }
}

/** It is gone at once, not only at the end of the frame. */
export function removeNode(node?: Node): void {
  if (!node?.isValid) return;
  node.active = false;
  node.removeFromParent();
  node.destroy();
}
