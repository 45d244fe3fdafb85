import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ViewManager } from "#core/views/view_manager";
import { BattleType, starsToWinSkipped } from "../battle_const";
import { battleMode } from "../battle_modes";
import type { BattleResult } from "../schema";

/** The way of skipping in which anything less than a win is fought for real. */
const ONLY_WINS = 2;

/** The server has decided a fight at once: missions hear of a win, and the mode or the short dialog shows it. */
export function showSkippedResult(result: BattleResult): void {
  const type = result.battleType;
  const won = result.star >= starsToWinSkipped(type);
  if (won && type !== BattleType.LegionBrawl) EventManager.Instance.emit(EventConfig.BATTLE_END_NORMAL_MISSION, type);
  if (battleMode(type).onSkipped?.(result)) return;
  const row = TableManager.Instance.getTable(TableConfig.INFO_BATTLE_TYPE, type);
  if (won || row?.skipFightType !== ONLY_WINS) void ViewManager.Instance.showView(ViewConfig.SKIP_FIGHT_OVER, result);
}
