import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** The player's activity of the day, and whether the day's gift has been bought (1) or not (0). */
export interface LegionActiveInfo {
  giftBought: number;
  active: number;
}

/** A red packet, and the member whose recharge has brought it. */
export const LegionRedPackRecord = record("LegionRedPackRecord", { packId: int, uid: int, name: str, avatar: str });
export type LegionRedPackRecord = Rec<typeof LegionRedPackRecord>;

/** A member whose forge is being raised and who would like help; `endTime` in server seconds. */
export const LegionHelpRequest = record("LegionHelpRequest", { uid: int, endTime: int });
export type LegionHelpRequest = Rec<typeof LegionHelpRequest>;

/** A row of the help screen. */
export const LegionHelpEntry = record("LegionHelpEntry", {
  name: str,
  avatar: str,
  avaFrame: str,
  /** The member's level, and that of the forge which is being raised. */
  grade: int,
  mBoxGrade: int,
  helpedCnt: int,
  /** 1 once the player has helped. */
  isHelped: int,
});
export type LegionHelpEntry = Rec<typeof LegionHelpEntry>;

export const legionPerkCalls = calls("legion_perks", {
  rpc_server_legion_active_info: [15001],
  rpc_server_legion_active_drawed: [15002],
  rpc_server_legion_redpack_draw: [15003, { packId: int }],
  rpc_server_legion_help_do_help_all: [15004],
  rpc_server_legion_help_send_help: [15005],
  rpc_server_legion_active_draw_reward: [15500, { threshold: int }],
  rpc_server_legion_active_buy_gift: [15501],
  rpc_server_legion_help_list: [15502],
  rpc_server_legion_help_do_help: [15503, { uid: int }],

  rpc_client_legion_redpack_list: [15051, { left: int }, { packets: list(LegionRedPackRecord) }],
  rpc_client_legion_help_info: [15052, { requests: list(LegionHelpRequest) }],
  rpc_client_legion_active_info: [15550, { giftBought: int }, { active: int }],
  rpc_client_legion_active_drawed: [15551, { thresholds: list(int) }],
  rpc_client_legion_active_draw_reward: [15552, { result: int }],
  rpc_client_legion_active_buy_gift: [15553, { result: int }],
  rpc_client_legion_redpack_draw: [15554, { packId: int }, { result: int }],
  rpc_client_legion_help_list: [15555, { entries: list(LegionHelpEntry) }],
  rpc_client_legion_help_do_help_all: [15556],
});
