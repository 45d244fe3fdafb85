/*
 * Answers ladder and siege calls without keeping any state. Fights are handed to `fightSample`,
 * and the season reply is fixed apart from its end time. Only the ladder's board is worked out for
 * the player, by `rankBoardOf`.
 */
import { Rank_Type } from "#arenas/rank/rank_type";
import type { MatchRankEntry } from "#arenas/rank/schema";
import { matchCalls, pvpCalls } from "#arenas/schema";
import { BattleType } from "#battle/battle_const";
import type { Rec } from "#net/schema_dsl";
import { feature } from "#server/feature";
import { startOfDay, weekdayOf } from "#server/world/time";
import { fightSample } from "../battle/fight_sample";
import { rankBoardOf } from "./rank_kinds";

/** What the main screen needs of this room as long as the room has no server of its own. */
export default feature({
  name: "arenas_stand_in",
  calls: [matchCalls, pvpCalls],
  unheard: ["rpc_server_match_fight_list", "rpc_server_maneuver_report_info"],
  handlers: {
    rpc_server_pvp_search: ({ player }) => fightSample(player, BattleType.PvPSiege),
    rpc_server_match_fight: ({ player }, _rank, skipFlag) => fightSample(player, BattleType.PvPMatch, { skip: !!skipFlag }),
    rpc_server_match_rank: ({ send, player }) =>
      send.rpc_client_match_rank(rankBoardOf(player, Rank_Type.MATCH).board as Rec<typeof MatchRankEntry>[]),
    // The season ends at the start of the next day with weekday 1: seven days ahead on weekday 1,
    // five on weekday 3.
    rpc_server_match_info: ({ send, server }) =>
      send.rpc_client_match_season_info({
        endTime: startOfDay(server.today() + 8 - weekdayOf(server.today())),
        isAct: 1,
        crossFlag: 0,
        rank: 386,
      }),
  },
});
