import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Sprite } from "#engine/drawing/sprite";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import type { ViewedPlayer } from "#player/cards/schema";
import { ChatPto } from "./chat/chat_pto";
import { FriendPto } from "./friends/friend_pto";

/** The buttons on another player's card that ask for friendship and begin a private talk. */
@component("ContactButtons")
export class ContactButtons extends BaseComponent {
  @BindView(Button) btnFriend!: Button;
  @BindView(Button) btnWhisper!: Button;

  private card?: ViewedPlayer;
  private asking = false;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FRIEND_REC_UPDATE, this.onAnswer, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  /** They are grey without a card, and on the player's own. */
  show(card?: ViewedPlayer): void {
    this.card = card?.uid === BasicPto.playerInfo?.uid ? undefined : card;
    for (const button of [this.btnFriend, this.btnWhisper]) button.getComponent(Sprite)!.gray = !this.card;
  }

  /** The server itself says why it refuses. */
  private onAnswer(sent?: boolean): void {
    if (this.asking && sent) TipsManager.Instance.showTips("已发送申请");
    this.asking = false;
  }

  override onClickHandler(button: Button): void {
    if (!this.card) return;
    playClick();
    const { uid, name, avatar, avatarFrame } = this.card;
    if (button === this.btnWhisper) {
      ViewManager.Instance.closeView(ViewConfig.PLAYER_INFO);
      ChatPto.openPrivateChat({ uid, name, avatar, avaFrame: Number(avatarFrame) });
    } else {
      this.asking = true;
      awaitAnswer(button, "rpc_client_friend_request");
      FriendPto.rpc_server_friend_request(uid);
    }
  }
}
