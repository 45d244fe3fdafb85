import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";

/** The player's war tactics. */
export class ZhanfaPto {
  /** All researches so far. */
  static totalCnt = 0;

  /** Shows which tactics these fragments can raise; no items means all tactics. */
  static itemUpdate(_itemIds: readonly number[]): void {}
  /** Shows whether a draw for an advert is left. */
  static updateFreeRed(): void {}
  /** Shows whether today's free draw is left. */
  static checkFreedRed(): void {}

  static readonly tactics = new Map<number, { lv: number }>();

  static getZhanfaInfo(id: number): { lv: number } | undefined {
    return this.tactics.get(id);
  }
  static getZhanfaTable(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_ZHANFA_ZHANFA, id);
  }
}
