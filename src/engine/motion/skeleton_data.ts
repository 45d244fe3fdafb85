import { Asset, findAsset, registerAssetType, SpriteAtlas } from "../assets/assets";
import { assetName } from "../drawing/clip";
import type { Key } from "./keyframes";

/** One picture of a cut-out figure, turning around its joint. */
export interface PartData {
  name: string;
  /** An earlier part that carries this one. */
  parent?: string;
  /** Frame of the figure's atlas; a part without one is a mere joint. */
  frame?: string;
  /** Where the joint sits on the parent's joint, at rest. */
  x?: number;
  y?: number;
  angle?: number;
  sx?: number;
  sy?: number;
  opacity?: number;
  /** Where the joint lies in the picture, 0..1 from the lower left corner; 0.5 by default. */
  ax?: number;
  ay?: number;
  /** Drawing order: higher ones in front; equal ones in the order of the list. */
  z?: number;
}

/** How far a part is from its rest: x, y and angle are added, sx, sy and opacity (1 = as at rest) multiply. */
export type PartKeys = Partial<Record<(typeof channels)[number], Key[]>>;
export const channels = ["x", "y", "angle", "sx", "sy", "opacity"] as const;

export interface MovementData {
  /** Seconds of one cycle. */
  duration: number;
  parts: Record<string, PartKeys>;
}

/** The project's cut-out format: parts of one atlas and how they move. y points up, the origin lies between the feet. */
export interface SkeletonData {
  atlas: { $asset: string };
  parts: PartData[];
  /** Other frames for parts, by skin. */
  skins?: Record<string, Record<string, string>>;
  animations: Record<string, MovementData>;
}

/** A loaded figure, for the component `Skeleton`. */
export class SkeletonAsset extends Asset {
  constructor(
    readonly name: string,
    readonly data: SkeletonData,
    readonly atlas: SpriteAtlas,
  ) {
    super();
    const seen = new Set<string>();
    for (const part of data.parts) {
      if (part.parent && !seen.has(part.parent)) {
        throw new Error(`Figure "${name}": "${part.name}" hangs on "${part.parent}", which must come before it in the list`);
      }
      if (part.frame && !atlas.getFrame(part.frame)) throw new Error(`Figure "${name}": its atlas has no frame "${part.frame}"`);
      seen.add(part.name);
    }
  }
}

registerAssetType("skeleton", async ({ entry, url, reader }) => {
  const data = JSON.parse(await reader.text(url)) as SkeletonData;
  const atlas = findAsset("atlas", data.atlas.$asset.slice("atlas:".length));
  if (!(atlas instanceof SpriteAtlas)) throw new Error(`Figure "${entry.path}" has no atlas: "${data.atlas.$asset}"`);
  await atlas.loadFrames(data.parts.flatMap((part) => part.frame ?? []));
  return new SkeletonAsset(assetName(entry), data, atlas);
});
