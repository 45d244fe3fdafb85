import { calls, int, int64Pair, list, record, type Rec } from "#net/schema_dsl";

/** An owned treasure. `star` is its stage; only missions read `grade`. */
export const TreasureRecord = record("TreasureRecord", { tid: int, star: int, grade: int, force: int64Pair });
export type TreasureRecord = Rec<typeof TreasureRecord>;

/** `isUseFree` is 0 while the day's free appraisal is open; `recruitCount` counts towards the guarantee. */
export const TreasureRecruitInfo = record("TreasureRecruitInfo", { isUseFree: int, recruitCount: int, totalRecruit: int });
export type TreasureRecruitInfo = Rec<typeof TreasureRecruitInfo>;

/** The advert that pays for an appraisal. */
export const APPRAISAL_AD = 12;
/** Appraisals at once by the second button. */
export const MANY_APPRAISALS = 5;

export const treasureCalls = calls("treasure", {
  rpc_server_treasure_recruit_info: [11000],
  rpc_server_treasure_recruit: [11001, { count: int }],
  rpc_server_treasure_compose: [11002, { tid: int }],
  rpc_server_treasure_up_star: [11003, { tid: int }],
  rpc_server_treasure_upgrade: [11004, { tid: int }],
  rpc_server_treasure_convert: [11005, { tid: int }, { count: int }],

  rpc_client_treasure_all_info: [11020, { treasures: list(TreasureRecord) }],
  rpc_client_treasure_info: [11021, { treasure: TreasureRecord }],
  rpc_client_treasure_compose: [11022, { tid: int }, { result: int }],
  rpc_client_treasure_up_star: [11023, { tid: int }, { result: int }],
  rpc_client_treasure_upgrade: [11024, { tid: int }, { result: int }],
  rpc_client_treasure_convert: [11025, { tid: int }, { result: int }],
  rpc_client_treasure_recruit_info: [11026, { info: TreasureRecruitInfo }],
  rpc_client_treasure_recruit: [11027, { count: int }, { result: int }],
});
