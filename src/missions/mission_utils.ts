import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { StringUtils } from "#core/text/string_utils";
import { targetOfRow } from "./mission_rules";
import type { MissionRow } from "./tables/mission";

/** What the mission table says of a mission, whether the player has it or not. */
export class MissionUtils {
  /** The row of a mission; an id without one is logged. */
  static getRow(id: string): MissionRow | undefined {
    const row = TableManager.Instance.getTable(TableConfig.INFO_MISSION, id);
    if (!row) console.error(`任务配置表没有配 id：${id}`);
    return row;
  }

  /** What the progress must reach. */
  static getValue(row: MissionRow): number {
    return targetOfRow(row);
  }

  /** The task's text with its target. */
  static getMissionDesc(id: string): string {
    const row = MissionUtils.getRow(id);
    return (row && StringUtils.format(row.description, targetOfRow(row))) ?? "";
  }
}
