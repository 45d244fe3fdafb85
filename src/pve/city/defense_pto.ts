import { SentAgain } from "#core/data/sent_again";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { provideMissions } from "#missions/room_missions";
import { counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { DefenceUnit, defenseCalls } from "./schema";

type Calls = typeof defenseCalls;

/** The saved layout of the player's city, and the one that the server last recommended. */
export class DefensePto {
  private static defenseData: DefenceUnit[] = [];
  private static recommData: DefenceUnit[] = [];
  /** The next layout that comes is the answer to a save, made after this entry (of `SentAgain`). */
  private static _sendSaveFlag?: number;

  @c2s("question") static rpc_server_defense_info: Send<Calls, "rpc_server_defense_info">;
  @c2s() static rpc_server_defense_save: Send<Calls, "rpc_server_defense_save">;
  @c2s() static rpc_server_fetch_cur_recommend_defense: Send<Calls, "rpc_server_fetch_cur_recommend_defense">;
  @c2s() static rpc_server_apply_formation: Send<Calls, "rpc_server_apply_formation">;

  @s2c<Calls>()
  static rpc_client_defense_info(units: DefenceUnit[]): void {
    this.defenseData = [...units];
    const savedAfter = this._sendSaveFlag;
    if (savedAfter === undefined) return;
    this._sendSaveFlag = undefined;
    EventManager.Instance.emit(EventConfig.DEFENSE_FORAMT_DATA_UPDATE);
    // With a later entry the server has told the missions' progress anew.
    if (savedAfter === SentAgain.entry) EventManager.Instance.emit(EventConfig.DEFENSE_UPDATE_MISSION);
  }

  @s2c<Calls>()
  static rpc_client_recommend_info(units: DefenceUnit[]): void {
    this.recommData = [...units];
    EventManager.Instance.emit(EventConfig.DEFENSE_RECOMM_DATA_UPDATE);
  }

  static getDefenseData(): DefenceUnit[] {
    return this.defenseData;
  }

  static getRecommData(): DefenceUnit[] {
    return this.recommData;
  }

  static sendDefenseSave(units: DefenceUnit[]): void {
    this._sendSaveFlag = SentAgain.entry;
    this.rpc_server_defense_save(units);
  }
}

provideMissions({ trackers: { DefenseUpdateTemplate: counts(EventConfig.DEFENSE_UPDATE_MISSION) } });
