/*
 * Opens the bag twice on a phone's main screen. Memory is read while the first one is still open;
 * then the bag is closed through the view manager, and requests are counted only from there on.
 * Each step waits for the game to rest, so late loading from one doesn't leak into the next.
 */
import type { Measure } from "../../scripts/bench";
import { onPhone, pictureMemory } from "../phone_bench";

/** What pictures and texts take on a phone's main screen with the bag open, and what opening the bag again fetches. */
export function bench(): Promise<Measure[]> {
  return onPhone(async (game) => {
    const { page } = game;
    const openBag = async (): Promise<void> => {
      await game.tap("背包");
      await game.until(() => game.shows("itemList"), true);
      await game.atRest();
    };
    await openBag();
    const { textures, copies } = await pictureMemory(game);
    await page.evaluate(
      `game("core/views/view_manager").ViewManager.Instance.closeView(game("core/catalogues/view_config").ViewConfig.BAG)`,
    );
    await game.until(() => game.shows("itemList"), false);
    await game.atRest();
    let requests = 0;
    // Pictures from data: and blob: addresses cost no trip to the server, so they add 0.
    page.on("request", (request) => (requests += Number(request.url().startsWith("http"))));
    await openBag();
    return [
      { name: "picture memory, main screen with the bag", value: textures + copies, limit: 150, unit: "MB" },
      { name: "of that, decoded copies and painted texts", value: copies, limit: 40, unit: "MB" },
      { name: "requests when the bag is opened again", value: requests, limit: 0, unit: "requests" },
    ];
  });
}
