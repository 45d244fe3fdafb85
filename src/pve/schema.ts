import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

export const pveCalls = calls("pve", { rpc_server_pve_info: [7000], rpc_server_pve_start_fight: [7001, { passId: int }] });

/** How far the player has come in the tower defence. */
export const DefenceWarInfo = record("DefenceWarInfo", {
  dayNo: int,
  /** The wave to fight next; after the last one it may be beyond it. */
  curLayerId: int,
  maxPassLayerId: int,
  /** Additions that the player still has to choose. */
  selectPropCnt: int,
});
export type DefenceWarInfo = Rec<typeof DefenceWarInfo>;

export const defenceWarCalls = calls("defence_war", {
  rpc_server_defence_war_info: [7300],
  rpc_server_defence_war_fight: [7302, { dayNo: int }],
  rpc_client_defence_war_info: [7301, { info: DefenceWarInfo }],
});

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

/** One of the eight buildings of a city. */
export const BuildingInfo = record("BuildingInfo", {
  /** A row of the building table. */
  tmpId: int,
  grade: int,
  /** 1 when it can be upgraded; 0 at grade 1: not open yet. */
  canUpGrade: int,
  upCompleteTime: int,
  /** Grades whose reward has been taken. */
  achRec: list(int),
  /** Its attributes as a JSON object. */
  extra: str,
});
export type BuildingInfo = Rec<typeof BuildingInfo>;

/** One thing on the grid of a city's defence. */
export const DefenceUnit = record("DefenceUnit", {
  /** -1 to -4 for the generals of the line-up. */
  bid: int,
  tmpId: int,
  /** Column and row of its lower left tile. */
  pos: list(int),
  extraInfo: str,
});
export type DefenceUnit = Rec<typeof DefenceUnit>;

/** The contest for the progress in the campaign, in server seconds. */
export const AdventureRankInfo = record("AdventureRankInfo", { beginTime: int, endTime: int });
export type AdventureRankInfo = Rec<typeof AdventureRankInfo>;

export const pveAdventureCalls = calls("pve_adventure", {
  rpc_client_pve_adventure_main: [7650, { info: AdventureRankInfo }],
});
