import { chromium, type Browser } from "playwright-core";
import type { Measure } from "../../scripts/bench";
import { buildClient } from "../../scripts/client.mjs";
import { findBrowser } from "../../scripts/install.mjs";
import { startLocalServer } from "../../scripts/server";
import { PageGame } from "../page";

const ROUNDS = 3;

/** The way into the game: each step with the moment that ends it and the most milliseconds that are fine. */
const steps = [
  ["enter: load tables and bundles", "loaded", 1500],
  // The login waits for a second before it enters the host.
  ["enter: a second's pause, the player's state", "state", 2500],
  ["enter: build the main screen", "shown", 1500],
  ["enter: draw it and hear touches", "ready", 2500],
] as const;
type Moments = Record<"chosen" | (typeof steps)[number][1], number>;

/** Runs in the page, as text: notes when each of these happens. */
const watch = `(() => {
  const moments = (window.moments = {});
  const events = game("core/events/event_manager").EventManager.Instance;
  const { ViewConfig } = game("core/catalogues/view_config");
  const emit = events.emit.bind(events);
  const note = (name) => (moments[name] ??= performance.now());
  const uncovered = () => requestAnimationFrame(game("engine/scene/app").app.root.find("login_view") ? uncovered : () => note("ready"));
  events.emit = (name, ...values) => {
    if (name === "login_host_selected") note("chosen");
    if (name === "game_load_update" && values[0] === 1) note("loaded");
    if (name === "player_exp_up") note("state");
    emit(name, ...values);
    if (name === "on_show_view" && values[0] === ViewConfig.MAIN) note("shown");
    // A touch is heard once the frame that draws the screen is done.
    if (name === "main_view_show_finish") requestAnimationFrame(uncovered);
  };
})()`;

async function enter(browser: Browser): Promise<Moments> {
  const server = await startLocalServer(0);
  const page = await browser.newPage({ viewport: { width: 750, height: 1340 } });
  try {
    await page.addInitScript(() => localStorage.setItem("user_account_name", "liubei"));
    await page.goto(server.url);
    const game = new PageGame(page);
    await game.see("本地服务器");
    await game.tap("本地服务器");
    await game.see("选择服务器");
    await game.tap("赤壁鏖兵");
    await game.see("9服 柴桑");
    await page.evaluate(watch);
    await game.tap("9服 柴桑");
    await page.waitForFunction("window.moments.ready");
    return (await page.evaluate("window.moments")) as Moments;
  } finally {
    await page.close();
    await server.close();
  }
}

const median = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 1]!;

/** From the choice of a host to a main screen that reacts, in a browser with the local server, the first time on a device. */
export async function bench(): Promise<Measure[]> {
  if (!(await buildClient())) throw new Error("The client can't be built: see above");
  const args = ["--no-sandbox", "--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist"];
  const browser = await chromium.launch({ executablePath: findBrowser(), args });
  const rounds: Moments[] = [];
  for (let i = 0; i < ROUNDS; i++) rounds.push(await enter(browser));
  await browser.close();
  let before: keyof Moments = "chosen";
  const parts = steps.map(([name, moment, limit]): Measure => {
    const from = before;
    before = moment;
    return { name, value: median(rounds.map((round) => round[moment] - round[from])), limit, unit: "ms" };
  });
  return [
    ...parts,
    { name: "enter: from the host's choice", value: median(rounds.map(({ chosen, ready }) => ready - chosen)), limit: 6000, unit: "ms" },
  ];
}
