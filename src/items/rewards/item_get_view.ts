import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { RewardEntry } from "#core/data/records";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { WindowCommonBg } from "#core/menus/window_common_bg";
import { component } from "#engine/scene/component";
import { tapGuard } from "#engine/input/tap_guard";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { Widget } from "#engine/layout/widget";
import type { Node } from "#engine/scene/node";
import { ItemGetItem } from "./item_get_item";

export type RewardPopupParams = RewardEntry[] | { items: RewardEntry[]; desc?: string };

const COLUMNS = 4;
/** Seconds until the popup goes by itself. */
const STAY = 3;

/**
 * Shows what the player has just received. Without a description it closes by itself after some seconds, with one it
 * waits for a touch beside it.
 */
@component("ItemGetView")
export class ItemGetView extends BaseView {
  @BindView(List) itemList!: List;
  @BindView() nodeContent!: Node;
  @BindView() maskView!: Node;
  @BindView(WindowCommonBg) bg!: WindowCommonBg;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lblDesc!: Label;

  curList: RewardEntry[] = [];
  leftTime = 0;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitleImg("img_js_txt01");
    this.itemList.onRender = (cell, index) => {
      const { id, amount } = this.curList[index]!;
      cell.getComponent(ItemGetItem)!.updateData(id, amount);
    };
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: RewardPopupParams): void {
    super.initView(viewInfo, params);
    const { items, desc = "" } = Array.isArray(params) ? { items: params } : params;
    this.curList = items;
    this.lblDesc.node.active = !!desc;
    this.lblDesc.text = desc;
    this.lblTime.text = "";
    this.unschedule(this.countDown);
    if (!desc) {
      this.leftTime = STAY;
      this.countDown();
      this.schedule(this.countDown, 1);
    }
    this.arrange(desc ? -126 : -108);
    this.itemList.count = items.length;
    this.itemList.scrollTo(0);
    EventManager.Instance.emit(EventConfig.ITEM_GET_VIEW_INIT);
  }

  /** Fits the popup to one row or several, and the grid to its columns, so that few rewards stand in the middle. */
  private arrange(y: number): void {
    const { itemList, maskView } = this;
    const single = this.curList.length <= COLUMNS;
    this.nodeContent.height = single ? 380 : 560;
    this.bg.node.height = this.nodeContent.height;
    const columns = Math.min(this.curList.length, COLUMNS);
    itemList.columns = columns;
    const width = Math.max(1, itemList.cellWidth * columns + itemList.gapX * (columns - 1) + 1);
    maskView.y = y;
    maskView.setSize(width, single ? 218 : 400);
    itemList.node.setSize(width, maskView.height);
    // Off the frame's edge, and clear of the arrow below a grid that scrolls.
    this.lblTime.node.getComponent(Widget)!.bottom = this.curList.length > 2 * COLUMNS ? 10 : 20;
  }

  private countDown(): void {
    if (this.leftTime > 0) {
      this.lblTime.text = `${this.leftTime--}s后退出`;
      return;
    }
    this.unschedule(this.countDown);
    const tips = ViewConfig.ITEM_COMMON_TIPS;
    ViewManager.Instance.closeIfOpen(tips);
    tapGuard.changesByItself();
    this.closeView();
  }
}
