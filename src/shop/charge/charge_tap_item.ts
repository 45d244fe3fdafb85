import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** A tab whose name is a picture; a darker copy lies on it while it is not chosen. */
@component("ChargeTapItem")
export class ChargeTapItem extends ListItem {
  @BindView(SpriteExtends) imgText!: SpriteExtends;
  @BindView(SpriteExtends) choose!: SpriteExtends;
  @BindView() red!: Node;

  updateDate(frame: string, atlas: string, red = false): void {
    this.imgText.loadSpriteFrame(frame, atlas);
    this.choose.loadSpriteFrame(frame, atlas);
    this.red.active = red;
  }

  override itemChoose(selected: boolean): void {
    this.choose.node.active = !selected;
  }
}
