import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** The heading above the products of one currency. */
@component("ShopTitleItem")
export class ShopTitleItem extends ListItem {
  @BindView(Label) lblSection!: Label;

  updateData(text: string): void {
    this.lblSection.text = text;
  }
}
