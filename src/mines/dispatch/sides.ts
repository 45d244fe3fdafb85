import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** One side of a point in the dispatch dialog: its miners with their number and name, or that there are none. */
@component("MineCollectItem")
export class MineCollectItem extends BaseComponent {
  @BindView() nodeMiner!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(Label) lblNum!: Label;
  @BindView(Label) lblName!: Label;
  @BindView() bgName!: Node;

  updateData(count: number, name: string): void {
    this.nodeMiner.active = count > 0;
    this.nodeEmpty.active = count <= 0;
    this.lblNum.text = count;
    this.lblName.text = name;
  }
}

/** The same in the manager's rows, where the plate follows the name. */
@component("MineManagerActor")
export class MineManagerActor extends MineCollectItem {
  override updateData(count: number, name: string): void {
    super.updateData(count, name);
    this.bgName.width = Math.max(102, this.lblName.node.width + 28);
  }
}
