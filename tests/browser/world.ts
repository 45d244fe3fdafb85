/*
 * As a newcomer, opens the console with Escape, lets a row fill in `$open`, executes it, and waits
 * for the world's day 12 and level 100.
 */
import { walk } from "../page";

export default walk(
  "a newcomer begins on the new host, and a row of the console opens everything",
  async (play) => {
    await play.look("world-newcomer", "1级·伍长");
    await play.page.keyboard.press("Escape");
    await play.tap("btnTab1");
    await play.look("world-console", "开启全部功能");
    await play.tap("开启全部功能");
    await play.see("$open");
    await play.tap("btnExecute");
    await play.until(() => play.worldDay(), 12);
    await play.see("100级·");
  },
  { as: "newcomer" },
);
