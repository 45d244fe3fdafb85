import { ActTimeWindow } from "#activities/schema";
import { calls, int, int64Pair, list, type Rec, record } from "#net/schema_dsl";
import { GiftBuyRecord } from "../schema";

/** How far the player is in the theme of the event's day `type`. */
export const LotteryTargetVal = record("LotteryTargetVal", { type: int, val: int64Pair });
export type LotteryTargetVal = Rec<typeof LotteryTargetVal>;

/** The rows of "info_draw_mission" of that day that have been claimed. */
export const LotteryTargetRecord = record("LotteryTargetRecord", { type: int, ids: list(int) });
export type LotteryTargetRecord = Rec<typeof LotteryTargetRecord>;

export const LotteryCouponInfo = record("LotteryCouponInfo", { couponAmount: int, targetAmount: int });
export type LotteryCouponInfo = Rec<typeof LotteryCouponInfo>;

/** When it was activated, 0 while it isn't, and the claimed rows of "info_draw_buy_award". */
export const TreasureBowlInfo = record("TreasureBowlInfo", { actTs: int, ids: list(int) });
export type TreasureBowlInfo = Rec<typeof TreasureBowlInfo>;

/** Draws until the grand prize is certain. */
export const LotteryDrawInfo = record("LotteryDrawInfo", { remainCnt: int });
export type LotteryDrawInfo = Rec<typeof LotteryDrawInfo>;

/** A claim with the id 0 takes all that is reached. */
export const targetLotteryCalls = calls("target_lottery", {
  rpc_server_target_lottery_time: [20000],
  rpc_server_target_lottery_info: [20001],
  rpc_server_target_lottery_draw: [20002, { count: int }],
  rpc_server_target_lottery_get_target_reward: [20003, { type: int }, { id: int }],
  rpc_server_target_lottery_get_treasure_bowl_reward: [20004, { id: int }],
  rpc_server_target_lottery_gift_buy: [20005, { giftId: int }],

  rpc_client_target_lottery_time: [20050, { window: ActTimeWindow }],
  rpc_client_target_lottery_target_val: [20051, { values: list(LotteryTargetVal) }, { records: list(LotteryTargetRecord) }],
  rpc_client_target_lottery_coupon: [20052, { info: LotteryCouponInfo }],
  rpc_client_target_lottery_treasure_bowl: [20053, { info: TreasureBowlInfo }],
  rpc_client_target_lottery_lottery: [20054, { info: LotteryDrawInfo }],
  rpc_client_target_lottery_gift: [20055, { gifts: list(GiftBuyRecord) }],
  rpc_client_target_lottery_one_target_val: [20056, { value: LotteryTargetVal }],
  rpc_client_target_lottery_one_target_get_record: [20057, { record: LotteryTargetRecord }],
  rpc_client_target_lottery_draw: [20058, { count: int }, { result: int }, { ids: list(int) }],
  rpc_client_target_lottery_get_target_reward: [20059, { type: int }, { id: int }, { result: int }],
  rpc_client_target_lottery_get_treasure_bowl_reward: [20060, { id: int }, { result: int }],
  rpc_client_target_lottery_gift_buy: [20061, { giftId: int }, { result: int }],
});
