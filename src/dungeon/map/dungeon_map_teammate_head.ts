import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { DungeonTeamMember } from "../schema";

/** A teammate on the map. */
@component("DungeonMapTeammateHead")
export class DungeonMapTeammateHead extends BaseComponent {
  @BindView(Label) lblName!: Label;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;

  updateInfo({ name, avatar, avaFrame }: DungeonTeamMember): void {
    this.lblName.text = name;
    this.headImg.loadHeadSpriteFrame(avatar);
    this.imgFrame.loadAvatarFrame(avaFrame);
  }
}
