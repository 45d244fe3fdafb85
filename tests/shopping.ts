import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ViewManager } from "#core/views/view_manager";
import { give } from "#server/features/items/items";
import type { Game } from "./game";

export const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

/** Waits for the rewards popup and closes it. */
export async function receive(game: Game): Promise<void> {
  await game.until(() => game.find("item_get_view"));
  ViewManager.Instance.closeView(ViewConfig.ITEM_GET_VIEW);
  await game.play(0.5);
}

/** Taps a button that sells something for money, pays with vouchers that the player gets for it, and takes the rewards. */
export async function buyWithVouchers(game: Game, button: string): Promise<void> {
  give(game.player, "player.bornReward", { 101003: 20000 });
  await game.play(0.1);
  game.tap(button);
  await game.play(0.5);
  game.tap("voucher_tip_view/btnSure");
  await receive(game);
}
