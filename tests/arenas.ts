import { BattleState } from "#battle/battle_const";
import { BattleManager } from "#battle/battle_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import type { Game } from "./game";

/** Taps one after the other, with time for the answer and the next dialog. */
export async function press(game: Game, ...targets: (string | Node)[]): Promise<void> {
  for (const target of targets) {
    game.tap(target);
    await game.play(0.6);
  }
}

/** Waits until a fight that was asked for stands, and the player can drop. */
export async function arriveInBattle(game: Game): Promise<void> {
  const stands = (): boolean => [BattleState.BATTLE_VIEW_INIT, BattleState.BATTLE_VIEW].includes(BattleManager.Instance.state);
  await game.until(() => stands() && !ViewManager.Instance.isOpen(ViewConfig.BATTLE_LOADING.viewName));
  await game.play(1);
}
