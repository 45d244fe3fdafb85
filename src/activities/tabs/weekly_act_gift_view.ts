import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GiftFace } from "#families/gift_face";
import { productOf } from "#families/price";
import type { WeeklyGiftEntry } from "../schema";
import { type ActParams, giftsOf } from "../weekly/act_records";
import { WeeklyActPto } from "../weekly_act_pto";
import { productGift } from "./product_gift";
import { showTabHead } from "./tab_head";

const rowOf = ({ giftId }: WeeklyGiftEntry) => TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_GIFT, giftId);

/** A pack that is newer than the tables has neither contents nor price. */
const isKnown = (gift: WeeklyGiftEntry): boolean => !!rowOf(gift) && !!(rowOf(gift)!.freeReward ?? productOf(gift.giftId));

/** One gift pack of a weekly activity. Its face follows the player's items with the price's colour. */
@component("WeeklyActGiftItem")
export class WeeklyActGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private giftId = "";

  updateData(entry: WeeklyGiftEntry): void {
    const row = rowOf(entry)!;
    this.giftId = entry.giftId;
    this.getComponent(GiftFace)!.show(productGift(entry.giftId, row, row.buyLimit - entry.leftCnt));
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy({
      send: () => WeeklyActPto.rpc_server_activity_gift_buy_free(this.giftId),
      answer: "rpc_client_activity_gift_buy_free",
    });
  }
}

/** The gift packs of a weekly activity, a tab of its menu. */
@component("WeeklyActGiftView")
export class WeeklyActGiftView extends BaseView {
  @BindView(SpriteExtends) imgBanner!: SpriteExtends;
  @BindView(Label) lblTime!: Label;
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  private actId = 0;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ACT_GIFT_UPDATE, this.showGifts, this);
  }

  override initView(viewInfo: ViewEntry, params: ActParams): void {
    super.initView(viewInfo, params);
    this.actId = params.actId;
    showTabHead(this, this.actId, () => WeeklyActPto.getExStopTime(this.actId));
    this.showGifts();
  }

  private showGifts(): void {
    const gifts = giftsOf(this.actId)
      .filter(isKnown)
      .sort((a, b) => rowOf(a)!.sort - rowOf(b)!.sort);
    this.list.onRender = (cell, index) => cell.getComponent(WeeklyActGiftItem)!.updateData(gifts[index]!);
    this.list.count = gifts.length;
    this.nodeEmpty.active = !gifts.length;
  }
}
