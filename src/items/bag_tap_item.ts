import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { component } from "../engine/component";
import { Label } from "../engine/label";

/** A tab with a name, as the treasures use it. */
@component("BagTapItem")
export class BagTapItem extends ListItem {
  @BindView(Label) btnLabel!: Label;

  updateData({ name }: { name: string }): void {
    this.btnLabel.text = name;
  }
}
