import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig as Tip } from "#core/catalogues/common_tips_config";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { showWithAtlas } from "#core/resources/rich_atlas";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";
import { priceText } from "#families/price";
import { showRewards } from "#families/rewards";
import { markSeen } from "#login/game/user_cmd_pto";
import { awaitAnswer } from "#net/await_answer";
import { PayPto } from "#sdk/pay_pto";
import { CardType } from "./schema";
import { YuekaPto } from "./yueka_pto";

/** Each card's texts, its first-look mark, and its fields in the table. */
const CARDS = {
  [CardType.MONTH]: { title: "月 卡", left: "月卡剩余", dot: Dot.ACTIVITY_MOUTH_TIP, tip: Tip.MONTH_CARD, perks: "month", key: "yk" },
  [CardType.FOREVER]: { title: "终身卡", left: "", dot: Dot.ACTIVITY_FOREVER_TIP, tip: Tip.FOREVER_RED, perks: "forever", key: "zs" },
  [CardType.FESTIVAL]: {
    title: "节日特权",
    left: "特权卡剩余",
    dot: Dot.ACTIVITY_FESTIVAL_TIP,
    tip: Tip.FESTIVAL_RED,
    perks: "festival",
    key: "jr",
  },
} as const;

/** One card, by its type: what it brings, its purchase and its daily reward. */
@component("MonthCardView")
export class MonthCardView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(RichText) lblPerks!: RichText;
  @BindView() nodeDaily!: Node;
  @BindView(List) itemList!: List;
  @BindView() nodeDesc!: Node;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(Label) lblLimit!: Label;
  @BindView(Label) lblDays!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lblOldPrice!: Label;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) lblSure!: Label;
  @BindView() getImg!: Node;

  private type = CardType.MONTH;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MONTH_CARD_UPDATE, this.updateState, this);
  }

  override initView(viewInfo: ViewEntry, type = CardType.MONTH): void {
    super.initView(viewInfo, type);
    this.type = type;
    if (!CARDS[type]) return this.closeView();
    const { title, dot, tip, perks, key } = CARDS[type];
    const row = YuekaPto.monthCardTabel;
    const isFestival = type === CardType.FESTIVAL;
    markSeen(dot, tip);
    this.bgCommon.setTitle(title);
    this.bgImg.src = `${UrlConfig.ACTIVITY_PATH}/bg_month_activities_0${type}`;
    this.lblLimit.node.active = isFestival;
    this.nodeDesc.active = isFestival;
    this.nodeDaily.active = !isFestival;
    if (isFestival) this.lblDesc.text = `    ${row.jr_desc}`;
    else showRewards(this.itemList, row[`${key}_daily_reward`]);
    centre(this.itemList);
    showWithAtlas(this.lblPerks, row[perks], UrlConfig.SMALL_ICON_ATLAS);
    this.updateState();
  }

  private get productId(): string {
    return YuekaPto.monthCardTabel[`${CARDS[this.type].key}_product_id`];
  }

  private updateState(): void {
    const card = YuekaPto.getMonthInfo(this.type);
    if (!card) return this.closeView();
    const active = card.expireDay !== 0;
    const onSale = this.type === CardType.FESTIVAL && !active;
    const { left } = CARDS[this.type];
    countDown(this.lblTime, onSale ? card.stopBuyTime : 0, { text: (seconds) => `${getTimeDesc(seconds, TimeType.TIME_2)} 后结束购买` });
    this.lblDays.node.active = active && !!left;
    this.lblDays.text = `${left}${card.expireDay}天`;
    this.lblLimit.text = active ? "" : "限购：1/1";
    this.lblOldPrice.node.active = onSale;
    this.lblOldPrice.text = `￥${YuekaPto.monthCardTabel.festivalMoney}`;
    this.getImg.active = active && !!card.rwrdDrawed;
    this.btnSure.node.active = !this.getImg.active;
    this.lblSure.text = active ? "领 取" : priceText(this.productId);
  }

  override onClickHandler(): void {
    playClick();
    const card = YuekaPto.getMonthInfo(this.type);
    if (!card || (card.expireDay && card.rwrdDrawed)) return;
    if (!card.expireDay) return PayPto.createOrder(this.productId);
    awaitAnswer(this.btnSure, "rpc_client_yueka_info");
    YuekaPto.rpc_server_yueka_draw_reward(this.type);
  }
}
