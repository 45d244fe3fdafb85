import { Asset, type AssetEntry, findAsset, loadNamedFrames, registerAssetType, SpriteAtlas, type SpriteFrame } from "../assets/assets";
import type { Key } from "../motion/keyframes";

/** A frame of an atlas, as content names it. */
export interface FrameRef {
  $frame: [atlas: string, frame: string];
}

/**
 * A clip as its file describes it. Nodes are named by their path below the animated node ("" is that node itself);
 * a property is the node's ("scale", "angle", "opacity", "x") or that of a component ("Sprite.fillRange").
 */
export interface ClipData {
  /** Seconds of one cycle. */
  duration: number;
  speed?: number;
  /** Plays until it is stopped, unless the player says otherwise. */
  loop?: boolean;
  nodes?: Record<string, Record<string, Key[]>>;
  /** Pictures that change: [time, frame]. */
  frames?: Record<string, [time: number, frame: FrameRef][]>;
  events?: ClipCall[];
}

/** A method that is called on the animated node's components when the clip comes past. */
export interface ClipCall {
  time: number;
  call: string;
  args?: unknown[];
}

export interface FrameKeys {
  node: string;
  keys: { time: number; frame: SpriteFrame }[];
}

/** A loaded clip: what moves how, for the component `Animation`. */
export class Clip extends Asset {
  readonly calls: ClipCall[];
  constructor(
    public name: string,
    readonly data: Omit<ClipData, "frames">,
    readonly frames: FrameKeys[] = [],
  ) {
    super();
    this.calls = [...(data.events ?? [])].sort((a, b) => a.time - b.time);
  }
  get duration(): number {
    return this.data.duration;
  }
}

/** A clip that shows all frames of an atlas in their order, by default within one second; it holds the atlas. */
export function clipFromFrames(atlas: SpriteAtlas, name: string, framesPerSecond = atlas.frameNames.length): Clip {
  const keys = atlas.frameNames.map((frame, i) => ({ time: i / framesPerSecond, frame: atlas.getFrame(frame)! }));
  const clip = new Clip(name, { duration: keys.length / framesPerSecond }, [{ node: "", keys }]);
  clip.uses.push(atlas.addRef());
  return clip;
}

/** The last part of an asset's path. */
export const assetName = (entry: AssetEntry): string => entry.path.slice(entry.path.lastIndexOf("/") + 1);

/** The frame that a loaded asset's data names; its atlas is among the asset's dependencies. */
export function frameOf(ref: FrameRef, user: string): SpriteFrame {
  const atlas = findAsset("atlas", ref.$frame[0]);
  const frame = atlas instanceof SpriteAtlas ? atlas.getFrame(ref.$frame[1]) : null;
  if (!frame) throw new Error(`"${user}" shows the frame "${ref.$frame.join(":")}", which does not exist`);
  return frame;
}

registerAssetType("clip", async ({ entry, url, reader }) => {
  const { frames, ...data } = JSON.parse(await reader.text(url)) as ClipData;
  await loadNamedFrames(frames);
  const tracks = Object.entries(frames ?? {}).map(([node, keys]) => ({
    node,
    keys: keys.map(([time, ref]) => ({ time, frame: frameOf(ref, entry.path) })),
  }));
  return new Clip(assetName(entry), data, tracks);
});
