/** The main screen's line-up: a card in the colour of each camp, and the light that carries a forged weapon out of the drum. */
import { atlas } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { goldEdge, rect, star } from "#content/art/kit";
import { between, picture, radial, shadow, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { skeleton } from "#content/data";

const [width, height] = [130, 320];
/** 魏, 蜀, 吴, 群: the land, bright, middle, dark. */
const camps = [
  ["pass", "#86b4e8", "#3f6aa8", "#182a48"],
  ["cliffs", "#9ccf86", "#4a8450", "#18301e"],
  ["river", "#f09a72", "#a83f2a", "#3a120c"],
  ["desert", "#c39ae0", "#754a9a", "#2a1638"],
] as const;

function card([land, bright, middle, dark]: (typeof camps)[number], index: number): Picture {
  const clip = `camp${index}`;
  const svg = [
    rect({ x: 1, y: 1, w: width - 2, h: height - 2, r: 13 }, `fill="${dark}" filter="${shadow({ y: 2, blur: 2 })}"`),
    `<clipPath id="${clip}"><rect x="3" y="3" width="${width - 6}" height="${height - 6}" rx="11"/></clipPath><g clip-path="url(#${clip})">`,
    place(land, { width, height, horizon: 0.37, size: 0.86 }),
    `<rect width="${width}" height="${height}" fill="${vertical([middle, 0, 0.6], [middle, 0.35, 0.5], [dark, 0.8, 0.9], ["#0d0604", 1, 0.95])}"/>`,
    `<circle cx="65" cy="130" r="110" fill="${radial([bright, 0, 0.6], [bright, 0.45, 0.3], [bright, 1, 0])}"/>`,
    "</g>",
    goldEdge({ x: 1, y: 1, w: width - 2, h: height - 2, r: 13 }, 3.5),
    rect({ x: 7, y: 7, w: width - 14, h: height - 14, r: 8 }, `fill="none" stroke="#ffe9b0" stroke-opacity="0.3" stroke-width="1"`),
  ];
  return picture(width, height, svg.join(""), 24);
}

const glow = picture(
  160,
  160,
  `<circle cx="80" cy="80" r="78" fill="${radial(["#fff6d8", 0, 1], ["#ffd98a", 0.4, 0.55], ["#ffb850", 1, 0])}"/>`,
);
const beam = picture(
  120,
  200,
  `<path d="M40 200 L6 0 H114 L80 200 Z" fill="${between(0, 200, ["#fff0b8", 0, 0], ["#ffe08a", 1, 0.85])}"/>`,
);

export default [
  atlas("common/atlas/array", Object.fromEntries(camps.map((camp, i) => [`bg_hero_0${i + 1}`, card(camp, i)]))),
  atlas("spine/main/jump_parts", { glow, beam, spark: picture(28, 28, star(14, 14, 12, "#fff8d0", "none")) }),
  skeleton("spine/main/jump", {
    atlas: { $asset: "atlas:spine/main/jump_parts" },
    parts: [
      { name: "beam", frame: "beam", y: -50, ay: 0 },
      { name: "glow", frame: "glow" },
      ...[-1, 1].map((side) => ({ name: `spark${side}`, frame: "spark", x: side * 30, y: 10 })),
    ],
    animations: {
      wait: {
        duration: 0.7,
        parts: {
          beam: {
            sy: [
              [0, 0.1, "quartOut"],
              [0.3, 0.9],
              [0.7, 1],
            ],
            opacity: [
              [0, 0],
              [0.12, 0.9],
              [0.7, 0],
            ],
          },
          glow: {
            sx: [
              [0, 0.3, "quartOut"],
              [0.35, 1.1],
              [0.7, 1.2],
            ],
            sy: [
              [0, 0.3, "quartOut"],
              [0.35, 1.1],
              [0.7, 1.2],
            ],
            opacity: [
              [0, 1],
              [0.35, 0.9],
              [0.7, 0],
            ],
          },
          "spark-1": {
            x: [
              [0, 0, "quartOut"],
              [0.6, -40],
            ],
            y: [
              [0, 0, "quartOut"],
              [0.6, 60],
            ],
            angle: [
              [0, 0],
              [0.7, 180],
            ],
            opacity: [
              [0, 1],
              [0.4, 1],
              [0.7, 0],
            ],
          },
          spark1: {
            x: [
              [0, 0, "quartOut"],
              [0.6, 40],
            ],
            y: [
              [0, 0, "quartOut"],
              [0.6, 44],
            ],
            angle: [
              [0, 0],
              [0.7, -180],
            ],
            opacity: [
              [0, 1],
              [0.4, 1],
              [0.7, 0],
            ],
          },
        },
      },
    },
  }),
];
