import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** A tab with a picture of the legion's atlas. */
@component("LegionTapItem")
export class LegionTapItem extends ListItem {
  @BindView(Sprite) bgSel!: Sprite;
  @BindView(Label) lblTitle!: Label;
  @BindView(SpriteExtends) iconTitle!: SpriteExtends;

  updateData({ name, icon }: { name: string; icon: string }): void {
    this.lblTitle.text = name;
    this.iconTitle.loadSpriteFrame(icon, UrlConfig.LEGION_ATLAS);
    this.setSelect(this.listId === this.list.selectedIndex);
  }

  setSelect(on: boolean): void {
    this.bgSel.node.active = on;
    this.iconTitle.gray = !on;
  }
}
