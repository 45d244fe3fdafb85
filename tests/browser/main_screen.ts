import type { Page } from "playwright-core";
import type { BrowserTests } from "../../scripts/browser";
import { enterGame, type PageGame } from "../page";

/** Pulls the column of activities up until its last button, the one that folds it, shows. */
async function toColumnEnd(page: Page, game: PageGame): Promise<void> {
  for (let pulls = 0; pulls < 6 && (await game.shows("imgMore")); pulls++) {
    await page.mouse.move(696, 690);
    await page.mouse.down();
    await page.mouse.move(696, 170, { steps: 4 });
    await page.mouse.up();
  }
}

export default {
  "the main screen: its column folds, the drum forges, and a long screen is filled": async (test) => {
    const { page, picture } = test;
    const game = await enterGame(test);
    await game.atRest();
    await picture("main");

    await toColumnEnd(page, game);
    await game.atRest();
    await game.until(
      () => page.evaluate(`game("core/views/view_manager").ViewManager.Instance.getView("main").rightList.scrolling`),
      false,
    );
    await picture("main-column-end");
    await game.tap("button_item");
    await game.until(() => game.shows("timePlate"), false);

    await game.see("1204");
    await game.tap("btnBox");
    await game.see("1203");
    await game.until(() => game.shows("btnBoxItem"), true);
    await game.until(() => game.shows("shanAct"), true);
    await game.see("(1/3)");
    await picture("main-forged");
    // The stronger weapon is put to use first; what remains is sold.
    while (await game.shows("btnBoxItem")) {
      await game.tap("btnBoxItem");
      await page.waitForTimeout(300);
    }
    await picture("main-sold");
    await game.see("战功：260/", { gone: true });
    await game.until(() => game.shows("btnBox"), true);

    await game.tap("button_item");
    await page.setViewportSize({ width: 750, height: 1624 });
    await game.until(() => page.evaluate(`game("engine/scene/app").app.visibleHeight`), 1624);
    await picture("main-long");
  },
} satisfies BrowserTests;
