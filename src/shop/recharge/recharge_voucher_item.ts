import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { PayPto } from "#sdk/pay_pto";
import { TopUpItem } from "./top_up_item";

/** A pack of vouchers in the purchase hub: "prefab/shop/recharge_voucher_item". */
@component("RechargeVoucherItem")
export class RechargeVoucherItem extends TopUpItem {
  @BindView(SpriteExtends) extraIcon!: SpriteExtends;
  @BindView(Label) lblExtra!: Label;

  updateData(id: string | number, symbol: string): void {
    const row = TableManager.Instance.getTable(TableConfig.INFO_RECHANGE_VOUCHER, id);
    if (!this.showProduct(row?.product_id ?? "", symbol) || !row) return;
    const [bonus] = rewardsToArray(row.first_pay_extra_reward);
    this.lblName.text = row.desc;
    this.nodeFirst.active = !!bonus && !PayPto.firstRecharge?.includes(Number(id));
    if (!bonus) return;
    this.extraIcon.loadSmallIcon(bonus.id);
    this.lblExtra.text = bonus.amount;
  }
}
