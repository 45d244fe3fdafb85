import { BaseView } from "../core/base_view";
import { BindView } from "../core/bind_view";
import { CommonMenuView } from "../core/common_menu_view";
import { CommonPopupBg1 } from "../core/common_popup_bg1";
import type { MenuTapData } from "../core/menu_tap_data";
import { TableConfig } from "../core/table_config";
import { TableManager } from "../core/table_manager";
import { ViewConfig, type ViewEntry } from "../core/view_config";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import { List } from "../engine/list";
import { ItemBase } from "../items/item_base";

const view = (tsScript: string, path: string): ViewEntry => ({ ...ViewConfig.BAG, viewName: tsScript, tsScript, path, bundle: "showroom" });
export const MENU = view("ShowroomMenu", "menu_view");
/** A dialog that its page fills. */
export const CONTROLS = view("ShowroomPage", "controls");

const tabs: MenuTapData[] = ["坐骑", "驯马场", "马厩"].map((iconTitle, type) => ({ type, iconTitle, view: view("ShowroomMenuPage", "menu_page") }));

/** A screen that its page fills. */
@component("ShowroomPage")
export class ShowroomPage extends BaseView {
  override onLoad(): void {
    super.onLoad();
    this.node.find("bgCommon")?.getComponent(CommonPopupBg1)?.setCloseCallBack(this.closeView, this);
  }
}

/** A window with tabs, as features build them. */
@component("ShowroomMenu")
export class ShowroomMenu extends BaseView {
  @BindView(CommonMenuView) menu!: CommonMenuView;

  override onLoad(): void {
    super.onLoad();
    this.menu.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params: unknown): void {
    super.initView(viewInfo, params);
    this.menu.initView(tabs, params);
    this.menu.setTitle("坐 骑");
  }
}

/** What lies below each of its tabs. */
@component("ShowroomMenuPage")
export class ShowroomMenuPage extends BaseView {
  @BindView(Label) lblText!: Label;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, params: unknown): void {
    super.initView(viewInfo, params);
    this.lblText.text = "选择一匹坐骑上阵";
    const horses = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_ITEMS) ?? {}).filter((id) => id.startsWith("230"));
    this.list.onRender = (cell, index) => cell.getComponent(ItemBase)!.updateData(horses[index]!, 0);
    this.list.count = horses.length;
  }
}
