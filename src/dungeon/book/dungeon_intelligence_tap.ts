/*
 * Shows a layer's name on a tab, with a dividing line and an optional red dot. Updating resets the
 * dot before any new key is bound, as a cell may be filled again.
 */
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** A layer's tab in the intelligence book. */
@component("DungeonIntelligenceTap")
export class DungeonIntelligenceTap extends ListItem {
  @BindView(Label) titleName!: Label;
  @BindView() red!: Node;
  @BindView() line!: Node;

  updateData(name: string, redKey?: string): void {
    this.titleName.text = name;
    // The last tab has no line: with 3 tabs, listId 2 is not below 2.
    this.line.active = this.listId < this.ownerList.count - 1;
    this.redDic?.clear();
    this.red.active = false;
    // Without a key the dot stays hidden.
    if (redKey) this.setRedCb(redKey, "DungeonIntelligenceTap", () => (this.red.active = RedDotManager.Instance.isRedDot(redKey)));
  }

  override itemChoose(selected: boolean): void {
    this.titleName.color = selected ? "#a92405" : "#5e5550";
  }
}
