import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { FuncCalendarView } from "./func_calendar_view";
import { FuncPreviewItem, type PreviewEntry, PreviewState } from "./func_preview_item";
import { SysOpenPto } from "./sys_open_pto";

/** The third tab; the others are types of the calendar. */
const PREVIEWS = 3;

const tabs: { type: number; title: string; red?: string }[] = [
  { type: 1, title: "活 动" },
  { type: 2, title: "玩 法" },
  { type: PREVIEWS, title: "功能预览", red: RedDotConfig.FUNCPRE_GET },
];

/** The schedule: two calendars of events, and the features to come with their gifts. */
@component("FuncPreviewView")
export class FuncPreviewView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView(List) list!: List;
  @BindView(FuncCalendarView) calendar!: FuncCalendarView;

  private _curList: PreviewEntry[] = [];
  private _type = 0;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, index) => this.onItemRender(cell, index);
    this.itemTap.onRender = (cell, index) => this.onTapRender(cell, index);
    this.itemTap.onSelect = (cell, index, previous, byTouch) => cell && this.onClickTap(cell, index, previous, byTouch);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FUNC_PREVIEW_UPDATE_INFO, this.updatePreviewInfo, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.updatePreviewInfo();
    this.itemTap.count = tabs.length;
    this.itemTap.selectedIndex = 0;
  }

  updatePreviewInfo(): void {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_PRE) ?? {});
    this._curList = rows.map(([key, row]) => {
      const id = Number(key);
      const state = SysOpenPto.pls?.has(id)
        ? PreviewState.CLAIMED
        : SysOpenPto.isReached(row)
          ? PreviewState.CLAIMABLE
          : PreviewState.LOCKED;
      return { id, state, sort: row.sort };
    });
    this._curList.sort((a, b) => a.state - b.state || a.sort - b.sort);
    this.list.count = this._curList.length;
  }

  onItemRender(cell: Node, index: number): void {
    cell.getComponent(FuncPreviewItem)!.updateData(this._curList[index]!);
  }

  onTapRender(cell: Node, index: number): void {
    const { title, red } = tabs[index]!;
    cell.getComponent(CommonTabItem)!.updateData(title, true, red);
  }

  onClickTap(_cell: Node, index: number, _previous: number | undefined, byTouch: boolean): void {
    if (byTouch) playClick();
    this._type = tabs[index]!.type;
    const previews = this._type === PREVIEWS;
    this.list.node.active = previews;
    this.calendar.node.active = !previews;
    if (previews) this.updatePreviewInfo();
    else this.calendar.initView(ViewConfig.FUNC_CALENDAR, this._type);
  }
}
