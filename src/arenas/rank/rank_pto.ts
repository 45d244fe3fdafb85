import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { provideMissions } from "#missions/room_missions";
import { reports } from "#missions/trackers/reports";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { placeholderEntries } from "./placeholders";
import { Rank_Type } from "./rank_type";
import type { RankBoard, rankCalls, RankEntry } from "./schema";

type Calls = typeof rankCalls;

/** Keeps the last board of each kind for all rank screens, and announces it by `UPDATE_RANK_INFO` with its kind. */
export class RankPto {
  static readonly rankDic: Partial<Record<Rank_Type, RankBoard>> = {};

  @c2s("question") static rpc_server_fetch_rank_info: Send<Calls, "rpc_server_fetch_rank_info">;

  /** Null before the kind's first reply. */
  static getRank(kind: Rank_Type): RankBoard | null {
    return this.rankDic[kind] ?? null;
  }

  /** Before the kind's first reply a plain list of placeholders. */
  static getRankData(kind: Rank_Type): RankBoard | RankEntry[] {
    return this.getRank(kind) ?? this.getTempData(kind);
  }

  static getTempData(kind: Rank_Type): RankEntry[] {
    if (kind === Rank_Type.TRIAL) return placeholderEntries({ chapterId: 1, levelId: 1 });
    return kind === Rank_Type.FORCE ? placeholderEntries() : [];
  }

  private static store(kind: Rank_Type, board: RankEntry[], mine: RankEntry): void {
    this.rankDic[kind] = { board, mine };
    EventManager.Instance.emit(EventConfig.UPDATE_RANK_INFO, kind);
  }

  @s2c<Calls>()
  static rpc_client_rank_force_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.FORCE, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_legion_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.LEGION, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_pve_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.PVE, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_pvp_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.PVP, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_trial_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.TRIAL, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_trea_hunt_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.TREA_HUNT, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_defence_war_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.DEFENSE_PAVILION, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_fight_alien_camp_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.YZ_ZY, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_fight_alien_player_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.YZ_PLAYER, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_million_forge_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.MILLION_FORGE, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_war_simul_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.WAR_SIMULATE, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_maneuver_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.MANEUVER, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_alien_invade_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.ALIEN_INVADE, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_pve_adventure_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.PVE_ADVENTURE, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_dungeon_player_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.DUNGEON_PLAYER, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_dungeon_team_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.DUNGEON_TEAM, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_lally_person_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.BHHM_PLAYER, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_lally_legion_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.BHHM_LEGION, board, mine);
  }

  @s2c<Calls>()
  static rpc_client_rank_last_million_forge_info(board: RankEntry[], mine: RankEntry): void {
    this.store(Rank_Type.MILLION_FORGE_LAST, board, mine);
  }
}

provideMissions({ trackers: { RankSeeTemplate: reports(EventConfig.OPEN_RANK_MISSION) } });
