/*
 * Describes the showroom's own views for the view manager and holds the components that run in
 * them. An entry names its component in `tsScript` and its prefab in `path`. `ShowroomMenu` hands
 * the tabs to the common menu, and each tab leads to a `ShowroomMenuPage`, which finds its shelf
 * again by the name of its view. So titles, texts and item categories all come from `shelves`.
 */
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonMenuView } from "#core/menus/common_menu_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { ItemBase } from "#items/icons/item_base";

/**
 * Takes the settings that aren't given here from the bag's entry. The view is called like its
 * component, so entries that share a component need a `viewName` of their own, as `CARD` and the
 * tabs have.
 */
const view = (tsScript: string, path: string): ViewEntry => ({ ...ViewConfig.BAG, viewName: tsScript, tsScript, path, bundle: "showroom" });
export const MENU = view("ShowroomMenu", "menu_view");
/** A dialog that its page fills. */
export const CONTROLS = view("ShowroomPage", "controls");
/** The card of the dialog layer, which brings the dark mask along. */
export const CARD: ViewEntry = { ...view("ShowroomPage", "card"), viewName: "ShowroomCard", showEffect: 0, hideEffect: 0 };

/** The menu's tabs, each with the category of the items that it shows. */
const shelves = [
  { name: "坐 骑", category: 13, text: "天下名驹，可在驯马场驯服" },
  { name: "神 兵", category: 14, text: "神兵利器，可在锻造台打造" },
  { name: "宝 物", category: 12, text: "传世珍宝，集齐碎片即可合成" },
];
/**
 * The shelf's name becomes the view name, by which the page finds its shelf, so names must be
 * unique. Category 12 alone is bound to a red dot, the one that `showMenu` turns on.
 */
const tabs: MenuTapData[] = shelves.map(({ name, category }) => ({
  type: category,
  iconTitle: name,
  view: { ...view("ShowroomMenuPage", "menu_page"), viewName: name },
  redConfig: category === 12 ? RedDotConfig.TREASURE : undefined,
}));

/** A screen that its page fills. */
@component("ShowroomPage")
export class ShowroomPage extends BaseView {
  override onLoad(): void {
    super.onLoad();
    // Both ways of closing are optional: a prefab without this frame or button simply gets no
    // handler.
    this.node.find("bgCommon")?.getComponent(CommonPopupBg1)?.setCloseCallBack(this.closeView, this);
    // The way back of a full-screen page.
    this.node.childByPath("viewNode/btnClose")?.on(ButtonEvent.CLICK, () => {
      // No page has an empty name, so the showroom falls back to its first page.
      location.hash = "";
    });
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
    // `params` is passed on unchanged, so whoever opens the window can reach the menu inside it.
    this.menu.initView(tabs, params);
    this.menu.setTitle("图 鉴");
  }
}

/** What lies below each of its tabs. */
@component("ShowroomMenuPage")
export class ShowroomMenuPage extends BaseView {
  @BindView(Label) lblText!: Label;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, params: unknown): void {
    super.initView(viewInfo, params);
    // Relies on `viewName` being the name of a shelf, as `tabs` sets it; with another name the
    // destructuring throws.
    const { category, text } = shelves.find(({ name }) => name === viewInfo.viewName)!;
    this.lblText.text = text;
    // Pairs of id and row. If the table is missing, the list stays empty instead of failing.
    const items = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_ITEMS) ?? {}).filter(
      ([, row]) => row.category === category,
    );
    // `items` belongs to this call, so the renderer keeps working on the shelf that this page was
    // opened for.
    this.list.onRender = (cell, index) => cell.getComponent(ItemBase)!.updateData(items[index]![0], 0);
    this.list.count = items.length;
  }
}
