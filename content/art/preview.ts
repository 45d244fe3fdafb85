/** Shows art while drawing: `node --import tsx content/art/preview.ts out.png src/core/art/common.ts ["common/atlas/common"]` */
import { writeFileSync } from "node:fs";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import type { ArtSource, Picture } from "./api";
import { renderPng, withOwnIds } from "./render";

const [out, file, path] = process.argv.slice(2);
if (!out || !file) throw new Error("Name a picture to write and a recipe file to read");
const { default: sources } = (await import(pathToFileURL(resolve(file)).href)) as { default: ArtSource | ArtSource[] };
const frames = [sources]
  .flat()
  .filter((source) => !path || source.path === path)
  .flatMap((source): [string, Picture][] =>
    source.kind === "atlas" ? Object.entries(source.frames) : source.kind === "image" ? [[source.path, source.picture]] : [],
  );

const width = Math.max(1200, ...frames.map(([, picture]) => picture.width + 20));
let [x, y, row, svg] = [10, 10, 0, ""];
for (const [index, [name, picture]] of frames.entries()) {
  const step = Math.max(picture.width, name.length * 7) + 16;
  if (x + step > width) [x, y, row] = [10, y + row + 34, 0];
  svg += `<svg x="${x}" y="${y}" width="${picture.width}" height="${picture.height}">${withOwnIds(picture.svg, index)}</svg>`;
  svg += `<text x="${x}" y="${y + picture.height + 14}" font-size="12" font-family="Noto Serif SC" fill="#fff">${name}</text>`;
  x += step;
  row = Math.max(row, picture.height);
}
const height = y + row + 30;
writeFileSync(
  out,
  await renderPng(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="#9c6b4c"/>${svg}</svg>`,
  ),
);
