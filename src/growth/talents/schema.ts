import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** A row of the table of buff descriptions; the first of its numbers is the attribute's value. */
export const GrowthProp = record("GrowthProp", { id: str, args: list(int) });
export type GrowthProp = Rec<typeof GrowthProp>;

export const TalentRecord = record("TalentRecord", { tid: int, tfTmpId: int, qua: int, lv: int, props: list(GrowthProp) });
export type TalentRecord = Rec<typeof TalentRecord>;

/** How far the player has come with talents. */
export const WarTalentInfo = record("WarTalentInfo", {
  /** The layer, from 1, and the experience gathered in it. */
  grade: int,
  exp: int,
  /** The potential, which decides the odds of the qualities. */
  score: int,
  totalDrawCnt: int,
});
export type WarTalentInfo = Rec<typeof WarTalentInfo>;

/** A comprehended talent that waits to be put on or sold. */
export const TalentDrawResult = record("TalentDrawResult", {
  index: int,
  openId: int,
  /** What a swap took off the slot; that talent is on offer from then on. */
  swapId: int,
  /** The power with the slot's talent; with 0 the result passes every filter. */
  fmtForce: int64Pair,
  /** The power with the talent on offer. */
  swapForce: int64Pair,
});
export type TalentDrawResult = Rec<typeof TalentDrawResult>;

/** The least quality, the talents of one round, and the ticks as JSON. */
export const TalentAutoSetting = record("TalentAutoSetting", { qua: int, amount: int, extra: str });
export type TalentAutoSetting = Rec<typeof TalentAutoSetting>;

/** The three slots of a class; 0 is an empty one. */
export const TalentFormation = record("TalentFormation", { fightType: int, tids: list(int) });
export type TalentFormation = Rec<typeof TalentFormation>;

export const talentCalls = calls("talent", {
  rpc_server_talent_draw: [8300, { count: int }],
  rpc_server_talent_swap: [8301, { index: int }],
  rpc_server_talent_sell: [8302, { indexes: list(int) }],
  rpc_server_talent_uncondition_sell: [8303, { indexes: list(int) }],
  rpc_server_talent_upscore: [8304, { count: int }],
  rpc_server_talent_setting: [8305, { setting: TalentAutoSetting }],

  rpc_client_talent_list: [8350, { talents: list(TalentRecord) }],
  rpc_client_talent_add: [8351, { talent: TalentRecord }],
  rpc_client_talent_del: [8352, { tid: int }],
  rpc_client_talent_formation: [8353, { formations: list(TalentFormation) }],
  rpc_client_talent_prop: [8354, { fightType: int }, { totals: str }],
  rpc_client_talent_info: [8355, { info: WarTalentInfo }],
  rpc_client_talent_setting_info: [8356, { setting: TalentAutoSetting }],
  rpc_client_talent_draw_info: [8357, { results: list(TalentDrawResult) }],
  rpc_client_talent_draw: [8358, { count: int }, { result: int }],
  rpc_client_talent_setting: [8359, { result: int }],
  rpc_client_talent_swap: [8360, { result: int }],
  rpc_client_talent_sell: [8361, { indexes: list(int) }, { result: int }],
  rpc_client_talent_upscore: [8362, { result: int }],
});
