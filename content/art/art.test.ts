import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { atlas, buildArt } from "./api";
import { icon } from "./icons";
import { pack } from "./pack";
import { picture } from "./paint";

let cacheDir: string;
beforeAll(async () => void (cacheDir = await mkdtemp(join(tmpdir(), "art-"))));
afterAll(() => rm(cacheDir, { recursive: true }));

const square = (size: number, fill: string) => picture(size, size, `<rect width="${size}" height="${size}" fill="${fill}"/>`);

test("packed frames stay on the page and keep their distance", () => {
  const boxes = Array.from({ length: 200 }, (_, i) => ({ name: `${i}`, width: 8 + ((i * 37) % 190), height: 6 + ((i * 53) % 140) }));
  const page = pack(boxes)!;
  expect(page.boxes).toHaveLength(boxes.length);
  for (const [i, a] of page.boxes.entries()) {
    expect(a.x >= 2 && a.y >= 2 && a.x + a.width + 2 <= page.width && a.y + a.height + 2 <= page.height).toBe(true);
    for (const b of page.boxes.slice(i + 1)) {
      const apart = a.x + a.width + 2 <= b.x || b.x + b.width + 2 <= a.x || a.y + a.height + 2 <= b.y || b.y + b.height + 2 <= a.y;
      expect(apart, `${a.name} and ${b.name}`).toBe(true);
    }
  }
});

test("an unknown icon is refused with similar names", () => {
  expect(() => icon("trophy-cups")).toThrow(/"trophy-cups".*trophy-cup\b/);
});

test("rooms share an atlas, but not a frame name", async () => {
  const [built, ...others] = await buildArt(
    [atlas("a/b", { red: square(10, "red") }), atlas("a/b", { blue: square(20, "blue") })],
    cacheDir,
  );
  expect(others).toEqual([]);
  const { frames, meta } = JSON.parse(built!.files[0]!.data as string);
  expect(frames.blue.frame).toMatchObject({ w: 40, h: 40 });
  expect(meta).toMatchObject({ image: "b.png", scale: "2" });
  await expect(buildArt([atlas("a/b", { red: square(10, "red") }), atlas("a/b", { red: square(10, "blue") })], cacheDir)).rejects.toThrow(
    /"a\/b".*"red"/,
  );
});

test("an atlas that is too full is named", async () => {
  const frames = Object.fromEntries(Array.from({ length: 5 }, (_, i) => [`big${i}`, square(1020 + i, "red")]));
  await expect(buildArt([atlas("ui/huge", frames)], cacheDir)).rejects.toThrow(/"ui\/huge" does not fit/);
});
