import { BindView } from "../core/bind_view";
import { ListItem } from "../core/list_item";
import { component } from "../engine/component";
import { Label } from "../engine/label";
import type { Node } from "../engine/node";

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
    this.lblName.color = selected ? "#bd4408" : "#877c74";
  }
}
