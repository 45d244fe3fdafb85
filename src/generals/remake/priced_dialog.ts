/*
 * Holds what the priced dialogs share: it keeps the gid, shows the icon of the price and sends the
 * two buttons to confirm or to closing. A subclass supplies the price and the action, and calls
 * canPay itself before it sends a paid request.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";

/** Base of the dialogs that do something to an owned general for a price; opened with the gid. */
export abstract class PricedDialog extends BaseView {
  /** The price. */
  @BindView() buy!: Node;
  @BindView(SpriteExtends) resIcon!: SpriteExtends;
  @BindView(Label) resNum!: Label;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) sureLabel!: Label;
  @BindView(Button) btnCanel!: Button;

  protected gid = "";
  protected abstract get price(): RewardEntry;
  protected abstract confirm(): void;

  override initView(viewInfo: ViewEntry, gid: string): void {
    super.initView(viewInfo, gid);
    this.gid = gid;
    // Reads the subclass's price already here, so that getter must not depend on anything its own
    // initView sets after calling super.
    this.resIcon.loadSmallIcon(this.price.id);
  }

  /** Offers a way to what is missing. */
  protected canPay(): boolean {
    return ItemPto.checkItemEnough(this.price.id, this.price.amount);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSure) this.confirm();
    else if (button === this.btnCanel) this.closeView();
  }
}
