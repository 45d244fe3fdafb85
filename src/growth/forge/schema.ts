import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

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

/** How the forge works by itself. */
export const BoxSettingInfo = record("BoxSettingInfo", {
  /** The lowest quality that is kept. */
  qua: int,
  /** Forge items for each forging, while several are forged at once. */
  openAmount: int,
  /** The ticks as a JSON object, see `Ticks`. */
  extra: str,
});
export type BoxSettingInfo = Rec<typeof BoxSettingInfo>;

/** How many things of a kind and quality the player has obtained. */
export const QualityItemAmount = record("QualityItemAmount", { itemType: str, qua: int, amount: int });
export type QualityItemAmount = Rec<typeof QualityItemAmount>;

export const magicBoxCalls = calls("mbox", {
  rpc_server_mbox_grade: [8000],
  rpc_server_mbox_open: [8001, { count: int }],
  rpc_server_mbox_sell: [8002, { indices: list(int) }],
  rpc_server_mbox_swap: [8003, { index: int }],
  rpc_server_mbox_upstage: [8004],
  rpc_server_mbox_upgrade_accelerate: [8005, { count: int }],
  rpc_server_mbox_setting: [8006, { setting: BoxSettingInfo }],
  rpc_server_mbox_uncondition_sell: [8007, { indices: list(int) }],

  rpc_client_mbox_grade: [8050, { info: BoxGradeInfo }],
  rpc_client_mbox_info: [8051, { results: BoxResults }],
  rpc_client_mbox_open: [8052, { count: int }, { result: int }],
  rpc_client_mbox_setting_open: [8053, { on: int }],
  rpc_client_mbox_setting: [8054, { setting: BoxSettingInfo }],
  rpc_client_mbox_setting_ret: [8055, { result: int }],
  rpc_client_mbox_sell: [8056, { indices: list(int) }, { result: int }],
  rpc_client_mbox_swap: [8057, { result: int }],
  rpc_client_mbox_upstage: [8058, { result: int }],
  rpc_client_mbox_upgrade_accelerate: [8059, { result: int }],
  rpc_client_mbox_quality_item_amount: [8060, { amounts: list(QualityItemAmount) }],
});
