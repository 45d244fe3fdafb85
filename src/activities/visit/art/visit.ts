/** The visit hunt's map, which shows where its clouds have parted, and its frames. */
import { atlas, images, type Picture } from "#content/art/api";
import { itemFrame, lettering, rect } from "#content/art/kit";
import { blur, picture, vertical } from "#content/art/paint";
import { behindWindow, place } from "#content/art/places/place";
import { gold } from "#content/art/palette";
import { framed, placed } from "../../art/event_scenery";
import { bamboo, cottage, scholar } from "../../weekly/art/props";

/** The sides of a cell, of the map under the regions, and of the whole board. */
const [CELL, MAP, BOARD] = [82, 410, 598];

/** A lake in the morning; the scholar who lives there waits on its near bank. */
const map =
  place("lake", { width: MAP, height: MAP, focus: 0.56, horizon: 0.5, size: 1.55, light: "gold" }) +
  `<path d="M0 330 Q120 300 230 350 T410 352 V410 H0Z" fill="${vertical("#b9c478", "#7f9c58")}"/>` +
  placed(84, 366, 0.8, cottage()) +
  placed(26, 372, 0.9, bamboo()) +
  placed(190, 400, 0.58, scholar()) +
  placed(398, 420, 0.6, bamboo("#1f5238"));

function board(): Picture {
  const at = (BOARD - MAP) / 2;
  const rim = rect({ x: at - 2, y: at - 2, w: MAP + 4, h: MAP + 4, r: 4 }, `fill="none" stroke="${gold[1]}" stroke-width="3"`);
  const ground = `<rect width="${BOARD}" height="${BOARD}" fill="${vertical("#4a352a", "#24160f")}"/>`;
  return framed(BOARD, BOARD, `${ground}<svg x="${at}" y="${at}" width="${MAP}" height="${MAP}">${map}</svg>${rim}`, 4);
}

const tile = { x: 1, y: 1, w: CELL - 2, h: CELL - 2, r: 6 };

const clouded = picture(
  CELL,
  CELL,
  rect(tile, `fill="${vertical("#5f9a8c", "#2f6258")}" fill-opacity=".93" stroke="#1c3a34" stroke-width="2"`) +
    rect({ x: 5, y: 5, w: 72, h: 72, r: 4 }, `fill="none" stroke="#cfe6cc" stroke-opacity=".35"`) +
    `<path d="M20 56 C8 54 10 38 22 40 C20 22 44 18 48 33 C58 24 72 34 65 44 C76 44 74 56 66 56Z" fill="#eef4e0"/>` +
    `<path d="M48 33 C50 44 36 47 34 39 C33 34 40 32 41 37 M22 40 C29 41 28 49 22 49 M65 44 C61 51 53 49 55 43" fill="none" stroke="#5f9a8c" stroke-width="2" stroke-linecap="round"/>` +
    `<path d="M28 63 H60" stroke="#eef4e0" stroke-opacity=".6" stroke-width="3" stroke-linecap="round"/>`,
);

const visited = picture(
  CELL,
  CELL,
  rect(tile, `fill="none" stroke="#fff6dc" stroke-opacity=".45" stroke-width="1.5"`) +
    rect({ x: 59, y: 59, w: 18, h: 18, r: 3 }, `fill="#b3261a" fill-opacity=".8"`) +
    lettering("访", { x: 68, y: 74, size: 16, fill: "#fff6dc" }),
);

const ring = { x: 11, y: 11, w: 78, h: 78, r: 7 };
const light = picture(
  100,
  100,
  rect(ring, `fill="none" stroke="#ffc23a" stroke-width="9" filter="${blur(3.5)}"`) +
    rect(ring, `fill="#fff0b8" fill-opacity=".3" stroke="#fff6d0" stroke-width="4"`),
);

const frames = Array.from({ length: 13 }, (_, i) => [`frame_visit_lv${i + 1}`, itemFrame(i + 1, 72)]);

export default [
  ...images("ui/weekly_act", {
    bg_visit: behindWindow("summit", placed(0, 1620, 2.2, bamboo("#2f6a4a")) + placed(750, 1620, 2.6, bamboo("#2f6a4a"))),
    bg_visit_board: board(),
  }),
  atlas("ui/weekly_act/atlas/visit", { img_visit_01: visited, img_visit_02: clouded, light, ...Object.fromEntries(frames) }),
];
