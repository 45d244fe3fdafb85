import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { tierDot, tierRow } from "./mine_reward_pto";

/** The tab of a tier. */
@component("MineRewardTap")
export class MineRewardTap extends ListItem {
  @BindView(Label) titleName!: Label;
  @BindView() line!: Node;
  @BindView() red!: Node;

  private path = "";

  updateData(idx: number, isLast: boolean): void {
    this.titleName.text = tierRow(idx)?.name ?? "";
    this.line.active = !isLast;
    this.bindRed(tierDot(idx));
  }

  private bindRed(path: string): void {
    this.deleteCb(this.path, "MineRewardTap");
    this.path = path;
    this.setRedCb(path, "MineRewardTap", () => (this.red.active = RedDotManager.Instance.isRedDot(path)));
  }

  override itemChoose(selected: boolean): void {
    this.titleName.color = selected ? "#a92405" : "#5e5550";
  }
}
