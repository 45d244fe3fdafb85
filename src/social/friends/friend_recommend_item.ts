import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { FriendPto } from "./friend_pto";
import { PersonCell, showOnline } from "./person_cell";
import type { FriendRecommendRecord } from "./schema";

/** A suggested player, who can be asked once. */
@component("FriendRecommendItem")
export class FriendRecommendItem extends PersonCell<FriendRecommendRecord> {
  @BindView(Label) lblOnline!: Label;
  @BindView() addLabel!: Node;
  @BindView(Button) btnGet!: Button;

  updateDate(player: FriendRecommendRecord): void {
    this.showPerson(player);
    showOnline(this.lblOnline, player.lastLoginTime);
    this.addLabel.active = !!player.status;
    this.btnGet.node.active = !player.status;
  }

  protected override onAction(button: Button): void {
    awaitAnswer(button, "rpc_client_friend_request");
    FriendPto.rpc_server_friend_request(this.person.uid);
  }
}
