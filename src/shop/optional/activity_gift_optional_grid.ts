import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { ItemBase } from "#items/icons/item_base";
import type { OptionalSlot } from "./activity_gift_optional_select_view";

/** A slot of an optional pack: empty, or with its choice, which can be changed until the pack is sold out. */
@component("ActivityGiftOptionalGrid")
export class ActivityGiftOptionalGrid extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Button) btnAdd!: Button;
  @BindView(Button) btnItem!: Button;

  private slot!: OptionalSlot;

  updateData({ info, idx, item, soldOut }: OptionalSlot & { item?: RewardEntry; soldOut: boolean }): void {
    this.slot = { info, idx };
    this.btnAdd.node.active = !item;
    this.item.node.active = !!item;
    this.btnItem.node.active = !!item && !soldOut;
    if (item) this.item.updateData(item.id, item.amount, soldOut);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.GIFT_OPTIONAL_SELECT, this.slot);
  }
}
