import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { PlayerType } from "#player/cards/player_type";
import type { TrialPasser } from "./schema";

/** The holder of one of a level's two records. */
@component("TrialItem")
export class TrialItem extends ListItem {
  @BindView(SpriteExtends) imgType!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView() bg!: Node;
  @BindView() nodePower!: Node;
  @BindView() noUser!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView(Label) lblTime!: Label;

  private uid = 0;

  override onLoad(): void {
    super.onLoad();
    this.headImg.node.on(TouchEvent.END, this.showPlayer, this);
  }

  /** The kind is 1 for the first to pass, 2 for the one with the least power. */
  updateInfo({ uid, name, force, icon, passTime, grade }: TrialPasser, kind: 1 | 2): void {
    this.uid = uid;
    this.imgType.loadSpriteFrame(`bg_bfsl_mark0${kind}`, UrlConfig.TRIAL_ATLAS);
    for (const node of [this.lblName.node, this.bg, this.headImg.node, this.nodePower, this.lblLv.node]) node.active = !!uid;
    this.noUser.active = !uid;
    this.lblTime.text = uid ? TimeUtils.toDateString(passTime) : "——";
    if (!uid) return;
    this.lblName.text = name;
    this.lblPower.text = Tools.getNumberSimplify(force);
    this.lblLv.text = `#${grade}`;
    this.headImg.loadHeadSpriteFrame(icon);
  }

  private showPlayer(): void {
    if (!this.uid) return;
    playClick();
    void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: this.uid, type: PlayerType.RANK });
  }
}
