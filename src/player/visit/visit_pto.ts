import { EventManager } from "#core/events/event_manager";
import type { GeneralLookRecord } from "#generals/schema";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { BuildingInfo, DefenceUnit } from "#pve/city/schema";
import type { ViewedPlayer, visitCalls } from "../cards/schema";

type Calls = typeof visitCalls;

/** Another player's city for the visit dialog, and the requests for practice battles. */
export class VisitPto {
  static playerInfo: ViewedPlayer | null = null;
  /** In the order of the line-up; an empty slot has the template 0. */
  private static generals: GeneralLookRecord[] = [];
  private static buildings: BuildingInfo[] = [];
  private static defenceUnits: DefenceUnit[] = [];
  /** The buildings come last: what follows them belongs to the answer to another request. */
  private static isWhole = false;

  @c2s() static rpc_server_visit: Send<Calls, "rpc_server_visit">;
  /** Against another player's defence, by the player's number. */
  @c2s() static rpc_server_visit_fight: Send<Calls, "rpc_server_visit_fight">;
  @c2s() static rpc_server_visit_fight_self: Send<Calls, "rpc_server_visit_fight_self">;

  @s2c<Calls>()
  static rpc_client_visit_player_info(player: ViewedPlayer): void {
    if (this.isWhole) this.clearVisiData();
    this.playerInfo = player;
  }

  /** One visit may bring the generals in several messages. */
  @s2c<Calls>()
  static rpc_client_visit_general_info(_uid: number, generals: GeneralLookRecord[], _rest: number): void {
    if (this.isWhole) this.clearVisiData();
    this.generals.push(...generals);
  }

  @s2c<Calls>()
  static rpc_client_visit_building_info(buildings: BuildingInfo[], units: DefenceUnit[]): void {
    this.buildings = buildings;
    this.defenceUnits = units;
    this.isWhole = true;
    EventManager.Instance.emit("rpc_client_visit_loaded");
  }

  static getGenerals(): GeneralLookRecord[] {
    return this.generals;
  }
  static getBuildings(): BuildingInfo[] {
    return this.buildings;
  }
  static getDefenceUnits(): DefenceUnit[] {
    return this.defenceUnits;
  }

  static clearVisiData(): void {
    this.playerInfo = null;
    this.generals = [];
    this.buildings = [];
    this.defenceUnits = [];
    this.isWhole = false;
  }
}
