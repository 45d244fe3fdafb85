import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { bonusRow, bonusValue } from "./bonuses";

/** The sum of one of the commander's bonuses. */
@component("MilitaryPropItem")
export class MilitaryPropItem extends ListItem {
  @BindView(Label) lblPropName!: Label;
  @BindView(Label) lblPropVal!: Label;

  setPropData(key: string, val: number): void {
    this.lblPropName.text = bonusRow(key)?.desc ?? "";
    this.lblPropVal.text = bonusValue({ key, val }, String);
  }
}
