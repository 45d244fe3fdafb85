import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";

/** The seals of the classes. */
export class JiangyinPto {
  /** Shows whether a seal can be raised. */
  static redDot(): void {}

  /** Of all seals together. */
  static step = 0;

  static getPrintTabel(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_PRINT, id);
  }
}
