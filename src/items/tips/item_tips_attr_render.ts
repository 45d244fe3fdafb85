/*
 * Shows one attribute as a name and a value; the weapon card calls `setStr` for each cell it
 * renders, and both labels are overwritten each time.
 */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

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
