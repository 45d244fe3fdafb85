/** How finely a picture is kept. It follows from the picture itself, so that no recipe has to say it. */
import type { Picture } from "./api";

/** From this area on, in design units, a picture is a scene. */
const LARGE = 200_000;
/** A standing figure is taller than wide, and its line work is worth a phone's own pixels. */
const FIGURE = 250_000;
/** Up to this side a picture is a line or a patch of colour that screens stretch. */
const THIN = 16;

/** Pixels per design unit: 1 for scenes, 1.5 (a phone's own) for figures, frames, icons and lettering. */
export const scaleOf = ({ width, height, svg }: Picture): number =>
  width * height >= (height > width ? FIGURE : LARGE) && !svg.includes("<text") ? 1 : 1.5;

/** Does it fill most of a screen? */
export const isBackground = ({ width, height }: Picture): boolean => width * height >= 2 * LARGE;

/** Is it shown much larger than it is drawn? */
export const isStretched = ({ width, height, borders }: Picture): boolean => !!borders || Math.min(width, height) <= THIN;

export const pixelSize = ({ width, height }: Picture, scale: number) => ({
  width: Math.ceil(width * scale),
  height: Math.ceil(height * scale),
});
