/*
 * Sells the player a number of one item for an amount of another. initView takes the wanted item
 * and number, updateInfo reads the limit and the unit price from the market table, and
 * updateCounts draws everything that depends on the number. The plus and minus buttons change the
 * number and draw again. A purchase first checks the whole price, then notes how many the player
 * has, and then sends the request.
 */
import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { rewardsToArray } from "#core/data/map_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { MarketPto } from "#shop/market/market_pto";
import { ItemBase } from "../icons/item_base";
import { ItemPto } from "../item_pto";

export interface FastBuyParams {
  itemId: number;
  /** How many at first; mostly what is missing. */
  counts?: number;
  /** A key of `FastBuyConfig`, with which the feature goes on after the purchase. */
  fastBuyKey?: string;
}

/**
 * The limit when the market table has no row for the item or its limit is 0.
 */
const MOST = 999;

/** Buys what is missing on the spot, for another item. */
@component("ItemFastBuyView")
export class ItemFastBuyView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnReduce!: Button;
  @BindView(Button) btnAdd!: Button;
  @BindView(Label) lblNum!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) lblPrice!: Label;
  @BindView(SpriteExtends) costIcon!: SpriteExtends;

  private _itemId = 0;
  private _curCounts = 1;
  /**
   * Holds back the plus button only; the number that the dialog opens with may be higher.
   */
  private _max = MOST;
  private _fastBuyKey = "";
  private _costId = 0;
  private _costVal = 0;
  /** How many the player had when the last purchase was sent. */
  private _ownedBefore = Infinity;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("购 买");
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    // An item update can change how much of the currency is held, and with it the colour of the
    // price.
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.updateCounts, this);
  }

  override initView(viewInfo: ViewEntry, params: FastBuyParams): void {
    super.initView(viewInfo, params);
    const { itemId, counts = 0, fastBuyKey = "" } = params;
    this._itemId = itemId;
    this._fastBuyKey = fastBuyKey;
    // What is missing may be more than one purchase allows by hand.
    this._curCounts = counts > 0 ? counts : 1;
    // Must run before updateCounts, which needs the currency and the unit price that are read
    // here.
    this.updateInfo();
    this.updateCounts();
  }

  /** What was bought without an answer isn't offered again; else the number stays. */
  override refill(): void {
    // Before a purchase is sent the comparison is with Infinity, so the dialog stays. If 3 were
    // held at sending and 8 are held now, the purchase went through and it closes. The base method
    // isn't called, which is why the number isn't reset.
    if (ItemPto.getItemCounts(this._itemId) > this._ownedBefore) this.closeView();
  }

  updateInfo(): void {
    const { maxBuyOnce, costItem = {} } = TableManager.Instance.getTable(TableConfig.INFO_MARKET_FAST_BUY, this._itemId) ?? {};
    this._max = maxBuyOnce || MOST;
    // If the cost names several items, the last one counts. Without a cost both values are 0, and
    // so is the price.
    const { id, amount } = rewardsToArray(costItem).at(-1) ?? { id: 0, amount: 0 };
    this._costId = id;
    this._costVal = amount;
    this.item.updateData(this._itemId);
    this.costIcon.loadSmallIcon(id);
  }

  private get price(): number {
    return this._curCounts * this._costVal;
  }

  updateCounts(): void {
    this.lblNum.text = this._curCounts;
    this.lblPrice.text = this.price;
    // Compares what is held with the price of the whole purchase: 3 pieces at 50 need 150.
    this.lblPrice.color = ItemPto.getItemCounts(this._costId) >= this.price ? "#FFF263" : "#e54121";
    this.lblDesc.text = `购买${ItemPto.getTable(this._itemId)?.name}x${this._curCounts}`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnSure) return this.buy();
    // A button that is neither btnSure nor btnAdd counts as minus. If the dialog opened with 120
    // and the limit is 99, plus does nothing and minus goes to 119.
    if (button === this.btnAdd ? this._curCounts >= this._max : this._curCounts <= 1) return;
    this._curCounts += button === this.btnAdd ? 1 : -1;
    this.updateCounts();
  }

  private buy(): void {
    if (!ItemPto.checkItemEnough(this._costId, this.price)) return;
    // Has to be taken before the request goes out, because refill recognises a completed purchase
    // by a rise above this number.
    this._ownedBefore = ItemPto.getItemCounts(this._itemId);
    awaitAnswer(this.btnSure, "rpc_client_market_fast_buy");
    MarketPto.rpc_server_market_fast_buy(this._itemId, this._curCounts, this._fastBuyKey);
  }
}
