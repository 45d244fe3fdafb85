/** Lays an atlas out on pages. The client fetches a page when one of its frames is first needed. */
import type { Sheet } from "#engine/assets/atlas_page";
import type { AtlasSource, BuiltFile, Picture } from "./api";
import { cached } from "./cache";
import { type Box, type Page, packPages } from "./pack";
import { isStretched, pixelSize, scaleOf } from "./quality";
import { renderPixels, svgDocument, withOwnIds } from "./render";
import { ENCODING, encodeWebp, extrude, FIGURE_QUALITY } from "./webp";

/** Pixels around each frame that repeat its edge. */
const RIM = 2;

/** Frames that may share a page. */
interface Group {
  scale: number;
  exact: boolean;
  quality: number | undefined;
  boxes: Box[];
}

/** Each declaration has pages of its own: what a room adds to a shared atlas costs only those who enter the room. */
export async function buildAtlas(path: string, declarations: AtlasSource[], cacheDir: string): Promise<BuiltFile> {
  const frames = allFrames(path, declarations);
  // Names that share a drawing share its place.
  const drawings = new Map<string, string>();
  const groups = new Map<string, Group>();
  for (const [index, declaration] of declarations.entries()) {
    for (const [name, picture] of Object.entries(declaration.frames)) {
      if (drawings.has(drawingOf(picture))) continue;
      drawings.set(drawingOf(picture), name);
      const [scale, exact] = [declaration.figure ? 1 : scaleOf(picture), isStretched(picture)];
      const key = `${index} ${scale} ${exact}`;
      if (!groups.has(key)) groups.set(key, { scale, exact, quality: declaration.figure ? FIGURE_QUALITY : undefined, boxes: [] });
      groups.get(key)!.boxes.push({ name, ...pixelSize(picture, scale) });
    }
  }
  const pages = [...groups.values()].flatMap(({ boxes, ...group }) => packPages(boxes, 2 * RIM).map((page) => ({ ...page, ...group })));
  const places = new Map(pages.flatMap(({ boxes }, page) => boxes.map((box) => [box.name, { ...box, page }] as const)));
  const fileName = path.slice(path.lastIndexOf("/") + 1);
  const sheet: Sheet = {
    pages: pages.map(({ width, height, scale }, i) => ({ image: `${fileName}.${i}.webp`, width, height, scale })),
    frames: {},
  };
  for (const [name, picture] of Object.entries(frames)) {
    const { page, x, y, width, height } = places.get(drawings.get(drawingOf(picture))!)!;
    sheet.frames[name] = { page, at: [x, y, width, height], size: [picture.width, picture.height], borders: picture.borders };
  }
  const files: BuiltFile["files"] = [{ ext: "json", data: JSON.stringify(sheet) }];
  for (const [i, page] of pages.entries()) files.push({ ext: `${i}.webp`, data: await drawPage(page, frames, cacheDir) });
  return { bundlePath: path, type: "atlas", files };
}

const drawingOf = ({ width, height, svg, borders }: Picture): string => `${width} ${height} ${!borders} ${svg}`;

function allFrames(path: string, declarations: AtlasSource[]): Record<string, Picture> {
  const frames: Record<string, Picture> = {};
  for (const [name, picture] of declarations.flatMap((declaration) => Object.entries(declaration.frames))) {
    if (frames[name] && frames[name].svg !== picture.svg) {
      throw new Error(`Atlas "${path}" has two different frames "${name}": rename one of them`);
    }
    frames[name] = picture;
  }
  if (!Object.keys(frames).length) throw new Error(`Atlas "${path}" has no frames: add some or remove it`);
  return frames;
}

function drawPage(page: Page & Pick<Group, "exact" | "quality">, frames: Record<string, Picture>, cacheDir: string): Promise<Buffer> {
  const parts = page.boxes.map(({ name, x, y, width, height }, index) => {
    const picture = frames[name]!;
    const box = `x="${x}" y="${y}" width="${width}" height="${height}"`;
    return `<svg ${box} viewBox="0 0 ${picture.width} ${picture.height}" preserveAspectRatio="none">${withOwnIds(picture.svg, index)}</svg>`;
  });
  const svg = svgDocument(page, page, parts.join("\n"));
  return cached(cacheDir, `${ENCODING} ${page.exact}${page.quality ?? ""} rim ${RIM}\n${svg}`, "webp", async () => {
    const rendered = await renderPixels(svg);
    extrude(rendered, page.boxes, RIM);
    return encodeWebp(rendered, page.exact, page.quality);
  });
}
