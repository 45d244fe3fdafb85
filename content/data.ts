import type { ClipData } from "#engine/drawing/clip";
import type { ParticleData } from "#engine/motion/particles_data";
import type { SkeletonData } from "#engine/motion/skeleton_data";

/** A JSON asset that is neither prefab nor table; these stand beside the art. */
export interface DataSource {
  kind: "data";
  type: "skeleton" | "clip" | "particle" | "json";
  path: string;
  value: unknown;
}

const declare =
  <T>(type: DataSource["type"]) =>
  (path: string, value: T): DataSource => ({ kind: "data", type, path, value });

/** A figure: `export default skeleton("char/soldier", { atlas: { $asset: "atlas:..." }, parts, ... })`. */
export const skeleton = declare<SkeletonData>("skeleton");
/** An animation clip of nodes and frames. */
export const clip = declare<ClipData>("clip");
/** A particle file. */
export const particle = declare<ParticleData>("particle");
/** Any other JSON. */
export const json = declare<object>("json");
