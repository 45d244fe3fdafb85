import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { FriendPto } from "./friend_pto";
import { InviteCell } from "./invite_cell";
import type { InviteQuestRecord } from "./schema";

/** A quest with one button, which invites until the goal is reached and claims then. */
@component("FriendInviteItem")
export class FriendInviteItem extends InviteCell {
  @BindView(Label) laBtn!: Label;
  @BindView() red!: Node;

  updateDate(quest: InviteQuestRecord): void {
    this.showQuest(quest, FriendPto.inviteUserNum);
    this.btnGet.node.active = !quest.isReward;
    this.btnGet.getComponent(SpriteExtends)!.loadSpriteFrame(this.claimable ? "btn_common_02" : "btn_common_06", UrlConfig.COMMON_ATLAS);
    this.laBtn.text = this.claimable ? "领 取" : "邀请好友";
    this.red.active = this.claimable;
  }
}
