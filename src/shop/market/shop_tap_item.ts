import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** A shop's tab: its name, or a padlock. */
@component("ShopTapItem")
export class ShopTapItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView() imgLock!: Node;
  @BindView() red!: Node;

  private redPath = "";

  updateData(name: string, unlocked: boolean, red = false): void {
    this.lblName.text = unlocked ? name : "";
    this.imgLock.opacity = unlocked ? 0 : 255;
    if (this.redPath) this.updateRed();
    else this.red.active = red;
  }

  /** Follows this red dot from now on. */
  bindRed(path: string): void {
    this.deleteCb(this.redPath, "ShopTapItem");
    this.redPath = path;
    this.setRedCb(path, "ShopTapItem", this.updateRed);
  }

  updateRed(): void {
    this.red.active = RedDotManager.Instance.isRedDot(this.redPath);
  }
}
