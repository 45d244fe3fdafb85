import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** The player's place in a legion. */
export const LegionMyStatus = record("LegionMyStatus", {
  /** Empty without a legion. */
  legionId: str,
  /** 1 leader, 2 deputy, 3 member. */
  pos: int,
  name: str,
  /** An emblem. */
  icon: str,
  /** How often the player has signed in today. */
  signCnt: int,
});
export type LegionMyStatus = Rec<typeof LegionMyStatus>;

export const LegionDetailInfo = record("LegionDetailInfo", {
  name: str,
  icon: str,
  /** The notice. */
  intro: str,
  lv: int,
  /** Within the level. */
  exp: int,
  totalMember: int,
  totalForce: int64Pair,
  /** 0 when anyone may join, 1 when applications need approval. */
  joinAuth: int,
  /** The lowest power that may apply. */
  joinForce: int64Pair,
});
export type LegionDetailInfo = Rec<typeof LegionDetailInfo>;

const person = { uid: int, name: str, avatar: str, avaFrame: str, grade: int, force: int64Pair };

/** `offlineTime` is the server second at which the member left the game; -1 while in it. */
export const LegionMemberInfo = record("LegionMemberInfo", { ...person, position: int, offlineTime: int });
export type LegionMemberInfo = Rec<typeof LegionMemberInfo>;

/** Somebody who has applied at the server second `ts`. */
export const LegionApplyEntry = record("LegionApplyEntry", { ...person, ts: int });
export type LegionApplyEntry = Rec<typeof LegionApplyEntry>;

export const LegionSummary = record("LegionSummary", {
  legionId: str,
  name: str,
  icon: str,
  leaderName: str,
  lv: int,
  totalMember: int,
  totalForce: int64Pair,
  joinForce: int64Pair,
});
export type LegionSummary = Rec<typeof LegionSummary>;

/** `request` is 1 while the player's application to this legion waits. */
export const LegionListEntry = record("LegionListEntry", { lsi: LegionSummary, request: int });
export type LegionListEntry = Rec<typeof LegionListEntry>;

/** Without a name it asks for the recommended legions. */
export const LegionSearchQuery = record("LegionSearchQuery", { name: str });
export type LegionSearchQuery = Rec<typeof LegionSearchQuery>;

const settings = { icon: str, name: str, joinAuth: int, joinForce: int64Pair };

export const LegionCreateRequest = record("LegionCreateRequest", settings);
export type LegionCreateRequest = Rec<typeof LegionCreateRequest>;

/** Here `name` carries the notice: a legion's name never changes. */
export const LegionEditRequest = record("LegionEditRequest", settings);
export type LegionEditRequest = Rec<typeof LegionEditRequest>;

/** Something has happened in a legion; the value is the uid that it concerns, or the experience gained. */
export type LegionOperateNotice = [legionId: string, op: number, value: number];

export const legionCalls = calls("legion", {
  rpc_server_legion_my_status: [15000],
  rpc_server_legion_detail: [15020, { legionId: str }],
  rpc_server_legion_member: [15021, { legionId: str }],
  rpc_server_legion_search: [15022, { query: LegionSearchQuery }],
  rpc_server_legion_create: [15023, { request: LegionCreateRequest }],
  rpc_server_legion_request_join: [15024, { legionIds: list(str) }],
  rpc_server_legion_operate: [15025, { op: int }, { uid: int }, { position: int }],
  rpc_server_legion_request_list: [15026],
  rpc_server_legion_edit: [15027, { request: LegionEditRequest }],

  rpc_client_legion_my_status: [15050, { status: LegionMyStatus }],
  rpc_client_legion_detail: [15070, { legionId: str }, { detail: LegionDetailInfo }],
  rpc_client_legion_member: [15071, { legionId: str }, { members: list(LegionMemberInfo) }],
  rpc_client_legion_search: [15072, { query: LegionSearchQuery }, { entries: list(LegionListEntry) }],
  rpc_client_legion_create: [15073, { result: int }],
  rpc_client_legion_request_join: [15074, { result: int }],
  rpc_client_legion_operate: [15075, { result: int }, { op: int }, { uid: int }, { position: int }],
  rpc_client_legion_request_list: [15076, { entries: list(LegionApplyEntry) }],
  rpc_client_legion_edit: [15077, { result: int }],
  rpc_client_legion_update_item: [15078, { entries: list(LegionListEntry) }],
  rpc_client_legion_operate_notice: [15079, { legionId: str }, { op: int }, { value: int }],
});
