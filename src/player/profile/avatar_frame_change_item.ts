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
  /** The name of a frame that is had: `desc` names the others. */
  @BindView(Label) lblName!: Label;
  @BindView() tick!: Node;

  updateData(id: number): void {
    const owned = BasicPto.frameIds.includes(`${id}`);
    this.spHeadBg.loadAvatarFrame(id);
    this.spHead.loadHeadSpriteFrame(BasicPto.headUrl);
    this.lock.active = !owned;
    const name = TableManager.Instance.getTable(TableConfig.INFO_PLAYER_AVATAR_FRAME, id)?.desc ?? "";
    this.desc.text = owned ? "" : name;
    this.lblName.text = owned ? name : "";
    this.tick.active = id === Number(BasicPto.playerInfo?.avatarFrame);
  }
}
