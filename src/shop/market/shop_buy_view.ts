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
import { awaitAnswer } from "#net/await_answer";
import { MarketPto } from "./market_pto";
import { showPrice } from "./price_tag";
import { isSoldOut, type MarketProduct } from "./schema";

export type ShopBuyParams = [product: MarketProduct, shopType: number, ver: number];

const MOST = 999;

/** Asks how often a paid product is to be bought, for every shop. It stays until the server has sold it. */
@component("ShopBuyView")
export class ShopBuyView extends CountDialog {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(SpriteExtends) costIcon!: SpriteExtends;
  @BindView(Label) lblPrice!: Label;

  private sale?: ShopBuyParams;
  private refused = false;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.updateCnt, this);
    EventManager.Instance.on(EventConfig.MARKET_INFO_UPDATE, this.closeIfRestocked, this);
  }

  override initView(viewInfo: ViewEntry, params: ShopBuyParams): void {
    super.initView(viewInfo, params);
    this.sale = params;
    this.refused = false;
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
    const { sale } = this;
    const [product, shopType, ver] = sale;
    if (isSoldOut(product)) return TipsManager.Instance.showTips("今日限购次数已用完");
    const { id, amount } = this.price;
    if (!ItemPto.checkItemEnough(id, amount, true, this.closeView, this)) return;
    awaitAnswer(this.btnUse, "rpc_client_market_info", () => !MarketPto.isWaiting(shopType));
    MarketPto.sendBuy(shopType, product.pid, this._curCnt, ver, (sold) => {
      if (!this.isValid || this.sale !== sale) return;
      if (sold) return this.finish();
      this.refused = true;
      TipsManager.Instance.showTips("购买失败，请重新选购");
      this.closeIfRestocked();
    });
  }

  /** Another try at goods that have left the shelf would be refused again. */
  private closeIfRestocked(): void {
    if (!this.sale || !this.refused) return;
    const [, shopType, ver] = this.sale;
    if (MarketPto.getMarketInfo(shopType)?.ver !== ver) this.finish();
  }

  private finish(): void {
    // The dialog is still there while it sinks.
    this.sale = undefined;
    this.closeView();
  }
}
