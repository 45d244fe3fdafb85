import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** A tab that is only an icon; it is grey unless it is chosen. */
@component("FriendTapItem")
export class FriendTapItem extends ListItem {
  @BindView(SpriteExtends) iconImg!: SpriteExtends;
  @BindView() red!: Node;
  @BindView() lock!: Node;

  updateData(_title: unknown, icon: string, chosen: boolean, atlas: string = UrlConfig.COMMON_ATLAS, red = false, open = true): void {
    this.iconImg.loadSpriteFrame(icon, atlas);
    this.iconImg.gray = !chosen;
    this.iconImg.color = chosen ? "#ffffff" : "#858585";
    this.red.active = red;
    this.lock.active = !open;
  }
}
