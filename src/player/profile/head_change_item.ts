import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { BasicPto } from "../basic_pto";

/** The head of players who have chosen none. */
export const DEFAULT_AVATAR = "0";

/** The avatar that the player wears, as an id or an address. */
export const wornAvatar = (): string => BasicPto.playerInfo?.avatar || DEFAULT_AVATAR;

/** A head to choose. */
@component("HeadChangeItem")
export class HeadChangeItem extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView() lock!: Node;
  @BindView() tick!: Node;

  updateData(id: string): void {
    const owned = BasicPto.avatarIds.includes(id);
    this.headImg.loadHeadSpriteFrame(id);
    this.headImg.gray = !owned;
    this.lock.active = !owned;
    this.tick.active = id === wornAvatar();
  }
}
