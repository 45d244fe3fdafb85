/** Runs tests/browser/*.ts in headless Chromium, each test on a page of its own; a console error fails the test. */
import { mkdir, writeFile } from "node:fs/promises";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { chromium, type Browser, type Page } from "playwright-core";
import { findBrowser } from "./install.mjs";
import { type LocalServer, startLocalServer } from "./server";
import { walkFiles } from "./test_files.mjs";
import { withSourcePlaces } from "./stacks";

/** What a test gets. The page shows 750 x 1340 pixels, one for each design unit. */
export interface Game {
  page: Page;
  /** This test's own server. */
  server: LocalServer;
  /** Opens the client: `open("?guide=0")`. */
  open(query?: string): Promise<void>;
  /** Saves what the page shows as build/pictures/<name>.png. */
  picture(name: string): Promise<void>;
  /** Console errors so far; a test that provokes some empties the list. */
  errors: string[];
}

/** A test file's default export: what must hold, and the function that tries it. */
export type BrowserTests = Record<string, (game: Game) => Promise<void>>;

const root = resolve(import.meta.dirname, "..");
const pictures = join(root, "build/pictures");
const sideBySide = Number(process.env["WALKERS"] ?? 2);
const patience = 900_000;

/** Without a graphics card drawing takes nearly all of the time, so a page draws only for its pictures. */
const drawOnDemand = `for (const kind of ["drawElements", "drawArrays", "clear"]) {
  const draw = WebGL2RenderingContext.prototype[kind];
  WebGL2RenderingContext.prototype[kind] = function (...what) {
    if (globalThis.drawing) draw.apply(this, what);
  };
}`;
/** The canvas goes on showing that frame. */
const drawOneFrame =
  "new Promise((done) => { globalThis.drawing = true; requestAnimationFrame(() => done((globalThis.drawing = false))); })";

async function runTest(browser: Browser, test: BrowserTests[string]): Promise<void> {
  const server = await startLocalServer(0);
  const context = await browser.newContext({ viewport: { width: 750, height: 1340 }, locale: "zh-CN", timezoneId: "Asia/Shanghai" });
  await context.addInitScript(drawOnDemand);
  const page = await context.newPage();
  const errors: string[] = [];
  page.on("console", (message) => {
    if (message.type() === "error") errors.push(`${message.text()} (${message.location().url})`);
  });
  page.on("pageerror", (error) => errors.push(error.stack ?? error.message));
  const open = async (query = "") => {
    await page.goto(`${server.url}${query}`);
  };
  const picture = async (name: string) => {
    await page.evaluate(drawOneFrame);
    await page.screenshot({ path: join(pictures, `${name}.png`) });
  };
  let timer: NodeJS.Timeout | undefined;
  try {
    const late = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error(`not finished after ${patience / 1000} s`)), patience);
    });
    await Promise.race([test({ page, server, open, picture, errors }), late]);
    if (errors.length) throw new Error(`the console shows errors:\n${errors.join("\n")}`);
  } catch (error) {
    // The console often tells why something never came.
    const told = errors.length && error instanceof Error && !error.message.includes(errors[0]!) ? `\nconsole: ${errors.join("\n")}` : "";
    throw new Error(`${error instanceof Error ? error.message : error}${told}`, { cause: error });
  } finally {
    clearTimeout(timer);
    await context.close();
    await server.close();
  }
}

const [resultFile, ...wanted] = process.argv.slice(2);
const executablePath = findBrowser();
if (!executablePath) throw new Error("There is no Chromium: install one and put it on the PATH");
await mkdir(pictures, { recursive: true });
const queue: { name: string; test: BrowserTests[string] }[] = [];
for (const file of walkFiles(wanted)) {
  const { default: tests = {} } = (await import(pathToFileURL(join(root, file)).href)) as { default?: BrowserTests };
  for (const [name, test] of Object.entries(tests)) queue.push({ name: `${file}: ${name}`, test });
}

// Without a graphics card the software renderer draws, and root has no sandbox.
const args = ["--no-sandbox", "--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist"];
const counts = { passed: 0, failed: 0 };
const worker = async (): Promise<void> => {
  // The pages of one browser share the process that draws, and would wait for each other.
  const browser = await chromium.launch({ executablePath, args });
  for (let next = queue.shift(); next; next = queue.shift()) {
    const started = performance.now();
    const problem = await runTest(browser, next.test).then(
      () => undefined,
      (error: Error) => error.message,
    );
    counts[problem === undefined ? "passed" : "failed"]++;
    console.log(`${problem === undefined ? "ok    " : "FAILED"} ${next.name} (${((performance.now() - started) / 1000).toFixed(1)} s)`);
    if (problem !== undefined) console.log(withSourcePlaces(problem));
  }
  await browser.close();
};
await Promise.all(Array.from({ length: Math.min(sideBySide, queue.length) }, worker));
if (resultFile) await writeFile(resultFile, JSON.stringify(counts));
process.exit(counts.failed ? 1 : 0);
