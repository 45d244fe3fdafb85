import { calls, int, list, record, type Rec } from "#net/schema_dsl";

export const MineBowlTier = record("MineBowlTier", { idx: int, isReward: int, isOpen: int, progress: int });
export type MineBowlTier = Rec<typeof MineBowlTier>;

export const mineRewardCalls = calls("mine_reward", {
  rpc_server_mine_reward_info: [14500],
  rpc_server_mine_reward_do: [14501, { idx: int }],
  rpc_client_mine_reward_info: [14600, { tiers: list(MineBowlTier) }],
  rpc_client_mine_rewrad_do: [14601, { result: int }, { idx: int }],
});
