import type { Page } from "playwright-core";
import { buildClient } from "../../scripts/client.mjs";
import type { BrowserTests } from "../../scripts/browser";
import { startServer } from "#server/main";
import { enterGame, PageGame } from "../page";

/** The splash stands. */
const splash = (page: Page) => page.waitForSelector("#loading", { state: "detached", timeout: 60_000 });

/** Takes out what the client logs about lost lines; any other error still fails the test. */
function forgetLostLines(errors: string[]): void {
  errors.splice(0, errors.length, ...errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
}

export default {
  "from the splash into the game": async (test) => {
    const { page, open, picture } = test;
    const game = new PageGame(page);
    // The game's code waits until the splash has been looked at.
    let goOn = (): void => {};
    const seen = new Promise<void>((done) => (goOn = done));
    await page.route(/scripts.*\.js$/, (route) => seen.then(() => route.continue()));
    await open();
    await splash(page);
    await picture("login-splash");
    goOn();
    await game.see("本地服务器");
    await game.tap("btnYear");
    await game.see("年满16周岁");
    await game.atRest();
    await picture("login-age");
    await game.tap("btnClose");
    await game.tap("edUser");
    await page.keyboard.type("刘备");
    await picture("login-account");
    await game.tap("本地服务器");
    await game.see("最近登录");
    await game.tap("赤壁鏖兵");
    await game.see("9服 柴桑");
    await game.atRest();
    await picture("login-hosts");
    // The tables wait until the bar has been seen on its way.
    const looked = new Promise<void>((done) => (goOn = done));
    await page.route(/assets\/data-/, (route) => looked.then(() => route.continue()));
    await game.tap("9服 柴桑");
    await game.see("资源加载中");
    await game.until(
      () => page.evaluate(`game("engine/scene/app").app.root.find("login_view").getComponent("LoginView").loadingBar.progress`),
      0.75,
    );
    await picture("login-loading");
    goOn();
    await game.arrive();
    await game.atRest();
    await picture("login-arrived");
  },

  "in the game a lost line is mended, the day changes, and the server can end it": async (test) => {
    const { server, picture, errors } = test;
    const game = await enterGame(test);
    // The next line opens, but nobody speaks on it, so that the cover stays for its picture.
    server.control.silent(true);
    server.control.drop();
    await game.see("游戏重连中");
    await picture("login-reconnect");
    server.control.silent(false);
    server.control.drop();
    await game.see("已重连至游戏");
    await game.see("游戏重连中", { gone: true });
    server.control.nextDay();
    await game.until(() => game.worldDay(), 13);
    await game.see("已重连至游戏", { gone: true });
    server.control.kick("服务器即将关闭");
    await game.see("服务器即将关闭(-8)");
    await game.atRest();
    await picture("login-kicked");
    forgetLostLines(errors);
  },

  "a refused login and maintenance are told": async (test) => {
    const { page, server, picture, errors } = test;
    server.control.refuse("rpc_server_login", ["rpc_client_close_reason", -2, '["登录验证失败"]', ""]);
    const game = new PageGame(page);
    await test.open();
    await game.see("本地服务器");
    await game.tap("本地服务器");
    await game.see("请输入用户名");
    await game.tap("edUser");
    await page.keyboard.type("caocao");
    await game.tap("本地服务器");
    await game.see("请稍后重试，如长时间无法登陆，请联系客服处理(-2)");
    await game.see("请输入用户名", { gone: true });
    await game.atRest();
    await picture("login-refused");

    server.control.refuse("rpc_server_login");
    server.control.maintenance(true);
    await game.tap("btnSure");
    await game.see("本地服务器");
    await game.tap("本地服务器");
    await game.see("服务器正在维护，请稍后再来(-8)");
    await game.atRest();
    await picture("login-maintenance");
    forgetLostLines(errors);
  },

  "a build for players logs in by its platform alone, and says when it can't": async ({ page, picture }) => {
    if (!(await buildClient({ release: true }))) throw new Error("the release build fails, see above");
    const server = await startServer({ port: 0, clientDir: "build/release" });
    // Nothing of the game lies open here, so its log has to tell.
    const says = (text: string) => page.waitForEvent("console", { predicate: (line) => line.text().includes(text), timeout: 60_000 });
    try {
      server.control.maintenance(true);
      await Promise.all([says("游戏正在维护中"), page.goto(server.url)]);
      await page.waitForTimeout(1000);
      await picture("login-release-maintenance");
      server.control.maintenance(false);
      await Promise.all([says("没有接入平台SDK，无法登录"), page.reload()]);
      await page.waitForTimeout(1000);
      await picture("login-release");
      if ((await page.evaluate("typeof game")) !== "undefined") throw new Error("a build for players lays its classes open");
    } finally {
      await server.close();
    }
  },
} satisfies BrowserTests;
