import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Graphics } from "#engine/drawing/graphics";
import { component } from "#engine/scene/component";
import { attributeName, percent } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { labelIn } from "./seal_texts";

/** The odds of an engraving, and the attributes that it can bring. */
@component("SealRunePreviewView")
export class SealRunePreviewView extends GrowthDialog {
  override onLoad(): void {
    super.onLoad();
    const runes = TableManager.Instance.getWholeTable(TableConfig.INFO_PRINT_RUNE) ?? {};
    for (const [quality, { weight }] of Object.entries(runes[1]?.attrVal ?? {})) {
      const line = this.node.find(`q${quality}`)!;
      const { name, color, runeColor } = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)!;
      line.find("bg")!.getComponent(Graphics)!.rect(-245, -21, 490, 42).fill(color).stroke("#000000", 3);
      labelIn(line, "lblRate").text = percent(weight);
      labelIn(line, "lblName").text = name;
      labelIn(line, "lblName").color = runeColor;
    }
    for (const [id, { attrId, attrVal }] of Object.entries(runes)) {
      const line = this.node.find(`prop${id}`)!;
      const bounds = Object.values(attrVal).flatMap(({ range }) => range);
      labelIn(line, "lblName").text = `${attributeName(attrId)}:`;
      labelIn(line, "lblProp").text = `${percent(Math.min(...bounds))}~${percent(Math.max(...bounds))}`;
    }
  }
}
