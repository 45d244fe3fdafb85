/** How finely a picture is kept. It follows from the picture itself, so that no recipe has to say it. */
import type { Picture } from "./api";

/** From this area on, in design units, a picture is a background or a figure. */
const LARGE = 200_000;
/** Up to this side a picture is a line or a patch of colour that screens stretch. */
const THIN = 16;

/** Pixels per design unit: 1 for backgrounds and figures, 1.5 (a phone's own) for frames, icons and lettering. */
export const scaleOf = ({ width, height, svg }: Picture): number => (width * height >= LARGE && !svg.includes("<text") ? 1 : 1.5);

/** Does it fill most of a screen? */
export const isBackground = ({ width, height }: Picture): boolean => width * height >= 2 * LARGE;

/** Is it shown much larger than it is drawn? */
export const isStretched = ({ width, height, borders }: Picture): boolean => !!borders || Math.min(width, height) <= THIN;

export const pixelSize = ({ width, height }: Picture, scale: number) => ({
  width: Math.ceil(width * scale),
  height: Math.ceil(height * scale),
});
