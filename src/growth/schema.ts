import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** The forge's level and the upgrade that runs. */
export const BoxGradeInfo = record("BoxGradeInfo", {
  grade: int,
  /** Below the stage of the level's row a higher stage has to be paid first. */
  stage: int,
  /** When the running upgrade ends, in server seconds. */
  endTime: int,
  /** 1 once the legion has been asked to help with it. */
  legionHelpFlag: int,
  upStageGameCnt: int,
});
export type BoxGradeInfo = Rec<typeof BoxGradeInfo>;

/** A forged weapon that waits for the player's decision. */
export const BoxOpenResult = record("BoxOpenResult", {
  /** Names the result when it is sold or taken. */
  index: int,
  openId: str,
  /** What it replaced, once it is in use. */
  swapId: str,
});
export type BoxOpenResult = Rec<typeof BoxOpenResult>;

export const BoxResults = record("BoxResults", { mis: list(BoxOpenResult) });
export type BoxResults = Rec<typeof BoxResults>;

export const magicBoxCalls = calls("mbox", {
  rpc_server_mbox_grade: [8000],
  rpc_server_mbox_open: [8001, { count: int }],
  rpc_server_mbox_sell: [8002, { indices: list(int) }],
  rpc_server_mbox_swap: [8003, { index: int }],

  rpc_client_mbox_grade: [8050, { info: BoxGradeInfo }],
  rpc_client_mbox_info: [8051, { results: BoxResults }],
  rpc_client_mbox_open: [8052, { count: int }, { result: int }],
  rpc_client_mbox_setting_open: [8053, { on: int }],
});

export const imperialSealCalls = calls("imperial_seal", { rpc_server_imperial_seal_main: [8800] });

/** An extra attribute of a divine weapon: a row of the table of buff descriptions, and its numbers. */
export const MagicalBonusSkill = record("MagicalBonusSkill", { id: str, args: list(int) });

/** One divine weapon, the player's own or another one's. */
export const MagicalRecord = record("MagicalRecord", {
  sbid: str,
  /** A row of the table of divine weapons. */
  sbTmpId: int,
  /** 1 to 13; from 11 on it has stars. */
  qua: int,
  grade: int,
  force: int64Pair,
  /** Its attributes as a JSON object: attack, hp, atkSpeed. */
  extra: str,
  isSkills: list(MagicalBonusSkill),
});
export type MagicalRecord = Rec<typeof MagicalRecord>;
