import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** A plain tab with a title and a red dot. */
@component("ChatTapItem")
export class ChatTapItem extends ListItem {
  @BindView(Label) titleName!: Label;
  @BindView() red!: Node;

  updateData(title: string, red = false): void {
    this.titleName.text = title;
    this.red.active = red;
  }
}
