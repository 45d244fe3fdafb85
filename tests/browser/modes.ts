import type { BrowserTests } from "../../scripts/browser";
import { enterGame } from "../page";

export default {
  "an announcement greets, a new level opens modes, their lists and the texts show": async (test) => {
    test.server.control.command("zhaoyun", "level 45");
    const game = await enterGame(test, { account: "zhaoyun", greeting: true });
    const look = async (text: string, picture: string): Promise<void> => {
      await game.see(text);
      await game.atRest();
      await test.picture(picture);
    };
    const close = async (text: string): Promise<void> => {
      await game.tap("btnClose");
      await game.see(text, { gone: true });
    };
    await look("更新公告", "announcement");
    await close("更新公告");

    test.server.control.command("zhaoyun", "level 50");
    await look("蛮族入侵，率军迎击", "unlock-notice");
    // It takes no tap in its first second.
    while (await game.shows("tempMask")) {
      await test.page.mouse.click(375, 1000);
      await test.page.waitForTimeout(200);
    }

    const ways = [
      ["btnCopy", "挑战次数：", "modes-hub"],
      ["btnCulture", "领 地", "modes-growth"],
      ["btnPlay", "空闲矿工：", "modes-play"],
      ["btnGameDesc", "测试公告", "closed-test"],
    ] as const;
    for (const [button, text, picture] of ways) {
      await game.tap(button);
      await look(text, picture);
      await close(text);
    }
    // No button leads there.
    await game.open("TEXT_VIEW");
    await test.picture("privacy");
  },

  "the schedule: calendars, and a gift that is claimed": async (test) => {
    const game = await enterGame(test, { account: "zhaoyun" });
    const look = async (picture: string): Promise<void> => {
      await game.atRest();
      await test.picture(picture);
    };
    // Its button is the tenth of the column.
    await test.page.evaluate(`game("core/views/view_manager").ViewManager.Instance.getView("main").rightList.scrollTo(5)`);
    await game.tap("button_item");
    await game.until(() => game.shows("iconFunc"), true);
    await look("schedule-activities");
    await game.tap("玩 法");
    await look("schedule-gameplay");
    await game.tap("功能预览");
    await game.see("领 取");
    await look("schedule-previews");
    await game.tap("btnClick");
    await game.until(() => game.shows("item_get_view"), true);
    await look("schedule-claimed");
  },
} satisfies BrowserTests;
