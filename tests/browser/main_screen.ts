import type { BrowserTests } from "../../scripts/browser";
import { enterGame } from "../page";

/** Figures and pictures come after the screen itself. */
const PICTURES = 2500;

export default {
  "the main screen, its folded column and a forging": async (test) => {
    const { page, picture } = test;
    const game = await enterGame(test);
    await page.waitForTimeout(PICTURES);
    await picture("main");

    await page.evaluate(`game("core/view_manager").ViewManager.Instance.getView("main").rightList.scrollTo(99)`);
    await page.waitForTimeout(500);
    await picture("main-column-end");
    // The last button folds the column.
    await game.tap("button_item");
    await page.waitForTimeout(500);
    await picture("main-folded");

    await game.see("1204");
    await game.tap("btnBox");
    await game.see("1203");
    await page.waitForTimeout(400);
    await picture("main-drumming");
    await game.until(() => game.shows("btnBoxItem"), true);
    await page.waitForTimeout(1500);
    await picture("main-forged");
    await game.see("(1/3)");
    // The stronger weapon is put to use first; what remains is sold.
    while (await game.shows("btnBoxItem")) {
      await game.tap("btnBoxItem");
      await page.waitForTimeout(450);
      await picture("main-sold");
      await page.waitForTimeout(500);
      await picture("main-counted");
      await page.waitForTimeout(1000);
    }
    await game.until(() => game.shows("btnBox"), true);
  },

  "on a long screen": async (test) => {
    await test.page.setViewportSize({ width: 750, height: 1624 });
    await enterGame(test);
    await test.page.waitForTimeout(PICTURES);
    await test.picture("main-long");
  },
} satisfies BrowserTests;
