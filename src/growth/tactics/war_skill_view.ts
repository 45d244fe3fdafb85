/*
 * Lists the grades of a tactic's battle effect, each with its text and the tactic level from which
 * it works. The view takes the grades from the keys of `skillArgs`, and each cell looks up its own
 * texts by tactic and grade.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { effectOfTactic } from "./tactic_look";
import { ZhanfaPto } from "./zhanfa_pto";
import { GrowthDialog } from "../growth_dialog";

/** One grade of a battle effect. */
@component("WarSkillItem")
export class WarSkillItem extends ListItem {
  @BindView(Label) buffName!: Label;
  @BindView(RichText) desc!: RichText;
  @BindView(Label) lockLabel!: Label;

  updateData(id: number, grade: number): void {
    const { name, text } = effectOfTactic(id, grade);
    this.buffName.text = `${name} (Lv.${grade})`;
    this.desc.text = text;
    this.lockLabel.text = `战法${ZhanfaPto.getZhanfaTable(id)?.skillUnlock[grade]}级时生效`;
    // The cell grows with its text, so this must follow the assignment of `desc.text`. A text 60
    // high gives a cell of 112.
    this.node.height = 52 + this.desc.node.height;
  }
}

/** All grades of a tactic's battle effect. */
@component("WarSkillView")
export class WarSkillView extends GrowthDialog {
  @BindView(List) list!: List;

  override initView(viewInfo: ViewEntry, id: number): void {
    super.initView(viewInfo, id);
    // Object keys are strings, and the cells need numbers. A tactic without a table row yields an
    // empty list.
    const grades = Object.keys(ZhanfaPto.getZhanfaTable(id)?.skillArgs ?? {}).map(Number);
    // The grade is taken from the key rather than the position, so the keys needn't start at 0 or
    // be without gaps.
    this.list.onRender = (cell, i) => cell.getComponent(WarSkillItem)!.updateData(id, grades[i]!);
    this.list.count = grades.length;
  }
}
