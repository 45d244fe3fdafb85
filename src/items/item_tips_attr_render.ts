import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { component } from "../engine/component";
import { Label } from "../engine/label";

export interface TipsAttribute {
  name: string;
  val: number;
}

/** An attribute on the card of a weapon. */
@component("ItemTipsAttrRender")
export class ItemTipsAttrRender extends ListItem {
  @BindView(Label) lblAttr!: Label;
  @BindView(Label) lblVal!: Label;

  setStr({ name, val }: TipsAttribute): void {
    this.lblAttr.text = name;
    this.lblVal.text = val;
  }
}
