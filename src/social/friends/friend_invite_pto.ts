import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { host } from "#host/host";
import { provideMarks } from "#login/game/user_cmd_pto";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { inviteCalls, InviteQuestRecord } from "./schema";

type Calls = typeof inviteCalls;

/** The quests of the mini game that reward invitations. */
export class FriendInvitePto {
  private static _inviteUserNum = 0;
  private static _inviteInfo: InviteQuestRecord[] = [];
  private static _loginRedFlag = false;

  @c2s() static rpc_server_friend_invite_quest_get: Send<Calls, "rpc_server_friend_invite_quest_get">;

  static get inviteUserNum(): number {
    return this._inviteUserNum;
  }
  static get inviteInfo(): InviteQuestRecord[] {
    return this._inviteInfo;
  }

  /** The server invites the player to look at the quests. */
  static get loginRedFlag(): boolean {
    return this._loginRedFlag;
  }
  static set loginRedFlag(on: boolean) {
    if (on === this._loginRedFlag) return;
    this._loginRedFlag = on;
    this.checkLoginRed();
  }

  @s2c<Calls>()
  static rpc_client_friend_invite_info(inviteUserNum: number, inviteQuestList: InviteQuestRecord[]): void {
    this._inviteUserNum = inviteUserNum;
    this._inviteInfo = inviteQuestList;
    this.checkRewardRed();
    EventManager.Instance.emit(EventConfig.WECHAT_INVITE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_friend_invite_quest_get(idx: number, result: number): void {
    if (result !== 1) return;
    const quest = this._inviteInfo.find((one) => one.idx === idx);
    if (quest) quest.isReward = 1;
    EventManager.Instance.emit(EventConfig.WECHAT_INVITE_UPDATE);
  }

  static getfriendInviteTabel(idx: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_FRIEND_INVITE, idx);
  }

  static canClaim({ idx, isReward }: InviteQuestRecord, invited: number): boolean {
    return !isReward && (this.getfriendInviteTabel(idx)?.inviteNum ?? Infinity) <= invited;
  }

  /** Invitations are on offer: in the mini game, until all is claimed. */
  static isShow(): boolean {
    if (host().platform !== "wechat" || ClientConfig.isVerify || Tools.openLock(UnLockConfig.YQ)) return false;
    const quests = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_FRIEND_INVITE) ?? {});
    return this._inviteInfo.filter(({ isReward }) => isReward === 1).length < quests.length;
  }

  static checkRed(): void {
    this.checkRewardRed();
    this.checkLoginRed();
  }

  private static checkRewardRed(): void {
    const on = this.isShow() && this._inviteInfo.some((quest) => this.canClaim(quest, this._inviteUserNum));
    setDot(RedDotConfig.WECHAT_INVITE_REWARD, on);
  }

  private static checkLoginRed(): void {
    setDot(RedDotConfig.WECHAT_INVITE_LOGIN, this._loginRedFlag && this.isShow());
  }
}

provideMarks({ [CommonTipsConfig.FRIEND_INVITE]: { show: (on) => void (FriendInvitePto.loginRedFlag = on) } });
