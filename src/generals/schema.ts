import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** A general in a line-up, the player's own or another one's. */
export const GeneralLookRecord = record("GeneralLookRecord", {
  /** Empty in an empty slot and for a general that nobody owns. */
  gid: str,
  /** A row of the table of generals. */
  gTmpId: int,
  /** Empty when the general bears the name of its row. */
  name: str,
  grade: int,
  star: int,
  /** The portrait frame; 1 or less is the default one. */
  headSkinId: int,
  force: int64Pair,
});
export type GeneralLookRecord = Rec<typeof GeneralLookRecord>;

/** A general's attributes, as a JSON object by the server's attribute names. */
export const GeneralPropertyRecord = record("GeneralPropertyRecord", { extra: str });
export type GeneralPropertyRecord = Rec<typeof GeneralPropertyRecord>;

/** A general whom the player owns; there is at most one of each template. */
export const GeneralRecord = record("GeneralRecord", {
  gid: str,
  gTmpId: int,
  star: int,
  /** What a reset gives back: the general's own fragments, and universal ones. */
  resetFragNum: int,
  resetSuperFragNum: int,
});
export type GeneralRecord = Rec<typeof GeneralRecord>;

export const GeneralUserInfo = record("GeneralUserInfo", {
  /** Server seconds from which a convert is free. */
  nextConvertTime: int,
});
export type GeneralUserInfo = Rec<typeof GeneralUserInfo>;

/** How the answer to a look-up names its question. */
export const lookKey = (gTmpId: number, star: number, grade: number): string => `${gTmpId}_${star}_${grade}`;

export const generalCalls = calls("general", {
  rpc_server_general_property: [6001, { gid: str }],
  rpc_server_general_property_custom: [6002, { gTmpId: int }, { star: int }, { grade: int }],
  rpc_server_general_up_star: [6003, { gid: str }],
  rpc_server_general_set: [6004, { fightType: int }, { gid: str }],
  rpc_server_general_change_fragment: [6005, { fragment: int }, { count: int }],
  rpc_server_general_reset: [6006, { gid: str }],
  rpc_server_general_convert: [6007, { gid: str }, { target: str }],
  rpc_server_general_all_up_star: [6008],

  rpc_client_general_list: [6100, { generals: list(GeneralRecord) }],
  rpc_client_general_add: [6101, { generals: list(GeneralRecord) }],
  rpc_client_general_update: [6102, { general: GeneralRecord }],
  rpc_client_general_formation_info: [6103, { generals: list(GeneralLookRecord) }],
  rpc_client_general_single_formation_info: [6104, { fightType: int }, { general: GeneralLookRecord }],
  rpc_client_general_up_star: [6105, { result: int }, { oldStar: int }, { newStar: int }],
  rpc_client_general_set: [6106, { fightType: int }, { result: int }],
  rpc_client_general_property: [6107, { gid: str }, { force: int64Pair }, { property: GeneralPropertyRecord }],
  rpc_client_general_property_custom: [6108, { key: str }, { force: int64Pair }, { property: GeneralPropertyRecord }],
  rpc_client_general_user_info: [6109, { info: GeneralUserInfo }],
  rpc_client_general_reset_info: [6110, { resets: int }],
  rpc_client_general_convert: [6111, { result: int }],
  rpc_client_general_all_up_star: [6112, { result: int }],
  rpc_client_general_extra_gain: [6113, { id: int }, { amount: int }],
  rpc_client_general_change_fragment: [6114, { result: int }],
  rpc_client_general_reset: [6115, { result: int }, { gid: str }],
});
