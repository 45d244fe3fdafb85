import { afterEach, expect, test, vi } from "vitest";
import { loaded, serveAssets } from "#tests/asset_files";
import { scheduler } from "../time/scheduler";
import { loadBundle, resetAssets, type SpriteAtlas } from "./assets";
import { ASK_AGAIN } from "./ask_again";
import type { Sheet } from "./atlas_page";

const sheet: Sheet = {
  pages: ["first", "second"].map((image) => ({ image, width: 64, height: 64, scale: 1.5 })),
  frames: { coin: { page: 0, at: [4, 4, 32, 32], size: [21, 21] }, horse: { page: 1, at: [4, 4, 30, 15], size: [20, 10] } },
};

async function stable() {
  const prefab = { content: { root: { comps: [{ frame: { $frame: ["icons", "horse"] } }] } }, deps: ["atlas:res/icons"] };
  const { reads, broken } = serveAssets({ res: { "atlas:icons": { content: sheet }, "prefab:stable": prefab } });
  return { broken, bundle: await loadBundle("res"), pages: () => reads.filter((url) => !url.includes(".")) };
}

afterEach(() => {
  resetAssets();
  vi.restoreAllMocks();
});

test("a prefab comes with the pages that it shows; another page is fetched once, when code asks for a frame of it", async () => {
  const { bundle, pages } = await stable();
  await bundle.load("stable", "prefab");
  expect(pages()).toEqual(["res/second"]);
  const atlas = bundle.get("icons", "atlas") as SpriteAtlas;
  expect([atlas.getFrame("coin")!.width, atlas.getFrame("coin")!.height]).toEqual([21, 21]);
  await loaded();
  expect(pages()).toEqual(["res/second", "res/first"]);
});

test("a prefab whose page is lost fails, and can be loaded again", async () => {
  const { bundle, broken } = await stable();
  broken.add("res/second");
  await expect(bundle.load("stable", "prefab")).rejects.toThrow("broken");
  broken.clear();
  await expect(bundle.load("stable", "prefab")).resolves.toBeDefined();
});

test("a page that was lost comes by itself when the network is back", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const { bundle, broken, pages } = await stable();
  broken.add("res/first");
  const atlas = await bundle.load<SpriteAtlas>("icons", "atlas");
  atlas.getFrame("coin");
  for (let round = 0; round < 4; round++) {
    await loaded();
    if (round === 1) broken.clear();
    scheduler.beginFrame();
    scheduler.update(ASK_AGAIN);
  }
  expect(pages()).toEqual(["res/first", "res/first", "res/first"]);
});
