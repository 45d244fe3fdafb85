import { component } from "#engine/scene/component";
import { scrollerFor, ScrollView } from "#engine/lists/scroll_view";
import type { Touch } from "#engine/input/touch";
import type { ScrollerViewOuter } from "./scroller_view_outer";

/** A scroll view inside the content of a `ScrollerViewOuter`, which decides when it may follow the finger. */
@component("ScrollerViewInner")
export class ScrollerViewInner extends ScrollView {
  private m_OuterScrollView: ScrollerViewOuter | null = null;

  setOuterScrollView(outer: ScrollerViewOuter): void {
    this.m_OuterScrollView = outer;
  }

  protected override onTouchMove(touch: Touch): void {
    if (touch !== this.finger) return;
    const outer = this.m_OuterScrollView;
    if (!outer) {
      console.warn("-----no have m_OuterScrollView-----");
      return super.onTouchMove(touch);
    }
    if (outer.isTapping) return;
    // A plain scroll view further in.
    const deeper = scrollerFor(touch);
    if (deeper && this.node.isAncestorOf(deeper.node)) return;
    this.cancelTarget(touch);
    if (!outer.isDifferentBetweenSettingAndPlan(this)) this.follow(touch);
    if (touch.target === this.node) touch.stop();
  }
}
