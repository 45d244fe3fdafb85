/** Small people of the crowd, 290 high with a hat: heads and hands are large, so that they stay clear at a third of that. */
import { contour } from "#content/art/paint";
import { fist } from "./arms";
import { head, headBack } from "./head";
import { type Look, skinOf } from "./look";
import { at, cloth, darker, lighted, lighter, limb, shape, stroke } from "./strokes";

export interface SmallLook extends Look {
  cloth: string;
}

const inked = (svg: string): string => `<g filter="${contour(1.4)}">${lighted(svg)}</g>`;

const lapels = ({ accent, cloth: main }: SmallLook): string =>
  shape("M-20 -108 L4 -68 L26 -106 L34 -102 L-8 -34 L-18 -38 L-2 -60 L-30 -103 Z", "#f6ead0", 3) +
  shape("M12 -28 L32 -30 L40 2 L24 8 Z", cloth(accent), 3) +
  stroke("M-38 -14 L-42 0 M-6 -10 V5", darker(main, 0.5), 3, 0.6);

const breastplate = ({ accent }: SmallLook): string =>
  shape("M-36 -100 C-16 -90 16 -90 36 -100 L46 -44 H-46 Z", cloth("#8a8f96"), 3.4) +
  stroke("M-38 -82 Q0 -72 38 -82 M-42 -64 Q0 -54 42 -64", darker("#8a8f96", 0.55), 3) +
  stroke("M-14 -92 V-48 M16 -92 V-48", lighter(accent, 0.3), 4);

/** A short coat, its limbs and the head, each around the joint it turns on. */
export function smallParts(look: SmallLook, grip = 90): Record<"head" | "body" | "arm" | "leg", string> {
  const { palm, fingers } = fist(look);
  const { accent, cloth: main } = look;
  return {
    head: inked(headBack(look) + head(look)),
    body: inked(
      shape("M-34 -104 C-14 -114 14 -114 34 -104 C46 -70 52 -36 56 -2 C30 10 -30 10 -56 -2 C-52 -36 -46 -70 -34 -104 Z", cloth(main), 4) +
        (look.dress === "armour" ? breastplate(look) : lapels(look)) +
        shape("M-50 -42 C-20 -32 24 -32 50 -42 L53 -22 C26 -12 -22 -12 -53 -22 Z", cloth(accent), 3.4),
    ),
    arm: inked(
      shape(limb([0, 34, 11], [0, 52, 10], [0, 62, 10]), cloth(skinOf(look)), 3.6) +
        shape("M-17 0 C-16 -18 16 -18 17 0 L20 40 C8 47 -8 47 -20 40 Z", cloth(main), 4) +
        stroke("M-18 36 C-8 42 8 42 18 36", accent, 5) +
        at(0, 66, palm + fingers, { turn: grip, scale: 0.95 }),
    ),
    leg: inked(
      shape("M-17 -64 H17 L13 -12 H-13 Z", cloth("#6a4c38"), 4) +
        stroke("M-13 -34 L13 -28 M-12 -22 L12 -16", "#eadab4", 5) +
        shape("M-18 -14 C-8 -18 10 -18 20 -10 C30 -6 30 2 26 4 H-18 Z", cloth("#d3a458"), 3.6),
    ),
  };
}

/** He stands between x = -80 and 80 on y = 0; `held` runs upwards through his fist. */
export function smallFigure(look: SmallLook, held: string): string {
  const { head: top, body, arm, leg } = smallParts(look, -16);
  return (
    at(-26, 0, leg) +
    at(24, 0, leg) +
    at(0, -43, body) +
    at(0, -187, top) +
    `<g transform="translate(-40 -129) scale(-1 1) rotate(-16)">${arm}</g>` +
    at(59, -66, held) +
    at(40, -129, arm, { turn: -16 })
  );
}
