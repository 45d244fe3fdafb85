import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { pay, productOf } from "#families/price";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonTrader } from "../schema";
import { offerOf } from "../trader_offer";

export enum ShopOpening {
  /** The trader who stands before the player; closing the dialog leaves him. */
  MET = 1,
  /** All who are still around. */
  ALL = 2,
}

/** So many tabs are seen at once. */
const TABS = 3;

/** A trader's pack, with its price and the time that he stays. */
@component("DungeonShopView")
export class DungeonShopView extends BaseView {
  @BindView(List) listItem!: List;
  @BindView(List) list!: List;
  @BindView(Button) btnClick!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnBg!: Button;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView() arrow!: Node;
  @BindView() bgTime!: Node;
  @BindView(Label) lblPrice!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;

  private type = ShopOpening.ALL;
  private traders: DungeonTrader[] = [];
  /** Those of them who are offered, and the place of the one shown. */
  private live: DungeonTrader[] = [];
  private index = 0;
  private hasLeft = false;

  override onLoad(): void {
    super.onLoad();
    this.list.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.updateDetails(index);
    };
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.DUNGEON_SCENE_INFO_UPDATE, this.onScene, this);
    events.on(EventConfig.DUNGEON_STATE_UPDATE, () => DungeonPto.info?.state === DUNGEON_STATE.PLAY || this.closeView(), this);
  }

  override initView(viewInfo: ViewEntry, params: { type: ShopOpening; traders: DungeonTrader[] }): void {
    super.initView(viewInfo, params);
    this.type = params.type;
    this.traders = params.traders;
    this.hasLeft = false;
    this.updateInfo();
  }

  private updateInfo(): void {
    this.live =
      this.type === ShopOpening.MET ? this.traders.slice(0, 1) : this.traders.filter(({ endTime }) => endTime > ServerClock.serverTime);
    const { length } = this.live;
    if (!length) return this.leave();
    this.list.node.active = length > 1;
    this.arrow.active = length > TABS;
    this.list.count = length;
    this.updatePage(0);
  }

  private updatePage(index: number): void {
    if (!this.live[index]) return;
    this.list.selectedIndex = index;
    this.list.scrollTo(Math.max(0, index - 1));
  }

  private updateDetails(index: number): void {
    this.index = index;
    const { eventIdx, endTime } = this.live[index]!;
    this.btnLeft.node.active = index > 0;
    this.btnRight.node.active = index < this.live.length - 1;

    const { goods = {}, price } = offerOf(eventIdx) ?? {};
    showRewards(this.listItem, goods);
    const count = Object.keys(goods).length;
    this.listItem.node.width = Math.min(4, count) * (this.listItem.cellWidth + this.listItem.gapX) + 2;
    this.iconCost.node.active = price?.by === "item";
    if (price?.by === "money") this.lblPrice.text = `￥${productOf(price.productId)?.CNY ?? ""}`;
    else if (price?.by === "item") {
      this.iconCost.loadSmallIcon(price.id);
      this.lblPrice.text = price.amount;
    }

    this.bgTime.active = endTime > ServerClock.serverTime;
    countDown(this.lblTime, endTime, { text: (left) => `${TimeUtils.CD2StrNum(left)}后消失`, onEnd: () => this.onGone() });
  }

  /** The next trader's price takes the place of his. */
  private onGone(): void {
    tapGuard.changesByItself();
    this.updateInfo();
  }

  private onScene(): void {
    const traders = DungeonPto.sceneInfo?.traders ?? [];
    if (traders.some(({ eventId }) => eventId === this.live[this.index]?.eventId)) return;
    if (this.type === ShopOpening.MET) return this.closeView();
    this.traders = traders;
    this.onGone();
    // The finger may still be tapping for the pack that has just been sold.
    this.btnClick.awaitPause();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClick) this.buy();
    else if (button === this.btnLeft) this.updatePage(this.index - 1);
    else if (button === this.btnRight) this.updatePage(this.index + 1);
    else this.leave();
  }

  private buy(): void {
    const trader = this.live[this.index];
    const offer = trader && offerOf(trader.eventIdx);
    if (!offer) return;
    if (trader.endTime <= ServerClock.serverTime) return TipsManager.Instance.showTips("行商已离开");
    const send = (): void => {
      awaitAnswer(this.btnClick, "rpc_client_dungeon_user_scene");
      DungeonPto.rpc_server_sell_buy(trader.eventId);
    };
    pay(offer.price, send, { dungeonEventId: trader.eventId });
  }

  private leave(): void {
    if (this.type === ShopOpening.MET && !this.hasLeft) DungeonPto.rpc_server_dungeon_op("");
    this.hasLeft = true;
    this.closeView();
  }
}
