/** What the tests of the timed events share. */
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import type { ItemGetView } from "#items/rewards/item_get_view";
import { give } from "#server/features/items/items";
import type { Game } from "./game";
import { receive } from "./shopping";

/** The player has these items as well, without a popup. */
export async function own(game: Game, items: Record<number, number>): Promise<void> {
  give(game.player, "player.bornReward", items);
  await game.play(0.1);
}

/** Opens an event's menu and waits for the screen of its tab. */
export async function openTab(game: Game, menu: ViewEntry, selectType: number, page: string): Promise<void> {
  await game.open(menu, { selectType });
  await game.until(() => game.find(page));
}

/** Waits for the rewards popup, closes it, and answers with what it has shown. */
export async function received(game: Game) {
  await game.until(() => game.find("item_get_view"));
  const { curList } = ViewManager.Instance.getView(ViewConfig.ITEM_GET_VIEW.viewName) as ItemGetView;
  await receive(game);
  return curList;
}
