/*
 * Checks that texts wait for their font slices, with an install function whose promises the tests
 * settle by hand. Each test adds a title to the root, runs frames through `painted`, and settles
 * entries of `asked` in between. The hooks reset the slice state, which the tests share.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { app } from "../scene/app";
import { build } from "../scene/prefab";
import type { FontSlice } from "./font_index";
import { setFontSlices } from "./font_slices";
import { Label } from "./label";
import { RichText } from "./rich_text";
import { paintedTexts, setTextResolution } from "./text_texture";

/**
 * 赤 (U+8D64) is in both "known" and "unneeded"; the first match is fetched, so the order matters.
 * 壁 (U+58C1) is in "block".
 */
const slices: FontSlice[] = [
  { font: "text", file: "text", letters: "赤壁" },
  { font: "title", file: "known", letters: "赤" },
  { font: "title", file: "block", range: [0x5800, 0x58ff] },
  { font: "title", file: "unneeded", range: [0x8d00, 0x8dff] },
];
const asked = new Map<string, { arrive(): void; fail(error: Error): void }>();

beforeEach(() => {
  asked.clear();
  setFontSlices(slices, ({ file }) => new Promise((arrive, fail) => asked.set(file, { arrive, fail })));
  setTextResolution(1);
});

afterEach(() => {
  app.root.destroyAllChildren();
  app.step(0);
  setTextResolution(0);
  setFontSlices([], async () => {});
});

async function painted(): Promise<number> {
  // Lets pending promise callbacks run first, so that the frame sees a settled slice.
  await new Promise((done) => setImmediate(done));
  app.step(0);
  return paintedTexts().shown;
}

function title<T extends Label | RichText>(kind: new () => T): T {
  const type = kind === (Label as unknown) ? "Label" : "RichText";
  return app.root.addChild(build({ name: "title", comps: [{ type, font: "title", size: 40, text: "赤壁" }] })).getComponent(kind)!;
}

test.each([Label, RichText])("a title has its size at once, and shows when all its letters have come (%#)", async (kind) => {
  // Two Han letters, each one size wide: 2 × 40 = 80, with no slice there yet.
  expect(title<Label | RichText>(kind).textWidth).toBe(80);
  expect(await painted()).toBe(0);
  expect([...asked.keys()]).toEqual(["known", "block"]);
  asked.get("known")!.arrive();
  expect(await painted()).toBe(0);
  asked.get("block")!.arrive();
  expect(await painted()).toBe(1);
});

test("a lost slice leaves no text blank, and is asked for again", async () => {
  vi.spyOn(console, "warn").mockImplementationOnce(() => {});
  title(Label).text = "壁";
  await painted();
  asked.get("block")!.fail(new Error("lost"));
  // Emptied so that "block" can only reappear through a second request.
  asked.clear();
  expect(await painted()).toBe(1);
  expect([...asked.keys()]).toEqual(["block"]);
  asked.get("block")!.arrive();
  expect(await painted()).toBe(1);
});
