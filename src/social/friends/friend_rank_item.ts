import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { FriendPto } from "./friend_pto";
import { PersonCell, showOnline } from "./person_cell";
import type { FriendRecord } from "./schema";

/** A friend with the place by power, and the button that collects or sends a gift. */
@component("FriendRankItem")
export class FriendRankItem extends PersonCell<FriendRecord> {
  @BindView(SpriteExtends) rankBg!: SpriteExtends;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblOnline!: Label;
  @BindView(Label) lblGift!: Label;
  @BindView() red!: Node;
  @BindView(Button) btnGet!: Button;

  updateDate(friend: FriendRecord, rank: number): void {
    this.showPerson(friend);
    showOnline(this.lblOnline, friend.lastLoginTime);
    this.rankBg.loadSpriteFrame(UrlConfig.getRankBg(rank), UrlConfig.COMMON_ATLAS);
    this.lblRank.text = rank > 3 ? `${rank}` : "";
    const collects = FriendPto.canCollect(friend);
    const done = !collects && friend.isSend === 1;
    const plate = this.btnGet.getComponent(SpriteExtends)!;
    plate.loadSpriteFrame(collects ? "btn_common_give02" : "btn_common_give01", UrlConfig.COMMON_ATLAS);
    plate.gray = done;
    this.btnGet.enabled = !done;
    this.lblGift.text = collects ? "领 取" : done ? "已赠送" : "赠 送";
    this.red.active = collects;
  }

  protected override onAction(button: Button): void {
    const { uid } = this.person;
    if (FriendPto.canCollect(this.person)) {
      awaitAnswer(button, "rpc_client_friend_get_reward");
      FriendPto.rpc_server_friend_get_reward(uid);
    } else {
      awaitAnswer(button, "rpc_client_friend_send_reward");
      FriendPto.rpc_server_friend_send_reward(uid);
    }
  }
}
