import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { FightAlienPto } from "./raid/fight_alien_pto";

registerBattleMode(BattleType.FightAlien, {
  starsToWin: () => 0,
  reopen: () => (FightAlienPto.isOpen ? [{ view: ViewConfig.YZ_PASS }] : []),
});
