/*
 * Describes the invasion's messages and the record they carry; the types that `AlienInvadePto`
 * uses are derived from here.
 */
import { RewardItem } from "#net/schema";
import { calls, int, int64Pair, list, record, type Rec } from "#net/schema_dsl";

/** Today's invasion. */
export const AlienInvadeInfo = record("AlienInvadeInfo", {
  bossIdx: int,
  /** Tries used today. */
  fightTimes: int,
  /** The best damage of one fight. */
  maxDamage: int64Pair,
  /** Server seconds. */
  endTime: int,
});
/**
 * Derived from the record of the same name, so a field is added in one place only.
 */
export type AlienInvadeInfo = Rec<typeof AlienInvadeInfo>;

/**
 * Requests carry no fields. Those of the answers stand in the order of the handlers' parameters in
 * `AlienInvadePto`.
 */
export const alienInvadeCalls = calls("alien_invade", {
  rpc_server_alien_invade_info: [7500],
  rpc_client_alien_invade_info: [7501, { info: AlienInvadeInfo }],
  rpc_server_alien_invade_fight: [7502],
  rpc_client_alien_invade_fight: [7503, { result: int }],
  rpc_server_alien_invade_mop_up: [7504],
  rpc_client_alien_invade_mop_up: [7505, { totalDamage: int64Pair }, { rewards: list(RewardItem) }, { result: int }],
});
