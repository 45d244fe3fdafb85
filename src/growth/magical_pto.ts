/*
 * Keeps the weapon records that the server sends, by their sbid, and the ids that each class has
 * in use. The list message replaces the whole map, while the add and delete messages change single
 * records in it. The formation message fills three separate lists of ids, which getMagicalById can
 * turn into records.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { s2c } from "#net/decorators";
import type { magicalCalls, MagicalRecord } from "./schema";

type Calls = typeof magicalCalls;

/** The player's divine weapons, and which of them each class carries. */
export class MagicalPto {
  private static magicals = new Map<string, MagicalRecord>();
  /** The ids of weapons, armours and accessories in use, by class minus 1; empty texts where there is none. */
  static atkSbs: string[] = [];
  static defSbs: string[] = [];
  static decSbs: string[] = [];

  @s2c<Calls>()
  static rpc_client_magical_list(magicals: MagicalRecord[]): void {
    // A weapon that the new list lacks is gone afterwards, and no event tells of it.
    this.magicals = new Map(magicals.map((magical) => [magical.sbid, magical]));
  }

  @s2c<Calls>()
  static rpc_client_magical_formation(weapons: string[], armours: string[], accessories: string[]): void {
    this.atkSbs = weapons;
    this.defSbs = armours;
    this.decSbs = accessories;
    // Both events come after all three lists are set, so no listener meets new weapons beside old
    // armours.
    EventManager.Instance.emit(EventConfig.MAGICAL_UPDATE);
    EventManager.Instance.emit(EventConfig.MAGICAL_GENERAL_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_magical_add(magical: MagicalRecord): void {
    this.magicals.set(magical.sbid, magical);
    EventManager.Instance.emit(EventConfig.MAGICAL_ADD_MISSION, magical.sbTmpId);
  }

  @s2c<Calls>()
  static rpc_client_magical_delete(sbid: string): void {
    // An id that is not in the map ends here, so missions count no sale for it.
    if (!this.magicals.delete(sbid)) return;
    EventManager.Instance.emit(EventConfig.BOX_SELL_SUCCESS_MISSION, "SB");
    EventManager.Instance.emit(EventConfig.SELL_MAGICAL_MISSION);
  }

  static getMagicalById(id: string): MagicalRecord | null {
    return this.magicals.get(id) ?? null;
  }
  static getMagicalTabel(templateId: number | string) {
    return TableManager.Instance.getTable(TableConfig.INFO_MAGICALS, templateId);
  }
}
