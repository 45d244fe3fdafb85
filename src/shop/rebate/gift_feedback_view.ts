import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { priceText } from "#families/price";
import { markSeen } from "#login/game/user_cmd_pto";
import { PayPto } from "#sdk/pay_pto";
import { showAtOnce } from "../at_once";
import { GiftFeedbackItem } from "./gift_feedback_item";
import { GiftFeedbackPto } from "./gift_feedback_pto";

const payId = (): string => TableManager.Instance.getTable(TableConfig.INFO_GIFT_FEEDBACK_MISC, 1)!.payId;

/** Sells the rebate fund and lists its days. */
@component("GiftFeedbackView")
export class GiftFeedbackView extends BaseView {
  @BindView(Button) btnSure!: Button;
  @BindView(List) list!: List;
  @BindView(Label) moneyLabel!: Label;
  @BindView(Label) lblAtOnce!: Label;
  @BindView() getImg!: Node;
  @BindView(Button) btnClose!: Button;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GIFT_FEEDBACK_UPDATE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
    markSeen(RedDotConfig.ACTIVITY_FLJJ_TIP, CommonTipsConfig.FLJJ_RED);
  }

  private refresh(): void {
    const { days, dayNo, firstClaimable } = GiftFeedbackPto;
    this.moneyLabel.text = priceText(payId());
    this.btnSure.node.active = dayNo <= 0;
    showAtOnce(this.lblAtOnce, payId(), dayNo <= 0);
    this.getImg.active = dayNo > 0;
    this.list.onRender = (cell, index) => cell.getComponent(GiftFeedbackItem)!.updateData(days[index]!);
    this.list.count = days.length;
    this.list.scrollTo(Math.max(0, firstClaimable));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSure) PayPto.createOrder(payId());
    else this.closeView();
  }
}
