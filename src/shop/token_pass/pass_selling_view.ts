import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { priceText } from "#families/price";
import { PayPto } from "#sdk/pay_pto";
import { showAtOnce } from "../at_once";
import { RirurEdavadavTokenPto } from "./rirur_edavadav_token_pto";

/** What the tabs of rewards and of missions share: a list, a countdown, and the button that sells the pass. */
export abstract class PassSellingView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(RichText) lblTime!: RichText;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) moneyLabel!: Label;
  @BindView(Label) lblAtOnce!: Label;
  @BindView() getImg!: Node;

  protected showOffer(): void {
    const { isBuyed, misc } = RirurEdavadavTokenPto;
    this.moneyLabel.text = priceText(misc.tokenProductId);
    this.btnSure.node.active = !isBuyed;
    showAtOnce(this.lblAtOnce, misc.tokenProductId, !isBuyed);
    this.getImg.active = isBuyed;
  }

  override onClickHandler(): void {
    playClick();
    PayPto.createOrder(RirurEdavadavTokenPto.misc.tokenProductId);
  }
}
