/** Runs the walks below tests/browser in headless Chromium; a console error or a fault in a picture fails a walk. */
import { randomInt } from "node:crypto";
import { mkdir, writeFile } from "node:fs/promises";
import { basename, join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { chromium, type Browser, type Page } from "playwright-core";
import { setTimeSource } from "#engine/time/time";
import { Wiretap } from "#tests/playing/wiretap";
import { drawOnDemand, takePicture } from "#tests/walking/camera";
import { Coverage } from "#tests/walking/coverage";
import { findBrowser } from "./install.mjs";
import { type LocalServer, startLocalServer } from "./server";
import { walkFiles } from "./test_files.mjs";
import { withSourcePlaces } from "./stacks";

/** What a test gets; `walk` of tests/page.ts makes a player of it. The page shows 750 x 1340 pixels, one for each design unit, unless SCREEN says otherwise. */
export interface Game {
  page: Page;
  /** This test's own server; its clock begins on a Monday at noon. */
  server: LocalServer;
  net: Wiretap;
  /** Opens the client: `open("?guide=0")`. */
  open(query?: string): Promise<void>;
  /**
   * Checks what the page shows and saves it as build/pictures/<name>.png. Its faults fail the test at the end, but for those
   * whose lines `allow` matches.
   */
  picture(name: string, options?: { allow?: RegExp }): Promise<void>;
  /** Another window on the same server, with settings of its own. */
  newWindow(): Promise<Game>;
  /** Console errors so far; a test that provokes some empties the list. */
  errors: string[];
}

/** A test file's default export: what must hold, and the function that tries it. */
export type BrowserTests = Record<string, (game: Game) => Promise<void>>;

const root = resolve(import.meta.dirname, "..");
const pictures = join(root, "build/pictures");
const sideBySide = Number(process.env["WALKERS"] ?? 2);
/** Other phones: SCREEN=750x1624 is a tall one, 750x1000 a tablet. */
const [width = 750, height = 1340] = (process.env["SCREEN"]?.split("x") ?? []).map(Number);
/** Milliseconds, only against a walk that hangs: on a busy machine everything takes many times as long. */
const patience = { walk: 1_200_000, step: 180_000 };
const coverage = new Coverage();

// Whenever the walks run, they meet the same events.
const monday = Date.UTC(2026, 0, 4, 16);
const elapsed = (): number => process.uptime() * 1000;
setTimeSource({ now: () => monday + elapsed(), elapsed, random: () => randomInt(2 ** 32) / 2 ** 32 });

/** Returns what went wrong. */
async function runTest(browser: Browser, test: BrowserTests[string], file: string): Promise<string[]> {
  const server = await startLocalServer(0);
  server.game.moveTo({ hour: 12 });
  const net = new Wiretap(server.game);
  const pages: Page[] = [];
  const errors: string[] = [];
  const problems: string[] = [];

  const newWindow = async (): Promise<Game> => {
    const page = await browser.newPage({ viewport: { width, height }, locale: "zh-CN", timezoneId: "Asia/Shanghai" });
    pages.push(page);
    page.setDefaultTimeout(patience.step);
    await page.addInitScript(drawOnDemand);
    page.on("console", (message) => {
      if (message.type() === "error") errors.push(`${message.text()} (${message.location().url})`);
      else coverage.hear(message.text());
    });
    page.on("pageerror", (error) => errors.push(error.stack ?? error.message));
    const open: Game["open"] = async (query = "") => void (await page.goto(`${server.url}${query}`));
    const picture: Game["picture"] = async (name, { allow } = {}) => {
      const { faults, prefabs } = await takePicture(page, join(pictures, `${name}.png`));
      coverage.see(prefabs);
      for (const fault of faults) if (!allow?.test(fault)) problems.push(`${name}.png: ${fault}`);
    };
    return { page, server, net, open, picture, newWindow, errors };
  };

  let timer: NodeJS.Timeout | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(`not finished after ${patience.walk / 1000} s`)), patience.walk);
  });
  try {
    await Promise.race([newWindow().then(test), late]);
    for (const name of net._reset()) problems.push(`"${name}" was to be refused, delayed or lost, and never came`);
  } catch (error) {
    const { message, stack = "" } = error as Error;
    const last = `failed-${basename(file, ".ts")}.png`;
    problems.push(
      message,
      ...(stack.match(/tests\/browser\/[^\s)]+/g) ?? []).map((place) => `  at ${place}`),
      `  see build/pictures/${last}`,
    );
    if (pages[0]) await Promise.race([takePicture(pages[0], join(pictures, last)), late]).catch(() => {});
  }
  clearTimeout(timer);
  // The console often tells why something never came.
  problems.push(...errors.map((error) => `console: ${error}`));
  for (const page of pages) await page.close();
  await server.close();
  return problems;
}

const [resultFile, ...wanted] = process.argv.slice(2);
const executablePath = findBrowser();
if (!executablePath) throw new Error("There is no Chromium: install one and put it on the PATH");
await mkdir(pictures, { recursive: true });
const queue: { file: string; name: string; test: BrowserTests[string] }[] = [];
for (const file of walkFiles(wanted)) {
  const { default: tests = {} } = (await import(pathToFileURL(join(root, file)).href)) as { default?: BrowserTests };
  for (const [name, test] of Object.entries(tests)) queue.push({ file, name: `${file}: ${name}`, test });
}

// Without a graphics card the software renderer draws, and root has no sandbox.
const args = ["--no-sandbox", "--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist"];
const counts = { passed: 0, failed: 0 };
function tell(name: string, problems: string[]): void {
  counts[problems.length ? "failed" : "passed"]++;
  console.log(`${problems.length ? "FAILED" : "ok    "} ${name}`);
  for (const problem of problems) console.log(withSourcePlaces(problem));
}
const worker = async (): Promise<void> => {
  // The pages of one browser share the process that draws, and would wait for each other.
  const browser = await chromium.launch({ executablePath, args });
  for (let next = queue.shift(); next; next = queue.shift()) {
    const started = performance.now();
    const problems = await runTest(browser, next.test, next.file);
    tell(`${next.name} (${((performance.now() - started) / 1000).toFixed(1)} s)`, problems);
  }
  await browser.close();
};
await Promise.all(Array.from({ length: Math.min(sideBySide, queue.length) }, worker));
const missed = await coverage.missed();
if (!wanted.length)
  tell(
    "the walks open every screen that has a prefab",
    missed.map((screen) => `no walk opens ${screen}`),
  );
else {
  // Another room's walk may open them; only the full run can tell.
  const rooms = walkFiles(wanted).map((file) => `(src/${file.replace(/^tests\/browser\/|\.ts$/g, "")}/`);
  const own = missed.filter((screen) => rooms.some((room) => screen.includes(room)));
  if (own.length && !counts.failed) console.log(`Not opened by these walks, as a full run demands:\n  ${own.join("\n  ")}`);
}
if (resultFile) await writeFile(resultFile, JSON.stringify(counts));
process.exit(counts.failed ? 1 : 0);
