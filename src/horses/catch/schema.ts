import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";
import { HorseRecord } from "../schema";

/** How the offers are renewed without an advert. */
export enum RefreshKind {
  ADVANCED = 0,
  FREE = 1,
}

/** The two ways to catch a horse unseen. */
export enum CatchType {
  COMMON = 1,
  ADVANCED = 2,
}

/** What each of them costs, in lassos. */
export const CATCH_PRICES = { [CatchType.COMMON]: 60, [CatchType.ADVANCED]: 100 };

/** The `listUpdate` of a state that brings offers. */
export const NEW_OFFERS = 2;

export const HorseCatchSetting = record("HorseCatchSetting", { breakQua: int });
export type HorseCatchSetting = Rec<typeof HorseCatchSetting>;

export const catchCalls = calls("horse_catch", {
  rpc_server_horse_catch_info: [9104],
  rpc_server_horse_catch_list_refresh: [9100, { kind: int }],
  /** Offers count from 1. */
  rpc_server_horse_accquire: [9101, { offer: int }],
  rpc_server_horse_catch_set: [9102, { tmpId: int }],
  rpc_server_horse_catch: [9103, { type: int }],

  rpc_client_horse_catch_info: [
    9150,
    { wishTmpId: int },
    { wishTrigLeft: int },
    { freeCnt: int },
    { paiedCnt: int },
    { listUpdate: int },
    { hList: list(HorseRecord) },
    { adCnt: int },
  ],
  rpc_client_horse_catch_list_refresh: [9151, { result: int }],
  rpc_client_horse_accquire: [9152, { result: int }],
  rpc_client_horse_catch_set: [9153, { result: int }],
  rpc_client_horse_catch: [9154, { result: int }, { type: int }, { hid: str }],
  rpc_client_horse_catch_setting: [9155, { setting: HorseCatchSetting }],
});
