/*
 * Shows the goods of the legion's shop, those sold out last, and how much the player holds of the
 * currency they cost. Opening it sends a request and at once draws whatever `MarketPto` already
 * has. Later draws come from two events, new market data and a changed count of the currency, and
 * both lead to `showGoods`. A timer set on opening asks again just after midnight, and `onDisable`
 * takes it back.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ShopType, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { MarketPto } from "#shop/market/market_pto";
import { isSoldOut } from "#shop/market/schema";
import { ShopItem } from "#shop/market/shop_item";

/** Seconds after midnight at which the server surely has the new goods. */
const RESTOCK_DELAY = 2;

/**
 * One function for the whole module: `onDisable` must name the same callback that `initView`
 * scheduled, and an arrow made anew in each place would not match.
 */
const askForGoods = (): void => MarketPto.rpc_server_market_info(ShopType.LEGION_ID);

/** Goods for the legion's own currency, new each day. */
@component("LegionShopView")
export class LegionShopView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(Label) lblNum!: Label;
  @BindView(Button) btnClose!: Button;

  /** What the first product costs; 0 without products. */
  private currency = 0;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MARKET_INFO_UPDATE, this.showGoods, this);
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, (id: number) => id === this.currency && this.showGoods(), this);
  }

  override onDisable(): void {
    super.onDisable();
    // The timer belongs to the global schedule, not to this view, so without this line a closed
    // shop would still send its request after midnight.
    GlobalSchedule.Instance.unscheduleByRealTime(askForGoods, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    askForGoods();
    this.showGoods();
    // `getTodayTime` counts in milliseconds and `serverTime` in seconds, hence the division. Ten
    // seconds before midnight the delay comes to 10 + 2 = 12 seconds.
    const midnight = Math.floor(Tools.getTodayTime(24) / 1000);
    GlobalSchedule.Instance.scheduleOnceByRealTime(askForGoods, midnight - ServerClock.serverTime + RESTOCK_DELAY, this);
  }

  /** Also when the holding changes: a price turns red when it can't be paid. */
  private showGoods(): void {
    const shop = MarketPto.getMarketInfo(ShopType.LEGION_ID);
    if (!shop) return;
    const { type, ver, mps } = shop;
    // Sold out counts as 1 and the rest as 0, and the sort is stable, so each group keeps its
    // order: of four products with flags 1, 0, 1, 0 the second and fourth come first, then the
    // first and third.
    mps.sort((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)));
    this.list.onRender = (cell, index) => cell.getComponent(ShopItem)!.updateData(mps[index]!, type, ver);
    this.list.count = mps.length;
    this.nodeEmpty.active = !mps.length;
    // Read after the sort, so a product that can still be bought decides the currency as long as
    // one is left.
    this.currency = mps[0]?.cost.id ?? 0;
    const [frame, atlas] = this.currency ? UrlConfig.getItemSmallIconById(this.currency) : [""];
    this.icon.loadSpriteFrame(frame, atlas);
    this.lblNum.text = Tools.getNumberSimplify(ItemPto.getItemCounts(this.currency));
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
