import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import sharp from "sharp";
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Sheet } from "#engine/assets/atlas_page";
import { type ArtSource, atlas, buildArt, image } from "./api";
import { icon } from "./icons";
import { packPages } from "./pack";
import { picture } from "./paint";

let cacheDir: string;
beforeAll(async () => void (cacheDir = await mkdtemp(join(tmpdir(), "art-"))));
afterAll(() => rm(cacheDir, { recursive: true }));

const square = (size: number, fill: string) => picture(size, size, `<rect width="${size}" height="${size}" fill="${fill}"/>`);

async function built(...sources: ArtSource[]): Promise<{ sheet: Sheet; pages: Buffer[] }> {
  const [sheet, ...pages] = (await buildArt(sources, cacheDir))[0]!.files.map((file) => file.data);
  return { sheet: JSON.parse(sheet as string) as Sheet, pages: pages as Buffer[] };
}

test("frames that outgrow a page spill onto the next, stay on it and keep their distance", () => {
  const boxes = Array.from({ length: 300 }, (_, i) => ({ name: `${i}`, width: 8 + ((i * 37) % 190), height: 6 + ((i * 53) % 140) }));
  boxes.splice(100, 0, { name: "wide", width: 1500, height: 20 });
  const pages = packPages(boxes, 2);
  expect(pages.flatMap((page) => page.boxes.map((box) => box.name)).sort()).toEqual(boxes.map((box) => box.name).sort());
  expect(pages.filter((page) => Math.max(page.width, page.height) > 1024).map((page) => page.boxes.length)).toEqual([1]);
  for (const page of pages) {
    for (const [i, a] of page.boxes.entries()) {
      expect(a.x >= 2 && a.y >= 2 && a.x + a.width + 2 <= page.width && a.y + a.height + 2 <= page.height).toBe(true);
      const touching = page.boxes
        .slice(i + 1)
        .filter((b) => a.x + a.width + 2 > b.x && b.x + b.width + 2 > a.x && a.y + a.height + 2 > b.y && b.y + b.height + 2 > a.y);
      expect(touching, a.name).toEqual([]);
    }
  }
  expect(() => packPages([{ name: "endless", width: 5000, height: 9 }], 2)).toThrow(/"endless" is larger/);
});

test("an unknown icon is refused with similar names", () => {
  expect(() => icon("trophy-cups")).toThrow(/"trophy-cups".*trophy-cup\b/);
});

test("rooms share an atlas, but neither a page nor a frame name", async () => {
  const { sheet } = await built(atlas("a/b", { red: square(21, "red") }), atlas("a/b", { blue: square(20, "blue") }));
  expect(sheet.frames).toMatchObject({ red: { page: 0, at: [4, 4, 32, 32], size: [21, 21] }, blue: { page: 1 } });
  await expect(built(atlas("a/b", { red: square(10, "red") }), atlas("a/b", { red: square(10, "blue") }))).rejects.toThrow(/"a\/b".*"red"/);
});

test("a sliced frame keeps its exact colour, up to its edge and beyond", async () => {
  const paper = { ...square(40, "#f6ead0"), borders: { left: 8, top: 8, right: 8, bottom: 8 } };
  const { sheet, pages } = await built(atlas("a/c", { paper }));
  const [x, y, width, height] = sheet.frames.paper!.at;
  const around = { left: x - 1, top: y - 1, width: width + 2, height: height + 2 };
  const pixels = await sharp(pages[0]!).extract(around).raw().toBuffer();
  expect(new Set(pixels.toString("hex").match(/.{8}/g))).toEqual(new Set(["f6ead0ff"]));
});

test.each([
  ["an icon", 100, 150],
  ["a background", 500, 500],
])("%s of %i units has %i pixels", async (_, units, pixels) => {
  const [file] = await buildArt([image("a/d", square(units, "red"))], cacheDir);
  expect(await sharp(file!.files[0]!.data).metadata()).toMatchObject({ format: "webp", width: pixels });
});
