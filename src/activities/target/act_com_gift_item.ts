import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { FREE } from "#families/price";
import { ActivityTargetPto } from "./activity_target_pto";
import type { TargetGiftState } from "./schema";

/** One gift of the target event; its limit holds for the whole event. */
@component("ActComGiftItem")
export class ActComGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private giftId = "";

  updateData({ giftId, boughtCnt }: TargetGiftState): void {
    this.giftId = giftId;
    const { desc, buyLimit, freeReward } = ActivityTargetPto.getGiftTable(giftId)!;
    this.getComponent(GiftFace)!.show({
      name: freeReward ? "免费福利" : desc,
      price: freeReward ? FREE : { by: "money", productId: giftId },
      rewards: freeReward,
      bought: boughtCnt,
      limit: buyLimit,
      limitWords: "限购",
    });
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy({
      send: () => ActivityTargetPto.rpc_server_activity_target_buy_free_gift(this.giftId),
      answer: "rpc_client_activity_target_buy_free_gift",
    });
  }
}
