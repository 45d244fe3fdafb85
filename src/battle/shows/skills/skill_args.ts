import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";

const LEVEL_OF = { skillArgs: "skillLevel", buffArgs2: "buffLevel2" } as const;

/** The numbers of a general's skill or second breakthrough at the level that his stars give; none while he lacks it. */
export function argumentsOf({ gid, star }: { gid: number; star?: number }, of: keyof typeof LEVEL_OF): readonly number[] {
  const tables = TableManager.Instance;
  const level = tables.getTable(TableConfig.INFO_GENERAL_STAR, star ?? 0)?.[LEVEL_OF[of]];
  return tables.getTable(TableConfig.INFO_GENERALS, gid)?.[of][String(level)] ?? [];
}
