import { component } from "#engine/scene/component";
import { BaseComponent } from "../views/base_component";
import { BindView } from "../views/bind_view";
import { SpineExtends } from "../resources/spine_extends";
import { SpriteExtends } from "../resources/sprite_extends";
import { UrlConfig } from "../catalogues/url_config";
import { facts } from "../data/facts";

/** Shows how a player looks: a moving figure, or a picture for avatars without one. */
@component("PlayerActor")
export class PlayerActor extends BaseComponent {
  @BindView(SpriteExtends) imgGeneral!: SpriteExtends;
  @BindView(SpineExtends) spineGen!: SpineExtends;

  updateInfo(avatarId: string | number): void {
    // An avatar that is newer than the tables has neither.
    const { figure, body } = facts.avatarLook(avatarId);
    this.imgGeneral.node.active = !figure;
    this.spineGen.node.active = !!figure;
    if (figure) this.spineGen.loadSpine(`${UrlConfig.GENERAL_SPINE}/${figure}/${figure}`, "stand", true);
    else this.imgGeneral.loadSpriteFrame(body ? `${UrlConfig.GENERAL_BIG_IMG}/${body}` : "");
  }
}
