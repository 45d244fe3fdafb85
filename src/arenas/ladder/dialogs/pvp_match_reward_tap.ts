import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

const REPORTS = 1;
const DEFENCES = 1;

/** A tab with a name; the second tab of the reports follows the dot of new defences. */
@component("PvpMatchRewardTap")
export class PvpMatchRewardTap extends ListItem {
  @BindView(Label) lblBtn!: Label;
  @BindView() red!: Node;

  updateData(tab: { name: string }, kind?: number): void {
    this.lblBtn.text = tab.name;
    if (kind === REPORTS && this.listId === DEFENCES) this.setRedCb(RedDotConfig.MATCH_LOG, "PvpMatchRewardTap", this.updateRed);
  }

  private updateRed(): void {
    this.red.active = RedDotManager.Instance.isRedDot(RedDotConfig.MATCH_LOG);
  }
}
