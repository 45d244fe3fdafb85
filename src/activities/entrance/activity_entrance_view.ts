import { type ViewEntry, viewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ActivityEntranceItem } from "./activity_entrance_item";
import { type OpenEvent, openEvents } from "./entrance_rows";

const CHANGES = [
  EventConfig.ACT_INFO_UPDATE,
  EventConfig.ACT_END,
  EventConfig.ACT_TALENT_TIME_UPDATE,
  EventConfig.ACT_HORSE_TIME_UPDATE,
  EventConfig.DABIAO_ACT_UPDATE,
  EventConfig.FENGJIN_TIME_UPDATE,
];

/** The timed events that are open now, each a banner that leads to its menu. */
@component("ActivityEntranceView")
export class ActivityEntranceView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  private rows: OpenEvent[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, index) => cell.getComponent(ActivityEntranceItem)!.updateData(this.rows[index]!);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_ENTRANCE_CLICK, this.enter, this);
    for (const event of CHANGES) EventManager.Instance.on(event, this.rebuild, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.rebuild();
  }

  private rebuild(): void {
    this.rows = openEvents();
    this.list.count = this.rows.length;
    this.nodeEmpty.active = !this.rows.length;
  }

  private enter(index: number): void {
    const row = this.rows[index]?.table;
    if (!row) return;
    const code = (UnLockConfig as Record<string, string>)[row.unlock];
    const missing = code && Tools.openLock(code);
    const menu = viewEntry(row.entrance);
    if (missing) TipsManager.Instance.showTips(missing);
    else if (menu) void ViewManager.Instance.showView(menu);
  }
}
