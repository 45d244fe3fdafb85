import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";
import { RedDotManager } from "../red_dots/red_dot_manager";

/** A tab with a name, a lock and a red dot that it follows by itself; its selection mark is a part of its layout. */
@component("CommonTabItem")
export class CommonTabItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView() imgLock!: Node;
  @BindView() red!: Node;
  /** The name again, on the selection mark. */
  lblName1: Label | null = null;

  private redKey = "";

  updateData(name: string, unlocked: boolean, redPath = ""): void {
    this.lblName.text = name;
    if (this.lblName1) this.lblName1.text = name;
    this.imgLock.active = !unlocked;
    if (redPath) return this.bindRed(redPath);
    // The cell may have shown another tab before.
    this.deleteCb(this.redKey, "CommonTabItem");
    this.redKey = "";
    this.red.active = false;
  }

  bindRed(path: string): void {
    if (!path) return;
    if (path === this.redKey) return this.updateRed();
    this.deleteCb(this.redKey, "CommonTabItem");
    this.redKey = path;
    this.setRedCb(path, "CommonTabItem", this.updateRed);
  }

  updateRed(): void {
    if (this.redKey) this.red.active = RedDotManager.Instance.isRedDot(this.redKey);
  }
}
