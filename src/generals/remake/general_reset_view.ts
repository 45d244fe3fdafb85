/*
 * Shows what a reset costs and gives back, then asks the server for it. PricedDialog supplies the
 * gid, the payment check and the buttons; initView fills the list of returned fragments from the
 * general's record, and confirm sends the request without a further question.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { closeOnYes } from "#families/close_on_yes";
import { ItemBase } from "#items/icons/item_base";
import { GeneralPto } from "../general_pto";
import { PricedDialog } from "./priced_dialog";

/** Takes a general back to no stars, and returns the fragments. */
@component("GeneralResetView")
export class GeneralResetView extends PricedDialog {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;

  protected get price(): RewardEntry {
    return rewardsToArray(GeneralPto.genMiscTable.resetCost)[0]!;
  }

  override initView(viewInfo: ViewEntry, gid: string): void {
    super.initView(viewInfo, gid);
    this.bg.setTitle("武将重置");
    this.bg.setCloseCallBack(this.closeView, this);
    this.sureLabel.text = "确 定";
    this.resNum.text = `${this.price.amount}`;
    const { resetFragNum = 0, resetSuperFragNum = 0 } = GeneralPto.getGeneralInfoById(gid) ?? {};
    // Kinds with nothing to return are dropped: 80 own and 0 universal fragments give one icon,
    // and a general that isn't found gives none.
    const refund = [
      { id: GeneralPto.templateOf(gid)?.fragment ?? 0, amount: resetFragNum },
      { id: GeneralPto.genMiscTable.superFragmentId, amount: resetSuperFragNum },
    ].filter(({ amount }) => amount > 0);
    // Set before count, so that the cells which count brings up are filled from this refund.
    this.list.onRender = (cell, i) => cell.getComponent(ItemBase)!.updateData(refund[i]!.id, refund[i]!.amount);
    // One icon stands in the middle, as two do.
    this.list.node.x = refund.length === 1 ? 62 : 0;
    this.list.count = refund.length;
  }

  protected confirm(): void {
    // Nothing is sent when the price can't be paid.
    if (!this.canPay()) return;
    closeOnYes(this, this.btnSure, "rpc_client_general_reset", { refusal: "重置失败" });
    GeneralPto.rpc_server_general_reset(this.gid);
  }
}
