/** The appraiser in his room, behind a rough stone on the table, between two cabinets. */
import { atlas, images } from "#content/art/api";
import { diagonal, picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { at, many, scatter } from "#content/art/placing";
import { haze, pagoda, range, sun } from "#content/art/scenery";
import { size, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { wall } from "../../collection/pieces/wall";
import { drawings } from "../../pictures/pieces/drawings";

/** The left half of the stone, 130 x 240; jade shows along its crack. */
const half =
  `<path d="M130 6 L84 14 L40 52 L10 128 L22 200 L70 232 L130 234 Z" fill="${diagonal("#a89c88", "#6a6054", "#3c342c")}" stroke="#24120c" stroke-width="3" stroke-linejoin="round"/>` +
  `<path d="M84 14 L70 80 L10 128 M70 80 L84 150 L22 200 M84 150 L70 232" fill="none" stroke="#24120c" stroke-opacity=".4" stroke-width="2.500"/>` +
  `<path d="M130 22 L116 60 L122 84 L96 120 L118 156 L112 184 L130 218 Z" fill="${vertical("#7cd09c", "#f0ffe8", "#4cb080")}"/>`;
const stone = `<g transform="translate(-130 0)">${half}</g><g transform="translate(130 0) scale(-1 1)">${half}</g>`;

const cabinet = (x: number, names: string): string =>
  `<rect x="${x - 66}" y="420" width="132" height="560" fill="#3a180e" stroke="${gold[2]}" stroke-width="2"/>` +
  many(4, (i) => {
    const top = 430 + i * 130;
    return (
      `<rect x="${x - 56}" y="${top}" width="112" height="120" rx="10" fill="${radial("#8a5228", "#2a140a")}" stroke="${gold[2]}"/>` +
      at(x, top + 18, 1, drawings[names.split(" ")[i]!]!)
    );
  });

function room(): string {
  const peaks = [240, 400, 530].map((x, i) => ({ x, height: i === 1 ? 90 : 170, reach: 160 }));
  const view =
    `<rect x="160" y="400" width="430" height="430" fill="${vertical("#1c2450", "#4a4078", "#c9814f")}"/>${sun(450, 500, 34)}` +
    range(peaks, { width: 750, base: 750, bottom: 840, fill: "#2c2444" }) +
    pagoda(250, 740, 90, 4, "#181228");
  return [
    wall(),
    `<clipPath id="window"><circle cx="375" cy="620" r="200"/></clipPath><g clip-path="url(#window)">${view}</g>`,
    `<circle cx="375" cy="620" r="206" fill="none" stroke="#24120c" stroke-width="18"/><circle cx="375" cy="620" r="198" fill="none" stroke="${gold[1]}" stroke-width="3"/>`,
    cabinet(92, "九州鼎 和氏璧 铜奔马 错银壶") + cabinet(658, "传国玉玺 博山炉 珊瑚树 青铜爵"),
    `<g transform="translate(${375 - size.width / 2 - 6} 436)">${standing(everyone.huatuo!).svg}</g>`,
    `<path d="M110 910 H640 L730 1000 H20 Z" fill="${vertical("#7a2814", lacquer[0])}" stroke="${gold[2]}" stroke-width="2"/>`,
    `<path d="M20 1000 H730 V1030 H670 V1300 H630 V1030 H120 V1300 H80 V1030 H20 Z" fill="#4a120a" stroke="${gold[2]}" stroke-width="2"/>`,
    `<path d="M250 910 H500 L530 1000 V1060 H220 V1000 Z" fill="${vertical("#e3b355", "#a8702a")}"/>`,
    haze(375, 820, 190, 170, "#b8ffd0", 0.55),
    `<ellipse cx="375" cy="944" rx="140" ry="22" fill="#3a180e" stroke="${gold[0]}" stroke-width="2"/>`,
    at(375, 712, 1, stone),
    at(196, 878, 1.05, drawings["长生灯"]!) + at(560, 900, 0.9, drawings["石砚"]!),
    many(
      18,
      (i) =>
        `<circle cx="${220 + scatter(i, 1) * 310}" cy="${640 + scatter(i, 2) * 260}" r="${1.5 + scatter(i, 3) * 2.5}" fill="#f0ffe0" opacity=".8"/>`,
    ),
  ].join("");
}

const dark = wall() + `<rect width="750" height="1624" fill="#140a06" opacity=".6"/>` + haze(375, 740, 330, 170, "#ffb860", 0.3);

export default [
  ...images("ui/treasure", { bg_appraisal: picture(750, 1624, room()), bg_appraisal_result: picture(750, 1624, dark) }),
  atlas("ui/treasure/atlas/identify", { img_stone_half: picture(260, 240, half) }),
];
