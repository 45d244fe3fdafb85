import { calls, int, list, record, type Rec } from "#net/schema_dsl";
import { LevelRewardState } from "../schema";

/** The measure of progress that a fund pays for. */
export enum FundType {
  LEVEL = 1,
  FORGE = 2,
  DEFENCE = 3,
  CAMPAIGN = 4,
}

/** A step of a fund. */
export type GrowthFundReward = LevelRewardState;

export const GrowFundInfo = record("GrowFundInfo", {
  type: int,
  rewardList: list(LevelRewardState),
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
