/*
 * Defines the records for reforge rolls and lists the messages of the "magical" group, each with
 * its number and its parameters in order. The client sends the `rpc_server_` messages, and the
 * server pushes the `rpc_client_` ones. A roll goes from a pending record, after a draw, into the
 * list of its class once it is accepted.
 */
import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";
import { MagicalRecord } from "../schema";

/** What one reforge slot holds. */
export const ReforgeRoll = record("ReforgeRoll", {
  /** A row of the attribute pool and of the buff descriptions; empty while nothing is rolled. */
  id: str,
  /** Hundredths of a percent. */
  val: int,
});
/**
 * Type and record value share one name, so the same name serves in annotations and as a field of
 * other records.
 */
export type ReforgeRoll = Rec<typeof ReforgeRoll>;

/** The rolls of one class, by slot minus 1. */
export const ClassReforgeRolls = record("ClassReforgeRolls", { fightType: int, props: list(ReforgeRoll) });
export type ClassReforgeRolls = Rec<typeof ClassReforgeRolls>;

/** A roll that waits to be accepted or discarded. */
export const PendingReforgeRoll = record("PendingReforgeRoll", {
  fightType: int,
  /** From 1; 0 when nothing waits. */
  slot: int,
  prop: ReforgeRoll,
});
export type PendingReforgeRoll = Rec<typeof PendingReforgeRoll>;

/**
 * Each of the five requests has an answer of the same name under `rpc_client_`, with the same
 * parameters and a `result` after them: 8100 is answered by 8162, 8104 by 8166. Arguments are
 * passed by position, so a draw for slot 1 of class 4 is called with 4, 1. The reforge messages
 * with `list` in their name carry a list of class entries, those with `update` a single one.
 */
export const magicalCalls = calls("magical", {
  rpc_server_magical_refine_upstep: [8100, { fightType: int }],
  rpc_server_magical_refine_achievement_act: [8101, { id: int }],
  rpc_server_magical_xilian_draw: [8102, { fightType: int }, { slot: int }],
  rpc_server_magical_xilian_swap: [8103, { fightType: int }, { slot: int }],
  rpc_server_magical_xilian_delete: [8104, { fightType: int }, { slot: int }],

  rpc_client_magical_list: [8151, { magicals: list(MagicalRecord) }],
  rpc_client_magical_formation: [8152, { weapons: list(str) }, { armours: list(str) }, { accessories: list(str) }],
  rpc_client_magical_add: [8153, { magical: MagicalRecord }],
  rpc_client_magical_delete: [8154, { sbid: str }],
  rpc_client_magical_refine_step_info: [8155, { steps: list(int) }],
  rpc_client_magical_refine_achievement_info: [8156, { ids: list(int) }],
  rpc_client_magical_xilian_prop_list: [8157, { classes: list(ClassReforgeRolls) }],
  rpc_client_magical_xilian_update_prop: [8158, { rolls: ClassReforgeRolls }],
  rpc_client_magical_xilian_open_list: [8159, { pending: list(PendingReforgeRoll) }],
  rpc_client_magical_xilian_update_open: [8160, { pending: PendingReforgeRoll }],
  rpc_client_magical_extra_gain: [8161, { sbid: str }, { source: str }],
  rpc_client_magical_refine_upstep: [8162, { fightType: int }, { result: int }],
  rpc_client_magical_refine_achievement_act: [8163, { id: int }, { result: int }],
  rpc_client_magical_xilian_draw: [8164, { fightType: int }, { slot: int }, { result: int }],
  rpc_client_magical_xilian_swap: [8165, { fightType: int }, { slot: int }, { result: int }],
  rpc_client_magical_xilian_delete: [8166, { fightType: int }, { slot: int }, { result: int }],
});
