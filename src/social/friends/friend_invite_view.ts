import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { FriendInviteItem } from "./friend_invite_item";
import { FriendPto } from "./friend_pto";

/** The quests that reward invitations, in a dialog. */
@component("FriendInviteView")
export class FriendInviteView extends FramedView {
  @BindView(List) friendList!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FRIEND_INVITE_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.draw();
  }

  private draw(): void {
    const quests = FriendPto.inviteInfo.sort((a, b) => a.idx - b.idx);
    this.friendList.onRender = (cell, index) => cell.getComponent(FriendInviteItem)!.updateDate(quests[index]!);
    this.friendList.count = quests.length;
  }
}
