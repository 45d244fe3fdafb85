import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { type FastBuyParams, ItemFastBuyView } from "#items/use/item_fast_buy_view";

/** Sells recruit tokens, at the price and up to the number of the quick purchase; it is opened with the token's id. */
@component("RecruitBuyView")
export class RecruitBuyView extends ItemFastBuyView {
  override initView(viewInfo: ViewEntry, item: number | FastBuyParams): void {
    super.initView(viewInfo, typeof item === "number" ? { itemId: item } : item);
    this.bg.setTitle("购买");
  }
}
