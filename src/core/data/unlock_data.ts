import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { TableConfig } from "./table_config";
import { TableManager } from "./table_manager";
import { Tools } from "./tools";

/** Remembers which features are known to be open, so that each newly opened one is announced once. */
export class UnLockData {
  /** Unlock codes known to be open; kept until the game restarts. */
  static readonly openedMap: Record<string, true> = {};

  /** Marks what is open already; for the first player record after the start, which announces nothing. */
  static markOpened(): void {
    for (const code of UnLockData.newlyOpen()) UnLockData.openedMap[code] = true;
  }

  /**
   * Marks the features that have opened since, looking only at those with the condition that has just changed, and
   * emits `FUNC_OPEN` for each, in the order of their rows' `id`.
   */
  static announce(condition: "unlockCondition" | "unlockMission" | "unlockWorldDay"): void {
    const table = TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_LV) ?? {};
    const codes = UnLockData.newlyOpen().filter((code) => table[code]![condition]);
    for (const code of codes) {
      UnLockData.openedMap[code] = true;
      if (condition === "unlockCondition") console.log(`功能解锁:   ${code}`);
    }
    codes.sort((a, b) => table[a]!.id - table[b]!.id);
    for (const code of codes) EventManager.Instance.emit(EventConfig.FUNC_OPEN, code);
  }

  private static newlyOpen(): string[] {
    const table = TableManager.Instance.getWholeTable(TableConfig.INFO_LOCK_LV) ?? {};
    return Object.keys(table).filter((code) => !UnLockData.openedMap[code] && Tools.openLock(code) === "");
  }
}
