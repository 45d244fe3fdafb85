/*
 * Measures how much a player downloads before the login screen rests and before the main screen
 * reacts, and how many requests a second visit makes. For each device it starts a server and a
 * browser context, then walks the same way into the game twice. The first visit finds an empty
 * cache and gives the megabytes; the second shares the context, so whatever the cache kept shows
 * as fewer requests. The page's own performance entries supply the sizes, and moments on the same
 * clock divide them.
 */
import { type BrowserContext, chromium } from "playwright-core";
import type { Measure } from "../../scripts/bench";
import { buildClient } from "../../scripts/client.mjs";
import { findBrowser } from "../../scripts/install.mjs";
import { startLocalServer } from "../../scripts/server";
import { PageGame } from "../page";

/**
 * Throughput is in bytes per second: 10e6 / 8 is 1.25 million, a line of 10 Mbit/s. Latency is in
 * milliseconds.
 */
const LINE = { offline: false, latency: 40, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };
/** A phone loads more before the main screen than a desk does: all of the bundle "common". */
const DEVICES = { desk: undefined, phone: "Mozilla/5.0 (Linux; Android 14) Mobile" };

interface Download {
  name: string;
  startTime: number;
  /** Bytes on the line; none for what the cache had. */
  transferSize: number;
}

/** Runs in the page, as text: notes when the main screen hears touches. What is fetched from then on keeps nobody waiting. */
const watch = `(() => {
  const events = game("core/events/event_manager").EventManager.Instance;
  const emit = events.emit.bind(events);
  events.emit = (name, ...values) => {
    if (name === "main_view_show_finish") window.entered ??= performance.now();
    emit(name, ...values);
  };
})()`;

async function visit(context: BrowserContext, url: string) {
  const page = await context.newPage();
  let sockets = 0;
  // Sockets are counted by hand, as the page's performance entries don't list them.
  page.on("websocket", () => sockets++);
  const line = await context.newCDPSession(page);
  // The slow line has to be in place before goto, or the document and the first scripts would come
  // at full speed.
  await line.send("Network.enable");
  await line.send("Network.emulateNetworkConditions", LINE);
  const game = new PageGame(page);
  const now = (): Promise<number> => page.evaluate("performance.now()");
  await page.goto(url);
  await game.see("本地服务器");
  await game.atRest();
  const loginAt = await now();
  // Needs the loaded game to hook into, and must be in place before the taps that lead to the main
  // screen, or the event would be missed.
  await page.evaluate(watch);
  await game.tap("本地服务器");
  await game.see("选择服务器");
  await game.tap("赤壁鏖兵");
  await game.see("9服 柴桑");
  await game.tap("9服 柴桑");
  await page.waitForFunction("window.entered");
  // An entry appears once its download has ended, so files begun before the main screen reacted
  // get time to finish and be counted.
  await game.atRest();
  const enteredAt: number = await page.evaluate("entered");
  const all: Download[] = await page.evaluate(`performance.getEntries().filter((e) => e.transferSize).map((e) => e.toJSON())`);
  await page.close();
  // The start decides: a file begun at 900 ms and finished at 1200 counts in full for a moment at
  // 1000. So "main" includes all that "login" has.
  const until = (moment: number): Download[] => all.filter(({ startTime }) => startTime < moment);
  return {
    login: until(loginAt),
    main: until(enteredAt),
    requests: all.length + sockets,
  };
}

const megabytes = (downloads: Download[]): number => downloads.reduce((sum, { transferSize }) => sum + transferSize, 0) / 1e6;

/** What a player pays on the way in, on a slow line; `npm run bench -- download --files` lists every file. */
export async function bench(): Promise<Measure[]> {
  if (!(await buildClient({ compress: true }))) throw new Error("The client can't be built: see above");
  const args = ["--no-sandbox", "--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist"];
  const browser = await chromium.launch({ executablePath: findBrowser(), args });
  const measures: Measure[] = [];
  for (const [device, userAgent] of Object.entries(DEVICES)) {
    const server = await startLocalServer(0);
    const context = await browser.newContext({ viewport: { width: 750, height: 1340 }, userAgent });
    // Runs before the page's own scripts on each visit. Browsers keep 250 resource entries by
    // default and drop later ones, which would make the sums too small.
    await context.addInitScript(`localStorage.setItem("user_account_name", "liubei"); performance.setResourceTimingBufferSize(5000)`);
    const first = await visit(context, server.url);
    const second = await visit(context, server.url);
    if (process.argv.includes("--files"))
      console.table(first.main.map(({ name, transferSize }) => ({ name, transferSize, login: first.login.some((d) => d.name === name) })));
    measures.push(
      { name: `${device}: until the login screen`, value: megabytes(first.login), limit: 1.8, unit: "MB" },
      { name: `${device}: until the main screen reacts`, value: megabytes(first.main), limit: 3.5, unit: "MB" },
      { name: `${device}: requests on a second visit`, value: second.requests, limit: 10, unit: "requests" },
    );
    await context.close();
    await server.close();
  }
  await browser.close();
  return measures;
}
