import type { BrowserTests } from "../../scripts/browser";
import { enterGame } from "../page";

/** What runs inside the page. */
declare const game: (file: string) => any;

/** Each screen as the player meets it, with the picture's name and a text by which it is known. */
const screens: [name: string, entry: string, params: unknown, text: string][] = [
  ["use", "ITEM_USE_VIEW", 103017, "道具使用"],
  ["box", "ITEM_BOX_USE", 200100, "可能获得"],
  ["choose", "ITEM_SELECT_USE_VIEW", { id: 109103, selId: 104000, selNum: 25 }, "3/6"],
  ["compose", "ITEM_COMPOSE_VIEW", 103014, "合成材料"],
  ["quick-buy", "ITEM_FAST_BUY", { itemId: 103010, counts: 5, fastBuyKey: "" }, "购买求贤令x5"],
  ["rewards", "ITEM_GET_VIEW", { desc: "你冒着危险拾取了宝箱", items: [103010, 302011, 105905, 101001, 103001].map((id, i) => ({ id, amount: 7 ** i })) }, "你冒着危险"],
  ["sources", "GAIN_VIEW", 105007, "通过以下途径获得鉴宝石"],
  ["places", "ITEM_RESOURCE_VIEW", 101001, "获取途径"],
  ["tips", "ITEM_COMMON_TIPS", { id: 105905, pos: { x: 600, y: 700 }, itemH: 110 }, "拥有:0"],
];

export default {
  "the bag and all dialogs of items": async (test) => {
    const { page, picture } = test;
    const play = await enterGame(test);
    const show = (entry: string, params?: unknown) =>
      page.evaluate(`game("core/view_manager").ViewManager.Instance.showView(game("core/view_config").ViewConfig.${entry}, ${JSON.stringify(params)}).then(() => {})`);
    const closeAll = async (): Promise<void> => {
      await page.evaluate(() => game("core/view_manager").ViewManager.Instance.closeAllViewExceptMain());
      await page.waitForTimeout(500);
    };

    // The news of the day open by themselves.
    await page.waitForTimeout(2500);
    await closeAll();
    await show("BAG");
    await play.see("背包");
    await page.waitForTimeout(1000);
    await picture("items-bag");
    await closeAll();

    // Nothing is composed in the tables as they are.
    await page.evaluate(() => {
      game("core/table_manager").TableManager.Instance.getWholeTable("info_item_compose")[103013] = { composeItemId: 103014, num: 3 };
    });
    for (const [name, entry, params, text] of screens) {
      await show(entry, params);
      await play.see(text);
      await page.waitForTimeout(1000);
      await picture(`items-${name}`);
      await closeAll();
    }

    await show("ITEM_USE_VIEW", 107001);
    await play.see("道具使用");
    await page.waitForTimeout(400);
    await play.tap("btnUse");
    await play.see("s后退出");
    await page.waitForTimeout(400);
    await picture("items-received");
  },
} satisfies BrowserTests;
