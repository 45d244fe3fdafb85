/*
 * Switches one cell between two looks: a picture with an icon when it has a type, or a plain title
 * when it has none. Each call sets both looks, so a reused cell keeps nothing of the former one.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";

/** A tab of the value packs, by their type; without a type it shows a title. Its layout is `CzTap`. */
@component("CzTapItem")
export class CzTapItem extends ListItem {
  @BindView() red!: Node;
  @BindView(Label) lblTitle!: Label;
  @BindView(SpriteExtends) textImg!: SpriteExtends;
  @BindView(SpriteExtends) iconImg!: SpriteExtends;

  /**
   * A type of 0 counts as none. Type 1 gets the daily pictures, and every other type the weekly
   * ones.
   */
  updateDate(red: boolean, type?: number, title = ""): void {
    this.red.active = red;
    this.lblTitle.node.active = !type;
    this.lblTitle.text = title;
    this.textImg.node.active = !!type;
    this.iconImg.node.active = !!type;
    if (!type) return;
    this.textImg.loadSpriteFrame(type === 1 ? "text_value_03" : "text_value_04", UrlConfig.ACTIVITY_ATLAS);
    this.iconImg.loadSpriteFrame(type === 1 ? "icon_value_01" : "icon_value_02", UrlConfig.ACTIVITY_ATLAS);
  }
}
