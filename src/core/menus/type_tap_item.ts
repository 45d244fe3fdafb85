import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { BindView } from "../views/bind_view";
import { ListItem } from "../widgets/list_item";
import { SpriteExtends } from "../resources/sprite_extends";

/** A tab with one picture for the plain look and another for the chosen one. */
@component("TypeTapItem")
export class TypeTapItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  /** Lies beneath the plain picture. */
  @BindView(SpriteExtends) choose!: SpriteExtends;
  @BindView() red!: Node;

  updateDate(frame: string, atlas: string, width = 140, red = false): void {
    this.img.loadSpriteFrame(frame, atlas);
    this.choose.loadSpriteFrame(`${frame}_choose`, atlas);
    this.node.width = width;
    this.red.active = red;
  }

  override itemChoose(selected: boolean): void {
    this.img.node.active = !selected;
  }
}
