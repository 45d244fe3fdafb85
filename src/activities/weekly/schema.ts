import { RewardItem } from "#net/schema";
import { calls, int, list, str } from "#net/schema_dsl";
import { ExchangeEntry, WeeklyGiftEntry } from "../schema";

/** A play's `type` is a `PlayType`. */
export const weeklyActCalls = calls("weekly_act", {
  rpc_server_guy_hunting_hunt: [19010, { type: int }],
  rpc_server_guy_hunting_draw: [19011],
  rpc_server_guy_hunting_iterate: [19012],
  rpc_client_guy_hunting_info: [19013, { revealed: list(int) }, { claimed: list(int) }, { round: int }, { visited: int }],
  rpc_client_guy_hunting_hunt: [19014, { revealed: list(int) }, { rewards: list(RewardItem) }],
  rpc_client_guy_hunting_draw: [19015, { result: int }, { claimed: list(int) }],
  rpc_client_guy_hunting_iterate: [19016, { result: int }],

  rpc_server_trea_hunting_hunt: [19020, { type: int }],
  rpc_client_trea_hunting_info: [19021, { hunted: int }, { round: int }, { rankRwrdDrawed: int }],
  rpc_client_trea_hunting_hunt: [19022, { type: int }, { result: int }],

  rpc_server_war_simulate_simul: [19030, { type: int }],
  rpc_server_war_simulate_iterate: [19031],
  rpc_client_war_simulate_info: [19032, { simuled: int }, { progress: int }, { round: int }, { rankRwrdDrawed: int }],
  rpc_client_war_simulate_simul: [19033, { type: int }, { result: int }],
  rpc_client_war_simulate_iterate: [19034, { result: int }],

  rpc_server_weekly_act_exchange: [19040, { exchangeId: int }],
  rpc_server_activity_gift_buy_free: [19041, { giftId: str }],
  rpc_server_weekly_act_rank_draw: [19042, { actId: int }],
  rpc_client_weekly_act_exchange_list: [19043, { list: list(ExchangeEntry) }, { actId: int }],
  rpc_client_weekly_act_exchange: [19044, { result: int }, { exchangeId: int }],
  rpc_client_weekly_act_gift_list: [19045, { list: list(WeeklyGiftEntry) }, { actId: int }],
  rpc_client_activity_gift_buy_free: [19046, { result: int }, { giftId: str }],
  rpc_client_weekly_act_rank_draw: [19047, { result: int }, { actId: int }],
});
