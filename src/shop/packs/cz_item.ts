import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { GiftChaozhiPto } from "./gift_chaozhi_pto";
import type { ValuePackState } from "./schema";
import { soldOrFree } from "./simple_pack";

/** A value pack. */
@component("CzItem")
export class CzItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private giftId = 0;

  updateDate({ giftId, bought }: ValuePackState): void {
    const { desc, limit, product_id: product, reward } = GiftChaozhiPto.getCzGiftTabel(giftId)!;
    this.giftId = giftId;
    this.getComponent(GiftFace)!.show({ name: desc, bought, limit, ...soldOrFree(product, reward) });
  }

  override onClickHandler(): void {
    playClick();
    const send = (): void => GiftChaozhiPto.rpc_server_gift_chaozhi_draw_reward(this.giftId);
    this.getComponent(GiftFace)!.buy({ send, answer: "rpc_client_gift_chaozhi_info" });
  }
}
