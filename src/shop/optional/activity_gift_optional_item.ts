import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GiftFace } from "#families/gift_face";
import { giftPrice } from "#families/price";
import { ActivityGiftOptionalGrid } from "./activity_gift_optional_grid";
import { GiftOptionalPto, type OptionalGift } from "./gift_optional_pto";
import { optionsOf } from "./options";
import type { OptionalGiftState } from "./schema";

/** An optional pack: its fixed rewards, and below them its slots. */
@component("ActivityGiftOptionalItem")
export class ActivityGiftOptionalItem extends ListItem {
  @BindView(Button) btnClick!: Button;
  @BindView() nodeSlots!: Node;
  @BindView(List) slotList!: List;

  private info!: OptionalGiftState;

  updateData({ info, row, soldOut }: OptionalGift): void {
    this.info = info;
    this.getComponent(GiftFace)!.show({
      name: row.desc,
      price: giftPrice(row.giftType, row.giftType === 4 ? { id: info.giftId } : row.extra),
      rewards: row.fixReward.flatMap((reward) => rewardsToArray(reward)),
      bought: info.amount,
      limit: row.limit,
    });
    const choices = info.optionalIndexs;
    this.nodeSlots.active = choices.length > 0;
    this.slotList.onRender = (cell, idx) =>
      cell.getComponent(ActivityGiftOptionalGrid)!.updateData({ info, idx, soldOut, item: optionsOf(row, idx)[choices[idx]!] });
    this.slotList.count = choices.length;
  }

  override onClickHandler(): void {
    playClick();
    const { giftId, optionalIndexs } = this.info;
    if (optionalIndexs.includes(-1)) return TipsManager.Instance.showTips("请先挑选购买的道具");
    const extra = { optionalIndexs: [...optionalIndexs] };
    const send = (): void => GiftOptionalPto.rpc_server_activity_gift_optional_buy(giftId, JSON.stringify(extra));
    this.getComponent(GiftFace)!.buy({ send, answer: "rpc_client_activity_gift_optional_info", extra });
  }
}
