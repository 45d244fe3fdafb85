/*
 * Makes the trial's window reopen after one of its battles, unless a goId is given, for which the
 * list is empty.
 */
import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";

registerBattleMode(BattleType.Trial_MJ, { reopen: ({ goId }) => (goId ? [] : [{ view: ViewConfig.TRIAL_MINGJIANG }]) });
