import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** An attribute, and how it compares with the one that it would replace. */
export interface ComparedAttribute {
  name: string;
  num: string | number;
  /** The difference; none or 0 shows no arrow. */
  arrawNum?: number | null;
  /** The other one lacks this attribute. */
  isNew?: boolean;
  /** A base attribute of a weapon, which is written larger. */
  isMa?: boolean;
}

/** An attribute's row with an arrow, for screens that compare two things. */
@component("BoxLabelItem")
export class BoxLabelItem extends ListItem {
  @BindView(Label) aName!: Label;
  @BindView(Label) aNum!: Label;
  @BindView(SpriteExtends) arraw!: SpriteExtends;

  updateDate({ name, num, arrawNum, isNew, isMa }: ComparedAttribute): void {
    this.aName.text = name;
    this.aNum.text = num;
    for (const label of [this.aName, this.aNum]) label.size = isMa ? 30 : 24;
    const mark = isNew ? "icon_sign_new2" : !arrawNum ? "" : arrawNum < 0 ? "icon_sign_down02" : "icon_sign_up02";
    this.arraw.node.active = !!mark;
    this.arraw.node.setSize(isNew ? 44 : 28, 32);
    this.arraw.loadSpriteFrame(mark, UrlConfig.COMMON_ATLAS);
  }
}
