import { app, DESIGN_HEIGHT } from "#engine/scene/app";
import { Widget } from "#engine/layout/widget";
import { NodeEvent } from "#engine/scene/node";
import { BaseComponent } from "./base_component";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { RedDotManager } from "../red_dots/red_dot_manager";
import type { ViewEntry } from "../catalogues/view_config";

/** How far the content of a tall screen moves inwards at most: clear of the camera above and of the home bar below. */
const MOST_TOP = 80;
const MOST_BOTTOM = 34;

/**
 * Base of every screen. The view manager opens it with `initView`; it closes itself with `closeView()` and subscribes to
 * events in `onEnable`, because `onDisable` drops them.
 */
export class BaseView extends BaseComponent {
  /** The catalogue entry and the parameters of the last showing; who leafs through entries keeps these at the shown one. */
  viewInfo?: ViewEntry;
  viewParams: unknown;
  /** The margins of the content as the layout has them. */
  lastTop?: number;
  lastBottom?: number;
  /** `initView` has run. */
  isFilled = false;
  /** The line has been down, and this still shows what was before. */
  isOutdated = false;
  /** What happens now is not the player's doing, and guides must not take it for that. */
  static isRefilling = false;

  get viewConfInfo(): ViewEntry | undefined {
    return this.viewInfo;
  }

  /** Tells guides that an inner page or tab has changed. */
  notifyChangeSubView(): void {
    if (!BaseView.isRefilling) EventManager.Instance.emit(EventConfig.ON_SUB_VIEW_CHANGE);
  }

  /** Fits the content ("viewNode") to the screen, now and when the window changes; a view with its own `onLoad` calls this one first. */
  override onLoad(): void {
    this.fitContent();
    this.node.on(NodeEvent.SIZE_CHANGED, this.fitContent, this);
  }

  private fitContent(): void {
    const content = this.node.childByName("viewNode")?.getComponent(Widget);
    if (!content) return;
    const excess = (app.visibleHeight - DESIGN_HEIGHT) / 2;
    this.lastTop ??= content.top ?? 0;
    this.lastBottom ??= content.bottom ?? 0;
    content.top = this.lastTop + Math.min(MOST_TOP, excess);
    content.bottom = this.lastBottom + Math.min(MOST_BOTTOM, excess);
  }

  /**
   * Runs at every showing, also when the node was kept. Subclasses call it first and fill their content from `params`.
   * A page inside another view has no entry: guides know it by its node's name.
   */
  initView(viewInfo?: ViewEntry, params?: unknown): void {
    this.viewInfo = viewInfo;
    this.viewParams = params;
    this.isFilled = true;
    this.isOutdated = false;
    if (!BaseView.isRefilling) EventManager.Instance.emit(EventConfig.ON_VIEW_SHOW, viewInfo, this.node.name);
  }

  /**
   * The line has been down, and the server has told everything anew: shows it. Chosen tabs, places in lists and typed texts
   * stay by themselves; a view with another choice to keep overrides this, and so does one that shows what has happened.
   */
  refill(): void {
    this.initView(this.viewInfo, this.viewParams);
  }

  /** Refills it once after a broken line; tells whether that was due. */
  catchUp(): boolean {
    if (!this.isOutdated) return false;
    this.isOutdated = false;
    this.refill();
    return true;
  }

  /** The only way for a view to close. */
  closeView(): void {
    EventManager.Instance.emit(EventConfig.CLOSE_VIEW, this.viewInfo);
  }

  /** A view that must not close yet answers false and closes itself later. */
  checkClose(): boolean {
    return true;
  }

  override onDisable(): void {
    if (this.viewInfo) EventManager.Instance.emit(EventConfig.ON_VIEW_CLOSE, this.viewInfo, this.node.name);
    EventManager.Instance.removeAll(this);
  }

  /** Has `updateARedPointNum` called for the entry's red dots; the view manager does this for a new node. */
  createRedEvent(entry: ViewEntry): void {
    for (const path of entry.redDot) RedDotManager.Instance.setCb(path, `${entry.viewName}${path}`, this.updateARedPointNum, this);
  }

  cleanRedEvent(entry: ViewEntry): void {
    for (const path of entry.redDot) RedDotManager.Instance.deleteCb(path, `${entry.viewName}${path}`);
  }

  /** Paints the dots once, mostly with `viewInfo.redDot` from `initView`. */
  initRedInfo(paths?: readonly string[]): void {
    for (const path of paths ?? []) this.updateARedPointNum(path);
  }

  /** The count of a red dot of the view's entry has changed. */
  updateARedPointNum(_path: string): void {}
}
