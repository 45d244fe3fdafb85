import { calls, int, list, type Rec, record, str } from "#net/schema_dsl";

/** A row of "info_compliance_task"; `drawed` is 1 once it is claimed. */
export const TargetRewardState = record("TargetRewardState", { rewardId: int, drawed: int });
export type TargetRewardState = Rec<typeof TargetRewardState>;

export const TargetGiftState = record("TargetGiftState", { giftId: str, boughtCnt: int });
export type TargetGiftState = Rec<typeof TargetGiftState>;

export const targetCalls = calls("activity_target", {
  rpc_client_activity_target_info: [19700, { actId: int }, { startTime: int }, { endTime: int }],
  rpc_client_activity_target_reward_list: [19701, { curVal: int }, { rewardList: list(TargetRewardState) }, { roundNum: int }],
  rpc_client_activity_target_draw: [19702, { rewardId: int }, { result: int }],
  rpc_client_activity_target_gift_info: [19703, { giftList: list(TargetGiftState) }],
  rpc_client_activity_target_buy_free_gift: [19704, { giftId: str }, { result: int }],
  rpc_server_activity_target_draw: [19710, { rewardId: int }],
  rpc_server_activity_target_buy_free_gift: [19711, { giftId: str }],
});
