import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { awaitAnswer } from "#net/await_answer";
import { FriendPto } from "./friend_pto";
import { PersonCell } from "./person_cell";
import type { FriendApplyRecord } from "./schema";

/** False, with a toast, when the player can't take another friend. */
export function checkRoomForFriend(): boolean {
  const full = FriendPto.friendInfos.length >= FriendPto.friendMiscTabel.maxFriend;
  if (full) TipsManager.Instance.showTips("好友已满");
  return !full;
}

/** A player who asks to be a friend. */
@component("FriendSendItem")
export class FriendSendItem extends PersonCell<FriendApplyRecord> {
  @BindView(Button) btnGet!: Button;
  @BindView(Button) btnCancel!: Button;

  updateDate(applicant: FriendApplyRecord): void {
    this.showPerson(applicant);
  }

  protected override onAction(button: Button): void {
    const accepts = button === this.btnGet;
    if (accepts && !checkRoomForFriend()) return;
    awaitAnswer(button, "rpc_client_friend_apply");
    FriendPto.rpc_server_friend_apply(this.person.uid, accepts ? 1 : 0);
  }
}
