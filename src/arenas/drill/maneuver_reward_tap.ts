/*
 * Writes a tab's name and switches its highlight: the view calls updateDate as it renders the tab,
 * and itemChoose shows typeImg just when it is passed true.
 */
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** A tab of the drill's rewards; "typeImg" marks the chosen one. */
@component("ManeuverRewardTap")
export class ManeuverRewardTap extends ListItem {
  @BindView() typeImg!: Node;
  @BindView(Label) lblName!: Label;

  updateDate(name: string): void {
    this.lblName.text = name;
  }

  override itemChoose(selected: boolean): void {
    this.typeImg.active = selected;
  }
}
