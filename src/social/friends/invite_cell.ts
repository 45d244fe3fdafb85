/*
 * Shows an invite quest in a list row and acts on its button. `showQuest` joins the player's
 * record with the table row of the same `idx` and keeps what a later tap needs; `onClickHandler`
 * then claims, shares or only clicks. A subclass has to call `showQuest` before the row can be
 * tapped, because `quest` is unset until then.
 */
import { playClick } from "#core/audio/click_sound";
import { rewardsToArray } from "#core/data/map_tools";
import { SharedType } from "#core/settings/sdk_const";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { SDK } from "#sdk/sdk";
import { FriendInvitePto } from "./friend_invite_pto";
import type { InviteQuestRecord } from "./schema";

/** A quest to invite so many friends, with its progress and reward; its buttons invite or claim. */
export class InviteCell extends ListItem {
  @BindView(ProgressBar) pro!: ProgressBar;
  @BindView(Label) proLabel!: Label;
  @BindView(Label) desc!: Label;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Button) btnGet!: Button;
  @BindView() getLabel!: Node;

  private quest!: InviteQuestRecord;
  /**
   * Worked out in `showQuest` only, so after a claim it stays true until the quest is shown again.
   */
  protected claimable = false;

  protected showQuest(quest: InviteQuestRecord, invited: number): void {
    this.quest = quest;
    this.claimable = FriendInvitePto.canClaim(quest, invited);
    this.getLabel.active = quest.isReward === 1;
    const row = FriendInvitePto.getfriendInviteTabel(quest.idx);
    // Without a table row the text, bar and reward keep their former content, though the quest and
    // its claim state have already changed.
    if (!row) return;
    // Capped at the goal: 7 invited friends on a quest for 3 give 3/3 and a full bar, not 7/3.
    const done = Math.min(invited, row.inviteNum);
    this.desc.text = `邀请${row.inviteNum}名好友`;
    this.pro.progress = done / row.inviteNum;
    this.proLabel.text = `${done}/${row.inviteNum}`;
    // The row has room for one reward, so further entries of the map are not shown.
    const [reward] = rewardsToArray(row.reward);
    if (reward) this.item.updateData(reward.id, reward.amount);
  }

  override onClickHandler(button: Button): void {
    // A claimable quest is never shared, and one whose reward was taken does neither; the tap then
    // only makes its sound.
    if (this.claimable) {
      awaitAnswer(button, "rpc_client_friend_invite_quest_get");
      FriendInvitePto.rpc_server_friend_invite_quest_get(this.quest.idx);
    } else if (!this.quest.isReward) SDK.share(SharedType.InviteFriend, `${BasicPto.playerInfo?.uid}`);
    playClick();
  }
}
