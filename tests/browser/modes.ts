import type { BrowserTests } from "../../scripts/browser";
import { enterGame } from "../page";

export default {
  "an announcement greets, the lists of modes and the texts open": async (test) => {
    const game = await enterGame(test, { account: "zhaoyun", greeting: true });
    await game.see("更新公告");
    await test.page.waitForTimeout(800);
    await test.picture("announcement");
    await game.tap("btnClose");
    await game.see("更新公告", { gone: true });
    const views = { COPY: "modes-hub", LINGDI: "modes-growth", LILIAN: "modes-play", GAME_DESC: "closed-test", TEXT_VIEW: "privacy" };
    for (const [view, picture] of Object.entries(views)) {
      await game.open(view);
      await test.picture(picture);
      await game.tap("btnClose");
    }
  },

  "the schedule: calendars, and a gift that is claimed": async (test) => {
    const game = await enterGame(test, { account: "zhaoyun" });
    await game.open("FUNC_PREVIEW");
    await test.picture("schedule-activities");
    await game.tap("玩 法");
    await test.page.waitForTimeout(600);
    await test.picture("schedule-gameplay");
    await game.tap("功能预览");
    await game.see("领 取");
    await test.page.waitForTimeout(800);
    await test.picture("schedule-previews");
    await game.tap("btnClick");
    await test.page.waitForTimeout(800);
    await test.picture("schedule-claimed");
  },
} satisfies BrowserTests;
