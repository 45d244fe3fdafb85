import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { ChatPeerInfo } from "./schema";

const LONGEST_NAME = 5;

/** The partner of a private conversation. */
@component("PlayerTapItem")
export class PlayerTapItem extends ListItem {
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView() red!: Node;

  updateData({ name, avatar, avaFrame }: ChatPeerInfo, red: boolean): void {
    const characters = [...name];
    this.lblName.text = characters.length > LONGEST_NAME ? `${characters.slice(0, LONGEST_NAME).join("")}...` : name;
    this.icon.loadHeadSpriteFrame(avatar);
    this.imgFrame.loadAvatarFrame(avaFrame);
    this.red.active = red;
  }
}
