/** The ladder's mountain: a palace at the top, and terraces among clouds all the way down. */
import { atlas, image, images, type Picture } from "#content/art/api";
import { lettering, roundButton, verdict } from "#content/art/kit";
import { horizontal, mix, picture, radial, shadow, vertical } from "#content/art/paint";
import { gold, ink, lacquer } from "#content/art/palette";
import { hall, hut, pavilion } from "#content/art/places/houses";
import { cloudSea, land, peaks } from "#content/art/places/land";
import { crane, ox, person } from "#content/art/places/life";
import { lights, sceneIn, type Tint } from "#content/art/places/light";
import { place } from "#content/art/places/place";
import { pine, tree } from "#content/art/places/plants";
import { put } from "#content/art/places/spots";
import { at } from "#content/art/placing";
import { MOUNTAIN_HEIGHT as H } from "../terraces";

/**
 * The width of the whole mountain; the stairs and the slopes are centred on its half, 375.
 */
const W = 750;
/**
 * Attributes to be spliced into an SVG tag, so a space has to stand before them. They give the
 * stonework one common outline.
 */
const EDGE = `stroke="#2f1a10" stroke-width="2" stroke-linejoin="round"`;
/**
 * Calls draw with 0 to count - 1 and joins the results with nothing between them, so it serves for
 * whole tags as well as for pieces of path data.
 */
const each = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");

/** What stands on the slopes, from the clouds down to the village at the mountain's foot; each row lies a terrace lower. */
const slopes: ((near: Tint) => string)[] = [
  (near) => put("-150 8 1.1, -128 42 0.8, 150 6 0.9, 128 46 1.1", () => pine(near)) + at(96, 58, 0.7, crane(near)),
  (near) => put("-148 10 0.8, 150 8 1.2, 130 48 0.8", () => pine(near)) + at(-132, 44, 0.5, hall(near, { width: 76, storeys: 2 })),
  (near) => put("-152 8 1, -126 46 0.9, 150 6 1", () => pine(near)) + at(122, 52, 0.66, pavilion(near)),
  (near) => put("-146 26 1.1, 142 20 0.9", (i) => tree(near, "#7a9a4e", i + 2)) + put("118 44 0.8, -112 54 0.7", () => pine(near)),
  (near) =>
    put("-146 22 0.9, -118 46 0.8, 150 24 0.8", (i) => tree(near, "#8aa04c", i + 5, i === 1 ? "#f7a0b6" : "")) +
    at(118, 50, 0.8, hut(near)),
  (near) =>
    put("-130 18 0.8, 132 14 0.8", () => hut(near)) +
    put("-152 30 0.9, 152 32 0.9", (i) => tree(near, "#8aa04c", i + 1)) +
    at(-100, 56, 0.8, ox(near, person(near, "#3f8a9a", { hat: "straw" }))) +
    put("96 52 0.8, 118 60 0.8", (i) => person(near, i ? "#c85a3a" : "#4a6a9a", { hat: "straw", thing: "pole" })),
];

/** Above, cliffs stand in the clouds; below, hills are green. */
function slope(draw: (typeof slopes)[number], i: number): string {
  const s = sceneIn(lights.dawn, -150);
  // Goes by the position in slopes: 0 to 2 stand in clouds, 3 to 5 on green land. An entry
  // inserted near the top pushes a cliff terrace down into the hills.
  const high = i < 3;
  // Shifts from grey rock to green by a quarter for each terrace: 0 for the first, 0.5 for i = 2,
  // 1 for i = 4.
  const color = mix("#7c7a70", "#6a8a4c", i / 4);
  // Swaps the two numbers from one terrace to the next, so that neighbours differ in outline: i =
  // 0 gives left 98 and right 70, i = 1 the reverse.
  const [left, right] = i % 2 ? [98, 70] : [70, 98];
  const far = { color, steep: 0.7 };
  // Terraces lie 236 apart, the first at 1010 and the last at 1010 + 5 × 236 = 2190. SVG paints in
  // the order of the text, so the order of these pieces is their depth: mist over the terrace
  // above, far peaks, more mist, the near ground, and last what stands on it. The first terrace
  // takes a thinner mist, 0.4 instead of 1.
  return at(
    W / 2,
    1010 + i * 236,
    2.3,
    // Hides the foot of what stands above.
    s.mist(-34, 70, i ? 0.4 : 1) +
      peaks(s.plane(0.66), far, `-90 60 ${right} 70, 20 60 ${60 + i * 4} 60, 108 60 ${left} 74`) +
      s.mist(30, 70, 0.8) +
      (high
        ? cloudSea(s, 26, 19, i + 3) + peaks(s.plane(0.14), { color, steep: 1 }, "-172 170 172 100, 172 170 172 100")
        : land(s.plane(0.3), 2, color, { seed: i, swell: 5 }) + land(s.plane(0.12), 30, color, { seed: i + 4, swell: 6, depth: 110 })) +
      draw(s.plane(0.04)),
  );
}

/**
 * Nine courses of stone, 36 high, run down from the top whatever the foot is; with a top of 410
 * they end at 734. Odd courses are shifted by 36, half a stone, so the joints don't line up. The
 * posts stand 41 apart, and the last one covers 740 to 749, just inside the width of 750.
 */
const wall = (top: number, foot: number): string =>
  `<rect y="${top}" width="${W}" height="${foot - top}" fill="${vertical("#a89a8c", "#7c7068")}"/>` +
  each(
    9,
    (row) =>
      `<path d="M0 ${top + row * 36} H${W}${each(11, (i) => ` M${i * 72 + (row % 2) * 36} ${top + row * 36} v36`)}" stroke="#4c443e" stroke-opacity=".45" stroke-width="2"/>`,
  ) +
  each(19, (i) => `<rect x="${i * 41 + 2}" y="${top - 30}" width="9" height="30" fill="#e6d2a8"/>`) +
  `<path d="M0 ${top - 20} H${W} M0 ${top} H${W}" stroke="#e6d2a8" stroke-width="6"/>`;

/**
 * The stairs widen from 170 at the top to 250 at the foot. Each of the 20 steps begins 2 further
 * left and is 4 wider than the one above, which follows the sloping sides exactly: 20 × 2 = 40,
 * from 290 to 250. A different number of steps needs different offsets. Between 410 and 910 the
 * steps lie 25 apart.
 */
const flight = (top: number, foot: number): string =>
  `<path d="M290 ${top} H460 L500 ${foot} H250Z" fill="#d8c096" ${EDGE}/><path d="M335 ${top} H415 L432 ${foot} H318Z" fill="${lacquer[0]}"/>` +
  each(
    20,
    (i) =>
      `<path d="M${290 - i * 2} ${top + (i * (foot - top)) / 20} h${170 + i * 4}" stroke="#3a2210" stroke-opacity=".3" stroke-width="3"/>`,
  );

/**
 * What comes later covers what comes before: the summit, then the wall, the stairs on the wall,
 * and the terraces over them. Wall and stairs take the same 410 and 910 and have to be moved
 * together. The height is the one from terraces, so the picture grows with it.
 */
const mountain = picture(
  W,
  H,
  `<rect width="${W}" height="${H}" fill="#d8c0a4"/>` +
    place("summit", { width: W, height: 620, focus: 0.54, horizon: 0.5, size: 2.7 }) +
    wall(410, 910) +
    flight(410, 910) +
    slopes.map(slope).join(""),
);

/** A round stone floor on its crag, which ends behind the plate with the name. */
const terrace = picture(
  250,
  176,
  `<path d="M8 34 L24 120 L60 144 L84 170 L128 154 L170 174 L196 140 L228 116 L242 34Z" fill="${horizontal("#86644c", "#4c3428")}" ${EDGE}/>` +
    `<path d="M3 28 v14 a122 24 0 0 0 244 0 v-14Z" fill="${vertical("#b99a68", "#8a6a48")}" ${EDGE}/>` +
    `<ellipse cx="125" cy="28" rx="122" ry="25" fill="${radial("#f6ead0", "#d0b684")}" ${EDGE}/>` +
    `<ellipse cx="125" cy="28" rx="92" ry="17" fill="none" stroke="${lacquer[0]}" stroke-width="3" opacity=".7"/>`,
);

/** Down to the right. */
const stairs = picture(
  220,
  270,
  `<path d="M4 10${each(11, () => " h18 v21")} h14 v24 h-44 L4 62Z" fill="${vertical("#b99a68", "#7d5a40")}" ${EDGE}/>` +
    each(12, (i) => `<rect x="${2 + i * 17.6}" y="${6 + i * 21}" width="23" height="7" rx="2" fill="#f1dfb4" ${EDGE}/>`),
);

/**
 * Pole, cloth and lettering share the centre line x = 32. The lower edge is notched, rising to 78
 * between corners at 92.
 */
const ownFlag = picture(
  64,
  150,
  `<rect x="30" y="6" width="4" height="144" fill="#3a2210"/><path d="M8 14 H56 V92 L32 78 L8 92Z" fill="${vertical("#4f9a76", "#245a44")}" stroke="${gold[1]}" stroke-width="3"/>` +
    `<rect x="3" y="10" width="58" height="6" rx="3" fill="${gold[1]}"/>${lettering("我", { x: 32, y: 62, size: 40, fill: "#fff6d8" })}`,
);

/** White, for the tab to tint. */
const tabText = (text: string): Picture => picture(200, 52, lettering(text, { x: 100, y: 39, size: 38, fill: "#ffffff" }));

/**
 * The colours of the cloth are spread into the gradient from top to bottom. The point ends at 250
 * of 260, which leaves some room for the shadow beneath it.
 */
const pennant = (cloth: readonly string[], metal: string): Picture =>
  picture(
    190,
    260,
    `<path d="M10 6 H180 V222 L95 250 L10 222Z" fill="${vertical(...cloth)}" stroke="${metal}" stroke-width="5" filter="${shadow()}"/>`,
  );

/**
 * The border is 3 wide and centred on the edge of the rectangle, so 1.5 of it lies outside. The
 * inset of 2 keeps it within the picture.
 */
const row = (fill: string, edge: string): Picture =>
  picture(606, 132, `<rect x="2" y="2" width="602" height="128" rx="12" fill="${fill}" stroke="${edge}" stroke-width="3"/>`);

/**
 * Code finds these pictures by their keys, in part by keys it puts together: PvpMatchTopPlayer
 * adds the rank to "g_qxzb_rank0", and the pennants serve the ranks 1 to 3. A renamed key has to
 * be changed there too.
 */
export default [
  image("ui/match/bg_ladder", mountain),
  ...images("ui/match", { bg_fuben_rank01: row("#fdf4e0", "#c9a970"), bg_fuben_rank02: row("#ffe6a8", "#bd4408") }),
  atlas("ui/match/atlas/match", { terrace, stairs, own_flag: ownFlag }),
  atlas("ui/match/atlas/match", {
    txt_fuben_txt06: tabText("进攻记录"),
    txt_fuben_txt07: tabText("防守记录"),
    txt_fuben_txt08: tabText("每日奖励"),
    txt_fuben_txt09: tabText("赛季奖励"),
    bg_fuben_win: verdict(true),
    bg_fuben_lost: verdict(false),
    g_qxzb_rank01: pennant(lacquer, gold[1]),
    g_qxzb_rank02: pennant(["#34506e", "#1a2a40"], "#c6ccd4"),
    g_qxzb_rank03: pennant(["#35583f", "#1a3022"], "#d08a50"),
  }),
  atlas("ui/adventure_rank/adventure_rank", { bg_fuben_NO04: roundButton(64, "", ink) }),
];
