import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { FREE } from "#families/price";
import { ActivityFengjinPto } from "./activity_fengjin_pto";

/** One row of the seal score event's shop. */
@component("ActivityFengjinGiftItem")
export class ActivityFengjinGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private idx = 0;

  updateData(key: string): void {
    this.idx = Number(key);
    const { desc, productId, freeReward, limitBuy } = TableManager.Instance.getTable(TableConfig.INFO_FENGJIN_SHOP, key)!;
    this.getComponent(GiftFace)!.show({
      name: desc,
      price: productId ? { by: "money", productId } : FREE,
      rewards: freeReward,
      bought: ActivityFengjinPto.getGiftBuyNum(this.idx),
      limit: limitBuy,
    });
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy({
      send: () => ActivityFengjinPto.rpc_server_fengjin_free_gift(this.idx),
      answer: "rpc_client_fengjin_free_gift",
    });
  }
}
