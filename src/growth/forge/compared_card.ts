import { Tools } from "#core/data/tools";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { skillText, colorOnDark } from "../attribute_texts";
import type { MagicalRecord } from "../schema";
import { BoxItem, BoxScale } from "../slots/box_item";
import { BoxLabelItem } from "../slots/box_label_item";
import { baseOf } from "../weapons/carried";
import { MagicalPto } from "../weapons/magical_pto";

const KINDS = ["武器", "防具", "饰品"];

/** One side of the comparison of two weapons. */
@component("ComparedCard")
export class ComparedCard extends BaseComponent {
  @BindView(BoxItem) boxItem!: BoxItem;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblKind!: Label;
  /** Attack, health, and the places of extra attributes. */
  @BindView() rows!: Node;

  /** With `other`, its attributes are marked against those; null stands for an empty slot. */
  show(magical: MagicalRecord, other?: MagicalRecord | null): void {
    const { name, kind, fightType } = MagicalPto.getMagicalTabel(magical.sbTmpId)!;
    this.boxItem.updateData(magical, kind, false, BoxScale.M);
    this.lblName.text = `【${Tools.getQualityName(magical.qua)}】${name}`;
    this.lblName.color = colorOnDark(magical.qua);
    this.lblKind.text = `${Tools.getFightName(fightType)}类${KINDS[kind - 1]}`;
    const [attack, hp, ...places] = this.rows.children.map((row) => row.getComponent(BoxLabelItem)!);
    const [own, former] = [baseOf(magical), baseOf(other ?? magical)];
    attack!.updateDate({ name: "攻击", num: own.attack, arrawNum: own.attack - former.attack, isMa: true });
    hp!.updateDate({ name: "血量", num: own.hp, arrawNum: own.hp - former.hp, isMa: true });
    for (const [i, place] of places.entries()) {
      const skill = magical.isSkills[i];
      const same = other?.isSkills.find(({ id }) => id === skill?.id);
      if (!skill) place.updateDate({ name: "无", num: "———" });
      else place.updateDate({ ...skillText(skill), isNew: other !== undefined && !same, arrawNum: same && skill.args[0]! - same.args[0]! });
    }
  }
}
