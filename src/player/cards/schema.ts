import { GeneralLookRecord, GeneralPropertyRecord } from "#generals/schema";
import { MagicalRecord } from "#growth/schema";
import { HorseRecord } from "#horses/schema";
import { calls, int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";
import { BuildingInfo, DefenceUnit } from "#pve/city/schema";

/** A player's public card. */
export const ViewedPlayer = record("ViewedPlayer", {
  uid: int,
  name: str,
  grade: int,
  /** A row of the table of lord ranks. */
  lordLv: int,
  force: int64Pair,
  serverName: str,
  /** Empty without a legion. */
  legionId: str,
  legionName: str,
  legionLv: int,
  legionMemCnt: int,
  /** An emblem: the name of a picture in "ui/legion/icon". */
  legionIcon: str,
  /** An avatar's row or the address of a picture. */
  avatar: str,
  avatarFrame: str,
});
export type ViewedPlayer = Rec<typeof ViewedPlayer>;

export const viewCalls = calls("view", {
  /** The second argument is a JSON object with `battleType`: it chooses the line-up. */
  rpc_server_view_info: [2100, { uid: int }, { params: str }],

  rpc_client_view_info: [2101, { player: ViewedPlayer }],
  rpc_client_view_general_info: [
    2102,
    { gids: list(str) },
    { generals: list(GeneralLookRecord) },
    { properties: list(GeneralPropertyRecord) },
  ],
  rpc_client_view_magical_info: [
    2103,
    { weapons: list(str) },
    { armours: list(str) },
    { accessories: list(str) },
    { magicals: list(MagicalRecord) },
  ],
  rpc_client_view_jiangyin_info: [2104, { seals: str }],
  rpc_client_view_horse_info: [2105, { hids: list(str) }, { horses: list(HorseRecord) }],
});

export const visitCalls = calls("visit", {
  rpc_server_visit: [2150, { uid: int }],
  rpc_server_visit_fight: [2151, { uid: int }],
  rpc_server_visit_fight_self: [2152],

  rpc_client_visit_player_info: [2161, { player: ViewedPlayer }],
  rpc_client_visit_general_info: [2162, { uid: int }, { generals: list(GeneralLookRecord) }, { rest: int }],
  rpc_client_visit_building_info: [2163, { buildings: list(BuildingInfo) }, { units: list(DefenceUnit) }],
});
