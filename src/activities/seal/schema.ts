import { calls, int, list, type Rec, record } from "#net/schema_dsl";

/** Milestones up to the row `maxRewardIdx` have been claimed. */
export const SealScoreInfo = record("SealScoreInfo", { startTime: int, endTime: int, curScore: int, maxRewardIdx: int });
export type SealScoreInfo = Rec<typeof SealScoreInfo>;

/** How often a row of the shop has been bought today. */
export const SealGiftState = record("SealGiftState", { idx: int, buyTimes: int });
export type SealGiftState = Rec<typeof SealGiftState>;

export const sealScoreCalls = calls("fengjin", {
  rpc_client_fengjin_info: [19750, { info: SealScoreInfo }],
  rpc_client_fengjin_gift_info: [19751, { gifts: list(SealGiftState) }],
  rpc_client_fengjin_reward: [19752, { result: int }],
  rpc_client_fengjin_free_gift: [19753, { result: int }],
  rpc_server_fengjin_gift_info: [19760],
  rpc_server_fengjin_reward: [19761],
  rpc_server_fengjin_free_gift: [19762, { idx: int }],
});
