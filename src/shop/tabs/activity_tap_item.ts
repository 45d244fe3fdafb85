/*
 * Shows a tab's title as a picture instead of text, so the caller passes a frame name of the
 * activity atlas, such as text_zhzs_01.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";

/** A tab of the opening event. */
@component("ActivityTapItem")
export class ActivityTapItem extends ListItem {
  @BindView(SpriteExtends) textImg!: SpriteExtends;

  updateDate(pictureName: string): void {
    this.textImg.loadSpriteFrame(pictureName, UrlConfig.ACTIVITY_ATLAS);
  }
}
