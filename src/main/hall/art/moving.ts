/** What moves on the main screen: the forge drum and three buttons of the activity column. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { roundButton, star } from "#content/art/kit";
import { between, picture, radial, shadow, vertical } from "#content/art/paint";
import { cream, gold, lacquer } from "#content/art/palette";
import { skeleton } from "#content/data";
import type { Key } from "#engine/motion/keyframes";
import type { MovementData, PartData } from "#engine/motion/skeleton_data";
import { SIDE, sideName } from "../../art/labelled";

const buttons = {
  ui_recommend01: ["open-treasure-chest", "限时礼包"],
  ui_recommend02: ["crown-coin", "首充"],
  ui_recommend03: ["ink-brush", "签到"],
} as const;

/** Rays of light that turn behind the button. */
const rays = picture(
  120,
  120,
  `<circle cx="60" cy="60" r="58" fill="${radial(["#ffe9a0", 0.5, 0.9], ["#ffd25e", 1, 0])}"/>` +
    Array.from(
      { length: 10 },
      (_, i) =>
        `<path d="M60 60 L50 0 H70 Z" fill="${between(2, 40, ["#fff3c0", 0, 0], ["#fff3c0", 1, 0.75])}" transform="rotate(${i * 36} 60 60)"/>`,
    ).join(""),
);
const spark = picture(28, 28, star(14, 14, 12, "#fff8d0", "none"));
const name = (text: string): Picture => picture(SIDE.width, 34, sideName(text, 25));
const sign = (symbol: string): Picture =>
  picture(60, 60, `<g filter="${shadow({ y: 2, blur: 1.5 })}">${icon(symbol, { x: 8, y: 7, size: 44, color: cream })}</g>`);

const twinkle = (start: number): Key[] => [
  [0, 0],
  [start, 0],
  [start + 0.3, 1, "sineInOut"],
  [start + 0.7, 0],
];
const calm: MovementData = {
  duration: 2,
  parts: {
    rays: {
      angle: [
        [0, 0],
        [2, 72],
      ],
      opacity: [[0, 0.35]],
    },
    sign: {
      sx: [
        [0, 1, "sineInOut"],
        [1, 1.04, "sineInOut"],
        [2, 1],
      ],
      sy: [
        [0, 1, "sineInOut"],
        [1, 1.04, "sineInOut"],
        [2, 1],
      ],
    },
    spark1: { opacity: [[0, 0]] },
    spark2: { opacity: [[0, 0]] },
  },
};
const eager: MovementData = {
  duration: 2,
  parts: {
    rays: {
      angle: [
        [0, 0],
        [2, 72],
      ],
      opacity: [
        [0, 0.8, "sineInOut"],
        [1, 1, "sineInOut"],
        [2, 0.8],
      ],
    },
    sign: {
      angle: [
        [0, 0],
        [0.1, 12],
        [0.25, -12],
        [0.4, 9],
        [0.55, -6],
        [0.7, 0],
      ],
      sx: [
        [0, 1],
        [0.1, 1.12],
        [0.7, 1],
      ],
      sy: [
        [0, 1],
        [0.1, 1.12],
        [0.7, 1],
      ],
    },
    spark1: {
      opacity: twinkle(0.2),
      angle: [
        [0, 0],
        [2, 90],
      ],
    },
    spark2: {
      opacity: twinkle(1.1),
      angle: [
        [0, 0],
        [2, -90],
      ],
    },
  },
};

const column = Object.entries(buttons).flatMap(([key, [symbol, text]]) => {
  const path = `spine/activity/parts/${key}`;
  const parts: PartData[] = [
    { name: "rays", frame: "rays", y: SIDE.discY, sx: 0.86, sy: 0.86 },
    { name: "disc", frame: "disc", y: SIDE.discY },
    { name: "sign", frame: "sign", y: SIDE.discY },
    { name: "spark1", frame: "spark", x: 30, y: 42 },
    { name: "spark2", frame: "spark", x: -30, y: -6, sx: 0.7, sy: 0.7 },
    { name: "name", frame: "name", y: SIDE.nameY },
  ];
  return [
    atlas(path, { rays, spark, disc: roundButton(SIDE.disc), sign: sign(symbol), name: name(text) }),
    skeleton(`spine/activity/${key}`, { atlas: { $asset: `atlas:${path}` }, parts, animations: { 1: calm, 2: eager } }),
  ];
});

/** The drum's skin in its lacquered body, seen from the front. */
function drum(): Picture {
  const studs = Array.from({ length: 20 }, (_, i) => {
    const angle = (i / 20) * 2 * Math.PI;
    return `<circle cx="${(100 + 81 * Math.cos(angle)).toFixed(1)}" cy="${(100 + 81 * Math.sin(angle)).toFixed(1)}" r="4.4" fill="${vertical(...gold)}" stroke="#5a2d12" stroke-width="1"/>`;
  });
  const svg =
    `<circle cx="100" cy="100" r="94" fill="${vertical(...gold)}" filter="${shadow({ y: 5, blur: 4 })}"/>` +
    `<circle cx="100" cy="100" r="88" fill="${vertical(...lacquer)}"/>${studs.join("")}` +
    `<circle cx="100" cy="100" r="72" fill="${vertical(...gold)}"/><circle cx="100" cy="100" r="68" fill="${radial(["#fffaf0", 0], ["#f3e2bc", 0.7], ["#d9bf8a", 1])}"/>` +
    `<g opacity="0.9">${icon("dragon-spiral", { x: 56, y: 56, size: 88, color: "#a8351f" })}</g>`;
  return picture(200, 200, svg);
}
const stick = picture(
  120,
  36,
  `<path d="M10 14 H92 V22 H10 Z" fill="${vertical("#b9814c", "#6a3a1c")}" stroke="#2b1512" stroke-width="2.5" stroke-linejoin="round"/>` +
    `<circle cx="98" cy="18" r="14" fill="${vertical("#e0603c", "#8c2414")}" stroke="#2b1512" stroke-width="2.5"/>` +
    `<path d="M10 12 h10 v12 h-10 Z" fill="${vertical(...gold)}" stroke="#2b1512" stroke-width="2"/>`,
);
const wave = picture(
  220,
  220,
  `<circle cx="110" cy="110" r="98" fill="none" stroke="${radial(["#ffe9a0", 0.8, 0], ["#ffe9a0", 0.94, 0.9], ["#ffe9a0", 1, 0])}" stroke-width="22"/>`,
);

/** Two beats, one of each stick, and a pause. */
const beat = (at: number, turn: number): Key[] => [
  [0, 0],
  [Math.max(0.01, at - 0.18), -turn, "quadIn"],
  [at, turn * 0.6, "quadOut"],
  [at + 0.25, 0],
];
const beats = [0.3, 0.62];
const skin: Key[] = [
  [0, 1],
  ...beats.flatMap((at): Key[] => [
    [at, 1],
    [at + 0.04, 0.955],
    [at + 0.16, 1],
  ]),
];
const drumming: MovementData = {
  duration: 1.6,
  parts: {
    drum: { sx: skin, sy: skin },
    wave: {
      opacity: [
        [0, 0],
        [0.62, 0, "hold"],
        [0.63, 0.9],
        [1.2, 0],
      ],
      sx: [
        [0, 0.8],
        [0.62, 0.8],
        [1.2, 1.2],
      ],
      sy: [
        [0, 0.8],
        [0.62, 0.8],
        [1.2, 1.2],
      ],
    },
    left: { angle: beat(beats[0]!, -26) },
    right: { angle: beat(beats[1]!, 26) },
  },
};

/** One strong beat of both sticks, for the forge at work. */
const strike: MovementData = {
  duration: 0.5,
  parts: {
    drum: {
      sx: [
        [0, 1],
        [0.12, 1],
        [0.16, 0.92, "quadOut"],
        [0.32, 1.03],
        [0.5, 1],
      ],
      sy: [
        [0, 1],
        [0.12, 1],
        [0.16, 0.92, "quadOut"],
        [0.32, 1.03],
        [0.5, 1],
      ],
    },
    wave: {
      opacity: [
        [0, 0],
        [0.12, 0, "hold"],
        [0.13, 1],
        [0.5, 0],
      ],
      sx: [
        [0, 0.8],
        [0.12, 0.8, "quartOut"],
        [0.5, 1.35],
      ],
      sy: [
        [0, 0.8],
        [0.12, 0.8, "quartOut"],
        [0.5, 1.35],
      ],
    },
    left: {
      angle: [
        [0, -30, "quadIn"],
        [0.12, 20, "quadOut"],
        [0.35, -34],
        [0.5, -30],
      ],
    },
    right: {
      angle: [
        [0, 30, "quadIn"],
        [0.12, -20, "quadOut"],
        [0.35, 34],
        [0.5, 30],
      ],
    },
  },
};

export default [
  ...column,
  atlas("spine/main/parts", { drum: drum(), stick, wave }),
  skeleton("spine/main/drum", {
    atlas: { $asset: "atlas:spine/main/parts" },
    parts: [
      { name: "wave", frame: "wave" },
      { name: "drum", frame: "drum" },
      { name: "left", frame: "stick", x: -104, y: 66, angle: -28, ax: 0.12 },
      { name: "right", frame: "stick", x: 104, y: 66, angle: 28, sx: -1, ax: 0.12 },
    ],
    animations: { animation1: strike, animation2: drumming },
  }),
];
