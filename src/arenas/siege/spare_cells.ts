import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { SmallItemRender } from "#items/icons/small_item_render";

/** An item of a report's plunder. */
@component("CaptureRecordReward")
export class CaptureRecordReward extends SmallItemRender {}

/** A tab of the reports with a name in place of a picture. */
@component("CaptureRecordTapItem")
export class CaptureRecordTapItem extends ListItem {
  @BindView(Label) lblBtn!: Label;
  @BindView() red!: Node;

  updateData({ name }: { name: string }): void {
    this.lblBtn.text = name;
  }
}

/** The parts of a panel for choosing whom to attack with; sieges use the line-up as it is, so no screen has one. */
@component("AttackComponent")
export class AttackComponent extends BaseComponent {
  @BindView(List) itemTap!: List;
  @BindView(List) listGeneral!: List;
  @BindView(List) listSoldier!: List;
  @BindView(Label) lblGeneralCount!: Label;
  @BindView(Label) lblSoldierCount!: Label;
  @BindView(Button) btnCancel!: Button;
  @BindView(Button) btnSure!: Button;
}
