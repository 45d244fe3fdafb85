import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { awaitAnswer } from "#net/await_answer";
import { PayPto } from "#sdk/pay_pto";
import { ActivityVoucherItem } from "./activity_voucher_item";
import { ActivityVoucherPto } from "./activity_voucher_pto";

/** The voucher doubling, a page of the welfare hub: draw, choose, buy. */
@component("ActivityVoucherView")
export class ActivityVoucherView extends BaseView {
  @BindView(List) list!: List;
  @BindView(Label) lblTimes!: Label;
  @BindView(Button) btnDraw!: Button;
  @BindView(Label) lblDraw!: Label;
  @BindView() nodeSelectTips!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTips1!: Button;

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, index) => cell.getComponent(ActivityVoucherItem)!.updateDate(index);
    this.list.onSelect = () => this.showAction();
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.VOUCHER_INFO, this.refresh, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    if (ActivityVoucherPto.lookRedFlag) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.VOUCHER_DOUBLE);
    ActivityVoucherPto.lookRedFlag = false;
    this.refresh();
  }

  override refill(): void {
    this.refresh();
  }

  private refresh(): void {
    const { isOpen, vdInfo, isDraw, isBought } = ActivityVoucherPto;
    if (!isOpen) return this.closeView();
    this.list.select = "single";
    this.list.selectSilently(-1);
    if (isDraw && isBought) this.list.select = "none";
    this.list.count = vdInfo?.pids.length ?? 0;
    this.lblTimes.text = `今日可购买次数：${vdInfo?.remCnt ?? 0}`;
    this.showAction();
  }

  private showAction(): void {
    const { isDraw, isBought } = ActivityVoucherPto;
    const choosing = isDraw && !isBought && this.list.selectedIndex < 0;
    this.nodeSelectTips.active = choosing;
    this.btnDraw.node.active = !choosing;
    this.btnDraw.gray = isBought;
    this.btnDraw.interactable = !isBought;
    this.lblDraw.text = !isDraw ? "抽取倍率" : isBought ? "今日已领" : "购买";
    this.lblDraw.color = isDraw && isBought ? "#39342e" : "#5F3201";
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button !== this.btnDraw) return void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.VOUCHER);
    const { vdInfo, isDraw, isBought } = ActivityVoucherPto;
    if (!vdInfo || isBought) return;
    if (isDraw) {
      const { productId, rate } = vdInfo.pids[this.list.selectedIndex]!;
      return PayPto.callCreateOrder(productId, { ver: vdInfo.ver, rate });
    }
    awaitAnswer(button, "rpc_client_voucher_double_draw");
    ActivityVoucherPto.rpc_server_voucher_double_draw();
  }
}
