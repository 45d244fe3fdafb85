import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Sprite } from "#engine/drawing/sprite";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { ActivityGiftOptionalSelectItem } from "./activity_gift_optional_select_item";
import { GiftOptionalPto } from "./gift_optional_pto";
import { optionsOf } from "./options";
import type { OptionalGiftState } from "./schema";

export interface OptionalSlot {
  info: OptionalGiftState;
  idx: number;
}

/** Chooses what a slot of an optional pack holds; it stays until the server has taken the choice. */
@component("ActivityGiftOptionalSelectView")
export class ActivityGiftOptionalSelectView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnCancel!: Button;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) lblSure!: Label;
  @BindView(List) list!: List;
  @BindView(ItemBase) detailItem!: ItemBase;
  @BindView() emptyImg!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;

  /** It has sent a choice, so the next answer is its own. */
  hasAsked = false;
  private slot!: OptionalSlot;
  private options: RewardEntry[] = [];
  private chosen = -1;

  override initView(viewInfo: ViewEntry, slot: OptionalSlot): void {
    super.initView(viewInfo, slot);
    this.slot = slot;
    this.hasAsked = false;
    this.options = optionsOf(GiftOptionalPto.getTable(slot.info.giftId), slot.idx);
    this.list.onRender = (cell, index) => {
      const { id, amount } = this.options[index]!;
      cell.getComponent(ActivityGiftOptionalSelectItem)!.updateData({ key: id, value: amount });
    };
    this.list.onSelect = (_, index) => {
      playClick();
      this.updateItem(index);
    };
    this.list.count = this.options.length;
    const current = slot.info.optionalIndexs[slot.idx] ?? -1;
    this.list.selectSilently(current);
    this.updateItem(current);
  }

  /** What is picked stays until it is saved. */
  override refill(): void {
    this.hasAsked = false;
  }

  private updateItem(index: number): void {
    const option = this.options[index];
    const row = option && ItemPto.getTable(option.id);
    this.chosen = index;
    this.detailItem.node.active = !!row;
    this.emptyImg.active = !row;
    if (row) this.detailItem.updateData(option.id, option.amount, false);
    this.lblName.text = row ? `${row.name}x${option.amount}` : "请选择道具";
    this.lblDesc.text = row?.desc ?? "";
    this.btnSure.interactable = !!row;
    this.btnSure.getComponent(Sprite)!.gray = !row;
    this.lblSure.color = row ? "#F6F7CB" : "#FFFFFF";
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { idx } = this.slot;
    // The choice for another slot may have been confirmed since this one was tapped.
    const info = GiftOptionalPto.gos?.find(({ giftId }) => giftId === this.slot.info.giftId) ?? this.slot.info;
    if (button !== this.btnSure || this.chosen === info.optionalIndexs[idx]) return this.closeView();
    this.hasAsked = true;
    awaitAnswer(this.btnSure, "rpc_client_activity_gift_optional_select");
    GiftOptionalPto.rpc_server_activity_gift_optional_select(info.giftId, info.optionalIndexs.with(idx, this.chosen));
  }
}
