import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";

registerBattleMode(BattleType.Mine, {
  buttons: () => ({ next: { text: "确 定" }, exit: false }),
  next: "leave",
  reopen: () => [{ view: ViewConfig.MINE_VIEW }],
});
