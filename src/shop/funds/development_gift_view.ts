import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { productOf } from "#families/price";
import { markSeen } from "#login/game/user_cmd_pto";
import { PayPto } from "#sdk/pay_pto";
import { showAtOnce } from "../at_once";
import { OfferDialog } from "../offer_dialog";
import { levelToShow } from "../reward_track";
import { DevelopmentItem } from "./development_item";
import { FUNDS } from "./funds";
import { GiftGrowPto } from "./gift_grow_pto";
import { FundType } from "./schema";

/** Seconds until the full price is crossed out. */
const STRIKE_AFTER = 0.8;

/** One growth fund, by its type: its price and its steps. */
@component("DevelopmentGiftView")
export class DevelopmentGiftView extends OfferDialog {
  @BindView(SpriteExtends) topImg!: SpriteExtends;
  @BindView(SpriteExtends) titleImg!: SpriteExtends;
  @BindView() bg1!: Node;
  @BindView() bg2!: Node;
  @BindView(Label) lblPrice!: Label;
  @BindView(Label) lblOldPrice!: Label;
  @BindView() line!: Node;
  @BindView(Label) lblFeedback!: Label;
  @BindView(Button) btnSure!: Button;
  @BindView(Label) lblAtOnce!: Label;
  @BindView() nodeBought!: Node;
  @BindView(List) list!: List;

  protected readonly updateEvent = EventConfig.DEVELOP_GIFT_UPDATE;
  private type = FundType.LEVEL;
  /** The phase for which the head of the dialog is drawn. */
  private phase?: number;

  override initView(viewInfo: ViewEntry, type = FundType.LEVEL): void {
    super.initView(viewInfo, type);
    this.type = type;
    this.phase = undefined;
    markSeen(FUNDS[type].tipDot, FUNDS[type].tip);
    this.updateList();
  }

  private _init(phase: number): void {
    const row = GiftGrowPto.getTypeTabel(this.type)!;
    this.phase = phase;
    this.topImg.src = `${UrlConfig.ACTIVITY_PATH}/gift_pack/${row.topImg[phase]}`;
    this.titleImg.loadSpriteFrame(row.titleImg[phase]!, UrlConfig.GIFT_PACK_ATLAS);
    this.bg1.active = phase === 1;
    this.bg2.active = phase === 2;
    this.lblPrice.text = productOf(GiftGrowPto.getPayId(this.type))?.CNY ?? "--";
    this.lblOldPrice.text = `￥${row.originPrice[phase]}`;
    this.lblFeedback.text = `${row.feedback[phase]}%`;
    this.line.active = false;
    this.scheduleOnce(() => (this.line.active = true), STRIKE_AFTER);
  }

  protected updateList(): void {
    const { type } = this;
    const phase = GiftGrowPto.phase(type);
    if (phase && phase !== this.phase) this._init(phase);
    const steps = GiftGrowPto.getGiftInfos(type) ?? [];
    this.list.onRender = (cell, index) => cell.getComponent(DevelopmentItem)!.updateData(steps[index]!, type, index);
    this.list.count = steps.length;
    this.list.scrollTo(levelToShow(steps));
    this.nodeBought.active = GiftGrowPto.isBuy(type);
    this.btnSure.node.active = !!phase && !this.nodeBought.active;
    showAtOnce(this.lblAtOnce, GiftGrowPto.getPayId(type), this.btnSure.node.active);
  }

  override onClickHandler(button: Button): void {
    if (button !== this.btnSure) return super.onClickHandler(button);
    playClick();
    PayPto.createOrder(GiftGrowPto.getPayId(this.type));
  }
}
