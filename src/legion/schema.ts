import { calls, int, record, str, type Rec } from "#net/schema_dsl";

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

export const legionCalls = calls("legion", {
  rpc_server_legion_my_status: [15000],

  rpc_client_legion_my_status: [15050, { status: LegionMyStatus }],
});
