/*
 * Declares the lord's rank record and the calls about it: one request, and two messages from the
 * server.
 */
import { calls, int, record, type Rec } from "#net/schema_dsl";

/** The player's rank as a lord. */
export const LordInfo = record("LordInfo", { lv: int });
export type LordInfo = Rec<typeof LordInfo>;

export const lordCalls = calls("lord", {
  rpc_server_lord_upgrade: [2200],

  rpc_client_lord_info: [2201, { info: LordInfo }],
  rpc_client_lord_upgrade: [2202, { result: int }],
});
