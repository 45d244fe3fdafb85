import { calls, int, int64Pair, list, record, type Rec } from "#net/schema_dsl";
import { GeneralPropertyRecord } from "../schema";

/** The honor of one part of the codex, an `AtlasType`. */
export const CodexHonorRecord = record("CodexHonorRecord", {
  type: int,
  curHonor: int,
  /** The honor at which levels were last activated. */
  lastAttrHonor: int,
});
export type CodexHonorRecord = Rec<typeof CodexHonorRecord>;

/** The star up to which a template's honor has been claimed. */
export const CodexStarRecord = record("CodexStarRecord", { gid: int, star: int });
export type CodexStarRecord = Rec<typeof CodexStarRecord>;

export const CodexHorseRecord = record("CodexHorseRecord", { hsTmpId: int });
export type CodexHorseRecord = Rec<typeof CodexHorseRecord>;

export const cardCalls = calls("card", {
  rpc_server_card_active_attr: [6800, { type: int }],
  rpc_server_card_general_update: [6801],
  rpc_server_card_property: [6802, { type: int }, { id: int }],

  rpc_client_card_honor_info: [6850, { honors: list(CodexHonorRecord) }],
  rpc_client_card_honor_update: [6851, { honor: CodexHonorRecord }],
  rpc_client_card_general_rec: [6852, { stars: list(CodexStarRecord) }],
  rpc_client_card_general_update: [6853, { result: int }],
  rpc_client_card_active_attr: [6854, { type: int }, { result: int }],
  rpc_client_card_horse_list: [6855, { horses: list(CodexHorseRecord) }],
  rpc_client_card_horse_update: [6856, { horse: CodexHorseRecord }],
  rpc_client_card_property: [6857, { type: int }, { id: int }, { force: int64Pair }, { property: GeneralPropertyRecord }],
});
