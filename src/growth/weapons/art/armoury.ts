/** The smithy in which weapons are kept and refined. */
import { atlas, images } from "#content/art/api";
import { icon } from "#content/art/icons";
import { roundButton } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { EDGE, furnace, glow, hangingLantern, many, pillar, placed, tiledRoof } from "#activities/art/event_scenery";

const box = (x: number, y: number, w: number, h: number, fill: string): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${fill}"/>`;

const FLOOR = 690;

/** Arms on the wall: spears, halberds and sabres by turns. */
const armRack =
  many(5, (i) => {
    const head = ["M0 -190 l8 26 -8 12 -8 -12Z", "M-2 -192 q28 14 14 52 h-14Z", "M0 -192 l6 24 h16 l-16 11 -6 7 -6 -18Z"][i % 3];
    return placed(
      i * 26,
      0,
      1,
      `<path d="M0 0 V-156" stroke="#6e4220" stroke-width="6"/><path d="${head}" fill="#dfe4ea" ${EDGE}/><path d="M-8 -134 l8 -16 8 16Z" fill="#d6402c"/>`,
    );
  }) + `<path d="M-22 -104 h148 v11 h-148Z M-22 -30 h148 v11 h-148Z" fill="#8a5a30" ${EDGE}/>`;

/** An open smithy on the evening, its furnace lit; the smith himself moves and stands in the layout. */
function smithy() {
  return picture(
    750,
    1624,
    box(0, 0, 750, 1624, "#24160f") +
      `<g transform="translate(0 330)">${place("mine", { width: 750, height: 370, horizon: 0.62, size: 1.9 })}</g>` +
      box(0, FLOOR - 66, 750, 70, "#3a2218") +
      box(0, FLOOR - 66, 750, 5, "#8a5a30") +
      box(0, FLOOR, 750, 934, vertical("#7a4c30", ["#4a2c1c", 0.12], ["#2a1710", 0.3], "#1c120e")) +
      many(
        7,
        (i) => `<path d="M${i * 150 - 240} ${FLOOR + 190}L${i * 116 + 24} ${FLOOR}" stroke="#24120c" stroke-width="2" opacity=".4"/>`,
      ) +
      box(0, 396, 750, 16, "#5e2a14") +
      box(0, 396, 750, 3, "#b9702a") +
      placed(64, FLOOR + 4, 1, armRack) +
      placed(612, FLOOR + 8, 1.35, furnace()) +
      glow(520, FLOOR + 10, 230, "#ff9a3a", 0.36) +
      icon("barrel", { x: 8, y: FLOOR - 74, size: 92, color: "#a9733c" }) +
      pillar(20, 330, FLOOR + 10, 30) +
      pillar(730, 330, FLOOR + 10, 30) +
      placed(96, 398, 1, hangingLantern()) +
      placed(478, 398, 1, hangingLantern()) +
      tiledRoof(-80, 396, 910, 100) +
      many(
        30,
        (i) =>
          `<circle cx="${380 + ((i * 97) % 320)}" cy="${430 + ((i * 53) % 230)}" r="${1.4 + (i % 3) * 0.8}" fill="#ffc060" opacity="${0.4 + (i % 4) * 0.15}"/>`,
      ),
  );
}

/** A stand with three places. */
const rack = () =>
  picture(
    620,
    250,
    many(2, (i) => box(20 + i * 556, 10, 24, 230, "#5e2a14") + box(i * 556, 232, 64, 18, "#3a1a0c")) +
      many(2, (i) => box(0, 24 + i * 166, 620, 20, vertical("#b9702a", "#6a3414")) + box(0, 24 + i * 166, 620, 3, "#e3b355")),
  );

const PREFIXES = [
  ["sea-dragon", "#3f8f7a"],
  ["tiger-head", "#8a8478"],
  ["eagle-emblem", "#c0402a"],
  ["turtle", "#3a5a8a"],
] as const;

export default [
  ...images("ui/magic", { bg_smithy: smithy(), img_rack: rack() }),
  atlas(
    "ui/magic/atlas/magic",
    Object.fromEntries(PREFIXES.map(([sign, color], i) => [`icon_prefix_${i + 1}`, roundButton(76, sign, [color, "#1c120e"])])),
  ),
];
