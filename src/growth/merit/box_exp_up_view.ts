/*
 * Shows the merit bonus, its tiers and either the buy button or the mark of a purchase. Opening
 * the view draws at once from ImperialSealPto.info and asks the server only if that is still null.
 * The answer comes back as BOX_EXP_UP_UPDATE, which runs refresh again, as does every later
 * message. Buying only creates an order here; the view changes when the server reports a tier
 * above 0.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { markSeen } from "#login/game/user_cmd_pto";
import { PayPto } from "#sdk/pay_pto";
import { MagicBoxPto } from "../forge/magic_box_pto";
import { ImperialSealPto } from "./imperial_seal_pto";
import { productOf } from "#families/price";
import { LevelExpUpItem } from "./level_exp_up_item";

const productId = (): string => TableManager.Instance.getTable(TableConfig.BOX_EXP_UP_MISC, 1)!.productId;

/** Sells the bonus on merit, and shows its tiers. */
@component("BoxExpUpView")
export class BoxExpUpView extends BaseView {
  @BindView(List) list!: List;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnBuy!: Button;
  @BindView(Label) money!: Label;
  @BindView(Label) nextNum!: Label;
  @BindView(Label) useNum!: Label;
  @BindView(SpriteExtends) imgItem!: SpriteExtends;
  @BindView() getImg!: Node;
  @BindView() descNode!: Node;
  @BindView() max!: Node;

  /** The tier that the list was last scrolled to. */
  private tier?: number;

  override onLoad(): void {
    super.onLoad();
    // The list counts its cells from 0, the tiers begin at 1.
    this.list.onRender = (cell, i) => cell.getComponent(LevelExpUpItem)!.updateData(i + 1);
    this.imgItem.loadSmallIcon(MagicBoxPto.boxOtherTabel!.boxItemId);
    markSeen(RedDotConfig.ACTIVITY_CGYX, CommonTipsConfig.IMPERIAL_SEAL);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BOX_EXP_UP_UPDATE, this.refresh, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Forgets the tier, so that refresh takes the full path: even tier 0 differs from undefined,
    // and the list gets its count and its scroll position anew.
    this.tier = undefined;
    this.refresh();
    if (!ImperialSealPto.info) ImperialSealPto.rpc_server_imperial_seal_main();
  }

  private refresh(): void {
    const { lv = 0, nextLvItemCnt = 0, todayUsedCnt = 0 } = ImperialSealPto.info ?? {};
    // Nothing left to spend means the top only after the purchase, since the count also falls back
    // to 0 while there is no info.
    const isTop = lv > 0 && !nextLvItemCnt;
    this.money.text = `￥${productOf(productId())?.CNY}`;
    // Whoever has it must not be offered it again before the server has said so.
    this.btnBuy.node.active = !!ImperialSealPto.info && lv <= 0;
    this.getImg.active = lv > 0;
    this.nextNum.text = isTop ? "" : nextLvItemCnt;
    // Before the purchase the used count shows as 0. A tier without a row, as when there is no
    // info, gives a limit of 0.
    this.useNum.text = `(今日已获得${lv > 0 ? todayUsedCnt : 0}/${ImperialSealPto.getTier(lv)?.maxCnt ?? 0})`;
    this.max.active = isTop;
    this.descNode.active = !isTop;
    // While the tier stays the same the cells are only redrawn, so the list is not scrolled away
    // from where the player left it.
    if (lv === this.tier) return this.list.refresh();
    this.tier = lv;
    this.list.count = TableManager.Instance.getLength(TableConfig.BOX_EXP_UP_LV);
    // Brings the player's own tier into view: tier 4 is cell 3, while tier 0 would give -1 and is
    // held at 0.
    this.list.scrollTo(Math.max(0, lv - 1));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnBuy) PayPto.createOrder(productId());
    else this.closeView();
  }
}
