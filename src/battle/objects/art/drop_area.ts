/** Shows where the player may drop, until the first unit stands. */
import { atlas } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { skeleton } from "#content/data";
import type { Key } from "#engine/motion/keyframes";
import { shape } from "#generals/art/figure/strokes";
import { DROP_AREA } from "../field";
import { centred } from "./kit/shapes";

const ATLAS = "battle/common/field";
const SECONDS = 1.6;
/** The sheet is drawn this much smaller than it is shown. */
const STRETCH = 2;
const [width, height] = [DROP_AREA.width / STRETCH, DROP_AREA.height / STRETCH];
const ARROWS = [-220, 0, 220].map((x) => ({ name: `arrow${x}`, frame: "arrow", x, y: 90 }));

const swell = (rest: number, peak: number): Key[] => [
  [0, rest, "sineInOut"],
  [SECONDS / 2, peak, "sineInOut"],
  [SECONDS, rest],
];

const fill = vertical(["#c8ffb0", 0, 0.42], ["#8ae080", 1, 0.14]);
const chevron = (y: number): string => shape(`M-24 ${y}l24 -20l24 20v12l-24 -19l-24 19Z`, "#f4ffdc", 2, "#2f6a2c");

export default [
  atlas(ATLAS, {
    sheet: picture(
      width,
      height,
      `<rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="8" fill="${fill}" stroke="#f4ffdc" stroke-width="2.2" stroke-dasharray="10 6"/>`,
    ),
    arrow: centred(56, 60, chevron(-6), chevron(14)),
    hint: centred(
      340,
      64,
      `<rect x="-166" y="-28" width="332" height="56" rx="28" fill="#1c120e" fill-opacity="0.78" stroke="#e3b355" stroke-width="2"/>`,
      lettering("点击此区域下兵", { x: 0, y: 12, size: 36, fill: "#ffe9c0" }),
    ),
  }),
  skeleton("battle/common/drop_area", {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts: [{ name: "sheet", frame: "sheet", sx: STRETCH, sy: STRETCH }, ...ARROWS, { name: "hint", frame: "hint", y: -20 }],
    animations: {
      newAnimation: {
        duration: SECONDS,
        parts: { sheet: { opacity: swell(1, 0.55) }, ...Object.fromEntries(ARROWS.map(({ name }) => [name, { y: swell(0, 26) }])) },
      },
    },
  }),
];
