import { ActTimeWindow } from "#activities/schema";
import { calls, int, list, type Rec, record } from "#net/schema_dsl";
import { GiftBuyRecord } from "../schema";

/** Ring 1 is the outermost; `next` is 1 when the layer is cleared; `gridIdxs` are its dug cells. */
export const DigLayerInfo = record("DigLayerInfo", { layer: int, ring: int, next: int, gridIdxs: list(int) });
export type DigLayerInfo = Rec<typeof DigLayerInfo>;

/** The last claimed row of "info_pjzj_mission", and all digs so far. */
export const DigCountInfo = record("DigCountInfo", { id: int, costAmount: int });
export type DigCountInfo = Rec<typeof DigCountInfo>;

export const DigFind = record("DigFind", { id: int, amount: int });

/** What lay under a cell; the first of it is shown there. */
export const DigCellReward = record("DigCellReward", { gridIdx: int, items: list(DigFind) });
export type DigCellReward = Rec<typeof DigCellReward>;

export const thornsCalls = calls("thorns", {
  rpc_server_thorns_time: [20200],
  rpc_server_thorns_draw: [20201, { inOneGo: int }],
  rpc_server_thorns_next_layer: [20202],
  rpc_server_thorns_get_cnt_reward: [20203],
  rpc_server_thorns_gift_buy: [20204, { giftId: int }],

  rpc_client_thorns_time: [20250, { window: ActTimeWindow }],
  rpc_client_thorns_layer: [20251, { info: DigLayerInfo }],
  rpc_client_thorns_cnt: [20252, { info: DigCountInfo }],
  rpc_client_thorns_gift: [20253, { gifts: list(GiftBuyRecord) }],
  rpc_client_thorns_draw: [20254, { dug: list(int) }, { rewards: list(DigCellReward) }, { result: int }],
  rpc_client_thorns_gift_buy: [20255, { giftId: int }, { result: int }],
  rpc_client_thorns_get_cnt_reward: [20256, { result: int }],
});
