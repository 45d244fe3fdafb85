/**
 * What the client asks by itself (at the login, at a new day, when a feature opens) about modes of which it can't read an
 * answer yet. The server takes these requests in silence; it complains of any other that no feature answers. Who builds
 * such a mode takes its requests off this list.
 */
export const unheard: ReadonlySet<string> = new Set([
  "rpc_server_activity_gift_optional_info",
  "rpc_server_daily_recharge_info",
  "rpc_server_dungeon_gift_info",
  "rpc_server_dungeon_open_time",
  "rpc_server_fetch_rank_info",
  "rpc_server_imperial_seal_main",
  "rpc_server_legion_active_drawed",
  "rpc_server_legion_active_info",
  "rpc_server_legion_battle_act_time",
  "rpc_server_legion_battle_overview",
  "rpc_server_legion_boss_info",
  "rpc_server_legion_brawl_act_time",
  "rpc_server_legion_brawl_turn_info",
  "rpc_server_legion_brawl_user_info",
  "rpc_server_market_info",
  "rpc_server_mine_log",
  "rpc_server_mine_reward_info",
  "rpc_server_monthly_sign_info",
  "rpc_server_pve_info",
  "rpc_server_target_lottery_info",
  "rpc_server_treasure_recruit_info",
  "rpc_server_voucher_double_info",
]);
