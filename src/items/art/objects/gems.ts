/** The dungeon's gems: one cut for each. */
import { many } from "#content/art/placing";
import { body, both, etch, hollow, made, type Material, oval, polygon, stand, tilt, trim } from "#treasures/pictures/pieces/craft";
import { glint, shine } from "./finish";

/** A flat table amid facets. */
const cut = (stone: Material, table: Material, corners: number, wide = 1): string =>
  `<g transform="translate(0 50) scale(${wide} 1) translate(0 -50)">` +
  made(
    stone,
    table,
    body(polygon(corners, 46)),
    etch(
      many(corners, (i) => {
        const angle = ((i + 0.5) * 2 * Math.PI) / corners;
        return `M${(46 * Math.sin(angle)).toFixed(1)} ${(50 - 46 * Math.cos(angle)).toFixed(1)}L0 50`;
      }),
    ),
    trim(polygon(corners, 27)),
    shine("M-14 40l8 -9", 3.6),
  ) +
  `</g>`;

const cuts: Record<string, string> = {
  青玉: made(
    "ice",
    "jade",
    body("M-40 58q-4 -34 26 -42q34 -10 50 22q12 34 -18 48q-44 14 -58 -28Z"),
    trim("M-28 52q2 -20 20 -24q14 -2 18 6q-20 0 -26 24q-8 6 -12 -6Z"),
    shine("M-26 44q5 -12 14 -15", 4),
  ),
  翡翠: cut("jade", "jade", 8, 0.82),
  碧玺: made(
    "ice",
    "bronze",
    tilt(
      24,
      made(
        "bronze",
        "ice",
        body("M0 -4l18 16v70l-18 16l-18 -16v-70Z"),
        trim("M0 -4l18 16h-36Z"),
        etch("M-6 12v78M7 12v78"),
        shine("M-13 20v36", 3.4),
      ),
    ),
  ),
  蓝晶: cut("blue", "ice", 12),
  紫晶: cut("violet", "violet", 6),
  琥珀: made(
    "amber",
    "gold",
    body("M2 0q34 34 34 60a36 36 0 0 1 -72 0q0 -26 38 -60Z"),
    hollow(oval(0, 50, 4.5) + oval(0, 61, 4) + oval(0, 74, 7, 9)),
    both(`<path d="M2 58l14 -8M2 62h16M2 66l14 10" stroke="#24120c" stroke-width="2" opacity=".8"/>`),
    shine("M-24 62q0 -14 10 -26", 4),
  ),
  赤玉: made(
    "red",
    "pink",
    body("M0 94L-44 44Q-46 12 -20 12Q-6 12 0 26Q6 12 20 12Q46 12 44 44Z"),
    etch("M0 26l-22 20l22 48l22 -48ZM-44 44l22 2M44 44l-22 2M-20 12l-2 34M20 12l2 34"),
    shine("M-36 38q0 -14 10 -18", 4),
  ),
  金刚石: made(
    "ice",
    "white",
    body("M-28 16h56l20 24l-48 54l-48 -54Z"),
    trim("M-28 16h56l-12 24h-32Z"),
    etch("M-48 40h96M-16 40l16 54l16 -54M-28 16l12 24M28 16l-12 24"),
    shine("M-36 36l10 -12", 3.4),
    glint(34, 16, 13),
  ),
  夜明珠: made(
    "white",
    "gold",
    body(oval(0, 50, 35)),
    made("ice", "ice", trim("M-20 72a30 30 0 0 0 50 -20a35 35 0 0 1 -50 20Z")),
    shine("M-23 44q4 -14 18 -18", 5),
    stand(),
    glint(36, 12, 13),
  ),
};

export const gems: Record<string, string> = Object.fromEntries(Object.entries(cuts).map(([name, drawing]) => [`地宫${name}`, drawing]));
