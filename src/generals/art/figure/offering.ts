/** A general who holds out a thing with both hands, instead of his weapon. */
import { contour } from "#content/art/paint";
import { arm } from "./arms";
import { parts } from "./figure";
import type { Look } from "./look";
import { at, lighted } from "./strokes";

/** The middle of the thing, and half its size. */
const [MIDDLE, HALF] = [302, 70];

/** Markup around x = 0, the soles at 535. The thing is a drawing of 100 units that hangs from its own x = 0. */
export function offering(look: Look, thing: string): string {
  // An archer's quiver would be in the way.
  const { cape, mane, hips, body, head } = parts({ ...look, weapon: "scroll", other: undefined });
  const { behind, fingers } = arm(look, { x: HALF - 8, y: MIDDLE + 28, turn: -12, reach: 0.94 }, "right");
  const both = (svg: string): string => lighted(svg) + lighted(`<g transform="scale(-1 1)">${svg}</g>`);
  return (
    `<g filter="${contour()}">${cape}${mane}${hips}${body}${head}${both(behind)}</g>` +
    at(0, MIDDLE - HALF, thing, { scale: HALF / 50 }) +
    `<g filter="${contour()}">${both(fingers)}</g>`
  );
}
