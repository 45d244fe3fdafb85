import { beforeEach, expect, test, vi } from "vitest";
import { loaded, serveAssets } from "#tests/asset_files";
import { type Asset, loadedBundle } from "#engine/assets/assets";
import { ResLoader } from "./res_loader";

let files: ReturnType<typeof serveAssets>;

beforeEach(() => {
  files = serveAssets({
    res: { "text:ui/a": { content: "a" }, "text:commonx/a": { content: "x" }, "text:list": {} },
    common: { "text:atlas/common": { content: "c" } },
    battle: { "text:map": { content: "m" }, "text:ui/a": { content: "battle a" }, "text:view": { deps: ["text:battle/map"] } },
    audio: { "text:bgm": { content: "music" } },
  });
});

/** What a load told its completion, with the bundles and paths that were found. */
async function load(bundle: string | null, path: string | string[]): Promise<unknown> {
  let result: unknown;
  ResLoader.load(bundle, path as string, "text", (error, found) => {
    result = error ? error.message : [found as Asset | Asset[]].flat().map((asset) => `${asset.bundle}:${asset.path}`);
  });
  await loaded();
  return result;
}

test("a path's first segment chooses the bundle, of a list the first that names one", async () => {
  expect(await load(null, "common/atlas/common")).toEqual(["common:atlas/common"]);
  expect(await load(null, "commonx/a")).toEqual(["res:commonx/a"]);
  expect(await load(null, ["ui/a", "battle/map"])).toEqual(["battle:ui/a", "battle:map"]);
  expect(await load("audio", "bgm")).toEqual(["audio:bgm"]);
  const all = vi.fn();
  ResLoader.loadDir(null, "battle", "text", all);
  await loaded();
  expect(all.mock.calls[0]![1]).toHaveLength(3);
});

test("misuse fails at once", () => {
  const untyped = ResLoader as unknown as Record<string, (...args: unknown[]) => void>;
  const end = (): void => {};
  expect(() => untyped["load"]!(null, "a", end)).toThrow("onCompleteCallback is necessary");
  expect(() => untyped["loadDir"]!(null, "a", "text", "end")).toThrow("onCompleteCallback is necessary");
  expect(() => untyped["preLoad"]!(null, "a")).toThrow(" bundle and path is necessary");
  expect(() => ResLoader.load(null, "", "text", end)).toThrow(" path is null or empty string ");
  expect(() => ResLoader.preLoad(null, ["a", ""], "text")).toThrow("one of path array is null or empty string ");
  expect(files.reads).toEqual([]);
});

test("each delivery is one reference, and only delivered ones are given back", async () => {
  const at = (path: string): Asset | null => loadedBundle("battle")?.get(path) ?? null;
  ResLoader.releaseRes("battle", "view");
  await load(null, "battle/view");
  await load(null, "battle/view");
  ResLoader.releaseRes(null, ["battle/view", "battle/nothing"]);
  // Held by the view, not by whoever releases the directory.
  ResLoader.releaseRes("battle", "map");
  expect([at("view")?.refCount, at("map")?.refCount]).toEqual([1, 1]);
  ResLoader.releaseDir(null, "battle");
  expect([at("view"), at("map")]).toEqual([null, null]);

  const end = vi.fn();
  ResLoader.preLoadDir("battle", "/", null, end);
  await loaded();
  expect([end.mock.calls.length, at("view")?.refCount]).toEqual([1, 0]);
  ResLoader.releaseUnuse("battle");
  expect(at("view")).toBeNull();
});

test("an asset that its last holder drops during a load is loaded again", async () => {
  await load(null, "ui/a");
  const found = vi.fn();
  ResLoader.load(null, ["ui/a", "commonx/a"], "text", found);
  await Promise.resolve();
  ResLoader.releaseRes(null, "ui/a");
  await loaded();
  expect((found.mock.calls[0]![1] as Asset[]).map((asset) => [asset.isValid, asset.refCount])).toEqual([
    [true, 1],
    [true, 1],
  ]);
});

test("a bundle that failed, or was released as a whole, is loaded anew", async () => {
  files.broken.add("res/bundle.json");
  expect(await load(null, "ui/a")).toContain("is broken");
  files.broken.clear();
  expect(await load(null, "ui/a")).toEqual(["res:ui/a"]);
  expect(await load(null, "ui/none")).toContain("ui/none");
  ResLoader.releaseAll(null);
  await load(null, "ui/a");
  expect(files.reads.filter((url) => url === "res/bundle.json")).toHaveLength(3);
});
