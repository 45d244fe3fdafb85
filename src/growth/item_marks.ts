/** Items as parts of a price. */
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { heldText } from "#core/text/number_text";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";

/** Explains an item beside its icon. */
export function showItemTips(id: number, icon: Node): void {
  const params = { id, counts: ItemPto.getItemCounts(id), pos: icon.worldPosition, itemH: icon.height * icon.scaleY };
  void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, params);
}

/** Fills the cells of a `PriceRow` with what is owned and what is needed; `colors` are for enough and for too little. */
export function showPrices(row: Node, cost: RewardMap | undefined, colors = ["#ffe9c0", "#ff8a70"]): void {
  const prices = Tools.rewardsToArray(cost);
  for (const [i, cell] of row.children.entries()) {
    const price = prices[i];
    cell.active = !!price;
    if (!price) continue;
    const owned = ItemPto.getItemCounts(price.id);
    const label = cell.children[1]!.getComponent(Label)!;
    cell.children[0]!.getComponent(SpriteExtends)!.loadSmallIcon(price.id);
    label.text = heldText(owned, price.amount);
    label.color = colors[owned >= price.amount ? 0 : 1]!;
  }
}
