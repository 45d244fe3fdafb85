/*
 * Importing this module registers both dungeon battle types, whose reopen entry leads to the
 * explore view with fromBattle set.
 */
import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";

for (const type of [BattleType.DUNGEON_MONSTER, BattleType.DUNGEON_PLAYER])
  registerBattleMode(type, { reopen: () => [{ view: ViewConfig.DUNGEON_EXPLORE, param: { fromBattle: true } }] });
