import { calls, int, int64Pair, record, type Rec } from "#net/schema_dsl";

export const pveCalls = calls("pve", { rpc_server_pve_info: [7000], rpc_server_pve_start_fight: [7001, { passId: int }] });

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
export type AlienInvadeInfo = Rec<typeof AlienInvadeInfo>;

export const alienInvadeCalls = calls("alien_invade", {
  rpc_server_alien_invade_info: [7500],
  rpc_client_alien_invade_info: [7501, { info: AlienInvadeInfo }],
});

/** The contest for the progress in the campaign, in server seconds. */
export const AdventureRankInfo = record("AdventureRankInfo", { beginTime: int, endTime: int });
export type AdventureRankInfo = Rec<typeof AdventureRankInfo>;

export const pveAdventureCalls = calls("pve_adventure", {
  rpc_client_pve_adventure_main: [7650, { info: AdventureRankInfo }],
});
