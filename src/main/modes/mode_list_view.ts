import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import type { ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { CopyItem, type ModeInfo } from "./copy_item";

/** Base of the dialogs that list game modes: a tap opens the mode, or tells what it still needs. */
export abstract class ModeListView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  /** In the order in which they are shown. */
  protected abstract get modes(): readonly ModeInfo[];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.repeatSelect = true;
    this.list.onRender = (cell, index) => this.onItemRender(cell, index);
    this.list.onSelect = (cell, index) => cell && this.onClickItem(index);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    for (const mode of this.modes) if (mode.event) EventManager.Instance.on(mode.event, () => this.updateItem(mode), this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.updateList();
    this.announceList();
    // Modes may have red dots that the entry doesn't list.
    for (const mode of this.modes)
      for (const path of mode.red) if (!viewInfo.redDot.includes(path)) this.setRedCb(path, viewInfo.viewName, () => this.updateItem(mode));
  }

  protected onFuncOpen(_code: string): void {
    this.updateList();
  }

  /** Guides wait for the cells. */
  protected announceList(): void {
    EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, this.list.node);
  }

  updateList(): void {
    this.list.count = this.modes.length;
  }

  /** Renders one mode again if it is on the screen. */
  updateItem(mode: ModeInfo): void {
    const index = this.modes.indexOf(mode);
    const cell = this.list.cellAt(index);
    if (cell) this.onItemRender(cell, index);
  }

  override updateARedPointNum(_path: string): void {
    this.updateList();
  }

  onItemRender(cell: Node, index: number): void {
    const mode = this.modes[index]!;
    const red = mode.red.some((path) => RedDotManager.Instance.isRedDot(path));
    cell.getComponent(CopyItem)!.updateData(mode, red, !!Tools.openLock(mode.lock));
  }

  onClickItem(index: number): void {
    const { lock, toView, params } = this.modes[index]!;
    playClick();
    const missing = Tools.openLock(lock);
    if (missing) return TipsManager.Instance.showTips(missing);
    void ViewManager.Instance.showView(toView, params);
    this.closeView();
  }
}
