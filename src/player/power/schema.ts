import { calls, int, int64Pair, list, record, type Rec } from "#net/schema_dsl";

/** The power of one class of generals, or of one kind of buildings or soldiers. */
export const ForceEntry = record("ForceEntry", { fightType: int, force: int64Pair });

/** The player's combat power by what it comes from. */
export const ForceInfo = record("ForceInfo", {
  generalForceInfo: list(ForceEntry),
  buildingForceInfo: list(ForceEntry),
  soldierForceInfo: list(ForceEntry),
});
export type ForceInfo = Rec<typeof ForceInfo>;

/** What a promotion has given the general of one slot. */
export const ForceDelta = record("ForceDelta", { deltaForce: int64Pair });
export type ForceDelta = Rec<typeof ForceDelta>;

export const forceCalls = calls("user_force", {
  rpc_server_user_force_info: [2300],

  rpc_client_user_force_info: [2301, { info: ForceInfo }],
  rpc_client_gen_force_change: [2302, { changes: list(ForceDelta) }],
});
