import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { host } from "#host/host";
import { asDot, provideMarks } from "#login/game/user_cmd_pto";
import { provideMissions } from "#missions/room_missions";
import { counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { SDK } from "#sdk/sdk";
import { FriendInvitePto } from "./friend_invite_pto";
import type {
  FriendApplyInfo,
  FriendApplyRecord,
  friendCalls,
  FriendRecommendInfo,
  FriendRecommendRecord,
  FriendRecord,
  FriendTotalInfo,
  FriendUserInfo,
  inviteCalls,
  InviteQuestRecord,
} from "./schema";

type Calls = typeof friendCalls;

export enum FriendType {
  GAME = 0,
  WX = 1,
  REC = 2,
  APPLY = 3,
}

/** The player's friends with their daily gifts, suggested players, applications and invitations. */
export class FriendPto {
  static friendInfos: FriendRecord[] = [];
  /** Gifts collected today. */
  static todayRewardNum = 0;
  static friendRecInfos: FriendRecommendRecord[] = [];
  /** The server second from which other players can be suggested. */
  static cdTime = 0;
  static friendApplyInfos: FriendApplyRecord[] = [];
  static inviteUserNum = 0;
  static inviteInfo: InviteQuestRecord[] = [];

  @c2s("question") static rpc_server_friend_total_info: Send<Calls, "rpc_server_friend_total_info">;
  @c2s() static rpc_server_friend_send_reward: Send<Calls, "rpc_server_friend_send_reward">;
  @c2s() static rpc_server_friend_get_reward: Send<Calls, "rpc_server_friend_get_reward">;
  @c2s() static rpc_server_friend_get_and_send_all: Send<Calls, "rpc_server_friend_get_and_send_all">;
  @c2s() static rpc_server_friend_request: Send<Calls, "rpc_server_friend_request">;
  @c2s() static rpc_server_friend_apply: Send<Calls, "rpc_server_friend_apply">;
  @c2s() static rpc_server_friend_apply_all: Send<Calls, "rpc_server_friend_apply_all">;
  @c2s("question") static rpc_server_friend_recommend: Send<Calls, "rpc_server_friend_recommend">;
  @c2s() static rpc_server_friend_recommend_refresh: Send<Calls, "rpc_server_friend_recommend_refresh">;
  @c2s("question") static rpc_server_friend_apply_list: Send<Calls, "rpc_server_friend_apply_list">;
  @c2s() static rpc_server_friend_delete: Send<Calls, "rpc_server_friend_delete">;
  @c2s("question") static rpc_server_friend_user_info: Send<typeof inviteCalls, "rpc_server_friend_user_info">;

  static rpc_server_friend_invite_quest_get(idx: number): void {
    FriendInvitePto.rpc_server_friend_invite_quest_get(idx);
  }

  static get friendMiscTabel() {
    return TableManager.Instance.getTable(TableConfig.INFO_FRIEND_MISC, 1)!;
  }

  /** Invitations are rewarded in the friends window; the mini game has a page of its own for them. */
  static get rewardsInvites(): boolean {
    return ClientConfig.isSupportPayment && host().platform !== "wechat" && SDK.canShare;
  }

  static canCollect({ canReward }: FriendRecord): boolean {
    return canReward === 1 && this.todayRewardNum < this.friendMiscTabel.maxReward;
  }

  /** There is a gift to collect or to send. */
  static get isCanClick(): boolean {
    return this.friendInfos.some((friend) => this.canCollect(friend) || !friend.isSend);
  }

  @s2c<Calls>()
  static rpc_client_friend_total_info({ friendList, todayRewardNum }: FriendTotalInfo): void {
    this.friendInfos = friendList;
    this.todayRewardNum = todayRewardNum;
    EventManager.Instance.emit(EventConfig.FRIEND_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_friend_send_reward(uid: number, result: number): void {
    this.patch(uid, result, (friend) => (friend.isSend = 1));
  }

  @s2c<Calls>()
  static rpc_client_friend_get_reward(uid: number, result: number): void {
    this.patch(uid, result, (friend) => {
      friend.canReward = 0;
      this.todayRewardNum++;
    });
  }

  @s2c<Calls>()
  static rpc_client_friend_delete(uid: number, result: number): void {
    this.patch(uid, result, (friend) => this.friendInfos.splice(this.friendInfos.indexOf(friend), 1));
  }

  private static patch(uid: number, result: number, change: (friend: FriendRecord) => void): void {
    if (result !== 1 || !this.friendInfos.length) return;
    const friend = this.friendInfos.find((one) => one.uid === uid);
    if (friend) change(friend);
    EventManager.Instance.emit(EventConfig.FRIEND_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_friend_request(uid: number, result: number): void {
    const asked = this.friendRecInfos.find((one) => one.uid === uid);
    if (asked && result === 1) asked.status = 1;
    EventManager.Instance.emit(EventConfig.FRIEND_REC_UPDATE, result === 1);
    if (result === 1) EventManager.Instance.emit(EventConfig.FRIEND_REQUEST_MISSION);
  }

  @s2c<Calls>()
  static rpc_client_friend_recommend({ infos, refreshEndTime }: FriendRecommendInfo): void {
    this.friendRecInfos = infos;
    this.cdTime = refreshEndTime;
    EventManager.Instance.emit(EventConfig.FRIEND_REC_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_friend_apply_list({ applyList }: FriendApplyInfo): void {
    this.friendApplyInfos = applyList;
    EventManager.Instance.emit(EventConfig.FRIEND_APPLY_UPDATE);
  }

  @s2c<typeof inviteCalls>()
  static rpc_client_friend_user_info({ inviteUserNum, inviteQuestList }: FriendUserInfo): void {
    this.inviteUserNum = inviteUserNum;
    this.inviteInfo = inviteQuestList;
    const claimable = inviteQuestList.some((quest) => FriendInvitePto.canClaim(quest, inviteUserNum));
    if (ClientConfig.isSupportPayment) setDot(RedDotConfig.FRIEND_INV, claimable && this.rewardsInvites);
    EventManager.Instance.emit(EventConfig.FRIEND_INVITE_UPDATE);
  }

  // These only wake the buttons that wait for them; the lists come by their own messages.
  @s2c<Calls>()
  static rpc_client_friend_get_and_send_all(_result: number): void {}
  @s2c<Calls>()
  static rpc_client_friend_apply(_uid: number, _result: number): void {}
  @s2c<Calls>()
  static rpc_client_friend_apply_all(_result: number): void {}
}

provideMissions({ trackers: { FriendAddTemplate: counts(EventConfig.FRIEND_REQUEST_MISSION) } });

provideMarks({
  [CommonTipsConfig.FRIEND_APPLY]: { code: UnLockConfig.HY, show: asDot(RedDotConfig.FRIEND_APPLY) },
  [CommonTipsConfig.FRIEND_REWARD]: { code: UnLockConfig.HY, show: asDot(RedDotConfig.FRIEND_REWARD) },
});
