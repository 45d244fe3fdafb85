import { component } from "#engine/scene/component";
import { PayPto } from "#sdk/pay_pto";
import { TopUpItem } from "./top_up_item";

/** A pack of ingots in the purchase hub: "prefab/shop/recharge_item". */
@component("RechargeItem")
export class RechargeItem extends TopUpItem {
  updateData(productId: string, symbol: string): void {
    const product = this.showProduct(productId, symbol);
    if (!product) return;
    this.lblName.text = product.product_name;
    this.nodeFirst.active = PayPto.firstDonate?.[this.listId] === 1;
  }
}
