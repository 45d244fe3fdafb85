import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import { ChatPto } from "./chat_pto";

/** Where a face stands: in the player's own line, in another's, or in the panel. */
export enum EmoType {
  SELF = 0,
  PLAYER = 1,
  LIST = 2,
}

/** A face; an unknown one shows nothing. */
@component("EmoItem")
export class EmoItem extends ListItem {
  @BindView(SpriteExtends) emoImg!: SpriteExtends;

  updateData(id: number, mode: EmoType): void {
    this.emoImg.loadSpriteFrame(ChatPto.getChatEmoTabel(id)?.image, UrlConfig.MAIN_ATLAS);
    const { node } = this.emoImg;
    const [x, y] = [(this.node.width - node.width) / 2, (this.node.height - node.height) / 2];
    if (mode === EmoType.LIST) node.setPosition(0, 0);
    else node.setPosition(mode === EmoType.SELF ? x : -x, y);
  }
}
