import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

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

/** A red packet, and the member whose recharge has brought it. */
export const LegionRedPackRecord = record("LegionRedPackRecord", { packId: int, uid: int, name: str, avatar: str });
export type LegionRedPackRecord = Rec<typeof LegionRedPackRecord>;

/** A member whose forge is being raised and who would like help; `endTime` in server seconds. */
export const LegionHelpRequest = record("LegionHelpRequest", { uid: int, endTime: int });
export type LegionHelpRequest = Rec<typeof LegionHelpRequest>;

export const legionCalls = calls("legion", {
  rpc_server_legion_my_status: [15000],
  rpc_server_legion_active_info: [15001],
  rpc_server_legion_active_drawed: [15002],
  rpc_server_legion_redpack_draw: [15003, { packId: int }],
  rpc_server_legion_help_do_help_all: [15004],
  rpc_server_legion_help_send_help: [15005],

  rpc_client_legion_my_status: [15050, { status: LegionMyStatus }],
  rpc_client_legion_redpack_list: [15051, { left: int }, { packets: list(LegionRedPackRecord) }],
  rpc_client_legion_help_info: [15052, { requests: list(LegionHelpRequest) }],
});
