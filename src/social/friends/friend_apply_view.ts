import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { awaitAnswer } from "#net/await_answer";
import { FriendPto } from "./friend_pto";
import { checkRoomForFriend, FriendSendItem } from "./friend_send_item";

/** Those who ask to be the player's friends. */
@component("FriendApplyView")
export class FriendApplyView extends FramedView {
  @BindView(List) friendList!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnCancel!: Button;
  @BindView() nothing!: Node;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FRIEND_APPLY_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.draw();
    FriendPto.rpc_server_friend_apply_list();
  }

  private draw(): void {
    const applicants = FriendPto.friendApplyInfos;
    tapGuard.targetChanged();
    this.friendList.onRender = (cell, index) => cell.getComponent(FriendSendItem)!.updateDate(applicants[index]!);
    this.friendList.count = applicants.length;
    this.nothing.active = !applicants.length;
    for (const button of [this.btnSure, this.btnCancel]) button.gray = !applicants.length;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const accepts = button === this.btnSure;
    if (!this.friendList.count || (accepts && !checkRoomForFriend())) return;
    awaitAnswer(button, "rpc_client_friend_apply_all");
    FriendPto.rpc_server_friend_apply_all(accepts ? 1 : 0);
  }
}
