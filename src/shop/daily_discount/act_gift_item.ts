import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GiftFace } from "#families/gift_face";
import { FREE } from "#families/price";
import { DailyDiscountPto } from "./daily_discount_pto";
import { DiscountStatus } from "./discount_status";

/** One pack of the daily discount. */
@component("ActGiftItem")
export class ActGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;
  @BindView(Label) lblLimit!: Label;
  /** What the continuous pack promises, and the mark that it has been bought. */
  @BindView() flag!: Node;
  @BindView() getNode!: Node;

  private giftId = 0;

  updateData(giftId: number): void {
    this.giftId = giftId;
    const { desc, limit, productId, reward } = TableManager.Instance.getTable(TableConfig.INFO_DAILY_DISCOUNT, giftId)!;
    const { misc, cdayNo, isGet } = DailyDiscountPto;
    const status = DailyDiscountPto.getGiftInfo(giftId)?.status ?? DiscountStatus.BUYABLE;
    const continuous = giftId === misc.continueGiftId;
    const running = continuous && status !== DiscountStatus.BUYABLE;
    const done = running ? !isGet : status === DiscountStatus.DONE;
    const forSale = productId && status === DiscountStatus.BUYABLE;
    this.getComponent(GiftFace)!.show({
      name: desc,
      rewards: reward,
      price: forSale ? { by: "money", productId } : FREE,
      priceText: forSale ? undefined : running ? "一键领取" : "领 取",
      bought: done ? limit : 0,
      limit,
      limitWords: continuous ? "限购" : undefined,
    });
    this.flag.active = continuous;
    this.getNode.active = running;
    if (!running) return;
    this.lblLimit.node.active = true;
    this.lblLimit.text = `已领次数：${cdayNo}/${misc.duration}`;
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy({
      send: () => DailyDiscountPto.rpc_server_daily_discount_get_reward(this.giftId),
      answer: "rpc_client_daily_discount_get_reward",
    });
  }
}
