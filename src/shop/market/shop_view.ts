import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ShopType, ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { ResItem } from "#items/icons/res_item";
import { ItemId, ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { MarketPto } from "./market_pto";
import { showPrice } from "./price_tag";
import { isFree, isSoldOut, type MarketInfo, type MarketProduct } from "./schema";
import { ShopContentItem } from "./shop_content_item";
import { ShopTitleItem } from "./shop_title_item";

/** A heading, or up to three products. */
type Row = string | MarketProduct[];

const PER_ROW = 3;
/** How often new goods are asked for when their time has come, and the seconds in between. */
const MOST_REQUESTS = 5;
const RETRY_SECONDS = 3;

/** The black market, a page of the welfare hub. */
@component("ShopView")
export class ShopView extends BaseView {
  @BindView(ResItem) resYuanbao!: ResItem;
  @BindView(ResItem) resJinbi!: ResItem;
  @BindView(List) list!: List;
  @BindView() titleTemplate!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnRefresh!: Button;
  @BindView() nodePrice!: Node;
  @BindView(SpriteExtends) costIcon!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;
  @BindView() nodeTime!: Node;
  @BindView(Label) lblTime!: Label;

  curList: Row[] = [];
  private _info?: MarketInfo;
  private _endTime = 0;
  private _refreshCostId = 0;
  /** Requests for the restock that is due. */
  private _sendCounts = 0;

  override onLoad(): void {
    super.onLoad();
    this.list.templateFor = (index) => (typeof this.curList[index] === "string" ? this.titleTemplate : this.list.template!);
    this.list.onRender = (cell, index) => {
      const row = this.curList[index]!;
      if (typeof row === "string") cell.getComponent(ShopTitleItem)!.updateData(row);
      else cell.getComponent(ShopContentItem)!.updateData(row, this._info!.type, this._info!.ver);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MARKET_LIST_UPDATE, this.askAndDraw, this);
    EventManager.Instance.on(EventConfig.MARKET_INFO_UPDATE, this.updateShopList, this);
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.resYuanbao.setResType(ItemId.yuanbao);
    this.resJinbi.setResType(ItemId.jinBi);
    // By itself its plus button leads here.
    this.resJinbi.bindCallBack(() => void ViewManager.Instance.showView(ViewConfig.GAIN_VIEW, ItemId.jinBi));
    this.stopAsking();
    this.askAndDraw();
  }

  private askAndDraw(): void {
    MarketPto.rpc_server_market_info(ShopType.SECRET_ID);
    this.updateShopList();
  }

  updateShopList(): void {
    const info = MarketPto.getMarketInfo(ShopType.SECRET_ID);
    if (!info) return;
    this._info = info;
    this.nodeEmpty.active = false;
    this.curList = [ItemId.jinBi, ItemId.yuanbao].flatMap((currency) => rowsOf(info.mps, currency));
    this.list.count = this.curList.length;
    this.updateTime(info.mu.ts);
    this.updateRefreshCoin();
  }

  private updateTime(end: number): void {
    this._endTime = Math.max(0, end);
    this.nodeTime.active = this._endTime > 0;
    if (!this._endTime || this._endTime > ServerClock.serverTime) this.stopAsking();
    countDown(this.lblTime, this._endTime, {
      text: (left) => `${TimeUtils.CD2StrNum(left)}后刷新`,
      over: "00:00后刷新",
      onEnd: () => {
        if (this._sendCounts) return;
        this.schedule(this.askForRestock, RETRY_SECONDS);
        this.askForRestock();
      },
    });
  }

  private readonly askForRestock = (): void => {
    if (++this._sendCounts >= MOST_REQUESTS) this.unschedule(this.askForRestock);
    MarketPto.rpc_server_market_info(ShopType.SECRET_ID);
  };

  private stopAsking(): void {
    this._sendCounts = 0;
    this.unschedule(this.askForRestock);
  }

  updateRefreshCoin(): void {
    const { k, v } = this._info!.mu;
    this._refreshCostId = k;
    this.btnRefresh.node.active = k > 0;
    this.nodePrice.active = k > 0 && v > 0;
    if (this.nodePrice.active) showPrice(this.costIcon, this.lblPrice, { id: k, amount: v });
  }

  private onItems(ids: readonly number[]): void {
    if (ids.includes(this._refreshCostId)) this.updateRefreshCoin();
  }

  override onClickHandler(): void {
    playClick();
    if (!this._info) return;
    const { type, mu } = this._info;
    const refresh = (): void => {
      if (this.isValid) awaitAnswer(this.btnRefresh, "rpc_client_market_info", () => !MarketPto.isWaiting(type));
      MarketPto.sendRefresh(type);
    };
    if (mu.v <= 0) return refresh();
    const [icon, imageAtlasStr] = UrlConfig.getItemSmallIconById(mu.k);
    SureTipView.openSureTip({
      text: `是否确认使用<outline color=#231f13 width=3><img src='${icon}'/><color=#ffffff>${mu.v}</color></outline>刷新黑市?`,
      imageAtlasStr,
      sureFun: () => !ItemPto.checkItemEnough(mu.k, mu.v) || refresh(),
    });
  }
}

/** The heading and the products of a currency: discounts first, what is sold out last. Gifts stand with the coins. */
function rowsOf(products: readonly MarketProduct[], currency: ItemId): Row[] {
  const rank = (product: MarketProduct): number => (isSoldOut(product) ? 2 : 0) + (product.percent < 100 ? 0 : 1);
  const group = products
    .filter((product) => (isFree(product) ? ItemId.jinBi : product.cost.id) === currency)
    .sort((a, b) => rank(a) - rank(b));
  const rows: Row[] = [`${ItemPto.getTable(currency)?.name}购买`];
  for (let i = 0; i < group.length; i += PER_ROW) rows.push(group.slice(i, i + PER_ROW));
  return rows;
}
