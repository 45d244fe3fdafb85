import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** The highest step of a system-open guide that the player has finished. */
export const GuideFinishRecord = record("GuideFinishRecord", { guide: int, step: int });
export type GuideFinishRecord = Rec<typeof GuideFinishRecord>;

/** A special guide and its `GUIDE_EXTRA_ENUM`. */
export const GuideExtraStatus = record("GuideExtraStatus", { id: int, status: int });
export type GuideExtraStatus = Rec<typeof GuideExtraStatus>;

export const guideCalls = calls("guide", {
  rpc_server_guide_finish: [10501, { guide: int }, { step: int }],
  rpc_server_guide_extra_status: [10502, { id: int }, { status: int }],
  /** Why a guide broke off. */
  rpc_server_guide_debug: [10503, { text: str }],

  rpc_client_guide_finish_list: [10601, { records: list(GuideFinishRecord) }],
  rpc_client_guide_extra_status_list: [10602, { statuses: list(GuideExtraStatus) }],
});
