import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { UrlConfig } from "#core/catalogues/url_config";
import { SiteFiles } from "#host/site_files";
import { startServer } from "#server/main";
import { findFault } from "../scripts/client.mjs";
import { compressSite, writeSite } from "../scripts/site.mjs";

const head = new URL(UrlConfig.headUrl).pathname;
let folder: string;
let server: Awaited<ReturnType<typeof startServer>>;

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), "site-"));
  server = await startServer({ port: 0, clientDir: join(folder, "site") });
});
afterEach(async () => {
  vi.restoreAllMocks();
  await server.close();
  rmSync(folder, { recursive: true });
});

/** Builds a small site, with these files of the content changed. */
function build(changes: Record<string, string> = {}, options = {}): void {
  const content = {
    "res/a.json": "A",
    "res/b.txt": "B",
    "data/info_x.json": "X",
    "data/info_y.json": "Y",
    "showroom/kit.json": "K",
    ...changes,
  };
  const files = [
    ["code/index.html", "<title></title>"],
    ["code/code/index-12345678.js", "start()"],
  ];
  for (const [path, text] of [...files, ...Object.entries(content).map(([path, text]) => [`content/${path}`, text])]) {
    mkdirSync(dirname(join(folder, path!)), { recursive: true });
    writeFileSync(join(folder, path!), text!);
  }
  writeSite({ code: join(folder, "code"), content: join(folder, "content"), site: join(folder, "site"), ...options });
}

const address = (path: string): string => new URL(path, `http://127.0.0.1:${server.port}`).href;
const siteFiles = (): string[] => readdirSync(join(folder, "site"), { recursive: true }) as string[];

/** Reads the content as a page does that is opened now. */
function openPage(): (path: string) => Promise<string> {
  const files = new SiteFiles(address(/href="(.+?)"/.exec(readFileSync(join(folder, "site/index.html"), "utf8"))![1]!));
  return async (path) => (await files.read(path)).text();
}

test("only a file that changes gets another name, and a page that is open keeps its files through the next build", async () => {
  build();
  const [before, read] = [siteFiles(), openPage()];
  build({ "res/a.json": "new" });
  const added = siteFiles().filter((file) => !before.includes(file));
  expect(added.map((file) => file.replace(/-\w+/, "")).sort()).toEqual(["assets/files.json", "assets/res/a.json"]);
  expect([await read("res/a.json"), await openPage()("res/a.json")]).toEqual(["A", "new"]);
  build({ "res/a.json": "newer" });
  expect(siteFiles().filter((file) => file.startsWith("assets/res/a-"))).toHaveLength(2);
});

test("all tables come in one download, which is repeated when it fails and when they are read again", async () => {
  build();
  const read = openPage();
  const tables = () => Promise.all(["data/info_x.json", "data/info_y.json"].map(read));
  await read("res/b.txt");
  const fetched = vi.spyOn(globalThis, "fetch").mockRejectedValueOnce(new Error("offline"));
  expect([await tables(), await tables()].flat()).toEqual(["X", "Y", "X", "Y"]);
  expect(fetched).toHaveBeenCalledTimes(3);
  for (const path of ["data/info_z.json", "res/c.json"]) await expect(read(path)).rejects.toThrow(`has no "${path}"`);
});

test("hashed files are kept for ever and come compressed for those who can read that; the page is asked for each time", async () => {
  build();
  await compressSite(join(folder, "site"));
  const get = async (path: string, encoding: string) => {
    const answer = await fetch(address(path), { headers: { "accept-encoding": encoding } });
    return [answer.headers.get("cache-control"), answer.headers.get("content-encoding"), (await answer.text()).slice(0, 7)];
  };
  expect(await get("code/index-12345678.js", "gzip, br")).toEqual(["max-age=31536000, immutable", "br", "start()"]);
  expect(await get("code/index-12345678.js", "gzip")).toEqual(["max-age=31536000, immutable", null, "start()"]);
  expect(await get("/", "br")).toEqual(["no-cache", null, "<title>"]);
});

test("a release holds the fonts' licences, but no showroom and nothing of earlier builds", () => {
  build();
  build({ "res/a.json": "new" }, { release: true });
  expect(siteFiles().filter((file) => /showroom\/|res\/a-|last_build/.test(file))).toEqual([expect.stringMatching(/res\/a-/)]);
  expect(readFileSync(join(folder, "site/credits.txt"), "utf8")).toMatch(
    /game-icons\.net[^]+Google Inc[^]+PERMISSION & CONDITIONS[^]+Ma Shan Zheng/,
  );
});

test("a release with settings that would shut players out isn't built", async () => {
  const settings = [
    {},
    { UPDATE_URL: "https://game.test/a", UPDATE_VERSION: "1.0.12" },
    { UPDATE_URL: "http://game.test" },
    { UPDATE_URL: "game.test" },
    { UPDATE_VERSION: "v2" },
    { VITE_AUTH_TYPE: "portal" },
  ];
  const faults = await Promise.all(settings.map(findFault));
  expect(faults.map((fault) => fault?.split(" ")[0])).toEqual([
    undefined,
    undefined,
    "UPDATE_URL",
    "UPDATE_URL",
    "UPDATE_VERSION",
    "VITE_AUTH_TYPE",
  ]);
});

test("the site has the head of players without one", async () => {
  mkdirSync(join(folder, "content/res/heads"), { recursive: true });
  writeFileSync(join(folder, `content/res${head}`), readFileSync(join(import.meta.dirname, `../build/assets/res${head}`)));
  build();
  const answer = await fetch(address(head));
  expect([answer.status, answer.headers.get("content-type")]).toEqual([200, expect.stringMatching(/^image\//)]);
});
