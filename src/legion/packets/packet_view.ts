import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { PlayerType } from "#player/cards/player_type";

/** The member whose recharge has brought a packet. */
export interface Giver {
  uid?: number | string;
  name?: string;
  avatar?: string;
}

/** Base of the screens that show a red packet with its giver, whose head leads to his card. */
export class PacketView extends BaseView {
  @BindView(Button) btnHead!: Button;
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView() imgHeadFrame!: Node;
  @BindView(Label) lblPlayerName!: Label;

  /** 0 without a giver. */
  private uid = 0;

  protected showGiver(giver?: Giver): void {
    this.uid = Number(giver?.uid) || 0;
    for (const node of [this.btnHead.node, this.imgHeadFrame, this.lblPlayerName.node]) node.active = !!giver?.name;
    if (!giver?.name) return;
    this.imgHead.loadHeadSpriteFrame(giver.avatar);
    this.lblPlayerName.text = `${giver.name}的红包`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button !== this.btnHead) this.onButton(button);
    else if (this.uid) void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: this.uid, type: PlayerType.RANK });
  }

  /** Another button than the head was pressed. */
  protected onButton(_button: Button): void {}
}
