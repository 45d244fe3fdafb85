import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { rankCalls } from "./schema";

/** The kinds of rank lists, as the server knows them. */
export enum Rank_Type {
  MANEUVER = 14,
}

/** All rank lists. */
export class RankPto {
  @c2s() static rpc_server_fetch_rank_info: Send<typeof rankCalls, "rpc_server_fetch_rank_info">;
}
