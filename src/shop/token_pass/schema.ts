import { calls, int, list, type Rec, record, str } from "#net/schema_dsl";
import { LevelRewardState } from "../schema";

/** `leftCnt` purchases are left today. */
export const TokenGiftState = record("TokenGiftState", { giftId: str, leftCnt: int });
export type TokenGiftState = Rec<typeof TokenGiftState>;

export const tokenPassCalls = calls("activity_tkt", {
  rpc_client_activity_tkt_info: [18900, { startTime: int }, { endTime: int }, { bought: int }, { dailyTaken: int }],
  rpc_client_activity_tkt_jackpot_info: [18901, { purchases: int }, { position: int }, { claimed: int }],
  rpc_client_activity_tkt_point: [18902, { score: int }],
  rpc_client_activity_tkt_reward_info: [18903, { levels: list(LevelRewardState) }],
  rpc_client_activity_tkt_gift_info: [18904, { gifts: list(TokenGiftState) }],
  rpc_client_activity_tkt_buy_free_gift: [18905, { result: int }, { giftId: str }],
  rpc_client_activity_tkt_draw: [18906, { result: int }],
  rpc_client_activity_tkt_draw_daily: [18907, { result: int }],
  rpc_client_activity_tkt_draw_jackpot: [18908, { result: int }],
  rpc_server_activity_tkt_draw: [18910],
  rpc_server_activity_tkt_draw_daily: [18911],
  rpc_server_activity_tkt_draw_jackpot: [18912],
  rpc_server_activity_tkt_buy_free_gift: [18913, { giftId: str }],
});
