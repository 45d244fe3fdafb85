import { EventManager } from "#core/events/event_manager";
import type { GeneralLookRecord } from "#generals/schema";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { BuildingInfo, DefenceUnit } from "#pve/city/schema";
import type { ViewedPlayer, visitCalls } from "../cards/schema";

type Calls = typeof visitCalls;
type Part = "player" | "generals" | "buildings";

/** Another player's city for the visit dialog, and the requests for practice battles. */
export class VisitPto {
  static playerInfo: ViewedPlayer | null = null;
  /** In the order of the line-up; an empty slot has the template 0. */
  private static generals: GeneralLookRecord[] = [];
  private static buildings: BuildingInfo[] = [];
  private static defenceUnits: DefenceUnit[] = [];
  /** Which of the three answers to a visit have come, in the server's order. */
  private static parts: Part[] = [];

  @c2s() static rpc_server_visit: Send<Calls, "rpc_server_visit">;
  /** Against another player's defence, by the player's number. */
  @c2s() static rpc_server_visit_fight: Send<Calls, "rpc_server_visit_fight">;
  @c2s() static rpc_server_visit_fight_self: Send<Calls, "rpc_server_visit_fight_self">;

  @s2c<Calls>()
  static rpc_client_visit_player_info(player: ViewedPlayer): void {
    this.keep("player", () => (this.playerInfo = player));
  }

  /** One visit may bring the generals in several messages. */
  @s2c<Calls>()
  static rpc_client_visit_general_info(_uid: number, generals: GeneralLookRecord[], _rest: number): void {
    this.keep("generals", () => this.generals.push(...generals));
  }

  @s2c<Calls>()
  static rpc_client_visit_building_info(buildings: BuildingInfo[], units: DefenceUnit[]): void {
    this.keep("buildings", () => {
      this.buildings = buildings;
      this.defenceUnits = units;
    });
  }

  /** What follows a whole visit belongs to the answer to another request, unless it is the rest of the generals. */
  private static keep(part: Part, store: () => void): void {
    if (this.parts.length === 3 && this.parts.at(-1) !== part) this.clearVisiData();
    if (!this.parts.includes(part)) this.parts.push(part);
    store();
    if (this.parts.length === 3) EventManager.Instance.emit("rpc_client_visit_loaded");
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
    this.parts = [];
  }
}
