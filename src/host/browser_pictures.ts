import { TextureSource } from "pixi.js";
import { app, AppEvent } from "#engine/scene/app";

/** For so many frames a decoded picture waits to be drawn; after that it was only fetched ahead. */
const PATIENCE = 300;
/** So many bytes of them may wait at once, the newest first: whole bundles are fetched ahead behind the main screen. */
const WAITING_BYTES = 24e6;

/** Pictures whose pixels the graphics card hasn't taken yet, each with the same picture still packed. */
const waiting = new Map<TextureSource, { decoded: ImageBitmap; packed: HTMLImageElement; since: number }>();

/** The file of each picture, for when its pixels are needed once more. */
const files = new WeakMap<TextureSource, Blob>();

const isDrawn = (source: TextureSource): boolean => Object.values(source._gpuData).some(Boolean);

/**
 * Makes a picture file ready for the renderer; `size` is in design units. It is decoded beside the game's thread, and the
 * decoded copy is kept only until it has been drawn. Should the graphics card need it again, it is taken from the file.
 */
export async function decodePicture(file: Blob, size?: { width: number }, into?: TextureSource): Promise<TextureSource> {
  const [decoded, packed] = await Promise.all([createImageBitmap(file, { premultiplyAlpha: "premultiply" }), packedImage(file)]);
  const { width, height } = decoded;
  // Smaller steps keep frames and icons smooth where they are shown small; backgrounds and figures never are.
  const source = into ?? new TextureSource({ width, height, autoGenerateMipmaps: !size || width > Math.ceil(size.width) });
  if (source.destroyed) {
    decoded.close();
    return source;
  }
  source.resource = decoded;
  source.uploadMethodId = "image";
  source.alphaMode = "premultiply-alpha-on-upload";
  // What hasn't been drawn for long leaves the graphics card.
  source.autoGarbageCollect = true;
  source.update();
  files.set(source, file);
  if (!waiting.size) app.events.on(AppEvent.AFTER_DRAW, dropDecoded, waiting);
  waiting.set(source, { decoded, packed, since: app.frame });
  return source;
}

/** Decodes a picture anew that was let go undrawn: the frame that shows it would stand still for that. */
export async function unpackPicture(source: TextureSource): Promise<void> {
  const file = files.get(source);
  if (file && !waiting.has(source) && !isDrawn(source)) await decodePicture(file, undefined, source);
}

function packedImage(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  return new Promise<HTMLImageElement>((resolve, reject) => {
    image.addEventListener("load", () => resolve(image));
    image.addEventListener("error", () => reject(new Error("The file is no picture")));
    image.src = URL.createObjectURL(file);
  }).finally(() => URL.revokeObjectURL(image.src));
}

function dropDecoded(): void {
  let room = WAITING_BYTES;
  for (const [source, { decoded, packed, since }] of [...waiting].reverse()) {
    if (!isDrawn(source) && !source.destroyed && app.frame - since < PATIENCE) {
      room -= decoded.width * decoded.height * 4;
      if (room >= 0) continue;
    }
    if (!source.destroyed) source.resource = packed;
    decoded.close();
    waiting.delete(source);
  }
  if (!waiting.size) app.events.off(AppEvent.AFTER_DRAW, dropDecoded, waiting);
}
