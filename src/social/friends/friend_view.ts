import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GeneralTapItem } from "#core/menus/general_tap_item";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { stopCountDown } from "#families/countdown";
import { awaitAnswer } from "#net/await_answer";
import { FriendPto } from "./friend_pto";
import { FriendRankItem } from "./friend_rank_item";
import { refreshSuggestions, showSuggestions } from "./suggestions";

const FRIENDS = 0;
/** How far the button for other suggestions makes room for the invitations. */
const BESIDE_INVITE = 111;

/** The player's friends by power, with their gifts; and players who could become friends. */
@component("FriendView")
export class FriendView extends BaseView {
  @BindView(List) itemTap!: List;
  @BindView(List) friendList!: List;
  @BindView(List) recList!: List;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnApply!: Button;
  @BindView(Button) btnRefresh!: Button;
  @BindView(Button) btnInvite!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(Label) getNum!: Label;
  @BindView(Label) friendNum!: Label;
  @BindView(Label) cdTimeLabel!: Label;
  @BindView() red!: Node;
  @BindView() inviteRed!: Node;
  /** Holds what asks for other suggestions, or tells when. */
  @BindView() nodeRefresh!: Node;
  @BindView() nothing!: Node;
  /** The strip that holds the two counters. */
  @BindView() img!: Node;

  private readonly _tapInfos = ["icon_friend_game", "icon_friend_recommend"];
  /** Each list is asked for once in an opening. */
  private _isGame = false;
  private _isRec = false;

  private get showsFriends(): boolean {
    return this.itemTap.selectedIndex === FRIENDS;
  }

  override onLoad(): void {
    super.onLoad();
    this.itemTap.onRender = (cell, index) =>
      cell
        .getComponent(GeneralTapItem)!
        .updateData(
          "",
          this._tapInfos[index],
          UrlConfig.FRIENG_ATLAS,
          index !== FRIENDS && RedDotManager.Instance.isRedDot(RedDotConfig.FRIEND_INV),
        );
    this.itemTap.onSelect = (cell, _index, _previous, byTouch) => {
      playClick();
      if (cell && byTouch) EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, null, EffectType.ACTION, cell);
      this.showTab();
    };
    this.setRedCb(
      RedDotConfig.FRIEND_APPLY,
      "FriendView",
      () => (this.red.active = RedDotManager.Instance.isRedDot(RedDotConfig.FRIEND_APPLY)),
    );
    this.setRedCb(RedDotConfig.FRIEND_INV, "FriendView", this.showInviteRed);
  }

  private showInviteRed(): void {
    this.inviteRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.FRIEND_INV);
    this.itemTap.refresh();
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FRIEND_UPDATE, this.drawFriends, this);
    EventManager.Instance.on(EventConfig.FRIEND_REC_UPDATE, this.drawSuggestions, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this._isGame = this._isRec = false;
    this.itemTap.count = this._tapInfos.length;
    this.itemTap.selectSilently(FRIENDS);
    this.showTab();
  }

  private showTab(): void {
    const friends = this.showsFriends;
    for (const node of [this.friendList.node, this.btnApply.node, this.btnSure.node, this.img]) node.active = friends;
    this.recList.node.active = this.nodeRefresh.active = !friends;
    this.btnInvite.node.active = !friends && FriendPto.rewardsInvites;
    this.nodeRefresh.x = this.btnInvite.node.active ? BESIDE_INVITE : 0;
    this.btnRefresh.node.active = this.cdTimeLabel.node.active = this.nothing.active = false;
    stopCountDown(this.cdTimeLabel);
    if (friends) {
      this.drawFriends();
      if (!this._isGame) FriendPto.rpc_server_friend_total_info();
      this._isGame = true;
    } else {
      if (this._isRec) return this.drawSuggestions();
      this._isRec = true;
      this.nothing.active = !this.recList.count;
      FriendPto.rpc_server_friend_recommend();
    }
  }

  private drawFriends(): void {
    if (!this.showsFriends) return;
    const friends = FriendPto.friendInfos.sort((a, b) => Tools.getInt64(b.force) - Tools.getInt64(a.force));
    const { maxFriend, maxReward } = FriendPto.friendMiscTabel;
    this.friendList.onRender = (cell, index) => cell.getComponent(FriendRankItem)!.updateDate(friends[index]!, index + 1);
    this.friendList.count = friends.length;
    this.nothing.active = !friends.length;
    this.getNum.text = `${FriendPto.todayRewardNum}/${maxReward}`;
    this.friendNum.text = `${friends.length}/${maxFriend}`;
    this.btnSure.gray = !FriendPto.isCanClick;
  }

  private drawSuggestions(): void {
    if (this.showsFriends) return;
    showSuggestions(this.recList, this.nothing, this.cdTimeLabel, (allowed) => {
      this.btnRefresh.node.active = allowed;
      this.cdTimeLabel.node.active = !allowed;
    });
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) this.closeView();
    else if (button === this.btnApply) void ViewManager.Instance.showView(ViewConfig.FRIEND_APPLY);
    else if (button === this.btnInvite) void ViewManager.Instance.showView(ViewConfig.FRIEND_INVITE);
    else if (button === this.btnRefresh) refreshSuggestions(button);
    else if (FriendPto.isCanClick) {
      awaitAnswer(button, "rpc_client_friend_get_and_send_all");
      FriendPto.rpc_server_friend_get_and_send_all();
    }
  }
}
