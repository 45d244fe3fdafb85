import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { MarketProduct } from "./schema";
import { ShopItem } from "./shop_item";

/** A row of up to three products, "item_0" to "item_2". */
@component("ShopContentItem")
export class ShopContentItem extends ListItem {
  updateData(products: readonly MarketProduct[], shopType: number, ver: number): void {
    for (const [i, node] of this.node.children.entries()) {
      const product = products[i];
      node.active = !!product;
      if (product) node.getComponent(ShopItem)!.updateData(product, shopType, ver);
    }
  }

  /** Colours one product's price anew. */
  updateItem({ pid }: MarketProduct): void {
    const cells = this.node.children.filter((node) => node.active).map((node) => node.getComponent(ShopItem)!);
    cells.find((cell) => cell.data?.pid === pid)?.updatePriceCorlor();
  }
}
