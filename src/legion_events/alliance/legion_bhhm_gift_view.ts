/*
 * Lists the event's gifts and packs with the row that the brawl's gifts use, pointed at the
 * alliance's own table; news of a purchase fetches the gifts afresh and sets renderer and count
 * again.
 */
import { TableConfig } from "#core/data/table_config";
import { EventConfig } from "#core/events/event_config";
import { component } from "#engine/scene/component";
import { LegionBrawlGiftItem } from "../brawl/rewards/legion_brawl_gift_item";
import { LegionAllyPto } from "../legion_ally_pto";
import { AllianceDialog } from "./alliance_dialog";

@component("LegionBhhmGiftView")
export class LegionBhhmGiftView extends AllianceDialog {
  protected readonly news = EventConfig.BHHM_GIFT_UPDATE;

  protected rebuild(): void {
    const gifts = LegionAllyPto.getGifts();
    this.list.onRender = (cell, index) => cell.getComponent(LegionBrawlGiftItem)!.updateData(gifts[index]!, TableConfig.INFO_BHHM_GIFT);
    this.list.count = gifts.length;
  }
}
