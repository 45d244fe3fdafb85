/*
 * Shows one of two pages below a tab bar, with the title following the tab. onLoad installs the
 * list's callbacks; initView then fills the bar and selects the first tab, which runs through the
 * same onSelect as a tap. SubViews shows the page, and this view tells it which tab is chosen and
 * where the page goes.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import type { MenuTapData } from "#core/menus/menu_tap_data";
import { SubViews } from "#core/menus/sub_views";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { BagTapItem } from "#items/bag/bag_tap_item";
import { TreasureMainPto } from "../treasure_main_pto";

/**
 * The index in this array is the index of the tab; titles and pages are looked up by it.
 */
const TABS: readonly MenuTapData[] = [
  { type: 1, iconTitle: "宝物", view: ViewConfig.TREASURE_DETAILS_VIEW },
  { type: 2, iconTitle: "政务", view: ViewConfig.TREASURE_AFFAIRS_VIEW },
];

/** The owned treasures and the affairs under two tabs. Nothing leads here. */
@component("TreasureMainView")
export class TreasureMainView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) itemTap!: List;
  @BindView() nodePanel!: Node;
  /** The layout of a treasure's cell. */
  nodePrefab!: PrefabAsset;

  /**
   * The functions read the list and the panel when called, because neither is bound yet while the
   * fields are initialised.
   */
  private readonly pages = new SubViews(this, {
    chosen: () => TABS[this.itemTap.selectedIndex],
    place: () => this.nodePanel,
    params: () => undefined,
  });

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
    // Handed over before initView selects the first tab, whose page shows treasure cells.
    TreasureMainPto.setPrefab(this.nodePrefab);
    this.itemTap.onRender = (cell, i) => cell.getComponent(BagTapItem)!.updateData({ name: TABS[i]!.iconTitle });
    this.itemTap.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.bg.setTitle(TABS[index]!.iconTitle);
      this.pages.showChosen();
    };
  }

  override onDestroy(): void {
    super.onDestroy();
    this.pages.destroy();
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.itemTap.count = TABS.length;
    // Set after the count, so that tab 0 exists. No touch is involved, so the page opens without a
    // click sound.
    this.itemTap.selectedIndex = 0;
  }
}
