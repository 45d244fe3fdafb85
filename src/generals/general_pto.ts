import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { generalCalls, GeneralLookRecord, GeneralPropertyRecord } from "./schema";

type Calls = typeof generalCalls;
type LookCallback = (general: GeneralLookRecord, property: GeneralPropertyRecord) => void;

/** The player's generals and the line-up of four, one for each class. */
export class GeneralPto {
  /** By class minus 1; empty until the server has said. */
  static teamGenerals: GeneralLookRecord[] = [];
  private static look?: { general: GeneralLookRecord; callback: LookCallback };

  @c2s() static rpc_server_general_property_custom: Send<Calls, "rpc_server_general_property_custom">;

  @s2c<Calls>()
  static rpc_client_general_formation_info(generals: GeneralLookRecord[]): void {
    this.teamGenerals = generals;
    EventManager.Instance.emit(EventConfig.GENERAL_UPDATE);
  }

  /** One of the player's own generals. */
  static getGeneralInfoById(gid: string): GeneralLookRecord | undefined {
    return this.teamGenerals.find((general) => general.gid === gid);
  }

  /** Asks how strong a general would be at a star and a level. */
  static lookGenInfo(gTmpId: number, star: number, grade: number, callback: LookCallback): void {
    this.look = { general: { gid: "", gTmpId, name: "", star, grade, headSkinId: 0, force: [0, 0] }, callback };
    this.rpc_server_general_property_custom(gTmpId, star, grade);
  }

  @s2c<Calls>()
  static rpc_client_general_property_custom(_gid: string, force: Int64Pair, property: GeneralPropertyRecord): void {
    if (!this.look) return;
    const { general, callback } = this.look;
    general.force = force;
    callback(general, property);
  }

  /** Shows which generals these items can raise; no items means all generals. */
  static itemUpdate(_itemIds: readonly number[]): void {}

  static getGenTable(gTmpId: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_GENERALS, gTmpId);
  }
  /** The pictures of a general. */
  static getGenResTable(gTmpId: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, gTmpId);
  }
  static getBuffDescTabel(key: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_BUFF_DESC, key);
  }
}
