/*
 * Shows the attributes of a talent in prepared rows, either as name and value or as the level that
 * unlocks them. The function below works out each line from the record and the tables, and the
 * cell only displays it. When a rival is given, arrows and a sign for new attributes tell how the
 * two differ.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "#generals/general_pto";
import { type TalentLine, isRateAttribute } from "./talent_look";
import { TalentPto } from "./talent_pto";

/** One attribute of a talent, or the level that opens it. */
@component("TalentLabalItem")
export class TalentLabalItem extends ListItem {
  @BindView(Label) aName!: Label;
  @BindView(Label) aNum!: Label;
  @BindView(SpriteExtends) arraw!: SpriteExtends;
  @BindView(Label) lock!: Label;

  updateDate({ name, num, arrawNum = 0, isNew = false, lockLv }: TalentLine, open: boolean): void {
    this.aName.text = open ? name : "";
    this.aNum.text = open ? num : "";
    this.lock.node.active = !open;
    this.lock.text = open ? "" : `Lv.${lockLv}解锁`;
    // Equal values show no arrow, while a new attribute shows its sign whatever the difference. A
    // locked row shows neither.
    this.arraw.node.active = open && (isNew || arrawNum !== 0);
    this.arraw.node.setSize(isNew ? 32 : 21, isNew ? 32 : 24);
    this.arraw.loadSpriteFrame(isNew ? "icon_sign_new2" : arrawNum < 0 ? "icon_sign_down02" : "icon_sign_up02", UrlConfig.COMMON_ATLAS);
  }
}

/** Fills four rows with a talent's attributes; with `rival`, which may be an empty slot, they show how it compares. */
export function showTalentLines(rows: Node, tid: number, rival?: number): void {
  const talent = TalentPto.getTalentInfo(tid);
  for (const [i, row] of rows.children.entries()) {
    // The rows count from 0 and the table from 1. The third attribute opens at level 13, so a
    // talent of level 12 shows that level in its place.
    const lockLv = TalentPto.talentMisc.propSlotOpen[i + 1] ?? 0;
    const line: TalentLine = { name: "", num: "", lockLv };
    const prop = talent?.props[i];
    if (prop) {
      const [value = 0] = prop.args;
      // The rival's attribute is found by id, as it may stand in another row. An empty slot or a
      // missing attribute gives 0, which marks the line as new.
      const other = TalentPto.getTalentInfo(rival)?.props.find(({ id }) => id === prop.id)?.args[0] ?? 0;
      line.name = GeneralPto.getBuffDescTabel(prop.id)?.name ?? "";
      // Rates are kept in hundredths of a percent: 250 is shown as 2.5%.
      line.num = isRateAttribute(prop.id) ? `${value / 100}%` : `${value}`;
      // Tests for undefined and not for 0, because 0 is an empty slot and still a comparison.
      if (rival !== undefined) Object.assign(line, { arrawNum: value - other, isNew: !other });
    }
    row.getComponent(TalentLabalItem)!.updateDate(line, (talent?.lv ?? 0) >= lockLv);
  }
}
