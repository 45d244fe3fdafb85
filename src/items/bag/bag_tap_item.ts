import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** A tab with a name, as the treasures use it. */
@component("BagTapItem")
export class BagTapItem extends ListItem {
  @BindView(Label) btnLabel!: Label;

  updateData({ name }: { name: string }): void {
    this.btnLabel.text = name;
  }
}
