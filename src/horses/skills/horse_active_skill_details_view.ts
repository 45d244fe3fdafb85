/*
 * Lists the levels of a horse's battle skill, each with the horse level at which it begins.
 * `skillLevels` builds the entries from tier 0 of the skill's values, and the view hands them to
 * the cells by index. Every entry carries its text twice: the rich one is shown, while the plain
 * one goes into a hidden label that measures the cell.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { HorsePto } from "../horse_pto";
import { canAwaken } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { type SkillValues, type ValueColor, colored, skillRow, skillText, beside } from "../skill_texts";

/** One level of a battle skill: as rich text, and plain. */
interface SkillLevelEntry {
  lv: number;
  str: string;
  tempStr: string;
}

/** What a cell needs beside its text. */
const HEAD_AND_FOOT = 66;

/** A level of a battle skill with the horse's level that brings it. */
@component("HorseActiveSkillDetailsItem")
export class HorseActiveSkillDetailsItem extends ListItem {
  @BindView(RichText) lblDesc!: RichText;
  @BindView(Label) lblTemp!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblLv1!: Label;
  @BindView() imgLine!: Node;

  updateData({ lv, str, tempStr }: SkillLevelEntry, withLine: boolean): void {
    // The map runs from horse level to skill level, so it is searched backwards: skill level 3 is
    // found under key 40, and level 1 under key 1, which reads as taming. Without a match `from`
    // is 0.
    const from = Number(Object.entries(HorsePto.getMisc().lvSkillLvMap).find(([, skillLv]) => skillLv === lv)?.[0] ?? 0);
    this.lblLv.text = `参战技能(Lv.${lv})`;
    this.lblLv1.text = from === 1 ? "驯服后生效" : `坐骑${from}级生效`;
    this.lblDesc.text = str;
    this.lblTemp.text = tempStr;
    // Read after the text is set, because the plain label's height depends on it: two lines of 34
    // give 66 + 68 = 134.
    this.node.height = HEAD_AND_FOOT + this.lblTemp.node.height;
    this.imgLine.active = withLine;
    // The cell hangs from its top edge, so minus its height is the bottom; this must follow the
    // new height.
    this.imgLine.y = -this.node.height;
  }
}

/** All levels of a horse's battle skill, before any awakening. */
@component("HorseActiveSkillDetailsView")
export class HorseActiveSkillDetailsView extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeAwaken!: Node;

  override initView(viewInfo: ViewEntry, horse: HorseRecord): void {
    super.initView(viewInfo, horse);
    this.nodeAwaken.active = canAwaken(horse);
    const entries = skillLevels(horse.tmpId);
    this.list.onRender = (cell, i) => cell.getComponent(HorseActiveSkillDetailsItem)!.updateData(entries[i]!, i < entries.length - 1);
    this.list.count = entries.length;
  }
}

function skillLevels(tmpId: number): SkillLevelEntry[] {
  const first = skillRow(HorsePto.getHorseTmp(tmpId)?.skillList[0] ?? "");
  return Object.keys(first?.lvPropMapArr[0] ?? {})
    .map(Number)
    .map((lv) => {
      const values: SkillValues = ({ lvPropMapArr }) => lvPropMapArr[0]?.[lv];
      // A value turns green when it differs from the one at the same index in the row `beside`
      // gives, or when there is no such row. Quality 5 has [300, 6] at level 1 and [420, 6] at
      // level 2: between those two only the first value differs.
      const changed: ValueColor = (value, i, { lvPropMapArr }) => (value === beside(lvPropMapArr[0], lv)?.[i] ? undefined : "#90ff5f");
      return { lv, str: colored(skillText(tmpId, values, changed), "#ffffff"), tempStr: skillText(tmpId, values) };
    });
}
