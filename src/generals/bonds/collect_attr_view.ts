/*
 * Lists the levels of one bond, with the condition, the progress and the bonus of each. The view
 * is handed a bond record when it opens and passes it to each row together with the row's level;
 * the texts come from the helpers that the bond list uses too.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { BondPto } from "./bond_pto";
import { asCondition, asCount, conditionOf, progressOf, showBonus } from "./bond_texts";
import type { BondRecord } from "./schema";

/** What one level of a bond needs and gives. */
@component("CollectAttrItem")
export class CollectAttrItem extends ListItem {
  @BindView(Label) lv!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView(Label) attrLabel!: Label;

  /**
   * The bonus is coloured as reached up to the bond's own level: at level 3, rows 1 to 3 are and
   * row 4 is not.
   */
  updateData(level: number, bond: BondRecord): void {
    const row = BondPto.getTable(bond.bondId)!;
    this.lv.text = `${level}级`;
    this.desc.text = asCondition(conditionOf(row, level)) + asCount(` ${progressOf(row, level)}`);
    showBonus(this.attrLabel, row, level, bond.lv >= level);
  }
}

/** All levels of one bond. */
@component("CollectAttrView")
export class CollectAttrView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, bond: BondRecord): void {
    super.initView(viewInfo, bond);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    // Cells count from 0 and levels from 1.
    this.list.onRender = (cell, i) => cell.getComponent(CollectAttrItem)!.updateData(i + 1, bond);
    // An unknown bond gives no rows, so updateData, which relies on the table row, is not called
    // for it.
    this.list.count = BondPto.getTable(bond.bondId)?.maxLv ?? 0;
  }
}
