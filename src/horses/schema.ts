import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** A horse's battle skill; each argument is 100 times the value of the table. */
export const HorseActiveSkill = record("HorseActiveSkill", { id: str, lv: int, args: list(int) });
export type HorseActiveSkill = Rec<typeof HorseActiveSkill>;

/** A passive effect of a horse; `uid` is empty for an open slot. */
export const HorsePassiveSkill = record("HorsePassiveSkill", { uid: str, id: str, qua: int, lv: int, args: list(int) });
export type HorsePassiveSkill = Rec<typeof HorsePassiveSkill>;

/** One horse, the player's own or another one's. */
export const HorseRecord = record("HorseRecord", {
  hid: str,
  tmpId: int,
  qua: int,
  lv: int,
  stars: int,
  /** What it gives its general, in hundredths of a percent. */
  atk: int,
  hp: int,
  force: int64Pair,
  awakenLv: int,
  hookTs: int,
  activeSkills: list(HorseActiveSkill),
  passiveSkills: list(HorsePassiveSkill),
  lockSkills: list(str),
  washedSkills: list(HorsePassiveSkill),
});
export type HorseRecord = Rec<typeof HorseRecord>;

/** A kind that the player has ever owned, with its best stars. */
export const HorseHistoryRecord = record("HorseHistoryRecord", { hsTmpId: int, maxStar: int });
export type HorseHistoryRecord = Rec<typeof HorseHistoryRecord>;

/** The taming field: its three offers, whose `hid` is empty until they are tamed, and its counters. */
export interface HorseCatchInfo {
  wishTmpId: number;
  wishTrigLeft: number;
  freeCnt: number;
  paiedCnt: number;
  listUpdate: number;
  hList: HorseRecord[];
  adCnt: number;
}

/** A stable of the patrol; a slot holds a hid, the empty text, or `LOCKED_STALL`. */
export const HorseStableInfo = record("HorseStableInfo", { slotType: int, hidList: list(str) });
export type HorseStableInfo = Rec<typeof HorseStableInfo>;

/** Ids up to 9099; the catch and the patrol have the hundreds after. */
export const horseCalls = calls("horse", {
  rpc_server_horse_apply: [9000, { fightType: int }, { hid: str }],
  rpc_server_horse_upgrade: [9001, { hid: str }],
  rpc_server_horse_reset: [9002, { hid: str }],
  rpc_server_horse_pack_size_upgrade: [9003],
  /** Of the kind and its item, one is 0. */
  rpc_server_horse_preview: [9004, { tmpId: int }, { itemId: int }, { stars: int }, { lv: int }],
  rpc_server_horse_op_notice: [9005, { operation: str }, { text: str }],
  rpc_server_horse_lock_skill: [9006, { hid: str }, { uids: list(str) }],
  rpc_server_horse_fusion: [9007, { hid: str }, { fedHid: str }],
  rpc_server_horse_break: [9008, { hids: list(str) }],
  rpc_server_horse_wash: [9009, { hid: str }, { lockedUids: list(str) }],
  rpc_server_horse_wash_apply: [9010, { hid: str }, { choice: int }],
  rpc_server_horse_wake_up: [9011, { hid: str }],

  rpc_client_horse_list: [9050, { horses: list(HorseRecord) }],
  rpc_client_horse_formation: [9051, { hids: list(str) }],
  rpc_client_horse_pack_size: [9052, { extSize: int }],
  rpc_client_horse_update: [9053, { horses: list(HorseRecord) }, { reason: str }],
  rpc_client_horse_delete: [9054, { hids: list(str) }],
  rpc_client_horse_apply: [9055, { result: int }, { fightType: int }, { hid: str }],
  rpc_client_horse_upgrade: [9056, { result: int }, { hid: str }],
  rpc_client_horse_pack_size_upgrade: [9057, { result: int }],
  rpc_client_horse_fusion: [9058, { result: int }, { horse: HorseRecord }],
  rpc_client_horse_lock_skill: [9059, { result: int }],
  rpc_client_horse_break: [9060, { result: int }],
  rpc_client_horse_history_info: [9061, { history: list(HorseHistoryRecord) }],
  rpc_client_horse_history_update: [9062, { entry: HorseHistoryRecord }],
  rpc_client_horse_msn_info: [9063, { refreshCnt: int }, { accquireCnt: int }, { fusionCnt: int }],
  rpc_client_horse_preview: [9064, { horse: HorseRecord }],
  rpc_client_horse_wake_up: [9065, { hid: str }, { result: int }, { extra: str }],
  rpc_client_horse_wash: [9066, { result: int }, { hid: str }],
  rpc_client_horse_wash_apply: [9067, { result: int }, { hid: str }],
  rpc_client_horse_reset: [9068, { result: int }, { hid: str }],
});
