import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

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
  /** Column and row: a building's lower left tile, the tile under a general's centre. */
  pos: list(int),
  /** How an outer building looks, as a JSON object. */
  extraInfo: str,
});
export type DefenceUnit = Rec<typeof DefenceUnit>;

export const buildingCalls = calls("building", {
  rpc_server_building_info: [7100],
  rpc_server_building_one_info: [7101],
  rpc_server_building_upgrade: [7102, { tmpId: int }],
  rpc_server_building_preview_next_prop: [7103, { tmpId: int }],
  rpc_server_building_get_achievement_reward: [7104, { tmpId: int }, { grade: int }],

  rpc_client_building_info: [7110, { buildings: list(BuildingInfo) }],
  rpc_client_building_update: [7111, { building: BuildingInfo }],
  rpc_client_building_upgrade: [7112, { result: int }, { tmpId: int }],
  /** The next grade's `hp` and `attack`, as a JSON object. */
  rpc_client_building_preview_next_prop: [7113, { tmpId: int }, { props: str }],
  rpc_client_building_get_achievement_reward: [7114, { tmpId: int }, { grade: int }, { result: int }],
});

export const defenseCalls = calls("defense", {
  rpc_server_defense_info: [7150],
  /** Answered with the layout; a refused one gets no answer. */
  rpc_server_defense_save: [7151, { units: list(DefenceUnit) }],
  rpc_server_fetch_cur_recommend_defense: [7152],
  rpc_server_apply_formation: [7153],

  rpc_client_defense_info: [7160, { units: list(DefenceUnit) }],
  rpc_client_recommend_info: [7161, { units: list(DefenceUnit) }],
});

export const TroopsSoldier = record("TroopsSoldier", { id: int, num: int });

/** One numbered formation of an attack: the ids of its generals by slot, and its soldiers. */
export const TroopsInfo = record("TroopsInfo", { generals: list(str), soldiers: list(TroopsSoldier) });
export type TroopsInfo = Rec<typeof TroopsInfo>;

export const AllTroopsInfo = record("AllTroopsInfo", { formations: list(TroopsInfo), curFormation: int });
export type AllTroopsInfo = Rec<typeof AllTroopsInfo>;

export const formationCalls = calls("formation", {
  rpc_server_set_formation: [7200, { index: int }, { troops: TroopsInfo }],
  rpc_server_unlock_formation: [7201],
  rpc_server_use_formation: [7202, { index: int }],

  rpc_client_all_formation_info: [7210, { info: AllTroopsInfo }],
  rpc_client_formation_info: [7211, { index: int }, { troops: TroopsInfo }],
  rpc_client_set_formation: [7212, { index: int }, { result: int }],
  rpc_client_use_formation: [7213, { result: int }, { index: int }],
  rpc_client_unlock_formation: [7214, { result: int }],
});
