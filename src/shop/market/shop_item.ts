import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GoodsFace } from "#families/goods_face";
import { MarketPto } from "./market_pto";
import { isFree, isSoldOut, type MarketProduct } from "./schema";

/** One product of a shop; its layout is `<GoodsCard script="ShopItem" />`. */
@component("ShopItem")
export class ShopItem extends ListItem {
  @BindView(Button) btnGet!: Button;

  data?: MarketProduct;
  private shopType = 0;
  private ver = 0;

  updateData(product: MarketProduct, shopType: number, ver: number): void {
    this.data = product;
    this.shopType = shopType;
    this.ver = ver;
    const { reward, cost, percent, amount, totalAmount } = product;
    const stock = totalAmount > 0 ? `限购：${amount}` : "";
    this.getComponent(GoodsFace)!.show({ reward, cost, percent, stock, soldOut: isSoldOut(product), lock: this.lockOf(product) });
  }

  /** What unlocks a product that is still locked, in the shops that have such. */
  protected lockOf(_product: MarketProduct): string {
    return "";
  }

  /** The price turns red when the player can't pay it. */
  updatePriceCorlor(): void {
    if (this.data) this.updateData(this.data, this.shopType, this.ver);
  }

  override onClickHandler(): void {
    playClick();
    const { data: product, shopType, ver } = this;
    if (!product) return;
    if (!isFree(product)) return void ViewManager.Instance.showView(ViewConfig.SHOP_BUY, [product, shopType, ver]);
    // All that is left at once; what has no limit counts nothing.
    const send = (): void => MarketPto.sendBuy(shopType, product.pid, Math.max(1, product.amount), ver);
    this.getComponent(GoodsFace)!.buy({ send, answer: "rpc_client_market_info" });
  }
}
