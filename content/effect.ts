import type { Key } from "#engine/motion/keyframes";
import type { ParticleData } from "#engine/motion/particles_data";
import { clip, type DataSource, particle } from "./data";
import { elements } from "./jsx/elements";
import { picture, prefab, type PrefabSource } from "./prefab";

const moved = ["x", "y", "angle", "scale", "scaleX", "scaleY", "opacity"] as const;

/** One picture of an effect. Each of its places and looks is a number, or keys: [seconds, value, easing to the next]. */
export type Layer = Partial<Record<(typeof moved)[number], number | Key[]>> & {
  /** A frame of the atlas of lights, or "atlas:frame". */
  frame: string;
  color?: string;
  /** For frames with borders. */
  w?: number;
  h?: number;
};

/** Particles of an effect, born around a point of it. */
export type Spray = Omit<ParticleData, "frame"> & { frame: string; x?: number; y?: number };

export interface EffectOptions {
  seconds: number;
  /** Starts again at its end, until it is taken away. */
  loop?: boolean;
  /** Of a beam: it runs so far from its origin to the right, and is stretched from that length. */
  length?: number;
  /** Drawn over the layers. */
  sprays?: Spray[];
  /** Where the prefab lies, "effect" by default, and the atlas of the frames that name none. */
  folder?: string;
  atlas?: string;
  /** A further component on its root. */
  script?: string;
  /** Colours are added to what lies below: for dark backgrounds. */
  light?: boolean;
  layers: (Layer | Layer[])[];
}

/** An effect that `EffectManager.showEft(name)` plays: its prefab "effect/<name>" and the clip that moves its pictures. */
export function effect(name: string, options: EffectOptions): (PrefabSource | DataSource)[] {
  const { seconds, loop, length, light, layers, sprays = [], script, folder = "effect", atlas = "effect/atlas/light" } = options;
  const path = `${folder}/clip/${name}`;
  const inAtlas = (frame: string): string => (frame.includes(":") ? frame : `${atlas}:${frame}`);
  const nodes: Record<string, Record<string, Key[]>> = {};
  const pictures = layers.flat().map((layer, i) => {
    const { frame, color, w, h } = layer;
    const part = `${frame.slice(frame.indexOf(":") + 1)}${i}`;
    const still: Record<string, number> = {};
    for (const property of moved) {
      const value = layer[property];
      if (typeof value === "number") still[property] = value;
      else if (value) (nodes[part] ??= {})[property] = value;
    }
    const { scale, scaleX = scale ?? 1, scaleY = scale ?? 1, ...place } = still;
    return elements.sprite({
      name: part,
      frame: inAtlas(frame),
      color,
      w,
      h,
      scale: scaleX === 1 && scaleY === 1 ? undefined : [scaleX, scaleY],
      ...place,
    });
  });
  const comps = light ? [{ type: "Light" }] : [];
  const files: DataSource[] = [];
  const clouds = sprays.map(({ x, y, frame, ...data }, i) => {
    const file = `${folder}/particles/${name}_${i}`;
    files.push(particle(file, { ...data, frame: picture(inAtlas(frame)) as ParticleData["frame"] }));
    return elements.particles({ name: `spray${i}`, x, y, data: file });
  });
  const beam = length === undefined ? {} : { w: length, ax: 0 };
  const root = elements.animation({ name, clips: [path], playOnLoad: true, comps, script, ...beam, children: [pictures, clouds] });
  return [clip(path, { duration: seconds, loop, nodes }), ...files, prefab(`${folder}/${name}`, root)];
}

export interface SparkOptions {
  count: number;
  color: string;
  /** How far they fly. */
  reach: number;
  seconds: number;
  delay?: number;
  size?: number;
  frame?: string;
}

/** Sparks that fly apart from the middle, one after the other by a hair. */
export function sparks({ count, color, reach, seconds, delay = 0, size = 0.5, frame = "spark" }: SparkOptions): Layer[] {
  return Array.from({ length: count }, (_, i) => {
    // The golden angle spreads any number evenly without a pattern.
    const angle = i * 2.39996;
    const far = reach * (0.65 + (0.35 * ((i * 7) % 5)) / 4);
    const start = delay + (i % 3) * 0.04;
    const end = start + seconds * (0.7 + (0.3 * ((i * 3) % 4)) / 3);
    return {
      frame,
      color,
      x: [
        [start, Math.cos(angle) * far * 0.15, "quartOut"],
        [end, Math.cos(angle) * far],
      ],
      y: [
        [start, Math.sin(angle) * far * 0.15, "quartOut"],
        [end, Math.sin(angle) * far],
      ],
      scale: [
        [start, size],
        [end, size * 0.25],
      ],
      opacity: [
        [start, 0, "hold"],
        [start + 0.001, 255],
        [start + (end - start) * 0.5, 255],
        [end, 0],
      ],
    };
  });
}
