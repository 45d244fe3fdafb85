import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { TouchEvent } from "#engine/input/touch";
import { Label } from "#engine/text/label";
import { openCard } from "./legion_looks";
import type { LegionApplyEntry } from "./schema";

/** A row that shows a member or an applicant: head, name, level and power. A touch on the head opens the player's card. */
export class LegionPersonCell<Person extends Omit<LegionApplyEntry, "ts">> extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblLv!: Label;

  protected person?: Person;

  override onLoad(): void {
    super.onLoad();
    this.headImg.node.on(TouchEvent.END, () => this.person && openCard(this.person.uid), this);
  }

  protected showPerson(person: Person): void {
    this.person = person;
    this.headImg.loadHeadSpriteFrame(person.avatar);
    this.imgFrame.loadAvatarFrame(Number(person.avaFrame) || 0);
    this.lblName.text = person.name;
    this.lblLv.text = `Lv.${person.grade}`;
    this.lblPower.text = Tools.getNumberSimplify(person.force);
  }
}
