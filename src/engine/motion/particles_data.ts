import { Asset, loadNamedFrames, registerAssetType, type SpriteFrame } from "../assets/assets";
import { assetName, type FrameRef, frameOf } from "../drawing/clip";

/** Chosen anew for every particle, between two values. */
export type Range = number | [low: number, high: number];

/** A particle system as its file describes it. Lengths in design units, times in seconds, angles counter-clockwise. */
export interface ParticleData {
  frame: FrameRef;
  /** Particles born each second while it runs; a `burst` is born at once at the start. */
  rate?: number;
  burst?: number;
  /** How long it gives birth; without end by default when there is a rate. */
  duration?: number;
  life: Range;
  /** The box around the origin in which they are born. */
  width?: number;
  height?: number;
  /** Direction (90 is up) and speed at birth, then what pulls them. */
  direction?: Range;
  speed?: Range;
  gravityX?: number;
  gravityY?: number;
  /** From birth to death. */
  scale?: [from: Range, to: Range];
  opacity?: [from: Range, to: Range];
  angle?: Range;
  /** Degrees a second. */
  spin?: Range;
  /** "#rrggbb" */
  color?: string;
  /** Adds its light to what lies below. */
  glow?: boolean;
}

/** A loaded particle file, for the component `Particles`. */
export class ParticleAsset extends Asset {
  constructor(
    readonly name: string,
    readonly data: ParticleData,
    readonly frame: SpriteFrame,
  ) {
    super();
  }
}

registerAssetType("particle", async ({ entry, url, reader }) => {
  const data = JSON.parse(await reader.text(url)) as ParticleData;
  await loadNamedFrames(data);
  return new ParticleAsset(assetName(entry), data, frameOf(data.frame, entry.path));
});
