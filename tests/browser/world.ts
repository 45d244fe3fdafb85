import type { BrowserTests } from "../../scripts/browser";
import { PageGame } from "../page";

export default {
  "a newcomer begins on the new host, and a row of the console opens everything": async ({ page, open, picture }) => {
    const game = new PageGame(page);
    await open();
    await game.see("本地服务器");
    await game.tap("edUser");
    await page.keyboard.type("adou");
    await game.tap("本地服务器");
    await game.see("选择服务器");
    await game.tap("赤壁鏖兵");
    await game.see("10服 赤壁");
    await game.tap("10服 赤壁");
    await game.arrive();
    await game.see("1级·伍长");
    await game.atRest();
    await picture("world-newcomer");

    await page.keyboard.press("Escape");
    await game.tap("btnTab1");
    await game.see("开启全部功能");
    await game.atRest();
    await picture("world-console");
    await game.tap("开启全部功能");
    await game.see("$open");
    await game.tap("btnExecute");
    await game.until(() => game.worldDay(), 12);
    await game.see("100级·");
  },
} satisfies BrowserTests;
