import { Rank_Type } from "#arenas/rank/rank_type";
import { rankCalls } from "#arenas/rank/schema";
import type { CallName } from "#net/schema_dsl";
import { feature, type Player } from "#server/feature";
import { rankBoardOf } from "./rank_kinds";

/** The ladder and the brawl send their boards by calls of their own, and nothing shows the endless defence's. */
const replies: Partial<Record<Rank_Type, Exclude<CallName<typeof rankCalls>, "rpc_server_fetch_rank_info">>> = {
  [Rank_Type.FORCE]: "rpc_client_rank_force_info",
  [Rank_Type.LEGION]: "rpc_client_rank_legion_info",
  [Rank_Type.PVE]: "rpc_client_rank_pve_info",
  [Rank_Type.PVP]: "rpc_client_rank_pvp_info",
  [Rank_Type.TRIAL]: "rpc_client_rank_trial_info",
  [Rank_Type.TREA_HUNT]: "rpc_client_rank_trea_hunt_info",
  [Rank_Type.DEFENSE_PAVILION]: "rpc_client_rank_defence_war_info",
  [Rank_Type.YZ_ZY]: "rpc_client_rank_fight_alien_camp_info",
  [Rank_Type.YZ_PLAYER]: "rpc_client_rank_fight_alien_player_info",
  [Rank_Type.MILLION_FORGE]: "rpc_client_rank_million_forge_info",
  [Rank_Type.WAR_SIMULATE]: "rpc_client_rank_war_simul_info",
  [Rank_Type.MANEUVER]: "rpc_client_rank_maneuver_info",
  [Rank_Type.ALIEN_INVADE]: "rpc_client_rank_alien_invade_info",
  [Rank_Type.PVE_ADVENTURE]: "rpc_client_rank_pve_adventure_info",
  [Rank_Type.DUNGEON_PLAYER]: "rpc_client_rank_dungeon_player_info",
  [Rank_Type.DUNGEON_TEAM]: "rpc_client_rank_dungeon_team_info",
  [Rank_Type.BHHM_PLAYER]: "rpc_client_rank_lally_person_info",
  [Rank_Type.BHHM_LEGION]: "rpc_client_rank_lally_legion_info",
  [Rank_Type.MILLION_FORGE_LAST]: "rpc_client_rank_last_million_forge_info",
};

/** Sends a board to the client's rank service; also the answer to a room's own request for it. */
export function sendRank(player: Player, kind: Rank_Type): void {
  const reply = replies[kind];
  if (!reply) return;
  const { board, mine } = rankBoardOf(player, kind);
  // Of an entry only the fields of the reply's record travel.
  player.push(rankCalls, reply, board as never, mine as never);
}

export default feature({
  name: "rank",
  calls: rankCalls,
  handlers: { rpc_server_fetch_rank_info: ({ player }, kind) => sendRank(player, kind) },
});
