/** A plot in the wilds, overgrown with three kinds of thorns. */
import { EDGE, many, placed } from "#activities/art/event_scenery";
import { digger } from "#activities/weekly/art/props";
import { pine, rock } from "#battle/objects/art/kit/props";
import { atlas, images, type Picture } from "#content/art/api";
import { panel } from "#content/art/kit";
import { mix, picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { behindWindow } from "#content/art/places/place";
import { clip, skeleton } from "#content/data";
import type { MovementData, PartKeys } from "#engine/motion/skeleton_data";
import { drawingOf } from "#items/art/objects/objects";
import { poster, presenter, slogan } from "#shop/art/poster";

const ATLAS = "ui/act_pjzj/act_pjzj";
/** Leaves and berries, from the innermost ring outwards. */
const THORNS = [
  ["#8a4a9a", "#ffd86a"],
  ["#b87a2c", "#d6402c"],
  ["#4f8a44", "#fff3d6"],
] as const;

/** A bramble that fills a cell: 160 square. */
function bush([leaves, berries]: readonly [string, string]): Picture {
  const dark = mix(leaves, "#000000", 0.55);
  const spikes = many(
    11,
    (i) => `<path transform="rotate(${i * 22 - 110} 80 92)" d="M73 40 L80 ${14 + (i % 2) * 8} L87 40Z" fill="${dark}" ${EDGE}/>`,
  );
  const clump = (x: number, y: number, r: number): string =>
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${vertical(mix(leaves, "#ffffff", 0.22), mix(leaves, "#000000", 0.3))}" ${EDGE}/>`;
  const vine = `d="M24 122 Q50 50 96 66 T132 126 M44 138 Q84 84 122 84" fill="none"`;
  const svg =
    `<ellipse cx="80" cy="140" rx="68" ry="15" fill="#1c0d06" opacity=".4"/>${spikes}` +
    clump(80, 72, 42) +
    clump(48, 108, 34) +
    clump(112, 108, 34) +
    clump(80, 116, 30) +
    `<path ${vine} stroke="${dark}" stroke-width="5" stroke-linecap="round"/><path ${vine} stroke="${dark}" stroke-width="15" stroke-dasharray="2.5 15"/>` +
    many(
      7,
      (i) =>
        `<circle cx="${38 + ((i * 47) % 88)}" cy="${62 + ((i * 31) % 68)}" r="4.5" fill="${berries}" stroke="${dark}" stroke-width="1.5"/>`,
    );
  return picture(160, 160, svg);
}

const plot = picture(
  660,
  660,
  `<rect x="6" y="6" width="648" height="648" rx="26" fill="${radial(["#c89c62", 0], ["#8a6038", 1])}" stroke="#3a2412" stroke-width="8"/>` +
    many(
      12,
      (i) =>
        `<path d="M30 ${55 + 50 * i} q150 ${i % 2 ? 9 : -9} 300 0 t300 0" fill="none" stroke="#5a3a1e" stroke-opacity=".28" stroke-width="7" stroke-linecap="round"/>`,
    ) +
    many(
      46,
      (i) =>
        `<ellipse cx="${36 + ((i * 173) % 590)}" cy="${36 + ((i * i * 61) % 590)}" rx="${3 + (i % 4)}" ry="2.5" fill="#e6c898" opacity=".45"/>`,
    ) +
    `<rect x="12" y="12" width="636" height="636" rx="20" fill="none" stroke="#b98a4c" stroke-width="5"/>` +
    many(4, (i) => `<circle cx="${i % 2 ? 642 : 18}" cy="${i > 1 ? 642 : 18}" r="15" fill="${vertical("#c8985a", "#6a4428")}" ${EDGE}/>`),
);

/** A lit shaft with a ladder to the next layer, its kerb of stones, and the one who has laid it bare. */
const cleared = picture(
  520,
  380,
  `<ellipse cx="320" cy="262" rx="168" ry="92" fill="${radial(["#ffe9a8", 0.4, 0.75], ["#ffe9a8", 1, 0])}"/>` +
    `<ellipse cx="320" cy="268" rx="140" ry="74" fill="${vertical("#7a5a38", "#4a3220")}" ${EDGE}/>` +
    many(
      18,
      (i) =>
        `<ellipse cx="${(320 + 130 * Math.cos(i * 0.349)).toFixed(1)}" cy="${(266 + 66 * Math.sin(i * 0.349)).toFixed(1)}" rx="${20 + (i % 3) * 3}" ry="${13 + (i % 2) * 3}" fill="${["#c8bca4", "#a89a82", "#b8ac92"][i % 3]}" ${EDGE}/>`,
    ) +
    `<clipPath id="shaft"><path d="M208 0H432V266A112 54 0 0 1 208 266Z"/></clipPath>` +
    `<ellipse cx="320" cy="264" rx="112" ry="54" fill="${vertical("#1a0d06", ["#5a3414", 0.5], "#f0b450")}" ${EDGE}/>` +
    `<g clip-path="url(#shaft)">` +
    many(
      5,
      (i) =>
        `<path d="M${286 - i * 3} ${172 + i * 32}h${66 + i * 6}" stroke="#5a3416" stroke-width="12"/><path d="M${288 - i * 3} ${171 + i * 32}h${62 + i * 6}" stroke="#c8925a" stroke-width="6"/>`,
    ) +
    `<path d="M290 140L266 330M348 140L374 330" stroke="#3a2010" stroke-width="15"/><path d="M290 140L266 330M348 140L374 330" stroke="#a9733c" stroke-width="9"/>` +
    `</g>` +
    placed(74, 350, 1.05, digger()) +
    rock(480, 350, 1.3) +
    slogan("荆棘已除", 260, 84, 84),
);

const front =
  `<path d="M0 420 Q375 380 750 420 V1624 H0Z" fill="${vertical("#6a8a4a", "#3a5a34", "#16281a")}"/>` +
  many(14, (i) => pine(i % 2 ? 742 : 8, 430 + 82 * i, 1.7, i % 3 ? "#2f5a3a" : "#3f6a3c"));

const sway: MovementData = {
  duration: 2.4,
  parts: { bush: { angle: [0, 1.5, 0, -1.5, 0].map((angle, i) => [i * 0.6, angle]) } },
};

const fall: MovementData = {
  duration: 0.35,
  parts: {
    bush: {
      angle: [0, 9, -9, 7, 0].map((angle, i) => [i * 0.06, angle]),
      sy: [
        [0.2, 1],
        [0.35, 0.2],
      ],
      opacity: [
        [0.23, 1],
        [0.35, 0],
      ],
    },
  },
};

const CHIPS = [0, 1, 2, 3, 4, 5, 6, 7];

/** Splinters fly so far. */
function burst(reach: number): MovementData {
  const flight = (i: number): PartKeys => {
    const to = (end: number, start = 0): PartKeys["x"] => [
      [0, start, "quartOut"],
      [0.5, end],
    ];
    const turn = (i * Math.PI) / 4 + 0.3;
    return {
      x: to(Math.cos(turn) * reach),
      y: to(Math.sin(turn) * reach),
      angle: to(90 + 40 * i),
      opacity: [0, 0.3, 0.5].map((at) => [at, at < 0.5 ? 1 : 0]),
    };
  };
  return { duration: 0.5, parts: Object.fromEntries(CHIPS.map((i) => [`chip${i}`, flight(i)])) };
}

export default [
  ...images("ui/act_pjzj", {
    bg_wilds: behindWindow("cliffs", front),
    bg_plot: plot,
    bg_tasks: poster(620, 170, 160, "bamboo", slogan("每日勤耕", 160, 80, 58) + presenter("huaxiong", "洛阳铲", 510, 170)),
    bg_gifts: poster(620, 170, 160, "cliffs", slogan("利斧开山", 190, 106, 66) + presenter("xuhuang", "开山斧", 510, 170)),
  }),
  atlas(ATLAS, {
    cleared,
    big: picture(
      96,
      96,
      `<circle cx="48" cy="48" r="42" fill="${vertical(...lacquer)}" stroke="${gold[1]}" stroke-width="6"/>` +
        `<g transform="translate(48 19) scale(.58)">${drawingOf("奇珍宝匣")}</g>`,
    ),
    light: picture(
      120,
      120,
      `<rect x="5" y="5" width="110" height="110" rx="16" fill="${radial(["#ffe9a8", 0.5, 0], ["#ffe9a8", 1, 0.5])}" stroke="#ffe9a8" stroke-width="6"/>`,
    ),
    rim: picture(
      120,
      120,
      `<rect x="6" y="6" width="108" height="108" rx="11" fill="none" stroke="#ffb62e" stroke-opacity=".45" stroke-width="10"/>` +
        `<rect x="6" y="6" width="108" height="108" rx="11" fill="none" stroke="#ffe08a" stroke-width="4"/>`,
    ),
    slip: panel("#f6ead0", gold[2], { radius: 18 }),
    price_plate: panel("#120a06", gold[2], { radius: 20 }),
  }),
  atlas(
    `${ATLAS}_thorns`,
    {
      ...Object.fromEntries(THORNS.map((colors, i) => [`bush${i + 1}`, bush(colors)])),
      chip: picture(22, 14, `<path d="M2 7 L9 2 L20 6 L11 12Z" fill="#d8b070" ${EDGE}/>`),
    },
    { figure: true },
  ),
  ...THORNS.map((_, i) =>
    skeleton(`ui/act_pjzj/spine/thorn_${i + 1}`, {
      atlas: { $asset: `atlas:${ATLAS}_thorns` },
      parts: [{ name: "bush", frame: `bush${i + 1}`, ay: 0.04 }],
      animations: { wait: sway, die: fall },
    }),
  ),
  skeleton("ui/act_pjzj/spine/splinters", {
    atlas: { $asset: `atlas:${ATLAS}_thorns` },
    parts: CHIPS.map((i) => ({ name: `chip${i}`, frame: "chip" })),
    animations: { animation: burst(56), animation1: burst(70), animation2: burst(88) },
  }),
  clip("ui/act_pjzj/clip/find/newAnimation", {
    duration: 0.55,
    nodes: {
      imgIcon: {
        scale: [0, 0, 1.25, 1].map((scale, i) => [[0, 0.2, 0.4, 0.55][i]!, scale]),
        y: [
          [0.2, -20, "quartOut"],
          [0.55, 6],
        ],
      },
    },
  }),
];
