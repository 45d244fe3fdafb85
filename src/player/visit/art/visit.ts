/** A visited city as a staff map: the ground with its grid, and signs for what stands on it. */
import { atlas, image, type Picture } from "#content/art/api";
import { lacquerPlate, rect, roundButton } from "#content/art/kit";
import { icon } from "#content/art/icons";
import { picture, radial, vertical } from "#content/art/paint";

const TILE = 30;
const TILES = 22;
const SIDE = TILE * TILES;

function ground(): Picture {
  const grid = Array.from({ length: TILES - 1 }, (_, i) => `M${(i + 1) * TILE} 0 V${SIDE} M0 ${(i + 1) * TILE} H${SIDE}`).join(" ");
  const trees = [
    [20, 20],
    [76, 48],
    [136, 12],
    [568, 16],
    [510, 52],
    [452, 14],
  ].map(([x, y]) => icon("pine-tree", { x, y, size: 72, color: "#3f5a2c", opacity: 0.75 }));
  const svg =
    `<rect width="${SIDE}" height="${SIDE}" fill="${vertical("#8f9a5c", "#a9a468")}"/>` +
    `<path d="M300 90 H360 L380 ${SIDE} H280 Z M40 330 H620 V372 H40 Z" fill="#d9c08a" fill-opacity="0.6"/>` +
    `<path d="${grid}" stroke="#3c2a22" stroke-opacity="0.13" stroke-width="1.2"/>${trees.join("")}` +
    `<rect width="${SIDE}" height="${SIDE}" fill="${radial(["#2a1710", 0.6, 0], ["#2a1710", 1, 0.22])}"/>`;
  return picture(SIDE, SIDE, svg);
}

const wall = picture(
  TILE,
  TILE,
  `<path d="M0 3 H8 V9 H22 V3 H30 V29 H0 Z" fill="${vertical("#cfc6b4", "#7c6f5e")}" stroke="#3c2a22" stroke-width="1.5"/>` +
    `<path d="M0 16 H30 M0 23 H30 M15 9 V16 M8 16 V23 M22 16 V23 M15 23 V29" stroke="#3c2a22" stroke-opacity="0.45"/>`,
);
const camp = picture(120, 120, lacquerPlate(120, 120, 24).svg + icon("pagoda", { x: 20, y: 18, size: 80 }));
const tower = (symbol: string, tones: readonly string[]): Picture => roundButton(64, symbol, tones);

export default [
  image("ui/personal_info/visit_ground", ground()),
  atlas("ui/personal_info/atlas/visit", {
    token: picture(
      120,
      120,
      rect({ x: 14, y: 14, w: 92, h: 92, r: 14 }, `fill="${vertical("#8a5a3a", "#3c2a22")}" stroke="#e3b355" stroke-width="4"`),
    ),
    building_1000: wall,
    building_1001: camp,
    building_1002: tower("bow-arrow", ["#5f8a4a", "#2c4a24"]),
    building_1003: tower("cannon", ["#7c6f5e", "#3a322a"]),
    building_1004: tower("snowflake-2", ["#4c8fd0", "#1f4670"]),
    building_1005: tower("flame", ["#d6602c", "#7c2410"]),
    building_1006: tower("focused-lightning", ["#9a5fd0", "#48266e"]),
    building_1007: tower("yin-yang", ["#3f8a80", "#17423c"]),
  }),
];
