import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BasicPto } from "../basic_pto";

/** A frame to choose, around the player's own head. */
@component("AvatarFrameChangeItem")
export class AvatarFrameChangeItem extends ListItem {
  @BindView(SpriteExtends) spHeadBg!: SpriteExtends;
  @BindView(SpriteExtends) spHead!: SpriteExtends;
  @BindView() lock!: Node;
  @BindView(Label) desc!: Label;
  @BindView() tick!: Node;

  updateData(id: number): void {
    const owned = BasicPto.frameIds.includes(`${id}`);
    this.spHeadBg.loadAvatarFrame(id);
    this.spHead.loadHeadSpriteFrame(BasicPto.headUrl);
    this.lock.active = !owned;
    this.desc.text = owned ? "" : (TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR_FRAME, id)?.desc ?? "");
    this.tick.active = id === Number(BasicPto.playerInfo?.avatarFrame);
  }
}
