import type { ViewEntry } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { percent } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { showPrefix } from "./reforge_cells";
import { prefixRow } from "./roll_texts";

/** What so many rolls of a prefix give. */
@component("MagicBuffDescItem")
export class MagicBuffDescItem extends ListItem {
  @BindView(Label) lblDesc!: Label;

  updateData(bonus: number, applies: boolean): void {
    this.lblDesc.text = `每条属性+${percent(bonus)}${applies ? "（生效中）" : ""}`;
    this.lblDesc.color = applies ? "#2c611c" : "#70594d";
  }
}

/** Explains the bonus of a prefix; opens with its id and the number of rolls that the class has of it. */
@component("MagicBuffTipsView")
export class MagicBuffTipsView extends GrowthDialog {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() rows!: Node;

  override initView(viewInfo: ViewEntry, params: { id: number; num: number }): void {
    super.initView(viewInfo, params);
    const { name = "", prefixProp = {} } = prefixRow(params.id) ?? {};
    this.bgCommon.setTitle(name);
    showPrefix(this.img, params.id);
    for (const [i, [count, bonus]] of Object.entries(prefixProp).entries())
      this.rows.children[i]?.getComponent(MagicBuffDescItem)!.updateData(bonus, Number(count) === params.num);
  }
}
