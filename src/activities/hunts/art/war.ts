/** The commander's tent with its sand table. */
import { atlas, images, type Picture } from "#content/art/api";
import { horizontal, mix, picture, vertical } from "#content/art/paint";
import { behindWindow } from "#content/art/places/place";
import { gold, paperTones } from "#content/art/palette";
import { gate } from "#content/art/scenery";
import { EDGE, framed, glow, hangingLantern, many, pillar, placed } from "../../art/event_scenery";
import { commander, scholar, warFlag } from "../../weekly/art/props";

/** The inside of the menu's frame. */
const [W, H] = [660, 1080];
const [RED, BLUE, GREEN] = ["#c8402a", "#3f6ea8", "#3f8a58"];

const peak = (x: number, y: number, size: number, color: string): string =>
  placed(
    x,
    y,
    size,
    `<path d="M-50 0 L-22 -40 L-10 -30 L8 -68 L30 -26 L38 -32 L56 0 Q0 10 -50 0Z" fill="${color}" ${EDGE}/><path d="M8 -68 L30 -26 L38 -32 L56 0 Q30 5 14 5 L18 -28Z" fill="#000" opacity=".22"/>`,
  );

/** The realm in ink, for a hanging map and as a watermark. */
const chart = (color: string): string =>
  `<g fill="none" stroke="${color}" stroke-linecap="round" stroke-linejoin="round"><path d="M10 70 Q70 20 110 60 T210 50 T330 40 M20 150 Q90 110 150 140 T250 130 T335 110" stroke-width="5"/>` +
  many(8, (i) => `<path d="M${20 + ((i * 83) % 280)} ${30 + ((i * 47) % 150)} l10 -16 l8 10 l6 -8 l10 14" stroke-width="2"/>`) +
  `<path d="M170 80 h18 v16 h-18Z M60 164 h18 v16 h-18Z M280 146 h18 v16 h-18Z" stroke-width="3"/></g>`;

function tent(): Picture {
  const cloth = horizontal("#4a1610", ["#8a2c1a", 0.5], ["#4a1610", 1]);
  const svg = [
    `<rect width="${W}" height="${H}" fill="#3a140e"/>`,
    many(11, (i) => `<rect x="${i * 60}" width="60" height="520" fill="${cloth}"/>`),
    `<rect y="500" width="${W}" height="${H - 500}" fill="${vertical("#5a3a26", "#1c120e")}"/>`,
    many(13, (i) => `<path d="M${i * 55} 500 L${(i - 6) * 130 + 330} ${H}" stroke="#1c0d06" stroke-opacity=".4" stroke-width="2"/>`),
    `<path d="M150 224 H510 V440 H150Z" fill="${vertical("#f0dcae", "#d0b078")}" ${EDGE}/>${placed(158, 234, 1, chart("#7a5a38"))}<path d="M138 216 H522 v12 H138Z M138 436 H522 v12 H138Z" fill="${gold[2]}" ${EDGE}/>`,
    pillar(26, 0, 540, 36) + pillar(W - 26, 0, 540, 36),
    `<rect width="${W}" height="132" fill="${vertical("#1c120e", "#3c2a22")}"/><path d="M0 132 H${W}" stroke="${gold[1]}" stroke-width="3"/>`,
    placed(92, 206, 1, hangingLantern()) + glow(330, 560, 330, "#ffb050", 0.3),
    `<path d="M92 134 V206" stroke="${gold[1]}" stroke-width="3"/>`,
  ];
  return framed(W, H, svg.join(""), 4);
}

function sandTable(): Picture {
  const troops = (x: number, y: number, color: string): string =>
    many(8, (i) =>
      placed(
        x + (i % 4) * 17 - Math.floor(i / 4) * 6,
        y + Math.floor(i / 4) * 15,
        1,
        `<path d="M7 0 V-30" stroke="#2a1408" stroke-width="1.5"/><path d="M-6 0 L-4 -14 H4 L6 0Z" fill="${color}" stroke="#2a1408" stroke-width="1.5"/><circle cy="-18" r="4.5" fill="${mix(color, "#ffffff", 0.4)}" stroke="#2a1408" stroke-width="1.5"/>`,
      ),
    );
  const march = (path: string, head: string, color: string) =>
    `<path d="${path}" fill="none" stroke="${color}" stroke-width="6" stroke-dasharray="12 7"/><path d="${head}" fill="${color}"/>`;
  const svg = [
    placed(126, 336, 1.25, commander()) + `<g transform="translate(446 336) scale(-1.25 1.25)">${scholar()}</g>`,
    `<ellipse cx="310" cy="556" rx="300" ry="20" fill="#000" opacity=".4"/><path d="M44 520 h44 l-8 42 h-30Z M532 520 h44 l-6 42 h-30Z" fill="#4a1a10" ${EDGE}/>`,
    `<path d="M8 486 H612 V528 H8Z" fill="${vertical("#8a2c1a", "#4a140c")}" ${EDGE}/>`,
    many(14, (i) => `<path d="M${28 + i * 41} 518 v-22 h28 v16 h-16 v-8" fill="none" stroke="${gold[1]}" stroke-width="2.5"/>`),
    `<path d="M76 280 H544 L612 486 H8Z" fill="${vertical("#8a5230", "#b9783c")}" ${EDGE}/><path d="M88 292 H532 L590 472 H30Z" fill="${vertical("#c9a468", "#eed8a0")}" ${EDGE}/>`,
    `<path d="M392 293 Q330 330 372 366 Q410 404 296 471 H366 Q452 404 404 362 Q366 330 416 293Z" fill="#6fb0c0" stroke="#3f7a8a" stroke-width="2"/>`,
    peak(146, 332, 0.8, "#7f9a62") + peak(476, 330, 0.9, "#7f9a62") + gate(282, 346, 112, "#5a3a2a") + peak(88, 384, 0.55, "#a08a58"),
    march("M196 420 Q250 410 268 376", "M256 374 l20 -20 l6 28Z", RED) +
      march("M446 408 Q390 404 346 376", "M352 366 l-28 -4 l16 24Z", BLUE),
    placed(312, 300, 0.36, warFlag(GREEN, "吴")) + placed(150, 420, 0.48, warFlag(RED, "蜀")) + placed(496, 412, 0.48, warFlag(BLUE, "魏")),
    troops(100, 442, RED) + troops(190, 450, RED) + troops(462, 440, BLUE),
  ];
  return picture(620, 580, svg.join(""));
}

const paperMap = framed(
  W,
  H,
  `<rect width="${W}" height="${H}" fill="${vertical(...paperTones)}"/><g opacity=".14">${many(3, (i) => placed(0, i * 360, 1.9, chart("#7a5a38")))}</g>`,
  4,
);

/** The ground in which the flags of a result are planted. */
function hill(): Picture {
  const sand = `<path d="M4 96 Q120 10 260 6 Q400 10 516 96 Q260 120 4 96Z" fill="${vertical("#eed8a0", "#a87c44")}" ${EDGE}/>`;
  const ripples = many(
    9,
    (i) => `<path d="M${110 + i * 33} ${50 + ((i * 17) % 40)} q14 -7 30 0" fill="none" stroke="#8a6238" stroke-width="2"/>`,
  );
  return picture(520, 110, sand + ripples + peak(70, 98, 0.9, "#7f9a62") + peak(446, 98, 1, "#7f9a62") + peak(396, 102, 0.55, "#a08a58"));
}

/** Below the window, where only a tall phone shows more than the flags' cloth. */
const camp =
  many(4, (i) => placed(50 + i * 190, 1560, 0.75, warFlag(RED, "汉"))) +
  many(20, (i) => {
    const [x, top] = [i * 38 - 2, 1522 + ((i * 7) % 11)];
    return `<path d="M${x} 1630 V${top + 18} L${x + 18} ${top} L${x + 36} ${top + 18} V1630Z" fill="${i % 2 ? "#54301f" : "#5e3826"}" ${EDGE}/>`;
  }) +
  `<path d="M-4 1570 H754 V1584 H-4Z" fill="#3e2216" ${EDGE}/>`;

export default [
  ...images("ui/weekly_act", {
    bg_camp: behindWindow("camp", camp),
    bg_drill_01: tent(),
    bg_drill_02: paperMap,
    img_sand_table: sandTable(),
  }),
  atlas("ui/weekly_act/atlas/hunts", {
    flag: picture(170, 340, placed(10, 336, 1.7, warFlag(RED, "胜"))),
    hill: hill(),
  }),
];
