/*
 * Shows one gift of an event's table in a list cell and buys it on a click. `showGifts` gives the
 * list a renderer that passes each cell the id of its gift; the cell looks up the row, and the
 * subclass supplies the purchase record and the way to buy. The cell keeps the id, because the
 * click comes later and carries none.
 */
import { playClick } from "#core/audio/click_sound";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { GiftFace } from "#families/gift_face";
import type { Purchase } from "#families/offer_face";
import { giftPrice } from "#families/price";
import { type GiftTable, offeredGifts } from "./daily_gifts";
import type { GiftBuyRecord } from "./schema";

/** The class of a `GiftPack` that shows a `TypedGiftRow`. An event says which table, what is bought, and how. */
export abstract class TypedGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  protected abstract readonly table: GiftTable;
  protected abstract recordOf(giftId: number): GiftBuyRecord | null;
  protected abstract purchase(giftId: number): Purchase;
  private giftId = 0;

  updateData(giftId: number): void {
    this.giftId = giftId;
    const { desc, giftType, extra, limit, reward } = TableManager.Instance.getTable(this.table, giftId)!;
    const price = giftPrice(giftType, extra);
    const rewards = price.by === "money" ? undefined : reward;
    // A gift without a record counts as bought 0 times.
    this.getComponent(GiftFace)!.show({ name: desc, price, rewards, bought: this.recordOf(giftId)?.amount ?? 0, limit });
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy(this.purchase(this.giftId));
  }
}

/** Fills a list whose cells are `TypedGiftItem`s. */
export function showGifts(list: List, table: GiftTable): void {
  const gifts = offeredGifts(table);
  // Replaced before the count is set, so cells drawn for the new count take their ids from this
  // call's `gifts`.
  list.onRender = (cell, index) => cell.getComponent(TypedGiftItem)!.updateData(gifts[index]!.id);
  list.count = gifts.length;
}
