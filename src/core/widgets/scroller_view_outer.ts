import { component } from "#engine/scene/component";
import { ScrollView } from "#engine/lists/scroll_view";
import { TAP_DISTANCE, type Touch } from "#engine/input/touch";
import { ScrollerViewInner } from "./scroller_view_inner";

/** Who may follow a touch: everybody, or only what scrolls across or upright. */
enum Plan {
  ALL = 0,
  HORIZONTAL = 1,
  VERTICAL = -1,
}

/** A scroll view with `ScrollerViewInner`s in its content; for each touch it decides once who follows the finger. */
@component("ScrollerViewOuter")
export class ScrollerViewOuter extends ScrollView {
  /** Filled by the layout, the list is fixed; else it follows the content. */
  m_InnerScrollViews: ScrollerViewInner[] = [];
  private m_PlanDir: Plan | null = null;
  private m_ScrollingInnerSv: ScrollerViewInner | null = null;
  /** The children of the content at the last look. */
  private nodeLength = 0;
  private readonly _tempDic = new Set<string>();
  private isOnloadInit = false;

  override onLoad(): void {
    this.isOnloadInit = this.m_InnerScrollViews.length > 0;
    for (const inner of this.m_InnerScrollViews) inner.setOuterScrollView(this);
  }

  /** The finger hasn't left its start yet, so nothing moves. */
  get isTapping(): boolean {
    return this.m_PlanDir === null;
  }

  /** True for a view that the current touch isn't meant for. */
  isDifferentBetweenSettingAndPlan(view: ScrollView): boolean {
    if (this.m_PlanDir === Plan.ALL) return false;
    if (this.m_PlanDir === Plan.HORIZONTAL) return !view.horizontal;
    return this.m_PlanDir === null || !view.vertical;
  }

  /** Looks for the inner views again when the content has got children that weren't there before. */
  initInnerScrollViews(): void {
    const children = this.content?.children ?? [];
    if (this.isOnloadInit || (children.length <= this.nodeLength && children.every(({ uuid }) => this._tempDic.has(uuid)))) return;
    this.m_InnerScrollViews = children.flatMap((child) => child.getComponentsInChildren(ScrollerViewInner));
    for (const inner of this.m_InnerScrollViews) inner.setOuterScrollView(this);
    this.nodeLength = children.length;
    this._tempDic.clear();
    for (const { uuid } of children) this._tempDic.add(uuid);
  }

  /** The next touch looks for the inner views anew. */
  resetNodeLength(): void {
    this.nodeLength = 0;
  }

  protected override onTouchStart(touch: Touch): void {
    const isFirst = !this.finger;
    super.onTouchStart(touch);
    if (!isFirst) return;
    this.initInnerScrollViews();
    this.m_PlanDir = null;
    this.m_ScrollingInnerSv = null;
  }

  /** Runs before the inner views hear of the movement, so that they find the plan made. */
  protected override onTouchMove(touch: Touch): void {
    if (touch !== this.finger) return;
    this.initInnerScrollViews();
    if (touch.distance <= TAP_DISTANCE && this.m_PlanDir === null) return;
    this.m_PlanDir ??= this.makePlan(touch);
    // Of the buttons in an inner view that view takes care.
    if (!this.m_ScrollingInnerSv) this.cancelTarget(touch);
    if (!this.isDifferentBetweenSettingAndPlan(this)) this.follow(touch);
    if (touch.target === this.node) touch.stop();
  }

  private makePlan(touch: Touch): Plan {
    const inner = this.m_InnerScrollViews.find(({ node }) => touch.path.includes(node)) ?? null;
    this.m_ScrollingInnerSv = inner;
    if (!inner?.canScroll("x") && !inner?.canScroll("y")) return Plan.ALL;
    const { location, startLocation } = touch;
    return Math.abs(location.x - startLocation.x) > Math.abs(location.y - startLocation.y) ? Plan.HORIZONTAL : Plan.VERTICAL;
  }
}
