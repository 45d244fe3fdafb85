/*
 * Registers the self-fight mode, whose `reopen` lists the military view before the defence editor.
 */
import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";

registerBattleMode(BattleType.FightSelf, {
  reopen: () => [{ view: ViewConfig.MILITARY_VIEW }, { view: ViewConfig.DEFENCE_FORMAT_EDITOR }],
});
