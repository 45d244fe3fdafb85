import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { CountDialog } from "#items/use/count_dialog";
import { MarketPto } from "./market_pto";
import { showPrice } from "./price_tag";
import { isSoldOut, type MarketProduct } from "./schema";

export type ShopBuyParams = [product: MarketProduct, shopType: number, ver: number];

const MOST = 999;

/** Asks how often a paid product is to be bought, for every shop. */
@component("ShopBuyView")
export class ShopBuyView extends CountDialog {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(SpriteExtends) costIcon!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;

  private sale?: ShopBuyParams;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.updateCnt, this);
  }

  override initView(viewInfo: ViewEntry, params: ShopBuyParams): void {
    super.initView(viewInfo, params);
    this.sale = params;
    const [{ reward, cost, amount, totalAmount, maxBuyOnce }] = params;
    const row = ItemPto.getTable(reward.id);
    this.item.updateData(reward.id, reward.amount);
    this.lblName.text = row?.name ?? "";
    this.lblDesc.text = row?.desc ?? "";
    const affordable = cost.amount > 0 ? Math.floor(ItemPto.getItemCounts(cost.id) / cost.amount) : MOST;
    this.startCount(Math.max(1, Math.min(affordable, totalAmount > 0 ? amount : affordable, maxBuyOnce > 0 ? maxBuyOnce : MOST)));
  }

  private get price(): RewardEntry {
    const { id, amount } = this.sale![0].cost;
    return { id, amount: amount * this._curCnt };
  }

  override updateCnt(): void {
    if (!this.sale) return;
    super.updateCnt();
    this.lblNum.text = `${this._curCnt}/${this._max}`;
    showPrice(this.costIcon, this.lblPrice, this.price);
  }

  override onClickHandler(): void {
    playClick();
    if (!this.sale) return;
    const [product, shopType, ver] = this.sale;
    if (isSoldOut(product)) return TipsManager.Instance.showTips("今日限购次数已用完");
    const { id, amount } = this.price;
    if (!ItemPto.checkItemEnough(id, amount, true, this.closeView, this)) return;
    MarketPto.sendBuy(shopType, product.pid, this._curCnt, ver);
    // The dialog is still there while it sinks.
    this.sale = undefined;
    this.closeView();
  }
}
