import { createHash } from "node:crypto";
import type { BrowserTests } from "../../scripts/browser";
import { PageGame } from "../page";

/** Stands in for an Android app around the game, packed with these files; every file that it is given counts as the text "new". */
const storeApp = (files: Record<string, string>): string => `{
  const files = ${JSON.stringify(files)};
  const texts = new Map();
  const nothing = async () => {};
  globalThis.gamePlatform = {
    kind: "android", language: "zh-CN", screen: { width: 750, height: 1340, top: 0, bottom: 0 },
    storage: { get: (key) => texts.get(key) ?? null, set: (key, text) => texts.set(key, text), remove: (key) => texts.delete(key) },
    files: {
      writablePath: "/data/", searchPaths: ["/app/"], readText: (name) => files[name] ?? "",
      write: async (path, data) => void (files[path] = new TextDecoder().decode(data)), move: nothing, remove: nothing,
      size: (name) => files[name]?.length ?? 0, md5: (name) => (files[name] ? "${md5("new")}" : ""),
    },
    callStatic: () => null, send: nothing, restart: nothing, exit: nothing, keepScreenOn: nothing, openAddress: nothing,
  };
}`;

const md5 = (text: string): string => createHash("md5").update(text).digest("hex");
const appConfig = (site: string, clientVersion: string): string =>
  JSON.stringify({ clientVersion, clientCfgDomain: site, serverType: "dev", channel: "internal", internalDebug: true });

export default {
  "a store app shows how far its update has come": async ({ page, server, open, picture }) => {
    const site = new URL(server.url).origin;
    const manifest = (version: string, assets = {}): string =>
      JSON.stringify({
        version,
        assetsUrl: `${site}/update/files`,
        versionUrl: `${site}/update/project.json`,
        projectUrl: `${site}/update/project.json`,
        assets,
      });
    const assets = Object.fromEntries(Array.from({ length: 8 }, (_, i) => [`${i}.js`, { md5: md5("new"), size: 3 }]));
    await page.addInitScript(storeApp({ "app_native_cfg.json": appConfig(site, "0.9.6"), "resources/project.json": manifest("0.9.6") }));
    await page.route("**/update/project.json", (route) => route.fulfill({ body: manifest("1.0.0", assets) }));
    // The last three files stay on their way.
    await page.route("**/update/files/*", (route) => /[0-4]\.js$/.test(route.request().url()) && route.fulfill({ body: "new" }));
    await Promise.all([page.waitForRequest("**/update/files/7.js"), open()]);
    await picture("start-update");
  },

  "a page whose first code is lost says so, and starts at a tap": async ({ page, open, errors }) => {
    await page.route(/code\/index-.*\.js$/, (route) => route.abort(), { times: 1 });
    await open();
    await page.getByText("加载失败，点击重试").click();
    await new PageGame(page).see("本地服务器");
    // The browser's own line about that file.
    errors.splice(0, 1);
  },

  "a page on a slow line that has just gone says so at a tap, and starts at the next": async ({ page, server, errors }) => {
    await page.route(/code\/index-.*\.js$/, () => {}, { times: 1 });
    await page.goto(server.url, { waitUntil: "commit" });
    await page.getByText("载入中").waitFor();
    await page.evaluate(`offerRetry("载入较慢，点击重试")`);
    await page.route(server.url, (route) => route.abort(), { times: 1 });
    await page.getByText("载入较慢，点击重试").click();
    await page.getByText("请检查网络后重试").click();
    await new PageGame(page).see("本地服务器");
    // The browser's own line about the lost page.
    errors.splice(0, 1);
  },

  "a browser that is some years old opens the game": async ({ page, open }) => {
    const missing = ["at", "findLast", "findLastIndex", "toReversed", "toSorted", "toSpliced", "with"];
    await page.addInitScript(`{
      for (const name of ${JSON.stringify(missing)}) delete Array.prototype[name];
      for (const type of [String, Object.getPrototypeOf(Uint8Array)]) delete type.prototype.at;
      delete String.prototype.replaceAll;
      for (const name of ["text", "arrayBuffer"]) delete Blob.prototype[name];
      delete Object.hasOwn;
      delete Promise.allSettled;
    }`);
    await open();
    const game = new PageGame(page);
    await game.logIn();
    await game.tap("btnBag");
    await game.find("itemList");
  },

  "a browser that can't even read the code says so": async ({ page, open, errors }) => {
    await page.route(/code\/index-.*\.js$/, (route) => route.fulfill({ contentType: "text/javascript", body: "a new expression" }));
    await open();
    await page.getByText("浏览器版本过旧").waitFor();
    errors.splice(0, 1);
  },

  "a browser that can't draw the game says so": async ({ page, open, errors }) => {
    await page.addInitScript(`{
      const { getContext } = HTMLCanvasElement.prototype;
      HTMLCanvasElement.prototype.getContext = function (kind, ...more) { return /webgl/.test(kind) ? null : getContext.call(this, kind, ...more); };
    }`);
    await open();
    await page.getByText("请开启硬件加速").waitFor();
    // The renderer's own words.
    errors.splice(0, 1);
  },

  "a page that isn't given the graphics card back begins anew": async ({ page, open }) => {
    await open();
    const game = new PageGame(page);
    await game.see("本地服务器");
    const anew = page.waitForEvent("framenavigated");
    await page.evaluate(async () => {
      const canvas = document.querySelector("canvas")!;
      const lost = new Promise((done) => canvas.addEventListener("webglcontextlost", done));
      canvas.getContext("webgl2")!.getExtension("WEBGL_lose_context")!.loseContext();
      await lost;
    });
    await anew;
    await game.see("本地服务器");
  },

  "a store app opens although its code fails to come at first, and tells of an uncaught error": async ({
    page,
    server,
    open,
    picture,
    errors,
  }) => {
    const game = new PageGame(page);
    await page.addInitScript(storeApp({ "app_native_cfg.json": appConfig(new URL(server.url).origin, "1.0.0") }));
    await page.route(/scripts.*\.js$/, (route) => route.abort(), { times: 1 });
    await open();
    await game.see("本地服务器");
    // The browser's own line about that file.
    errors.splice(0, 1);
    const callers = [
      "BagView.showItem (bag_view.js:88:31)",
      "List.render (list.js:204:12)",
      "List.update (list.js:131:8)",
      "App.step (app.js:82:10)",
    ];
    const stack = Array.from({ length: 40 }, (_, i) => `    at ${callers[i % callers.length]}`).join("\n");
    const report = JSON.stringify({ message: "TypeError: row is undefined", location: "scripts/bag_view.js (88, 31)", stack });
    await page.evaluate(
      `game("login/game/client_excetion_util").ClientExcetionUtil.init(), gamePlatform.receive("native_exception_event", ${JSON.stringify(report)})`,
    );
    await game.see("游戏将重启。");
    await game.atRest();
    await picture("start-error", { allow: /shows "undefined"/ });
  },
} satisfies BrowserTests;
