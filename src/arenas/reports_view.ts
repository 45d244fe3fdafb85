import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";

const TABS = ["txt_fuben_txt06", "txt_fuben_txt07"];
const DEFENCES = 1;

/** Base of the report dialogs of ladder and siege: the player's attacks on the tab 0, the defences on the tab 1. */
export abstract class ReportsView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView() nodeEmpty!: Node;

  /** The red dot of the defence tab. */
  protected readonly defenceDot: string = "";

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, index) => {
      const tab = cell.getComponent(FightTypeTapItem)!;
      tab.updateDate(TABS[index]!, UrlConfig.MATCH_ATLAS, 240);
      if (index === DEFENCES) tab.bindRed(this.defenceDot);
    };
    this.itemTap.onSelect = (_cell, index, previous, byTouch) => {
      this.showTab(index, index === previous && !byTouch);
      if (index === DEFENCES) this.onDefencesSeen();
      if (byTouch) playClick();
    };
  }

  /** Whatever is read: new reports lead back to the attacks. */
  protected showReports(): void {
    this.itemTap.count = TABS.length;
    this.itemTap.selectedIndex = 0;
  }

  /** With `stays`, for whoever has scrolled down in it. */
  protected abstract showTab(tab: number, stays: boolean): void;
  protected abstract onDefencesSeen(): void;
}
