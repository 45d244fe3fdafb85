import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { BindView } from "#core/views/bind_view";
import type { PrefabAsset } from "#engine/assets/assets";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { OfferDialog } from "../offer_dialog";
import { ActivityGiftOptionalItem } from "./activity_gift_optional_item";
import { GiftOptionalPto } from "./gift_optional_pto";

/** The optional packs, those that are sold out last. */
@component("ActivityGiftOptionalView")
export class ActivityGiftOptionalView extends OfferDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  /** The cells of packs without slots and with them. */
  plainCell!: PrefabAsset;
  slotsCell!: PrefabAsset;
  protected readonly updateEvent = EventConfig.GIFT_OPTIONAL_UPDATE;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateList();
  }

  protected updateList(): void {
    const gifts = GiftOptionalPto.offered.sort((a, b) => Number(a.soldOut) - Number(b.soldOut) || a.row.sort - b.row.sort);
    this.list.templateFor = (index) => (gifts[index]?.info.optionalIndexs.length ? this.slotsCell : this.plainCell);
    this.list.onRender = (cell, index) => cell.getComponent(ActivityGiftOptionalItem)!.updateData(gifts[index]!);
    this.list.count = gifts.length;
    this.nodeEmpty.active = !gifts.length;
  }
}
