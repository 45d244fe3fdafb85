import { Tools } from "#core/data/tools";
import { BindView } from "#core/views/bind_view";
import { AttLabelItem } from "#core/widgets/att_label_item";
import { ListItem } from "#core/widgets/list_item";
import { PrefabAsset } from "#engine/assets/assets";
import { Layout } from "#engine/layout/layout";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { attributeText, type AttributeValues } from "./attribute_values";
import type { BuffAttRow } from "./tables/att_buff";

export interface AttributeGroup {
  type: number;
  list: BuffAttRow[];
}

/** One group of attributes, as high as its rows. */
@component("GeneralAllAttListItem")
export class GeneralAllAttListItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView() attNode!: Node;
  @BindView() bgContent!: Node;
  @BindView() imgLine!: Node;

  /** Rows that are too many go to the pool, which all groups share; missing ones come from there first. */
  updateData({ type, list }: AttributeGroup, values: AttributeValues, pool: Node[], rowPrefab: PrefabAsset): void {
    const { attNode, bgContent } = this;
    this.lblName.text = Tools.getAllAttName(type);
    for (const spare of attNode.children.slice(list.length).reverse()) {
      spare.removeFromParent();
      pool.push(spare);
    }
    while (attNode.children.length < list.length) attNode.addChild(pool.pop() ?? instantiate(rowPrefab));
    for (const [i, row] of list.entries()) {
      attNode.children[i]!.getComponent(AttLabelItem)!.updateData({
        name: row.name,
        num: attributeText(row, values),
        color: row.color,
        desc: row.desc,
      });
    }
    attNode.getComponent(Layout)!.arrange();
    bgContent.height = attNode.height + (bgContent.y - attNode.y) + 7;
    this.imgLine.height = attNode.height - 38;
    this.node.height = bgContent.height - bgContent.y + 15;
  }
}
