import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { FriendInvitePto } from "../friends/friend_invite_pto";
import { InviteCell } from "../friends/invite_cell";
import type { InviteQuestRecord } from "../friends/schema";

/** A quest of the mini game, with one button that invites and one that claims. */
@component("WechatInviteItem")
export class WechatInviteItem extends InviteCell {
  @BindView(Button) btnInvite!: Button;

  updateData(quest: InviteQuestRecord): void {
    this.showQuest(quest, FriendInvitePto.inviteUserNum);
    this.btnGet.node.active = this.claimable;
    this.btnInvite.node.active = !this.claimable && !quest.isReward;
  }
}
