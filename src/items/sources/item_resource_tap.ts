import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** A tab for a kind of sources. */
@component("ItemResourceTap")
export class ItemResourceTap extends ListItem {
  @BindView(Label) nameLabel!: Label;

  updateData({ name }: { name: string }): void {
    this.nameLabel.text = name;
  }
}
