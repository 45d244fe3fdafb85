import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { arm } from "../arm";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPhasePto } from "../dungeon_phase_pto";
import type { dungeonCalls, DungeonHelpTotal, DungeonLogPlayer, DungeonLogRecord } from "../schema";

type Calls = typeof dungeonCalls;

const now = (): number => ServerClock.serverTime;

/** What the log shows: the teammates' calls for help, and what has happened to the team and to the player. */
export class DungeonLogPto {
  private static _helpTotalInfo?: DungeonHelpTotal;
  private static _dungeonLogInfos?: DungeonLogRecord[];
  private static _playerLogInfos?: DungeonLogRecord[];
  private static _dungeonPlayers = new Map<number, DungeonLogPlayer>();
  private static _personPlayers = new Map<number, DungeonLogPlayer>();

  @c2s("question") static rpc_server_dungeon_help_list: Send<Calls, "rpc_server_dungeon_help_list">;
  @c2s() static rpc_server_dungeon_help: Send<Calls, "rpc_server_dungeon_help">;
  @c2s("question") static rpc_server_dungeon_log: Send<Calls, "rpc_server_dungeon_log">;
  @c2s() static rpc_server_dungeon_player_log: Send<Calls, "rpc_server_dungeon_player_log">;

  static get helpTotalInfo() {
    return this._helpTotalInfo;
  }
  static get dungeonLogInfos() {
    return this._dungeonLogInfos;
  }
  static get playerLogInfos() {
    return this._playerLogInfos;
  }
  static get dungeonPlayers() {
    return this._dungeonPlayers;
  }
  static get personPlayers() {
    return this._personPlayers;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_help_list(total: DungeonHelpTotal): void {
    this._helpTotalInfo = total;
    this.checkHelpRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_HELP_TOTAL_INFO_UPDATE);
  }

  /** The fight follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_help(_findUid: number, _eventId: number, _result: number): void {}

  @s2c<Calls>()
  static rpc_client_dungeon_log(entries: DungeonLogRecord[], players: DungeonLogPlayer[]): void {
    this._dungeonLogInfos = entries.reverse();
    this._dungeonPlayers = new Map(players.map((player) => [player.uid, player]));
    EventManager.Instance.emit(EventConfig.DUNGEON_LOG_UPDATE, entries);
  }

  @s2c<Calls>()
  static rpc_client_dungeon_player_log(entries: DungeonLogRecord[], players: DungeonLogPlayer[]): void {
    this._playerLogInfos = entries.reverse();
    this._personPlayers = new Map(players.map((player) => [player.uid, player]));
    EventManager.Instance.emit(EventConfig.DUNGEON_PLAYER_LOG_UPDATE, entries);
  }

  static checkHelpRed(): void {
    const total = this._helpTotalInfo;
    const calls =
      DungeonPhasePto.isIn(DUNGEON_STATE.PLAY) && DungeonPhasePto.checkActTime(false) && total && total.helpTimes > 0 ? total.infos : [];
    const canHelp = calls.some((call) => call.helpCdEndTime <= now() && call.findUid !== BasicPto.playerInfo?.uid && !call.fightName);
    setDot(RedDotConfig.DUNGEON_EXPLORE_HELP, canHelp);
    arm(this.onHelpRedCallBack, canHelp ? [] : calls.map((call) => call.helpCdEndTime).sort((a, b) => a - b), 1);
  }

  static readonly onHelpRedCallBack = (): void => this.checkHelpRed();

  /** Nothing in the team's log asks to be read. */
  static checkLogTeamRed(): void {
    setDot(RedDotConfig.DUNGEON_EXPLORE_LOG_TEAM, false);
  }
}
