import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { OfferDialog } from "../offer_dialog";
import { ActDiscountItem } from "./act_discount_item";
import { XsGiftPto } from "./xs_gift_pto";

/** The discount packs; the dialog closes with their event. */
@component("ActDiscountView")
export class ActDiscountView extends OfferDialog {
  @BindView(List) list!: List;
  @BindView(Label) lblTime!: Label;

  protected readonly updateEvent = EventConfig.DISCOUNT_UPDATE;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateList();
  }

  protected updateList(): void {
    const keys = ["0", ...Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_DISCOUNT) ?? {})];
    this.list.onRender = (cell, index) => cell.getComponent(ActDiscountItem)!.updateData(keys[index]!);
    this.list.count = keys.length;
    this.closeAt(this.lblTime, XsGiftPto.endTime, (left) => `${getTimeDesc(left, TimeType.TIME_5)}后结束`);
  }
}
