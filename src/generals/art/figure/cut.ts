/** Cuts figures into parts that can move. */
import type { Picture } from "#content/art/api";
import { picture } from "#content/art/paint";
import { boundsOf } from "#content/art/render";
import { at } from "./strokes";

export interface Cut {
  frame: Picture;
  /** Where the joint lies in the picture, as `PartData` has it. */
  ax: number;
  ay: number;
}

/** One part as a picture of its own; it turns on `joint`, which is given in the drawing's own units. */
export function cut(svg: string, [x, y]: readonly [x: number, y: number], scale = 1): Cut {
  const bounds = boundsOf(picture(0, 0, svg).svg);
  const [width, height] = [bounds.width * scale, bounds.height * scale];
  return {
    frame: picture(width, height, at(-bounds.x * scale, -bounds.y * scale, svg, { scale })),
    ax: (x - bounds.x) / bounds.width,
    ay: 1 - (y - bounds.y) / bounds.height,
  };
}
