import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { productOf } from "#families/price";
import { PayPto } from "#sdk/pay_pto";
import type { ProductRow } from "#sdk/products";

/** What the cells of ingot packs and voucher packs share. */
export abstract class TopUpItem extends ListItem {
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPrice!: Label;
  /** The first purchase brings a bonus. */
  @BindView() nodeFirst!: Node;
  @BindView(Button) btnBuy!: Button;

  private productId = "";

  /** Draws picture and price; a product that isn't in the table isn't drawn and can't be bought. */
  protected showProduct(productId: string, symbol: string): ProductRow | undefined {
    this.productId = productId;
    const product = productOf(productId);
    if (!product) return undefined;
    this.icon.loadSpriteFrame(product.icon, UrlConfig.SHOP_ATLAS);
    this.lblPrice.text = `${symbol} ${product.CNY}`;
    return product;
  }

  override onClickHandler(): void {
    if (!productOf(this.productId)) return;
    playClick();
    PayPto.createOrder(this.productId);
  }
}
