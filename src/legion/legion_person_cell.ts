import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Label } from "#engine/text/label";
import type { LegionApplyEntry } from "./schema";

/** A row that shows a member or an applicant: head, name, level and power. */
export class LegionPersonCell<Person extends Omit<LegionApplyEntry, "ts">> extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblLv!: Label;

  protected person?: Person;

  protected showPerson(person: Person): void {
    this.person = person;
    this.headImg.loadHeadSpriteFrame(person.avatar);
    this.imgFrame.loadAvatarFrame(Number(person.avaFrame) || 0);
    this.lblName.text = person.name;
    this.lblLv.text = `Lv.${person.grade}`;
    this.lblPower.text = Tools.getNumberSimplify(person.force);
  }
}
