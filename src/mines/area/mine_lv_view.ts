/*
 * Shows a mine level with its progress and a table of odds. MineLvView makes one list row for each
 * level in the INFO_MINE table, and MineLvItem adds up, for point levels 1 to 5, the weights of
 * the points that can appear there.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { MineDialog } from "../mine_dialog";
import { pointRow } from "../mine_rows";

const levelRow = (level: number) => TableManager.Instance.getTable(TableConfig.INFO_MINE, level);

/** How often points of each level appear at one level of the mine. */
@component("MineLvItem")
export class MineLvItem extends ListItem {
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lbl1!: Label;
  @BindView(Label) lbl2!: Label;
  @BindView(Label) lbl3!: Label;
  @BindView(Label) lbl4!: Label;
  @BindView(Label) lbl5!: Label;

  updateData(level: number): void {
    const row = levelRow(level);
    if (!row) return;
    this.lblLv.text = level;
    [this.lbl1, this.lbl2, this.lbl3, this.lbl4, this.lbl5].forEach((label, i) => {
      // qualityRatio maps point ids to weights in hundredths of a percent: weights of 1500 and 500
      // on two points of level 3 show as 20% in lbl3, and a level without points shows 0%.
      const weights = Object.entries(row.qualityRatio).filter(([id]) => pointRow(Number(id))?.lv === i + 1);
      label.text = `${weights.reduce((sum, [, weight]) => sum + weight, 0) / 100}%`;
    });
  }
}

/** A mine's level, and the odds at every level. */
@component("MineLvView")
export class MineLvView extends MineDialog {
  @BindView(ProgressBar) barExp!: ProgressBar;
  @BindView(Label) lblExp!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, params = { lv: 1, exp: 0 }): void {
    super.initView(viewInfo, params);
    const { lv, exp } = params;
    // No row, or no exp in it, counts as the top level, which fills the bar and avoids a division
    // by zero.
    const needed = levelRow(lv)?.exp ?? 0;
    this.bg.hideTitle();
    this.lblLv.text = `Lv.${lv}`;
    this.barExp.progress = needed > 0 ? exp / needed : 1;
    this.lblExp.text = needed > 0 ? `${exp}/${needed}` : "已满级";
    // Integer keys come in ascending order, so the rows follow the levels.
    const levels = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_MINE) ?? {}).map(Number);
    this.list.onRender = (cell, index) => cell.getComponent(MineLvItem)!.updateData(levels[index]!);
    this.list.count = levels.length;
  }
}
