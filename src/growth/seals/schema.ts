import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** One seal, by its row of the seals' table. */
export const SealRecord = record("SealRecord", { idx: int, isUnlock: int });
export type SealRecord = Rec<typeof SealRecord>;

/** What all seals share; step and level count from 1. */
export const SealDevInfo = record("SealDevInfo", { step: int, level: int, exp: int });
export type SealDevInfo = Rec<typeof SealDevInfo>;

export const SealTotalInfo = record("SealTotalInfo", { jiangYinList: list(SealRecord), devInfo: SealDevInfo, useJiangyin: int });
export type SealTotalInfo = Rec<typeof SealTotalInfo>;

/** The attribute that is engraved in a slot. */
export const RuneRecord = record("RuneRecord", {
  /** From 0. */
  slotIdx: int,
  /** A row of the runes' table. */
  runeIdx: int,
  val: int,
  quality: int,
  /** How good the roll was, up to 10000. */
  range: int,
});
export type RuneRecord = Rec<typeof RuneRecord>;

/** The filled slots of a class. */
export const ClassRuneInfo = record("ClassRuneInfo", { fightType: int, runes: list(RuneRecord) });
export type ClassRuneInfo = Rec<typeof ClassRuneInfo>;

export const jiangyinCalls = calls("jiangyin", {
  rpc_server_jiangyin_total_info: [8700],
  rpc_server_jiangyin_upgrade: [8701, { quick: int }],
  rpc_server_jiangyin_upstep: [8702],
  rpc_server_jiangyin_unlock: [8703, { idx: int }],
  rpc_server_jiangyin_use: [8704, { idx: int }],
  // The server knows it by this spelling.
  rpc_server_jiagnyin_rune: [8705, { fightType: int }, { locked: list(int) }],

  rpc_client_jiangyin_total_info: [8750, { info: SealTotalInfo }],
  rpc_client_jiangyin_upgrade: [8751, { result: int }],
  rpc_client_jiangyin_upstep: [8752, { result: int }],
  rpc_client_jiangyin_unlock: [8753, { result: int }],
  rpc_client_jiangyin_use: [8754, { idx: int }, { result: int }],
  rpc_client_jiangyin_rune_info: [8755, { times: int }, { classes: list(ClassRuneInfo) }],
  rpc_client_jiangyin_rune: [8756, { fightType: int }, { result: int }],
});
