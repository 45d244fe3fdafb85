import { calls, int, record, type Rec } from "#net/schema_dsl";

/** The contest for the progress in the campaign, in server seconds. */
export const AdventureRankInfo = record("AdventureRankInfo", { beginTime: int, endTime: int });
export type AdventureRankInfo = Rec<typeof AdventureRankInfo>;

export const pveAdventureCalls = calls("pve_adventure", {
  rpc_client_pve_adventure_main: [7650, { info: AdventureRankInfo }],
});
