/*
 * Runs the hot update from check to installed files, against a real folder on disk and a local
 * HTTP server. A test packs an app version, publishes another, runs update() and then looks at the
 * states, the requests and the files. Calling start() again plays a restart of the app: the files
 * object is new, while the disk and the stored search paths stay. Each test has its own folder and
 * server, so nothing carries over.
 */
import { createHash } from "node:crypto";
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from "node:fs";
import { mkdir, rename, rm, writeFile } from "node:fs/promises";
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { dirname } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import type { NativeFiles } from "#host/native";
import { writeSite } from "../../scripts/site.mjs";
import { HotUpdate, HotUpdateState } from "./hot_update";

const digest = (data: Uint8Array | string): string => createHash("md5").update(data).digest("hex");

/** A native app's files on this machine's disk. */
function diskFiles(root: string): NativeFiles {
  // Absolute names are taken as they are, others are tried in each search folder in order, so a
  // download hides the app's own file. Folder and name are simply joined, hence the slash at the
  // end of each search path. The paths are read at each call, so a change to them counts at once.
  const find = (name: string): Buffer | undefined => {
    const places = name.startsWith("/") ? [name] : files.searchPaths.map((folder) => folder + name);
    const place = places.find(existsSync);
    return place === undefined ? undefined : readFileSync(place);
  };
  const files: NativeFiles = {
    writablePath: `${root}/data/`,
    searchPaths: [`${root}/app/`],
    // A missing file gives an empty text, an empty md5 and size 0 instead of an error.
    // AssetsManager relies on the empty md5 to tell that a path hasn't been downloaded.
    readText: (name) => find(name)?.toString() ?? "",
    md5: (name) => (find(name) ? digest(find(name)!) : ""),
    size: (name) => find(name)?.length ?? 0,
    async write(path, data) {
      await mkdir(dirname(path), { recursive: true });
      await writeFile(path, data);
    },
    async move(from, to) {
      await mkdir(dirname(to), { recursive: true });
      await rename(from, to);
    },
    // With force, removing what isn't there succeeds. The install needs that, as it also clears
    // paths that may never have been created.
    remove: (path) => rm(path, { recursive: true, force: true }),
  };
  return files;
}

let root: string;
let files: NativeFiles;
/**
 * Kept outside start(), so that a restart finds what the run before it has stored.
 */
let storage: ReturnType<typeof fakeHost>["storage"];
let server: Server;
let address: string;
/** What the update server answers, by path; the first of several answers goes first. */
let published: Record<string, string[]>;
let requests: string[];

beforeEach(async () => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  root = mkdtempSync(`${tmpdir()}/update-`);
  start();
  requests = [];
  published = {};
  // Unknown paths get 404. Several answers are used up one by one and the last one then repeats:
  // after ["nex", "new"] each further request gets "new".
  server = createServer((request, response) => {
    const path = decodeURIComponent(request.url!.slice(1));
    requests.push(path);
    const answers = published[path];
    response.statusCode = answers ? 200 : 404;
    response.end(answers && answers.length > 1 ? answers.shift() : answers?.[0]);
  });
  // Port 0 lets the system pick a free one, so the address is known only once the server listens.
  // Manifests contain it and can't be made earlier.
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterEach(() => {
  server.close();
  rmSync(root, { recursive: true });
  setHost(null);
  vi.restoreAllMocks();
});

/** Starts the app (again): stored texts stay, and the app puts the stored search paths first. */
function start(): void {
  const host = fakeHost("android");
  files = diskFiles(root);
  // The data folder appears with the first download, so its presence marks a restart. A new test
  // has a new root without it and gets empty storage.
  if (storage && existsSync(`${root}/data`)) {
    const stored = JSON.parse(storage.get("HotUpdateSearchPaths") ?? "[]") as string[];
    // The set keeps the first place of a repeated path, so the app folder stays last and is listed
    // once.
    files.searchPaths = [...new Set([...stored, ...files.searchPaths])];
  } else storage = host.storage;
  setHost({ ...host, storage, native: { ...host.native!, files } });
}

/**
 * The size counts bytes, not characters, as the check compares it with the file's length on disk.
 * The changes are spread last and can replace any field, even the assets.
 */
const manifest = (version: string, assets: Record<string, string>, changes: object = {}): string =>
  JSON.stringify({
    version,
    assetsUrl: `${address}/files`,
    versionUrl: `${address}/version.json`,
    projectUrl: `${address}/project.json`,
    assets: Object.fromEntries(Object.entries(assets).map(([path, text]) => [path, { md5: digest(text), size: Buffer.byteLength(text) }])),
    ...changes,
  });

async function pack(version: string, assets: Record<string, string>, changes?: object): Promise<void> {
  const all = { ...assets, "resources/project.json": manifest(version, assets, changes) };
  for (const [path, text] of Object.entries(all)) await files.write(`${root}/app/${path}`, Buffer.from(text));
}

/**
 * The small manifest has no assets, since the check takes only the version from it. All earlier
 * answers are dropped, so files of the previous release give 404 unless they are published again.
 */
function publish(version: string, assets: Record<string, string>, changes?: object): void {
  published = { "version.json": [manifest(version, {}, changes)], "project.json": [manifest(version, assets, changes)] };
  for (const [path, text] of Object.entries(assets)) published[`files/${path}`] = [text];
}

/** Runs the whole update as the splash screen does and returns the states it heard. */
async function update(progress = vi.fn()): Promise<string[]> {
  const states: string[] = [];
  const hotUpdate = new HotUpdate();
  // Ends at the first state other than NEW_VERSION_FOUND, whether that is a failed check, no news
  // or the end of the download.
  await new Promise<void>((end) => {
    const heard = (state: HotUpdateState): void => {
      states.push(HotUpdateState[state]);
      if (state === HotUpdateState.NEW_VERSION_FOUND) {
        hotUpdate.hotUpdate();
        // The second call must do nothing while the first is running; otherwise files would be
        // requested twice.
        hotUpdate.hotUpdate();
      } else end();
    };
    hotUpdate.init({ nativeUrl: "resources/project.json" }, heard, progress);
    hotUpdate.checkUpdate();
    // Ignored too, as a check is under way. Without a local manifest no check begins, so both
    // calls report the error.
    hotUpdate.checkUpdate();
  });
  hotUpdate.destroy();
  return states;
}

test("downloads what has changed, repeats what came damaged, and uses it from then on", async () => {
  await pack("1.0.0", { "game.js": "old", "same.js": "same" });
  publish("1.1.0", { "game.js": "new", "same.js": "same", "art/城 #1.png": "picture" });
  // "nex" is as long as "new", so only the md5 shows the damage. The first pass fails with one
  // file missing, and the second fetches just that one.
  published["files/game.js"] = ["nex", "new"];
  const progress = vi.fn();

  expect(await update(progress)).toEqual(["NEW_VERSION_FOUND", "UPDATE_FINISHED"]);
  expect(requests.sort()).toEqual(["files/art/城 #1.png", "files/game.js", "files/game.js", "project.json", "version.json"]);
  // A rejected file isn't counted: the picture makes it 1 of 2 in the first pass, and game.js 2 of
  // 2 in the second.
  expect(progress.mock.calls).toEqual([
    [0.5, 1, 2],
    [1, 2, 2],
  ]);
  expect(HotUpdate.remoteVersion).toBe("1.1.0");
  expect(storage.get("HotUpdateSearchPaths")).toBe(JSON.stringify([`${root}/data/remote-assets/`, `${root}/app/`]));

  start();
  expect(["game.js", "same.js", "art/城 #1.png"].map(files.readText)).toEqual(["new", "same", "picture"]);
  expect(await update()).toEqual(["ALREADY_UP_TO_DATE"]);

  // The next version has a folder of its own and drops a file; the list of folders doesn't pile up.
  publish("1.2.0", { "game.js": "newest", "same.js": "same" }, { searchPaths: ["hd"] });
  expect(await update()).toEqual(["NEW_VERSION_FOUND", "UPDATE_FINISHED"]);
  start();
  // The old download folders are taken out before the new ones go in front, so remote-assets
  // appears once without hd and once with it.
  expect(files.searchPaths).toEqual([`${root}/data/remote-assets/hd/`, `${root}/data/remote-assets/`, `${root}/app/`]);
  expect(["game.js", "art/城 #1.png"].map(files.readText)).toEqual(["newest", ""]);
});

test("gives up after three passes, leaves the game as it was, and goes on from there at the next start", async () => {
  await pack("1.0.0", { "a.js": "a", "b.js": "b" });
  publish("1.0.1", { "a.js": "a2", "b.js": "b2" });
  const good = published["project.json"]!;
  const wrongSize = JSON.parse(good[0]!) as { assets: Record<string, { size: number }> };
  // "b2" has 2 bytes, so a manifest that says 3 rejects it in each pass, though its md5 is right.
  wrongSize.assets["b.js"]!.size = 3;
  published["project.json"] = [JSON.stringify(wrongSize)];

  expect(await update()).toEqual(["NEW_VERSION_FOUND", "UPDATE_FAILED"]);
  expect(requests.filter((path) => path.startsWith("files/")).sort()).toEqual(["files/a.js", "files/b.js", "files/b.js", "files/b.js"]);
  expect(storage.get("HotUpdateSearchPaths")).toBeNull();
  // Finished downloads wait in remote-assets-new. Only the install writes to remote-assets, and it
  // doesn't run while a file is missing.
  expect(existsSync(`${root}/data/remote-assets`)).toBe(false);

  start();
  requests = [];
  published["project.json"] = good;
  expect(await update()).toEqual(["NEW_VERSION_FOUND", "UPDATE_FINISHED"]);
  // The copy of a.js left by the failed run still matches the manifest, so it is used without a
  // request.
  expect(requests).not.toContain("files/a.js");
  expect(["a.js", "b.js"].map(files.readText)).toEqual(["a2", "b2"]);
});

test("an update that was killed while it was put in place, twice, leaves only its own files after the next one", async () => {
  await pack("1.0.0", { "game.js": "old", "same.js": "same" });
  for (const version of ["1.1.0", "1.2.0"]) {
    publish(version, { "game.js": version, "same.js": "same", [`${version}.js`]: "code", "page.html": version });
    await new Promise<void>((killed) => {
      const { move } = files;
      // A move that never ends stands for the kill: game.js and the version's own script are
      // already in place, while page.html and the manifest are not.
      files.move = (from, to) => (to.endsWith("page.html") ? new Promise(() => killed()) : move(from, to));
      // Not awaited, because this update never ends.
      void update();
    });
    start();
  }
  // What the first update has changed is again as the app has it.
  publish("1.3.0", { "game.js": "old", "same.js": "same", "1.1.0.js": "code" });
  expect(await update()).toEqual(["NEW_VERSION_FOUND", "UPDATE_FINISHED"]);
  start();
  expect(["game.js", "same.js", "1.1.0.js"].map(files.readText)).toEqual(["old", "same", "code"]);
  // game.js had to be fetched although the app has the same text, since the 1.2.0 copy in the
  // downloads would hide it. 1.2.0.js is gone because the list of begun paths outlived both kills.
  expect(readdirSync(`${root}/data`, { recursive: true }).sort()).toEqual([
    "remote-assets",
    "remote-assets/1.1.0.js",
    "remote-assets/game.js",
    "remote-assets/project.json",
  ]);
});

test("a newer app drops the downloads of the older one", async () => {
  await pack("1.0.0", { "game.js": "old" });
  publish("1.1.0", { "game.js": "downloaded" });
  await update();
  start();
  // Downloads of the same version as the package are kept; only older ones go.
  expect(await HotUpdate.dropOlderDownloads("1.1.0")).toBe(false);
  expect(files.readText("game.js")).toBe("downloaded");

  await pack("1.2.0", { "game.js": "packed later" });
  // True because the downloads were among the search paths of this run, so the game has to
  // restart.
  expect(await HotUpdate.dropOlderDownloads("1.2.0")).toBe(true);
  expect(storage.get("HotUpdateSearchPaths")).toBeNull();
  expect(files.searchPaths).toEqual([`${root}/app/`]);
  expect(files.readText("game.js")).toBe("packed later");
  expect(existsSync(`${root}/data/remote-assets`)).toBe(false);
});

/**
 * The local server's plain http address is accepted in the other tests; this one has to be
 * refused.
 */
const unsafe = { assetsUrl: "http://updates.example.com/files" };
/**
 * The md5 and size are well formed, so the path alone can be the reason for a refusal.
 */
const entry = (path: string) => ({ assets: { [path]: { md5: digest("x"), size: 1 } } });
test.each<[what: string, expected: string, prepare: () => void | Promise<void>]>([
  ["no packaged manifest", "ERROR_NO_LOCAL_MANIFEST", () => files.remove(`${root}/app`)],
  ["a packaged manifest that updates without https", "ERROR_NO_LOCAL_MANIFEST", () => pack("1.0.0", {}, unsafe)],
  ["no answer", "ERROR_DOWNLOAD_MANIFEST", () => void (published = {})],
  [
    "a redirect away from https",
    "ERROR_DOWNLOAD_MANIFEST",
    () => void vi.spyOn(Response.prototype, "url", "get").mockReturnValue(unsafe.assetsUrl),
  ],
  ["a text that is no manifest", "ERROR_PARSE_MANIFEST", () => void (published["version.json"] = ["<html>"])],
  ["assets without https", "ERROR_PARSE_MANIFEST", () => publish("1.0.1", {}, unsafe)],
  ["an asset above the download folder", "ERROR_PARSE_MANIFEST", () => publish("1.0.1", {}, entry("art/../../x"))],
  ["an absolute asset", "ERROR_PARSE_MANIFEST", () => publish("1.0.1", {}, entry("/etc/x"))],
  ["a search path outside", "ERROR_PARSE_MANIFEST", () => publish("1.0.1", {}, { searchPaths: [".."] })],
  ["an older version", "ALREADY_UP_TO_DATE", () => publish("0.9.9", {})],
  ["a version with more parts", "NEW_VERSION_FOUND", () => publish("1.0.0.0", {})],
])("the check finds %s", async (_, expected, prepare) => {
  // Unless prepare changes something, this setup leads to NEW_VERSION_FOUND, so a different result
  // comes from the one thing it alters.
  await pack("1.0.0", { "game.js": "old" });
  publish("1.0.1", {});
  await prepare();
  expect((await update())[0]).toBe(expected);
});

test("an app that is packed with one release updates itself from the folder of the next, and fetches only what differs", async () => {
  // Both releases are built from the same sources except for the table's text, so any other file
  // that is fetched differs only as a result of that.
  const release = async (version: string, site: string, table: string): Promise<void> => {
    const sources = { "code/index.html": "<title></title>", "content/res/a.json": "A", "content/data/info_x.json": table };
    for (const [path, text] of Object.entries(sources)) await files.write(`${root}/${path}`, Buffer.from(text));
    writeSite({ code: `${root}/code`, content: `${root}/content`, site, release: true, update: { url: `${address}/`, version } });
  };
  await release("1.0.0", `${root}/app`, "old");
  await release("1.0.1", `${root}/next`, "new");
  for (const path of readdirSync(`${root}/next`, { recursive: true }) as string[]) {
    // The listing contains folders as well; a dot in the path is what marks a file here.
    if (path.includes(".")) published[path] = [readFileSync(`${root}/next/${path}`, "utf8")];
  }
  expect(await update()).toEqual(["NEW_VERSION_FOUND", "UPDATE_FINISHED"]);
  // Cuts the hash out of the names, as in data-abc.json to data.json, so the expected list doesn't
  // depend on the content.
  const fetched = requests.filter((path) => !path.startsWith("resources/")).map((path) => path.replace(/-\w+/, ""));
  expect(fetched.sort()).toEqual(["assets/data.json", "assets/files.json", "index.html"]);

  start();
  // Follows the names as the page does: the first href in index.html leads to the file list, which
  // holds the hashes of the others. The table then comes from the downloads and a.json still from
  // the package.
  const list = JSON.parse(files.readText(/href="(.+?)"/.exec(files.readText("index.html"))![1]!));
  expect(files.readText(`assets/data-${list.packs.data}.json`)).toContain("new");
  expect(files.readText(`assets/res/a-${list.files["res/a.json"]}.json`)).toBe("A");
});
