import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { LegionBargainingPto } from "./legion_bargaining_pto";
import type { LegionBargainEntry } from "./schema";

/** A member, with what his bargain took off the price. */
@component("LegionBargainingItem")
export class LegionBargainingItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblDesc!: Label;
  @BindView(Label) lblPrice!: Label;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView() imgLine!: Node;

  updateData({ name, price }: LegionBargainEntry): void {
    const bargained = price >= 0;
    this.lblName.text = `${this.listId + 1}.${name}`;
    this.lblDesc.text = bargained ? "议价" : "未砍价";
    this.lblPrice.node.active = this.imgCost.node.active = bargained;
    this.imgLine.active = this.listId < this.list!.count - 1;
    if (!bargained) return;
    this.lblPrice.text = `${-price}`;
    this.imgCost.loadSmallIcon(LegionBargainingPto.getItemId());
  }
}
