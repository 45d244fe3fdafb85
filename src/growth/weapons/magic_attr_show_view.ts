import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { attributeName, percent } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { showPrefix } from "./reforge_cells";
import { prefixRow } from "./roll_texts";

const pool = () => TableManager.Instance.getWholeTable(TableConfig.INFO_SB_XL_ATTR) ?? {};

/** An attribute with the values that it can be rolled with. */
@component("MagicAttrShowItem")
export class MagicAttrShowItem extends ListItem {
  @BindView(Label) lblRange!: Label;

  updateData(id: string): void {
    const [lowest, highest] = pool()[id]!.random;
    this.lblRange.text = `${attributeName(id)}  ${percent(lowest)} ~${percent(highest)}`;
  }
}

/** A prefix with its attributes. */
@component("AttrInfoItem")
export class AttrInfoItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(List) attrList!: List;

  updateData(prefix: number): void {
    const ids = Object.keys(pool()).filter((id) => pool()[id]!.propPrefixId === prefix);
    this.lblName.text = prefixRow(prefix)?.name ?? "";
    showPrefix(this.img, prefix);
    this.attrList.onRender = (cell, i) => cell.getComponent(MagicAttrShowItem)!.updateData(ids[i]!);
    this.attrList.count = ids.length;
  }
}

/** All that reforging can roll, by prefix. */
@component("MagicAttrShowView")
export class MagicAttrShowView extends GrowthDialog {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const prefixes = [...new Set(Object.values(pool()).map(({ propPrefixId }) => propPrefixId))].toSorted((a, b) => a - b);
    this.list.onRender = (cell, i) => cell.getComponent(AttrInfoItem)!.updateData(prefixes[i]!);
    this.list.count = prefixes.length;
  }
}
