import { afterEach, expect, test } from "vitest";
import { type AssetEntry, loadBundle, resetAssets, setAssetReader } from "./assets";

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
