import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GiftFace } from "#families/gift_face";
import { soldOrFree } from "./simple_pack";
import { XsGiftPto } from "./xs_gift_pto";

/** A discount pack; the key without a row is the free reward. */
@component("ActDiscountItem")
export class ActDiscountItem extends ListItem {
  @BindView(Button) btnClick!: Button;
  @BindView() discount!: Node;

  updateData(key: string): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_DISCOUNT, key);
    const pack = row
      ? { name: row.desc, bought: XsGiftPto.getBuyNum(Number(key)), limit: row.limit_cnt }
      : { name: "免费福利", bought: XsGiftPto.freeFlag ?? 0, limit: 1 };
    const free = TableManager.Instance.getTable(TableConfig.INFO_DISCOUNT_MISC, 1)?.free_reward;
    this.discount.active = !!row;
    this.getComponent(GiftFace)!.show({ ...pack, ...soldOrFree(row?.product_id, free) });
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy({ send: () => XsGiftPto.rpc_server_xs_gift_get_free_reward(), answer: "rpc_client_xs_gift_act_info" });
  }
}
