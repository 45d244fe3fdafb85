import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { DUNGEON_STATE, RequestSource } from "../dungeon_const";
import { DungeonPhasePto } from "../dungeon_phase_pto";
import { backToEntry } from "../dungeon_screens";
import type { DungeonApplyEntry, dungeonCalls, DungeonTeamBrief, DungeonTeamShow } from "../schema";

type Calls = typeof dungeonCalls;

const toast = (text: string): void => TipsManager.Instance.showTips(text);

/** The player's team: founding, joining, leading and leaving it. */
export class DungeonTeamPto {
  private static _teamInfos?: DungeonTeamBrief[];
  private static _teamSearchInfos?: DungeonTeamBrief[];
  private static _requestInfos?: DungeonApplyEntry[];
  private static _teamShowInfo?: DungeonTeamShow;

  @c2s() static rpc_server_dungeon_team_create: Send<Calls, "rpc_server_dungeon_team_create">;
  @c2s("question") static rpc_server_dungeon_team_list: Send<Calls, "rpc_server_dungeon_team_list">;
  @c2s("question") static rpc_server_dungeon_team_search: Send<Calls, "rpc_server_dungeon_team_search">;
  @c2s() static rpc_server_dungeon_team_request: Send<Calls, "rpc_server_dungeon_team_request">;
  @c2s() static rpc_server_dungeon_team_revert_request: Send<Calls, "rpc_server_dungeon_team_revert_request">;
  @c2s() static rpc_server_dungeon_team_request_list: Send<Calls, "rpc_server_dungeon_team_request_list">;
  @c2s() static rpc_server_dungeon_team_request_list_op: Send<Calls, "rpc_server_dungeon_team_request_list_op">;
  @c2s("question") static rpc_server_dungeon_team_show: Send<Calls, "rpc_server_dungeon_team_show">;
  @c2s() static rpc_server_dungeon_team_kick: Send<Calls, "rpc_server_dungeon_team_kick">;
  @c2s() static rpc_server_dungeon_team_break: Send<Calls, "rpc_server_dungeon_team_break">;
  @c2s() static rpc_server_dungeon_team_leave: Send<Calls, "rpc_server_dungeon_team_leave">;
  @c2s() static rpc_server_dungeon_team_invite: Send<Calls, "rpc_server_dungeon_team_invite">;

  static get teamInfos() {
    return this._teamInfos;
  }
  static get teamSearchInfos() {
    return this._teamSearchInfos;
  }
  static get requestInfos() {
    return this._requestInfos;
  }
  static get teamShowInfo() {
    return this._teamShowInfo;
  }

  static isTeamLeader(): boolean {
    return !!DungeonPhasePto.info?.teamId && !!this._teamShowInfo && this._teamShowInfo.leaderUid === BasicPto.playerInfo?.uid;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_create(ok: number, teamId: number): void {
    if (!ok) return;
    if (DungeonPhasePto.info) Object.assign(DungeonPhasePto.info, { hasCreateTeam: 1, teamId });
    this.checkTeamEmtyRed();
    ViewManager.Instance.closeIfOpen(ViewConfig.DUNGEON_TEAM_CREATE);
    void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_CREATE_SUCC, teamId);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_list(teams: DungeonTeamBrief[]): void {
    this._teamInfos = teams;
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_INFOS_UPDATE);
  }

  /** Who has no team fetches the list anew. */
  static dropTeamInfos(): void {
    this._teamInfos = undefined;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_search(teams: DungeonTeamBrief[]): void {
    this._teamSearchInfos = teams;
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_SEARCH_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_request(teamId: number, source: number, result: number): void {
    if (result !== 1) return;
    if (source === RequestSource.CHAT) toast("已发送申请");
    this.markRequest(teamId, 1);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_revert_request(teamId: number, result: number): void {
    if (result === 1) this.markRequest(teamId, 0);
  }

  private static markRequest(teamId: number, isRequest: number): void {
    const mark = (teams: DungeonTeamBrief[] | undefined, event: string): void => {
      const team = teams?.find((brief) => brief.teamId === teamId);
      if (team) team.isRequest = isRequest;
      if (teams) EventManager.Instance.emit(event);
    };
    mark(this._teamInfos, EventConfig.DUNGEON_TEAM_INFOS_UPDATE);
    if (ViewManager.Instance.getView(ViewConfig.DUNGEON_TEAM_SEARCH.viewName))
      mark(this._teamSearchInfos, EventConfig.DUNGEON_TEAM_SEARCH_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_request_list(entries: DungeonApplyEntry[]): void {
    this._requestInfos = entries;
    this.checkTeamApplyRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_REQUESET_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_request_list_op(uid: number, _op: number, result: number): void {
    if (result !== 1 || !this._requestInfos) return;
    this._requestInfos = this._requestInfos.filter((entry) => entry.uid !== uid);
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_REQUESET_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_show(team: DungeonTeamShow): void {
    this._teamShowInfo = team;
    EventManager.Instance.emit(EventConfig.DUNGEON_TEAM_SHOW_INFO_UPDATE);
  }

  /** The team follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_team_kick(_uid: number, _result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_team_be_kick(): void {
    toast("被踢出队伍");
    backToEntry({ noReq: 1 });
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_break(result: number): void {
    if (result === 1) backToEntry({ noReq: 1 });
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_leave(result: number): void {
    if (result === 1) backToEntry();
  }

  @s2c<Calls>()
  static rpc_client_dungeon_team_invite(result: number): void {
    if (result === 1) toast("已发送组队邀请");
  }

  static checkTeamEmtyRed(): void {
    setDot(RedDotConfig.DUNGEON_TEAM_EMPTY, DungeonPhasePto.isIn(DUNGEON_STATE.TEAM) && !DungeonPhasePto.info?.teamId);
  }

  static checkTeamApplyRed(): void {
    setDot(
      RedDotConfig.DUNGEON_TEAM_APPLY,
      DungeonPhasePto.isIn(DUNGEON_STATE.TEAM) && !!this._requestInfos?.some(({ isView }) => !isView),
    );
  }
}
