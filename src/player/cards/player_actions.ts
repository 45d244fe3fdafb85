import { BattleManager } from "#battle/battle_manager";
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BaseComponent } from "#core/views/base_component";
import type { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { closeOnYes } from "#families/close_on_yes";
import { awaitAnswer } from "#net/await_answer";
import { ChatPto } from "#social/chat/chat_pto";
import { FriendPto } from "#social/friends/friend_pto";
import { BasicPto } from "../basic_pto";
import { VisitPto } from "../visit/visit_pto";
import { PlayerType } from "./player_type";
import type { ViewedPlayer } from "./schema";

/** What a player can do with another one: the buttons at the foot of the card. */
@component("PlayerActions")
export class PlayerActions extends BaseComponent {
  @BindView(Button) btnTalk!: Button;
  @BindView(Button) btnFight!: Button;
  @BindView(Button) btnVisit!: Button;
  @BindView(Button) btnDelete!: Button;

  private view!: BaseView;
  private uid = 0;
  /** The player whose city has been asked for. */
  private visited = 0;
  /** Null until the server has sent it. */
  private card: ViewedPlayer | null = null;

  override onLoad(): void {
    EventManager.Instance.on("rpc_client_visit_loaded", this.enterCity, this);
  }
  override onDestroy(): void {
    EventManager.Instance.removeAll(this);
  }

  /** Chooses the buttons for a player on a list of this type; false when there are none. */
  open(view: BaseView, uid: number, type?: PlayerType): boolean {
    this.view = view;
    this.uid = uid;
    this.visited = 0;
    this.showCard(null);
    const isFriend = type === PlayerType.FRIEND;
    const canMeet = !Tools.openLock(UnLockConfig.LT) && type !== PlayerType.SHEILD && uid !== BasicPto.playerInfo?.uid;
    this.btnTalk.node.active = this.btnVisit.node.active = canMeet;
    this.btnFight.node.active = canMeet && !GameConst.IS_IN_BATTLE;
    this.btnDelete.node.active = isFriend;
    return (this.node.active = canMeet || isFriend);
  }

  /** A talk needs the name and the face. */
  showCard(card: ViewedPlayer | null): void {
    this.card = card;
    this.btnTalk.interactable = !!card;
  }

  private readonly clicks: Readonly<Record<string, () => void>> = {
    btnTalk: () => {
      const { uid, name, avatar, avatarFrame } = this.card!;
      ChatPto.openPrivateChat({ uid, name, avatar, avaFrame: Number(avatarFrame) });
      // The chat may have been open below the card, and would show the next card below itself.
      this.view.closeView();
    },
    btnFight: () => {
      awaitAnswer(this.btnFight, "rpc_client_sfight_loading");
      BattleManager.Instance.gotoFriendBattle(this.uid);
    },
    btnVisit: () => {
      this.visited = this.uid;
      awaitAnswer(this.btnVisit, "rpc_client_visit_building_info");
      VisitPto.clearVisiData();
      VisitPto.rpc_server_visit(this.uid);
    },
    btnDelete: () => {
      const { uid } = this;
      const name = escapeRichText((FriendPto.friendInfos.find((friend) => friend.uid === uid) ?? this.card)?.name ?? "");
      const sureFun = (): void => {
        if (this.isValid && uid === this.uid) closeOnYes(this.view, this.btnDelete, "rpc_client_friend_delete", { resultAt: 1 });
        FriendPto.rpc_server_friend_delete(uid);
      };
      SureTipView.openSureTip({ text: `是否删除好友【${name}】？`, sureFun });
    },
  };

  override onClickHandler({ node: { name } }: Button): void {
    playClick();
    this.clicks[name]?.();
  }

  /** The city is there, unless it is that of somebody who was asked for earlier. */
  private enterCity(): void {
    const owner = VisitPto.playerInfo?.uid;
    if (!this.visited || (owner !== this.visited && owner !== this.card?.uid)) return;
    this.visited = 0;
    void ViewManager.Instance.showView(ViewConfig.VISIT_DEFENCE);
  }
}
