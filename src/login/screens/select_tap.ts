import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";

/** A group of hosts in the server dialog. */
@component("SelectTap")
export class SelectTap extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView() imgChoose!: Node;

  setServerInfo(name: string): void {
    this.lblName.text = name;
  }

  override itemChoose(selected: boolean): void {
    this.imgChoose.active = selected;
    this.lblName.color = selected ? "#bd4408" : "#5a2d12";
  }
}
