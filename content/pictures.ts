import type { ArtSource, Picture } from "./art/api";

const atlases = new Map<string, Record<string, Picture>>();
const images = new Map<string, Picture>();

/** Makes sizes and nine-slice insets known to prefabs; the build calls it before it reads them. */
export function announcePictures(sources: ArtSource[]): void {
  for (const source of sources) {
    if (source.kind === "atlas") atlases.set(source.path, { ...atlases.get(source.path), ...source.frames });
    if (source.kind === "image") images.set(source.path, source.picture);
  }
}

/** The picture behind "common/atlas/common:btn_main" (atlas and frame) or "main_scene/ui/bg_sky" (image). */
export function pictureOf(frame: string): Picture | undefined {
  const colon = frame.indexOf(":");
  return colon < 0 ? images.get(frame) : atlases.get(frame.slice(0, colon))?.[frame.slice(colon + 1)];
}

export const hasAtlas = (path: string): boolean => atlases.has(path);
