import { ActTimeWindow } from "#activities/schema";
import { calls, int, record, str, type Rec } from "#net/schema_dsl";

export const legionBattleCalls = calls("legion_battle", {
  rpc_server_legion_battle_act_time: [16200],
  rpc_server_legion_battle_overview: [16201],
});

/** This week's brawl: when it is fought, and settled. */
export const LegionBrawlTurn = record("LegionBrawlTurn", { state: int, battleTs: ActTimeWindow, settleTs: ActTimeWindow });
export type LegionBrawlTurn = Rec<typeof LegionBrawlTurn>;

/** One side of the last fight, with what it gained there and has in all. */
export const LegionBrawlFightSide = record("LegionBrawlFightSide", { name: str, avatar: str, avaFrame: str, score: int, totalScore: int });
export type LegionBrawlFightSide = Rec<typeof LegionBrawlFightSide>;

export const legionBrawlCalls = calls("legion_brawl", {
  rpc_server_legion_brawl_act_time: [16400],
  rpc_server_legion_brawl_user_info: [16401, { openFlag: int }],
  rpc_server_legion_brawl_turn_info: [16402],
  rpc_client_legion_brawl_turn_info: [16403, { turn: LegionBrawlTurn }],
  rpc_client_legion_brawl_battle_result: [16404, { mine: LegionBrawlFightSide }, { enemy: LegionBrawlFightSide }],
});

export const legionAllyCalls = calls("legion_ally", {
  rpc_server_legion_ally_info: [16600],
  rpc_client_legion_ally_area_combine: [16650, { flag: int }],
  rpc_client_legion_ally_time_info: [16651, { window: ActTimeWindow }],
  rpc_server_legion_ally_exchange: [16660, { exchangeId: int }],
  rpc_client_legion_ally_exchange: [16661, { result: int }, { exchangeId: int }],
});
