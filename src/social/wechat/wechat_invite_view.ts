/*
 * Shows the number of invited friends and the list of quests that reward them. It draws when
 * opened and again at each invitation update that arrives while it is enabled, both times from the
 * state in FriendInvitePto. Opening it also settles the login mark, if one is set.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { FriendInvitePto } from "../friends/friend_invite_pto";
import { WechatInviteItem } from "./wechat_invite_item";

/** The welfare hub's page of rewards for invitations. */
@component("WechatInviteView")
export class WechatInviteView extends BaseView {
  @BindView(Label) lbINum!: Label;
  @BindView(List) friendList!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.WECHAT_INVITE_UPDATE, this.draw, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.draw();
    if (!FriendInvitePto.loginRedFlag) return;
    UserCmdPto.setCommonTips(CommonTipsConfig.FRIEND_INVITE);
    // Cleared together with the tip, so that opening the page again skips both until the flag is
    // set anew.
    FriendInvitePto.loginRedFlag = false;
  }

  private draw(): void {
    // `toSorted` makes a copy, so the shared list keeps its order. The cells look up their quest
    // in this copy by index, which is why `onRender` is replaced at each draw.
    const quests = FriendInvitePto.inviteInfo.toSorted((a, b) => a.idx - b.idx);
    this.lbINum.text = `已邀请： ${FriendInvitePto.inviteUserNum}名`;
    this.friendList.onRender = (cell, index) => cell.getComponent(WechatInviteItem)!.updateData(quests[index]!);
    this.friendList.count = quests.length;
  }
}
