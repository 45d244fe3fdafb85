/** Stone and roofs, and how they grow grander with a building's tier. */
import { vertical } from "#content/art/paint";
import { ink } from "#generals/art/figure/look";
import { both, cloth, darker, disc, metal, shape, stroke, tone } from "#generals/art/figure/strokes";
import { box, GOLD, times } from "./shapes";

export interface Tier {
  level: number;
  /** Stone from above, in its hollows, and from the front. */
  top: string;
  hollow: string;
  side: string;
  roof: string;
}

export const TIERS: readonly [Tier, Tier, Tier] = [
  { level: 1, top: "#dcc596", hollow: "#b89c6c", side: "#94744e", roof: "#5c7a78" },
  { level: 2, top: "#ddd0b4", hollow: "#b4ac9a", side: "#8c7f6e", roof: "#41618f" },
  { level: 3, top: "#f4eee0", hollow: "#e3b355", side: "#7c8090", roof: "#d9962f" },
];
export const STONE = TIERS[1];

/** A tiled roof with swept eaves that ends at y. */
export function roof(y: number, w: number, h: number, color: string): string {
  const outline = `M${-w / 2} ${y - h * 0.36}Q${-w * 0.3} ${y - h * 0.3} ${-w * 0.22} ${y - h}H${w * 0.22}Q${w * 0.3} ${y - h * 0.3} ${w / 2} ${y - h * 0.36}Q${w * 0.46} ${y} ${w * 0.36} ${y}H${-w * 0.36}Q${-w * 0.46} ${y} ${-w / 2} ${y - h * 0.36}Z`;
  const ribs = Math.round(w / 9);
  const rib = (i: number): string => {
    const out = (i / (ribs - 1) - 0.5) * 2 * w;
    return stroke(`M${out * 0.19} ${y - h + 2}Q${out * 0.23} ${y - h * 0.35} ${out * 0.36} ${y - 2}`, darker(color, 0.42), 1.1, 0.8);
  };
  const eaves = `M${-w * 0.47} ${y - h * 0.27}Q${-w * 0.44} ${y - 1.6} ${-w * 0.36} ${y - 1.6}H${w * 0.36}Q${w * 0.44} ${y - 1.6} ${w * 0.47} ${y - h * 0.27}`;
  const ridge = `M${-w * 0.27} ${y - h - 6}l${w * 0.05} 3.5H${w * 0.22}l${w * 0.05} -3.5l-1 8H${-w * 0.27 + 1}Z`;
  return shape(outline, cloth(color), 1.7) + times(ribs, rib) + stroke(eaves, GOLD, 1.6) + shape(ridge, metal, 1.3);
}

/** The platform that a building stands on, from `top` to `foot`. */
export function plinth({ level, top: upper, side }: Tier, w: number, top: number, foot: number, front = 10): string {
  const blocks = Math.round(w / 14);
  return [
    tone(`M${-w / 2 + 4} ${top + 6}h${w + 3}V${foot + 4}H${-w / 2 + 4}Z`, ink, 0.26),
    box(-w / 2, top, w, foot - top, side, 1.7, 3),
    box(-w / 2, top, w, foot - top - front, upper, 1.4, 3),
    times(blocks - 1, (i) => stroke(`M${-w / 2 + ((i + 1) * w) / blocks} ${foot - front + 1}v${front - 2}`, darker(side, 0.3), 1.1)),
    level > 2 ? both(box(w / 2 - 7, foot - front - 3, 8, front + 3, metal, 1.2) + disc(w / 2 - 3, foot - front - 5, 3, GOLD, 1.1)) : "",
  ].join("");
}

/** A stretch of the outer wall; its width is a multiple of 15. */
export function rampart(w: number): string {
  const [left, merlons] = [-w / 2, Math.round(w / 15)];
  const joints = times(merlons, (i) => `M${left + i * 15 + 7} -3v9M${left + i * 15} 6v9`);
  return [
    tone(`M${left} 15h${w}v9h${-w}Z`, ink, 0.26),
    box(left, -27, w, 16, "#c6bfac", 1.5, 0),
    times(merlons, (i) => box(left + i * 15 + 3, -32, 9, 7, STONE.top, 1.1, 0.5)),
    box(left, -13, w, 29, vertical("#a09684", "#756c60"), 1.6, 0),
    stroke(`M${left} -3h${w}M${left} 6h${w}${joints}`, "#5c5448", 1, 0.8),
    times(
      merlons,
      (i) => box(left + i * 15 + 2.5, -20, 10, 10, "#a9a08e", 1.2, 0.5) + box(left + i * 15 + 3.2, -19.3, 8.6, 3, "#ece6d6", 0, 0),
    ),
  ].join("");
}
