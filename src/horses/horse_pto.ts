import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { getInt64 } from "#core/text/number_text";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { s2c } from "#net/decorators";
import type { horseCalls, HorseRecord } from "./schema";

type Calls = typeof horseCalls;

/** The player's horses. */
export class HorsePto {
  /** Offers taken, fusions and refreshes of the offers so far. */
  static accquireCnt = 0;
  static fusionCnt = 0;
  static refreshCnt = 0;
  /** The horses on patrol; nothing until the server has said. */
  static hookInfo?: { hids: string[] }[];
  private static readonly horses = new Map<string, HorseRecord>();
  /** By class minus 1; an empty text where there is none. */
  private static formation: string[] = [];

  @s2c<Calls>()
  static rpc_client_horse_list(horses: HorseRecord[]): void {
    for (const horse of horses) this.horses.set(horse.hid, horse);
  }

  @s2c<Calls>()
  static rpc_client_horse_formation(hids: string[]): void {
    this.formation = hids;
    EventManager.Instance.emit(EventConfig.HORSE_MAINVIEW_UPDATE);
  }

  static getHorseItem(hid: string): HorseRecord | undefined {
    return this.horses.get(hid);
  }
  /** The horses of the four slots; empty until the server has sent them. */
  static getFormation(): readonly string[] {
    return this.formation;
  }

  /** The horse of a slot from 1 to 4; empty without one. */
  static getFormationHid(slot: number): string {
    return this.formation[slot - 1] ?? "";
  }

  /** Shows what can be done with horses. */
  static checkRed(): void {}
  /** Follows what changes that; called when horses open. */
  static initEvents(): void {}

  /** By kind: the best that the player ever had. */
  static readonly history = new Map<number, { maxStar: number }>();

  static getHistoryHorse(tmpId: number): { maxStar: number } | undefined {
    return this.history.get(tmpId);
  }
  /** The horses of a kind that nobody rides, the strongest first. */
  static getListByTmpId(tmpId: number): HorseRecord[] {
    return [...this.horses.values()]
      .filter((horse) => horse.tmpId === tmpId && !this.formation.includes(horse.hid))
      .sort((a, b) => getInt64(b.force) - getInt64(a.force));
  }
  static getHorseTmp(tmpId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_HORSE, tmpId);
  }
}
