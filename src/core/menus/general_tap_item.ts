import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";
import { SpriteExtends } from "../resources/sprite_extends";

/** A tab with an icon and mostly a title below it; it can be locked. */
@component("GeneralTapItem")
export class GeneralTapItem extends ListItem {
  @BindView(SpriteExtends) iconImg!: SpriteExtends;
  @BindView(Label) titleName!: Label;
  @BindView() red!: Node;
  @BindView() lock!: Node;
  /** Darkens a tab that isn't chosen, in the shape of its icon. */
  @BindView(SpriteExtends) mask!: SpriteExtends;

  updateData(title: string, frame?: string | null, atlas?: string | null, red = false, unlocked = true): void {
    this.titleName.node.active = !!title;
    if (title) this.titleName.text = title;
    this.iconImg.node.active = !!frame;
    if (frame) {
      this.iconImg.loadSpriteFrame(frame, atlas);
      this.mask.loadSpriteFrame(frame, atlas);
    }
    this.red.active = red;
    this.lock.active = !unlocked;
    this.iconImg.setGray(!unlocked);
  }

  override itemChoose(selected: boolean): void {
    this.mask.node.active = !selected;
  }
}
