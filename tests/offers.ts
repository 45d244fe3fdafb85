import { RedDotManager } from "#core/red_dots/red_dot_manager";
import type { Node } from "#engine/scene/node";
import type { useGame } from "./game";

type Game = ReturnType<typeof useGame>;

export const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

/** Taps an offer's button, confirms the vouchers if asked, and closes the rewards. */
export async function take(game: Game, button: Node | string): Promise<void> {
  game.tap(button);
  await game.settle();
  if (game.find("voucher_tip_view")) game.tap("voucher_tip_view/btnSure");
  await game.play(1);
  await game.until(() => !game.find("item_get_view"));
}
