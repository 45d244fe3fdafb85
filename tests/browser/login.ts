import type { Page } from "playwright-core";
import { buildClient } from "../../scripts/client.mjs";
import type { BrowserTests, Game } from "../../scripts/browser";
import { startServer } from "#server/main";
import { Play } from "../page";

/** The splash stands. */
const splash = (page: Page) => page.waitForSelector("#loading", { state: "detached" });

/** Keeps files from the page until the returned function is called. */
async function holdBack(page: Page, files: RegExp): Promise<() => void> {
  let goOn = (): void => {};
  const free = new Promise<void>((done) => (goOn = done));
  await page.route(files, (route) => free.then(() => route.continue()));
  return goOn;
}

/** Takes out what the client logs about lost lines; any other error still fails the test. */
function forgetLostLines(errors: string[]): void {
  errors.splice(0, errors.length, ...errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
}

async function start(play: Play, { page, open, picture }: Game): Promise<void> {
  // The game's code waits until the splash has been looked at.
  const goOn = await holdBack(page, /scripts.*\.js$/);
  await open();
  await splash(page);
  await picture("login-splash");
  goOn();
  await play.see("本地服务器", { seconds: 120 });
  await play.tap("btnYear");
  await play.look("login-age", "年满16周岁");
  await play.tap("btnClose");

  // Only some platforms ask for it.
  await play.run((game) => void game("login/screens/privacy").askForPrivacy());
  await play.look("login-consent", "用户协议和隐私政策");
  await play.open("PRIVATE_DETAIL_VIEW", { title: "用户协议", type: "protocol" });
  await play.look("login-agreement");
  await play.close();
  await play.close("同意");
}

async function beRefused(play: Play, { server }: Game): Promise<void> {
  server.control.refuse("rpc_server_login", ["rpc_client_close_reason", -2, '["登录验证失败"]', ""]);
  await play.tap("本地服务器");
  await play.see("请输入用户名");
  await play.type("edUser", play.account);
  await play.look("login-account");
  await play.tap("本地服务器");
  await play.see("请稍后重试，如长时间无法登陆，请联系客服处理(-2)");
  await play.see("请输入用户名", { gone: true });
  await play.look("login-refused");

  server.control.refuse("rpc_server_login");
  server.control.maintenance(true);
  await startAgain(play);
  await play.look("login-maintenance", "服务器正在维护，请稍后再来(-8)");
  server.control.maintenance(false);
  await startAgain(play);
}

async function startAgain(play: Play): Promise<void> {
  // Another player has logged in in another tab; this one keeps its own.
  await play.page.evaluate(`localStorage.setItem("user_account_name", "曹操")`);
  await Promise.all([play.page.waitForEvent("load"), play.tap("btnSure")]);
  await play.see("本地服务器", { seconds: 120 });
  await play.see(play.account);
  await play.tap("本地服务器");
}

async function enter(play: Play, { page, picture }: Game): Promise<void> {
  await play.see("最近登录");
  await play.tap("赤壁鏖兵");
  await play.look("login-hosts", "9服 柴桑");
  // The tables wait until the bar has been seen on its way.
  const goOn = await holdBack(page, /assets\/data-/);
  await play.tap("9服 柴桑");
  await play.see("资源加载中");
  const progress = () =>
    play.run((game) => game("engine/scene/app").app.root.find("login_view").getComponent("LoginView").loadingBar.progress);
  await play.until(progress, 0.75);
  await picture("login-loading");
  goOn();
  await play.arrive();
  await play.look("login-arrived");
}

async function useConsole(play: Play, { page }: Game): Promise<void> {
  await page.keyboard.press("Escape");
  await play.tap("btnTab1");
  await play.tapCell("lvList", 0);
  await play.look("debug-execute", "editboxDesc");
  await play.type("editboxDesc", "每天都用：检查升级之后的每日任务、商店刷新、签到奖励和新开放的功能");
  await play.tap("btnUpLoad");
  await play.close();
  await play.scroll("lvList", "end");
  await play.look("debug-console", "检查升级之后");
  const day = await play.worldDay();
  await play.type("edUser", "$day");
  await play.tap("btnExecute");
  await play.until(() => play.worldDay(), day + 1);
  await play.jump({ days: 2 });
  await play.until(() => play.worldDay(), day + 3);
  await play.toMain();
}

async function loseTheLine(play: Play, { server: { control } }: Game): Promise<void> {
  // The next line opens, but nobody speaks on it, so that the cover stays for its picture.
  control.silent(true);
  control.drop();
  await play.look("login-reconnect", "游戏重连中");
  control.silent(false);
  control.drop();
  await play.see("已重连至游戏");
  await play.see("游戏重连中", { gone: true });
  await play.see("已重连至游戏", { gone: true });
  control.kick("服务器即将关闭");
  await play.look("login-kicked", "服务器即将关闭(-8)");
}

export default {
  "from the splash past refusals into the game, and on until the server ends it": async (test) => {
    const play = new Play(test, "刘备", "veteran");
    for (const part of [start, beRefused, enter, useConsole, loseTheLine]) await part(play, test);
    forgetLostLines(test.errors);
  },

  "a build for players logs in by its platform alone, and says when it can't": async ({ page, picture }) => {
    if (!(await buildClient({ release: true }))) throw new Error("the release build fails, see above");
    const server = await startServer({ port: 0, clientDir: "build/release" });
    // Nothing of the game lies open here, so its log has to tell.
    const says = (text: string) => page.waitForEvent("console", (line) => line.text().includes(text));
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
