import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { FriendPto } from "./friend_pto";
import { refreshSuggestions, showSuggestions } from "./suggestions";

/** The suggested players in a dialog of their own. */
@component("FriendRecommendView")
export class FriendRecommendView extends FramedView {
  @BindView(List) friendList!: List;
  @BindView(Button) btnRefresh!: Button;
  @BindView(Label) cdTimeLabel!: Label;
  @BindView() nothing!: Node;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FRIEND_REC_UPDATE, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.nothing.active = !this.friendList.count;
    FriendPto.rpc_server_friend_recommend();
  }

  private draw(): void {
    showSuggestions(this.friendList, this.nothing, this.cdTimeLabel, (allowed) => (this.btnRefresh.gray = !allowed));
  }

  override onClickHandler(button: Button): void {
    playClick();
    refreshSuggestions(button);
  }
}
