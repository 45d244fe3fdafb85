import type { BrowserTests, Game } from "../../scripts/browser";
import missions from "../../server/features/missions";
import player from "../../server/features/player";
import { enterGame, type PageGame } from "../page";

/** What runs inside the page. */
declare const game: (file: string) => any;

/** Shows one screen alone, and saves its picture once a text of it can be read. */
async function show({ page, picture }: Game, play: PageGame, [name, entry, text, params]: [name: string, entry: string, text: string, params?: unknown]): Promise<void> {
  await page.evaluate(`game("core/view_manager").ViewManager.Instance.closeAllViewExceptMain()`);
  await page.waitForTimeout(400);
  await page.evaluate(`game("core/view_manager").ViewManager.Instance.showView(game("core/view_config").ViewConfig.${entry}, ${JSON.stringify(params)}).then(() => {})`);
  await play.see(text);
  await page.waitForTimeout(1000);
  await picture(`profile-${name}`);
}

export default {
  "cards, heads and frames": async (test) => {
    const play = await enterGame(test);
    await show(test, play, ["own", "SELF_INFO", "虎牢义师"]);
    await show(test, play, ["other", "PLAYER_INFO", "ID: 100123", { uid: 100123, type: 2 }]);
    await show(test, play, ["heads", "HEAD_CHANGE", "穿戴中"]);
    await show(test, play, ["frames", "AVATAR_FRAME_CHANGE", "已选中"]);
    await test.page.evaluate(() => game("player/visit_pto").VisitPto.rpc_server_visit(100777));
    await test.page.waitForTimeout(300);
    await show(test, play, ["visit", "VISIT_DEFENCE", "Lv."]);
  },

  "two new names": async (test) => {
    const { page, picture } = test;
    const play = await enterGame(test);
    await show(test, play, ["name", "REVISE_NAME", "免 费"]);
    await play.tap("editBox");
    await page.keyboard.type("云中客");
    await play.tap("btnSure");
    await play.see("修 改", { gone: true });
    await show(test, play, ["name-again", "REVISE_NAME", "1000"]);
    await play.tap("editBox");
    await page.keyboard.type("江上客");
    await play.tap("btnSure");
    await play.see("确 认");
    await page.waitForTimeout(500);
    await picture("profile-name-paid");
    await play.tap("确 认");
    await play.see("江上客");
  },

  "settings and a gift code": async (test) => {
    const play = await enterGame(test);
    await show(test, play, ["settings", "SET_UP", "全军出击自动开启战报"]);
    await show(test, play, ["gift", "GIFT_EXCHANGE", "请输入正确的礼包码"]);
    await play.tap("editBox");
    await test.page.keyboard.type("TAOYUAN");
    await play.tap("btnSure");
    await play.see("s后退出");
  },

  "a promotion": async (test) => {
    const { page, picture, server } = test;
    // At the last level of the rank, with full merit, and all tasks claimed.
    const owner = server.game.playerOf("liubei");
    Object.assign(owner.of(player).info, { grade: 55, exp: 1400 });
    for (const id of ["zg1008", "zg2008", "zg3008"]) owner.of(missions).records.set(id, { id, state: 4, progress: 240 });
    const play = await enterGame(test);
    await show(test, play, ["promotion", "PLAYER_UP", "已领取"]);
    await play.tap("btnUp");
    await page.waitForTimeout(1300);
    await picture("profile-promotion-blow");
    await play.see("都尉(上)\n血量");
    await page.waitForTimeout(900);
    await picture("profile-promotion-result");
    await page.mouse.click(375, 1250);
    await play.see("晋升成功", { gone: true });
    await page.waitForTimeout(300);
    await picture("profile-promotion-next");
  },
} satisfies BrowserTests;
