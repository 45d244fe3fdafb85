import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";

/** A tab that is only a title on paper, with a line to the next one and a red dot. */
@component("GeneralBagTap")
export class GeneralBagTap extends ListItem {
  @BindView(Label) titleName!: Label;
  @BindView() red!: Node;
  @BindView() line!: Node;

  updateData(title: string, showLine = true, red = false, width = 116): void {
    this.titleName.text = title;
    this.line.active = showLine;
    this.red.active = red;
    this.node.width = width;
  }

  override itemChoose(selected: boolean): void {
    this.titleName.color = selected ? "#985a3c" : "#70594d";
  }
}
