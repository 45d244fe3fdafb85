import { TextureSource } from "pixi.js";
import { afterEach, expect, test } from "vitest";
import { type AssetEntry, type ImageAsset, loadBundle, resetAssets, setAssetReader, unpackPictures } from "./assets";

const text = (path: string, deps?: string[]): AssetEntry => ({ path, type: "text", file: path, deps });

/** A bundle whose file "slow" comes, or fails, only when the test says so; "quick" is loaded and has one user. */
async function slowBundle() {
  let arrive = (_fine: boolean): void => {};
  const slow = new Promise<string>((done, fail) => (arrive = (fine) => (fine ? done("") : fail(new Error("lost")))));
  const index = JSON.stringify({ name: "res", assets: [text("quick"), text("slow"), text("both", ["text:res/quick", "text:res/slow"])] });
  const never = () => Promise.reject(new Error("only texts are here"));
  setAssetReader({ text: async (url) => (url.endsWith("slow") ? slow : index), image: never, bytes: never });
  const bundle = await loadBundle("res");
  return { bundle, arrive, quick: (await bundle.load("quick", "text")).addRef() };
}

const aMoment = () => new Promise((done) => setImmediate(done));
afterEach(resetAssets);

test.each([
  ["what an asset uses", ["both"], 1],
  ["a part of a list", ["quick", "slow"], 0],
])("%s stays loaded when its last user leaves while the rest is on its way", async (_, paths, references) => {
  const { bundle, arrive, quick } = await slowBundle();
  const loading = bundle.loadList(paths, "text");
  await aMoment();
  quick.decRef();
  arrive(true);
  await loading;
  expect([quick.isValid, quick.refCount]).toEqual([true, references]);
});

test("a failed load holds nothing", async () => {
  const { bundle, arrive, quick } = await slowBundle();
  const loading = bundle.load("both", "text");
  await aMoment();
  arrive(false);
  await expect(loading).rejects.toThrow("lost");
  expect(quick.refCount).toBe(1);
});

test("a screen's pictures are made ready again, also those of what it uses", async () => {
  const prefab = (path: string, dep: string): AssetEntry => ({ path, type: "prefab", file: path, deps: [dep] });
  const assets = [{ path: "map", type: "image", file: "map" }, prefab("part", "image:res/map"), prefab("screen", "prefab:res/part")];
  const ready: TextureSource[] = [];
  setAssetReader({
    text: async (url) => (url.endsWith("bundle.json") ? JSON.stringify({ name: "res", assets }) : "{}"),
    image: async () => new TextureSource(),
    unpack: async (source) => void ready.push(source),
    bytes: () => Promise.reject(new Error("there are none")),
  });
  const bundle = await loadBundle("res");
  await unpackPictures(await bundle.load("screen", "prefab"));
  expect(ready).toEqual([(await bundle.load<ImageAsset>("map", "image")).source]);
});

test("a screen's layout and those that it uses are asked for in one go", async () => {
  const assets = [
    { path: "cell", type: "prefab", file: "cell" },
    { path: "screen", type: "prefab", file: "screen", deps: ["prefab:res/cell"] },
  ];
  const asked: string[] = [];
  let arrive = (): void => {};
  const line = new Promise<void>((done) => (arrive = done));
  const never = () => Promise.reject(new Error("only texts are here"));
  const text = async (url: string): Promise<string> => {
    if (url.endsWith("bundle.json")) return JSON.stringify({ name: "res", assets });
    asked.push(url);
    await line;
    return "{}";
  };
  setAssetReader({ text, image: never, bytes: never });
  const loading = (await loadBundle("res")).load("screen", "prefab");
  await aMoment();
  expect(asked.sort()).toEqual(["res/cell", "res/screen"]);
  arrive();
  await loading;
});
