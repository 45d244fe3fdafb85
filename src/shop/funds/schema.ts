import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** The measure of progress that a fund pays for. */
export enum FundType {
  LEVEL = 1,
  FORGE = 2,
  DEFENCE = 3,
  CAMPAIGN = 4,
}

/** A step of a fund. Each track is 0 while not met, 1 claimable, 2 claimed. */
export const GrowthFundReward = record("GrowthFundReward", { rewardId: int, freeDrawed: int, payDrawed: int });
export type GrowthFundReward = Rec<typeof GrowthFundReward>;

export const GrowFundInfo = record("GrowFundInfo", {
  type: int,
  rewardList: list(GrowthFundReward),
  paied: int,
  curLevel: int,
  phase: int,
});
export type GrowFundInfo = Rec<typeof GrowFundInfo>;

export const giftGrowCalls = calls("gift_grow", {
  rpc_client_gift_grow_info: [18380, { funds: list(GrowFundInfo) }],
  /** Track 0 is the free one, 1 the paid one. */
  rpc_server_gift_grow_draw: [18381, { rewardId: int }, { track: int }],
});
