import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";

/** Base of the dialogs that the raid's room opens: they close by their frame, and when the raid ends. */
export abstract class RaidDialog extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.YZ_END, this.closeView, this);
  }
}

const TAB_WIDTH = 240;

/** Such a dialog with a tab for the camps and one for single players. */
export abstract class TabbedRaidDialog extends RaidDialog {
  @BindView(List) itemTap!: List;

  protected abstract readonly titles: readonly [camps: string, players: string];
  protected abstract showTab(ofCamps: boolean): void;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.itemTap.onRender = (cell, index) => cell.getComponent(FightTypeTapItem)!.updateLabelDate(this.titles[index]!, TAB_WIDTH);
    this.itemTap.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.showTab(index === 0);
    };
    this.itemTap.selectSilently(-1);
    this.itemTap.count = this.titles.length;
    this.itemTap.selectedIndex = 0;
  }
}
