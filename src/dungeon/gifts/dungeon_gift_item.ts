import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { giftPrice, type Price } from "#families/price";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonGiftRow } from "../tables/dungeon_gift";

export enum GiftStatus {
  AVAILABLE = 1,
  SOLD_OUT = 2,
}

export interface DungeonGiftEntry {
  giftId: number;
  /** Bought today. */
  amount: number;
  status: GiftStatus;
}

export function priceOf({ type, price, extra, productId }: DungeonGiftRow): Price {
  const [item] = Tools.rewardsToArray(price);
  return giftPrice(type, { id: productId ?? extra?.id ?? item?.id, num: item?.amount });
}

/** One pack; its face keeps the price's colour in step with what the player owns. */
@component("DungeonGiftItem")
export class DungeonGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private giftId = 0;

  updateData({ giftId, amount }: DungeonGiftEntry): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_GIFT, giftId)!;
    this.giftId = giftId;
    this.getComponent(GiftFace)!.show({ name: row.name, price: priceOf(row), rewards: row.reward, bought: amount, limit: row.buyTimes });
  }

  override onClickHandler(): void {
    playClick();
    const { giftId } = this;
    this.getComponent(GiftFace)!.buy({ send: () => DungeonPto.rpc_server_dungeon_gift_buy(giftId), answer: "rpc_client_dungeon_gift_buy" });
  }
}
