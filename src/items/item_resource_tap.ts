import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { component } from "../engine/component";
import { Label } from "../engine/label";

/** A tab for a kind of sources. */
@component("ItemResourceTap")
export class ItemResourceTap extends ListItem {
  @BindView(Label) nameLabel!: Label;

  updateData({ name }: { name: string }): void {
    this.nameLabel.text = name;
  }
}
