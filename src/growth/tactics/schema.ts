import { calls, int, list, record, type Rec } from "#net/schema_dsl";
import { GrowthProp } from "../talents/schema";

/** A tactic with the totals of its attributes; at level 0 it is not activated. */
export const ZhanfaRecord = record("ZhanfaRecord", { zfid: int, lv: int, props: list(GrowthProp) });
export type ZhanfaRecord = Rec<typeof ZhanfaRecord>;

/** The levels of a class's tactics together. */
export const ZhanfaSuitRecord = record("ZhanfaSuitRecord", { fightType: int, lv: int });
export type ZhanfaSuitRecord = Rec<typeof ZhanfaSuitRecord>;

/** Researches: towards the guarantee, ever, and free ones used today. */
export const ZhanfaDrawInfo = record("ZhanfaDrawInfo", { cnt: int, totalCnt: int, dailyFreeCnt: int });
export type ZhanfaDrawInfo = Rec<typeof ZhanfaDrawInfo>;

/** The advert that is worth one research. */
export const RESEARCH_AD = 11;

export const zhanfaCalls = calls("zhanfa", {
  rpc_server_zhanfa_draw_info: [8400],
  rpc_server_zhanfa_upgrade: [8401, { zfid: int }],
  rpc_server_zhanfa_fmt_apply: [8402, { zfid: int }],
  rpc_server_zhanfa_draw: [8403, { count: int }],

  rpc_client_zhanfa_list: [8450, { tactics: list(ZhanfaRecord) }],
  rpc_client_zhanfa_fmt_list: [8451, { zfids: list(int) }],
  rpc_client_zhanfa_suit_info: [8452, { suits: list(ZhanfaSuitRecord) }],
  rpc_client_zhanfa_draw_info: [8453, { info: ZhanfaDrawInfo }],
  rpc_client_zhanfa_update: [8454, { tactic: ZhanfaRecord }],
  rpc_client_zhanfa_draw: [8455, { result: int }, { count: int }],
  rpc_client_zhanfa_upgrade: [8456, { zfid: int }, { result: int }],
  rpc_client_zhanfa_fmt_apply: [8457, { result: int }],
});
