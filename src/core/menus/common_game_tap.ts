import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";

/** A tab that is only a title, with a line to the next one and a red dot. */
@component("CommonGameTap")
export class CommonGameTap extends ListItem {
  @BindView(Label) titleName!: Label;
  @BindView() red!: Node;
  @BindView() line!: Node;

  updateData(title: string, showLine = true, width = 140, red = false): void {
    this.titleName.text = title;
    this.node.width = width;
    this.line.active = showLine;
    this.red.active = red;
  }

  override itemChoose(selected: boolean): void {
    this.titleName.color = selected ? "#bd4408" : "#877c74";
  }
}
