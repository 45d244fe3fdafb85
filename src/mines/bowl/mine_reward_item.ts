import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";

/** A resource with its amount; a tap explains it. */
@component("MineRewardItem")
export class MineRewardItem extends ListItem {
  @BindView(Button) btnIcon!: Button;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;
  @BindView(Label) lblCount!: Label;

  private shown = { id: 0, counts: 0 };

  updateData(id: number, counts: number): void {
    this.shown = { id, counts };
    this.imgIcon.src = UrlConfig.getItemIcon(ItemPto.getTable(id)?.icon ?? "");
    this.lblCount.text = counts;
  }

  override onClickHandler(): void {
    playClick();
    const { worldPosition: pos, height, scaleY } = this.node;
    void ViewManager.Instance.showView(ViewConfig.ITEM_COMMON_TIPS, { ...this.shown, pos, itemH: height * scaleY });
  }
}
