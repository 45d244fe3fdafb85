/** The pictures of honour that the display and the results share. */
import type { Picture } from "#content/art/api";
import { lettering, star } from "#content/art/kit";
import { blur, picture, radial, shadow, vertical } from "#content/art/paint";
import { lacquer } from "#content/art/palette";
import { at, metal, shape, tone } from "#generals/art/figure/strokes";

const EDGE = "#2a1008";

/** A star on a shield, 40 x 47 times the scale; one that is still to be won is dark. */
export function shield(won: boolean, scale = 1): Picture {
  const size = 72 * scale;
  const glow = won ? `<circle r="36" fill="${radial(["#ffd060", 0.3, 0.7], ["#ffd060", 1, 0])}"/>` : "";
  const svg =
    glow +
    shape("M0 -23Q10 -17 20 -17V2Q19 16 0 24Q-19 16 -20 2V-17Q-10 -17 0 -23Z", won ? metal : "#6a5646", 1.4, "#1c120e") +
    shape("M0 -18Q8 -13 16 -13V2Q15 13 0 19.5Q-15 13 -16 2V-13Q-8 -13 0 -18Z", won ? vertical("#c8452a", lacquer[1]) : "#2a1b14", 0) +
    (won ? tone("M0 -18Q-8 -13 -16 -13V2Q-15 13 0 19.5Z", "#ffffff", 0.1) : "") +
    star(0, 0, 12.5, won ? vertical("#fffbe0", "#ffd040") : "#54423a", won ? "#6a2008" : "none", 0.8);
  return picture(size, size, at(size / 2, size / 2, svg, { scale }));
}

export const goldLetters = vertical(["#fffef0", 0.15], ["#ffe070", 0.5], ["#f09a20", 0.9]);

/** Heavy brush letters, centred on x and standing on y. */
export function brush(text: string, x: number, y: number, size: number, fill = goldLetters, rim = "#8a2a0c"): string {
  const layer = (edge: string, line: number): string => lettering(text, { x, y, size, fill, edge, line });
  return `<g filter="${shadow({ y: 5, blur: 4, opacity: 0.6 })}">${layer(EDGE, size * 0.15)}</g>${layer(rim, size * 0.085)}${layer(fill, size * 0.018)}`;
}

/** A wide stroke of ink that frays towards both ends, around the origin. */
export function inkStroke(width: number, height: number, color: string): string {
  const hairs = Array.from({ length: 15 }, (_, i) => {
    const y = (i / 14 - 0.5) * height * 0.9;
    const reach = (seed: number): number => (width / 2) * (0.97 - Math.abs(y / height) * 0.42 - ((i * seed) % 5) * 0.035);
    return `<path d="M${-reach(7)} ${y + 6}Q0 ${y - height * 0.15} ${reach(3)} ${y - 6}Q0 ${y + height * 0.15} ${-reach(7)} ${y + 6}Z"/>`;
  });
  return `<g fill="${color}" filter="${blur(0.6)}">${hairs.join("")}</g>`;
}
