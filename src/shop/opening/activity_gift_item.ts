import { playClick } from "#core/audio/click_sound";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { FREE, productOf } from "#families/price";
import { bestFirst } from "#families/rewards";
import { StartupTargetPto } from "./startup_target_pto";

/** A gift of the opening event, its best items first. */
@component("ActivityGiftItem")
export class ActivityGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private giftId = "";

  updateDate(giftId: string): void {
    const { desc, buyLimit, freeReward } = StartupTargetPto.getGiftTabel(giftId)!;
    this.giftId = giftId;
    this.getComponent(GiftFace)!.show({
      name: desc,
      price: freeReward ? FREE : { by: "money", productId: giftId },
      priceText: freeReward && "免 费",
      rewards: bestFirst(freeReward ?? productOf(giftId)?.reward),
      bought: StartupTargetPto.getGiftBuyNum(giftId),
      limit: buyLimit,
      limitWords: "",
    });
  }

  override onClickHandler(): void {
    playClick();
    const send = (): void => StartupTargetPto.rpc_server_startup_target_draw_gift(this.giftId);
    this.getComponent(GiftFace)!.buy({ send, answer: "rpc_client_startup_target_info" });
  }
}
