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

export const generalCalls = calls("general", {
  rpc_server_general_property_custom: [6002, { gTmpId: int }, { star: int }, { grade: int }],

  rpc_client_general_formation_info: [6103, { generals: list(GeneralLookRecord) }],
  rpc_client_general_property_custom: [6108, { gid: str }, { force: int64Pair }, { property: GeneralPropertyRecord }],
});
