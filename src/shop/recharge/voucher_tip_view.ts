import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { showWithAtlas } from "#core/resources/rich_atlas";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { stepAside } from "#core/tips/step_aside";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { productOf } from "#families/price";
import { ItemId, ItemPto } from "#items/item_pto";
import { PayPto, RechargeType } from "#sdk/pay_pto";

interface Order {
  productId: string;
  extra?: object | null;
}

const VOUCHERS_PER_YUAN = 100;
const large = (text: string | number): string => `<size=36><color=#fff263>${text}</color></size>`;

/** Offers to pay with vouchers. Its close button goes on to the payment with money, where the product allows that. */
@component("VoucherTipView")
export class VoucherTipView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(RichText) desc!: RichText;
  @BindView(SpriteExtends) ownIcon!: SpriteExtends;
  @BindView(Label) lblOwn!: Label;
  @BindView(Button) btnSure!: Button;
  /** Says what closing does, for it costs money. */
  @BindView(Label) lblMoney!: Label;

  /** Until it has been answered; nothing for a product that isn't in the table. */
  private order?: Order;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.cancel, this);
  }

  /** What it asks stays as it was asked. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, order: Order): void {
    super.initView(viewInfo, order);
    const product = productOf(order.productId);
    this.order = product && order;
    if (!product) return;
    const [icon, atlas] = UrlConfig.getItemSmallIconById(ItemId.VOUCHER);
    const question = `是否使用<img src='${icon}'/> ${large(VOUCHERS_PER_YUAN * product.CNY)} 代替${large(`￥${product.CNY}`)}\n进行购买`;
    showWithAtlas(this.desc, `<outline color=#231f13 width=3>${question}</outline>`, atlas);
    this.lblMoney.text = product.permit_pay_method === RechargeType.VOUCHER ? "" : `关闭后将以￥${product.CNY}购买`;
    this.ownIcon.loadSpriteFrame(icon, atlas);
    this.lblOwn.text = `当前${ItemPto.getTable(ItemId.VOUCHER)?.name}：${getNumberSimplify(ItemPto.getItemCounts(ItemId.VOUCHER))}`;
    stepAside(this.node, this.btnSure.node);
  }

  override onClickHandler(): void {
    playClick();
    const order = this.finish();
    if (order) PayPto.useVoucher(order.productId, order.extra);
  }

  private cancel(): void {
    const order = this.finish();
    if (order && productOf(order.productId)?.permit_pay_method !== RechargeType.VOUCHER)
      PayPto.callCreateOrder(order.productId, order.extra);
  }

  /** Closes, and gives the order once only: the dialog can still be tapped while it sinks. */
  private finish(): Order | undefined {
    const { order } = this;
    this.order = undefined;
    this.closeView();
    return order;
  }
}
