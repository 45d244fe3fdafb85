import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { priceText } from "#families/price";
import { PayPto } from "#sdk/pay_pto";

export const hireRow = (id: number) => TableManager.Instance.getTable(TableConfig.INFO_MINE_AUTO_COLLECT, id)!;

/** Sells the overseer's service for some days. */
@component("MineHireOffer")
export class MineHireOffer extends BaseComponent {
  @BindView(Label) lblDays!: Label;
  @BindView(Label) lblPrice!: Label;
  @BindView(Label) lblOldPrice!: Label;
  @BindView(Button) btnBuy!: Button;
  /** The row of the hires' table; the layout sets it. */
  offer = 0;

  override onLoad(): void {
    const { dayno, productId, originalPrice = 0 } = hireRow(this.offer);
    this.lblDays.text = `雇佣${dayno}天`;
    this.lblPrice.text = productId ? priceText(productId) : "￥0";
    this.lblOldPrice.text = `￥${originalPrice}`;
    this.lblOldPrice.node.active = originalPrice > 0;
  }

  override onClickHandler(): void {
    playClick();
    const { productId } = hireRow(this.offer);
    if (productId) PayPto.createOrder(productId);
  }
}
