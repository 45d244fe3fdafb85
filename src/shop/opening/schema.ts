import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";

export const StartupGiftRecord = record("StartupGiftRecord", { giftId: str, curBought: int });

export const StartupTargetInfo = record("StartupTargetInfo", {
  /** The tasks of the days from 1 to this one are open. */
  dayno: int,
  /** The end, in server seconds. */
  finishTick: int,
  giftList: list(StartupGiftRecord),
});
export type StartupTargetInfo = Rec<typeof StartupTargetInfo>;

export const startupTargetCalls = calls("startup_target", {
  rpc_client_startup_target_info: [18850, { info: StartupTargetInfo }],
  rpc_server_startup_target_draw_gift: [18390, { giftId: str }],
});
