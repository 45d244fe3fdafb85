import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { LegionBattleData, SeasonState } from "#legion_events/legion_battle_data";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { provideMarks } from "#login/game/user_cmd_pto";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { reports } from "#missions/trackers/reports";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { MarketPto } from "#shop/market/market_pto";
import { ChatPto } from "#social/chat/chat_pto";
import { LegionBargainingPto } from "./bargain/legion_bargaining_pto";
import { answerEditors, clearLegionDots, closeLegionViews, enterHub } from "./legion_screens";
import { LegionPerksPto } from "./perks/legion_perks_pto";
import { isOfficer, Legion_Op, Legion_Position, outranks } from "./positions";
import type {
  LegionApplyEntry,
  legionCalls,
  LegionDetailInfo,
  LegionListEntry,
  LegionMemberInfo,
  LegionMyStatus,
  LegionOperateNotice,
  LegionSearchQuery,
} from "./schema";

export { Legion_Op, Legion_Position };

type Calls = typeof legionCalls;

const { Agree, Reject, Promotion, Demoted, Transfer, KickOut, Leave, Seize } = Legion_Op;

function showFlag(path: string, on: boolean): void {
  if (!Tools.openLock(UnLockConfig.LEGION)) setDot(path, on);
}

/** The player's legion: its membership here, its perks in the base. What is optional is nothing until the server has sent it. */
export class LegionPto extends LegionPerksPto {
  /** Its id is empty without a legion. */
  static myInfo?: LegionMyStatus;
  /** Of the player's own legion; both outlast leaving it. */
  static detailInfo?: LegionDetailInfo;
  static memberList?: LegionMemberInfo[];
  /** The recommended legions, and those that the last search by name has found. */
  static legionList?: LegionListEntry[];
  static searchList?: LegionListEntry[];
  /** Those who have applied to the player's legion. */
  static requesList?: LegionApplyEntry[];
  /** False from leaving a legion until joining one. */
  static isLegion = true;
  private static _lastPos = -1;
  private static _isLogin = true;
  private static _lBSignUpRedFlag = false;
  private static _noticeRedFlag = false;
  private static _reqJoinRedFlag = false;

  @c2s("question") static rpc_server_legion_my_status: Send<Calls, "rpc_server_legion_my_status">;
  @c2s("question") static rpc_server_legion_detail: Send<Calls, "rpc_server_legion_detail">;
  @c2s("question") static rpc_server_legion_member: Send<Calls, "rpc_server_legion_member">;
  @c2s("question") static rpc_server_legion_search: Send<Calls, "rpc_server_legion_search">;
  @c2s() static rpc_server_legion_create: Send<Calls, "rpc_server_legion_create">;
  @c2s() static rpc_server_legion_request_join: Send<Calls, "rpc_server_legion_request_join">;
  @c2s() static rpc_server_legion_operate: Send<Calls, "rpc_server_legion_operate">;
  @c2s("question") static rpc_server_legion_request_list: Send<Calls, "rpc_server_legion_request_list">;
  @c2s() static rpc_server_legion_edit: Send<Calls, "rpc_server_legion_edit">;

  /** A member may still sign in today. */
  static get canSign(): boolean {
    return this.inLegion() && this.myInfo!.signCnt < this.getMisc().dailySignCnt;
  }

  static inLegion(): boolean {
    return !!this.myInfo?.legionId;
  }

  static getMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_MISC, 1)!;
  }

  /** May somebody in this position do this? */
  static checkPosPrivilege(position: number, op: Legion_Op): boolean {
    const row = TableManager.Instance.getTable(TableConfig.INFO_LEGION_PRIVILEGE_POSITION, op);
    return !!row && outranks(this.getMisc().positionMp, position, row.position);
  }

  /** One of the recommended legions. */
  static getLegionItem(legionId: string): LegionListEntry | null {
    return this.legionList?.find(({ lsi }) => lsi.legionId === legionId) ?? null;
  }

  /** -1 for both while no members are known. */
  static getMembersCntAndForce(): [count: number, force: number] {
    const members = this.memberList;
    return members ? [members.length, members.reduce((sum, { force }) => sum + Tools.getInt64(force), 0)] : [-1, -1];
  }

  /** The legion's notice has changed. */
  static get noticeRedFlag(): boolean {
    return this._noticeRedFlag;
  }
  static set noticeRedFlag(on: boolean) {
    if (on === this._noticeRedFlag) return;
    this._noticeRedFlag = on;
    showFlag(RedDotConfig.LEGION_NOTICE, on);
  }

  /** Applications wait. */
  static get reqJoinRedFlag(): boolean {
    return this._reqJoinRedFlag;
  }
  static set reqJoinRedFlag(on: boolean) {
    if (on === this._reqJoinRedFlag) return;
    this._reqJoinRedFlag = on;
    showFlag(RedDotConfig.LEGION_REQUEST_JOIN, on);
  }

  /** The contest must fetch the members anew before it judges whether the legion can sign up. */
  static get lBSignUpRedFlag(): boolean {
    return this._lBSignUpRedFlag;
  }

  static reqMembers(): void {
    this._lBSignUpRedFlag = false;
    if (this.myInfo) this.rpc_server_legion_member(this.myInfo.legionId);
  }

  static lbSignUpRedFlagChange(): void {
    if (!this.myInfo) return;
    if (LegionBattleData.LEGION_BATTLE_TURN === SeasonState.SignUp) this.rpc_server_legion_member(this.myInfo.legionId);
    else this._lBSignUpRedFlag = true;
  }

  /** What follows the first status, and joining. */
  static reqActiveInfo(): void {
    MarketPto.rpc_server_market_info(ShopType.LEGION_ID);
    this.rpc_server_legion_active_drawed();
    if (!Tools.openLock(UnLockConfig.LEGION_BRAWL)) LegionBrawlPto.rpc_server_legion_brawl_turn_info();
    LegionBargainingPto.rpc_server_legion_bargaining_info();
    LegionBargainingPto.rpc_server_legion_bargaining_data();
  }

  @s2c<Calls>()
  static rpc_client_legion_my_status(status: LegionMyStatus): void {
    const { legionId, pos } = status;
    const before = this.myInfo?.legionId;
    const joined = before === "" && !!legionId;
    GameConst.LEGION_ID = legionId;
    this.myInfo = status;
    // The tasks may have come before.
    MissionPto.checkLegionMissionRed();
    if (this._isLogin) MissionPto.updateTaskRed();
    if (this._isLogin || joined) this.checkPerkDots();
    this._isLogin = false;
    if (joined) this.onJoined();
    if (before && !legionId) this.onLeft();
    setDot(RedDotConfig.LEGION_SIGN, this.canSign);
    EventManager.Instance.emit(EventConfig.LEGION_STATUS_UPDATE);

    if (pos !== Legion_Position.Leader) this.reqJoinRedFlag = false;
    else if (pos !== this._lastPos) this.rpc_server_legion_request_list();
    if (isOfficer(pos) && !isOfficer(this._lastPos)) this.lbSignUpRedFlagChange();
    this._lastPos = pos;
    if (joined || before === undefined) this.reqActiveInfo();
    EventManager.Instance.emit(EventConfig.LEGION_BATTLE_SHOW);
  }

  private static onJoined(): void {
    enterHub();
    this.isLegion = true;
    EventManager.Instance.emit(EventConfig.LEGION_BRAWL_SHOW_UPDATE);
  }

  private static onLeft(): void {
    closeLegionViews();
    ChatPto.cleanLegionMsg();
    LegionBossPto.cleanLegionBoss();
    this.noticeRedFlag = false;
    clearLegionDots();
    this.isLegion = false;
    this.cleanPerks();
    EventManager.Instance.emit(EventConfig.LEGION_BRAWL_SHOW_UPDATE);
  }

  /** Of any legion; the event says of which. */
  @s2c<Calls>()
  static rpc_client_legion_detail(legionId: string, detail: LegionDetailInfo): void {
    if (legionId === this.myInfo?.legionId) {
      this.detailInfo = detail;
      this.myInfo.icon = detail.icon;
    }
    EventManager.Instance.emit(EventConfig.LEGION_DETAIL_INFO_UPDATE, detail, legionId);
  }

  @s2c<Calls>()
  static rpc_client_legion_member(legionId: string, members: LegionMemberInfo[]): void {
    if (legionId === this.myInfo?.legionId) this.memberList = members;
    EventManager.Instance.emit(EventConfig.LEGION_MEMBER_LIST_UPDATE, members, legionId);
  }

  @s2c<Calls>()
  static rpc_client_legion_search({ name }: LegionSearchQuery, entries: LegionListEntry[]): void {
    if (name) this.searchList = entries;
    else this.legionList = entries;
    EventManager.Instance.emit(EventConfig.LEGION_LIST_UPDATE, name);
  }

  @s2c<Calls>()
  static rpc_client_legion_update_item(entries: LegionListEntry[]): void {
    for (const list of [this.legionList, this.searchList]) if (list) this.modifyInfos(list, entries);
    EventManager.Instance.emit(EventConfig.LEGION_ITEM_UPDATE);
  }

  /** Replaces the entries of the legions that the list has. */
  static modifyInfos(list: LegionListEntry[], updates: readonly LegionListEntry[]): void {
    for (const update of updates) {
      const index = list.findIndex(({ lsi }) => lsi.legionId === update.lsi.legionId);
      if (index >= 0) list[index] = update;
    }
  }

  @s2c<Calls>()
  static rpc_client_legion_create(result: number): void {
    if (result === 1) TipsManager.Instance.showTips("创建成功");
  }

  /** Only wakes the button: what came of it arrives as changed entries, or as a status. */
  @s2c<Calls>()
  static rpc_client_legion_request_join(): void {}

  @s2c<Calls>()
  static rpc_client_legion_operate(result: number, op: number): void {
    if (result !== 1) return;
    if (op === Agree || op === Reject) this.rpc_server_legion_request_list();
    EventManager.Instance.emit(EventConfig.LEGION_OPERATE_SUCCESS, op);
  }

  @s2c<Calls>()
  static rpc_client_legion_request_list(entries: LegionApplyEntry[]): void {
    this.requesList = entries;
    EventManager.Instance.emit(EventConfig.LEGION_REQUEST_LIST_UPDATE);
    this.reqJoinRedFlag = entries.length > 0;
  }

  @s2c<Calls>()
  static rpc_client_legion_edit(result: number): void {
    answerEditors(result === 1);
  }

  @s2c<Calls>()
  static rpc_client_legion_operate_notice(...[legionId, op]: LegionOperateNotice): void {
    if (legionId !== this.myInfo?.legionId) return;
    const inHub = ViewManager.Instance.isOpen(ViewConfig.LEGION.viewName);
    if ([Agree, Reject, Promotion, Demoted, Leave, KickOut, Transfer, Seize].includes(op)) {
      const changesCount = [Agree, Leave, KickOut].includes(op);
      if (inHub) this.rpc_server_legion_member(legionId);
      // The count of members is one of the details.
      if (inHub && changesCount) this.rpc_server_legion_detail(legionId);
      if (!inHub && changesCount && isOfficer(this.myInfo.pos)) this.lbSignUpRedFlagChange();
    } else if (op === Legion_Op.Edit || op === Legion_Op.AddExp) {
      if (inHub) this.rpc_server_legion_detail(legionId);
    } else if (op === Legion_Op.Apply) {
      this.reqJoinRedFlag = true;
      if (ViewManager.Instance.isOpen(ViewConfig.LEGION_APPLY.viewName)) this.rpc_server_legion_request_list();
    } else if (op === Legion_Op.JoinAnother) this.rpc_server_legion_request_list();
  }
}

provideMissions({
  trackers: { LegionOpenTemplate: reports(EventConfig.OPEN_LEGION_MISSION) },
  running: { [Mission_Type.LEGION_TASK]: () => LegionPto.inLegion() },
});

provideMarks({ [CommonTipsConfig.LEGION_INTRO_CHANGE]: { show: (on) => void (LegionPto.noticeRedFlag = on) } });
