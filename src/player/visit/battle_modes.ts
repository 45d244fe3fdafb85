import { BattleType } from "#battle/battle_const";
import { BattleManager } from "#battle/battle_manager";
import { registerBattleMode } from "#battle/battle_modes";

registerBattleMode(BattleType.Friend, {
  buttons: () => ({ next: { text: "再 战" } }),
  next: () => BattleManager.Instance.gotoFriendBattle(),
});
