/*
 * Fills a dialog once, when it loads, from the rune table alone: first the chance of each quality,
 * then the span of values that each attribute can reach. Both loops find their nodes by table key,
 * as `q` plus a quality and `prop` plus a rune's id, so a new row in the table needs a matching
 * node in the layout.
 */
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { component } from "#engine/scene/component";
import { OddsFace } from "#families/odds_face";
import { attributeName, percent } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { labelIn } from "./seal_texts";

/** The odds of an engraving, and the attributes that it can bring. */
@component("SealRunePreviewView")
export class SealRunePreviewView extends GrowthDialog {
  override onLoad(): void {
    super.onLoad();
    const runes = TableManager.Instance.getWholeTable(TableConfig.INFO_PRINT_RUNE) ?? {};
    // The odds come from rune 1 alone, which suffices as long as the runes share one `attrVal`, as
    // the table builds them.
    for (const [quality, { weight }] of Object.entries(runes[1]?.attrVal ?? {})) {
      const { name } = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)!;
      this.node
        .find(`q${quality}`)!
        .getComponent(OddsFace)!
        .show({ quality: Number(quality), name, chances: [weight] });
    }
    for (const [id, { attrId, attrVal }] of Object.entries(runes)) {
      const line = this.node.find(`prop${id}`)!;
      // Lowest and highest bounds of all qualities go into one list, so the line spans from the
      // worst quality to the best: with the present table from 100 to 12000, before `percent`
      // formats them.
      const bounds = Object.values(attrVal).flatMap(({ range }) => range);
      labelIn(line, "lblName").text = `${attributeName(attrId)}:`;
      labelIn(line, "lblProp").text = `${percent(Math.min(...bounds))}~${percent(Math.max(...bounds))}`;
    }
  }
}
