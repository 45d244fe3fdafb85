/** What lies behind the main screen, and the small pictures that only it has. */
import { atlas, image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { barGroove, lettering, rect } from "#content/art/kit";
import { horizontal, picture, vertical } from "#content/art/paint";
import { cream, gold, lacquer } from "#content/art/palette";
import { lion } from "#content/art/places/houses";
import { lights, sceneIn } from "#content/art/places/light";
import { place } from "#content/art/places/place";
import { at } from "#content/art/placing";

const [width, height] = [750, 1624];

/** The great street of the capital in the evening. It hangs from the lower edge of the screen, so that the palace always rises above the generals. */
function city(): Picture {
  const near = sceneIn(lights.dusk).plane(0);
  const dais = (y: number, rx: number, fill: string, line = "") =>
    `<ellipse cx="375" cy="${y}" rx="${rx}" ry="${rx * 0.19}" fill="${fill}" ${line}/>`;
  const svg = [
    place("street", { width, height, horizon: 0.505, size: 2.5, bare: true }),
    `<rect y="880" width="${width}" height="744" fill="${vertical(["#3a1014", 0, 0], ["#3a1014", 0.4, 0.55], ["#240a0c", 1, 0.9])}"/>`,
    // The drum's dais.
    dais(1398, 316, "#2a0c0e"),
    dais(1386, 316, vertical("#d8a058", "#7a4424")),
    dais(1382, 302, vertical("#b8402a", "#6a1c16")),
    dais(1380, 270, "none", `stroke="#f0c060" stroke-opacity=".6" stroke-width="2.5"`),
    // Icons and their names stand at both sides.
    `<rect width="${width}" height="${height}" fill="${horizontal(["#2a0c14", 0, 0.5], ["#2a0c14", 0.15, 0], ["#2a0c14", 0.85, 0], ["#2a0c14", 1, 0.5])}"/>`,
    at(48, 1394, 1, lion(near)),
    at(702, 1394, 1, lion(near)),
  ];
  return picture(width, height, svg.join(""));
}

const redPacket = picture(
  64,
  64,
  rect({ x: 10, y: 2, w: 44, h: 60, r: 6 }, `fill="${cream}"`) +
    `<path d="M10 16 Q32 30 54 16" fill="none" stroke="${lacquer[0]}" stroke-width="3"/><circle cx="32" cy="22" r="6" fill="${vertical(...gold)}" stroke="${lacquer[0]}" stroke-width="2.5"/>` +
    lettering("福", { x: 32, y: 55, size: 27, fill: lacquer[0] }),
);

/** Ink with a gold line and round ends, for a number. */
function pill(w: number, h: number): Picture {
  return picture(w, h, rect({ x: 1, y: 1, w: w - 2, h: h - 2, r: h / 2 - 1 }, `fill="#2a1b14" stroke="#c8964a" stroke-width="${h / 18}"`));
}

export default [
  image("ui/main/bg_hall", city()),
  atlas("ui/main/atlas/main", {
    red_packet: redPacket,
    plate_count: pill(160, 40),
    plate_time: pill(100, 24),
    merit_groove: barGroove(32),
    // Dark enough for the white numbers on it.
    merit_bar: picture(40, 26, rect({ x: 0, y: 0, w: 40, h: 26, r: 13 }, `fill="${vertical("#c24a22", "#7e1e10")}"`), {
      left: 14,
      right: 14,
      top: 12,
      bottom: 12,
    }),
    // Level and stars stand on it.
    card_foot: picture(
      8,
      100,
      `<rect width="8" height="100" fill="${vertical(["#140a08", 0, 0], ["#140a08", 0.5, 0.8], ["#140a08", 1, 0.9])}"/>`,
    ),
  }),
];
