/** Effects that every screen uses: clicks, glows around frames, level-ups, revealed qualities. */
import { effect, type Layer, sparks } from "#content/effect";
import type { Key } from "#engine/motion/keyframes";

const gold = "#ffd86a";
/** Bright enough to glow: from quality 5 on everything valuable shines in its colour. */
const shine: Record<number, string> = {
  1: "#f4efe2",
  2: "#a8e884",
  3: "#86b8ff",
  4: "#c78cff",
  5: "#ffb04a",
  6: "#ff8ad0",
  7: "#ffe26a",
  8: "#ff6a50",
  9: "#7df2ff",
  10: "#ff9cf4",
};
const digits = (n: number): string => String(n).padStart(2, "0");

const breathe = (seconds: number, low: number, high: number): Key[] => [
  [0, low, "sineInOut"],
  [seconds / 2, high, "sineInOut"],
  [seconds, low],
];

/** The edge of a box that glows; `frame` has its line 16 units inside. */
const edge = (w: number, h: number, color: string, opacity: Layer["opacity"]): Layer => ({
  frame: "frame",
  color,
  w: w + 32,
  h: h + 32,
  opacity,
});

/** A spark that runs round a box, from one of its corners. */
function runner(w: number, h: number, color: string, { seconds = 1.6, corner = 0, size = 0.4 } = {}): Layer {
  const corners = [
    [-1, 1],
    [1, 1],
    [1, -1],
    [-1, -1],
  ] as const;
  const lap = 2 * (w + h);
  let time = 0;
  const x: Key[] = [];
  const y: Key[] = [];
  for (let i = 0; i <= 4; i++) {
    const [sx, sy] = corners[(corner + i) % 4]!;
    x.push([time, (sx * w) / 2]);
    y.push([time, (sy * h) / 2]);
    time += (seconds * ((corner + i) % 2 ? h : w)) / lap;
  }
  return {
    frame: "spark",
    color,
    x,
    y,
    scale: size,
    angle: [
      [0, 0],
      [seconds, 180],
    ],
  };
}

/** What runs for ever round a valuable item or general. */
const halo = (name: string, w: number, h: number, color: string) =>
  effect(name, {
    seconds: 1.6,
    layers: [edge(w, h, color, breathe(1.6, 110, 255)), ...[0, 2].map((corner) => runner(w, h, "#fff6d8", { corner, size: 0.26 }))],
  });

/** A flash with rays that turn, for something new or better. */
const burst = (color: string, { reach = 130, seconds = 0.9, count = 9 } = {}): (Layer | Layer[])[] => [
  {
    frame: "rays",
    color,
    angle: [
      [0, 0],
      [seconds, 40],
    ],
    scale: [
      [0, 0.2, "quartOut"],
      [seconds * 0.5, reach / 165],
      [seconds, reach / 150],
    ],
    opacity: [
      [0, 255],
      [seconds * 0.5, 220],
      [seconds, 0],
    ],
  },
  {
    frame: "glow",
    color,
    scale: [
      [0, 0.3, "quartOut"],
      [seconds * 0.25, reach / 75],
      [seconds, reach / 100],
    ],
    opacity: [
      [0, 255],
      [seconds * 0.3, 190],
      [seconds, 0],
    ],
  },
  {
    frame: "ring",
    color: "#ffffff",
    scale: [
      [0, 0.2, "quartOut"],
      [seconds * 0.7, reach / 75],
    ],
    opacity: [
      [0, 230],
      [seconds * 0.7, 0],
    ],
  },
  sparks({ count, color: "#fff6d8", reach, seconds: seconds * 0.9 }),
];

/** Light that rises from the ground, for someone who has grown. */
const rise = (color: string, width: number, seconds: number): Layer[] =>
  Array.from({ length: 7 }, (_, i) => {
    const start = (i % 4) * seconds * 0.11;
    const x = (((i * 3) % 7) - 3) * (width / 7);
    return {
      frame: "beam",
      color,
      x,
      y: [
        [start, -90, "quartOut"],
        [start + seconds * 0.6, 60],
      ],
      scaleX: 0.7,
      scaleY: [
        [start, 0.3],
        [start + seconds * 0.3, 1],
      ],
      opacity: [
        [start, 0],
        [start + seconds * 0.12, 235],
        [start + seconds * 0.6, 0],
      ],
    };
  });

const grown = (name: string, color: string, width: number) =>
  effect(name, {
    seconds: 1.1,
    layers: [
      {
        frame: "ring",
        color,
        y: -80,
        scaleX: [
          [0, 0.3, "quartOut"],
          [0.6, width / 130],
        ],
        scaleY: [
          [0, 0.1, "quartOut"],
          [0.6, width / 420],
        ],
        opacity: [
          [0, 255],
          [0.8, 0],
        ],
      },
      {
        frame: "glow",
        color,
        scale: [
          [0, 0.6],
          [0.4, width / 110],
          [1.1, width / 120],
        ],
        opacity: [
          [0, 0],
          [0.15, 170],
          [1.1, 0],
        ],
      },
      rise(color, width, 1.1),
      sparks({ count: 8, color: "#fff6d8", reach: width * 0.55, seconds: 0.8, delay: 0.1 }),
    ],
  });

const qualities = [5, 6, 7, 8, 9];

export default [
  effect("tx_ui_zr_dianji", {
    seconds: 0.45,
    layers: [
      {
        frame: "glow",
        color: gold,
        scale: [
          [0, 0.3, "quartOut"],
          [0.3, 0.9],
        ],
        opacity: [
          [0, 210],
          [0.4, 0],
        ],
      },
      {
        frame: "ring",
        color: "#fff3c4",
        scale: [
          [0, 0.15, "quartOut"],
          [0.4, 0.7],
        ],
        opacity: [
          [0, 255],
          [0.2, 220],
          [0.4, 0],
        ],
      },
      sparks({ count: 6, color: gold, reach: 66, seconds: 0.38, size: 0.4 }),
    ],
  }),
  effect("tx_ui_lg_huang", {
    seconds: 1.4,
    layers: [
      edge(112, 112, gold, breathe(1.4, 130, 255)),
      runner(112, 112, "#fff6d0", { seconds: 1.4 }),
      runner(112, 112, "#fff6d0", { seconds: 1.4, corner: 2 }),
    ],
  }),
  effect("tx_ui_lg_ju", {
    seconds: 1.5,
    layers: [
      edge(200, 66, gold, breathe(1.5, 120, 255)),
      runner(200, 66, "#fff6d0", { seconds: 1.5 }),
      runner(200, 66, "#fff6d0", { seconds: 1.5, corner: 2 }),
    ],
  }),
  effect("tx_ui_zhanli", {
    seconds: 0.9,
    layers: [
      {
        frame: "streak",
        color: gold,
        scaleX: [
          [0, 0.2, "quartOut"],
          [0.35, 1.5],
          [0.9, 1.7],
        ],
        scaleY: [
          [0, 2],
          [0.9, 0.6],
        ],
        opacity: [
          [0, 255],
          [0.35, 230],
          [0.9, 0],
        ],
      },
      {
        frame: "streak",
        color: "#ffffff",
        x: [
          [0, -190, "sineInOut"],
          [0.6, 190],
        ],
        scaleX: 0.5,
        opacity: [
          [0, 0],
          [0.15, 255],
          [0.6, 0],
        ],
      },
      sparks({ count: 9, color: gold, reach: 150, seconds: 0.7, size: 0.42 }),
    ],
  }),
  grown("tx_ui_shengji", gold, 190),
  grown("tx_ui_gu_shengji", gold, 240),
  grown("tx_ui_wj_js_shengji", "#ffb45e", 260),
  effect("tx_ui_dj_tihuan_wj", {
    seconds: 0.6,
    layers: [
      edge(100, 100, "#fff0b0", [
        [0, 0],
        [0.08, 255],
        [0.6, 0],
      ]),
      {
        frame: "comet",
        color: gold,
        angle: [
          [0, 0],
          [0.6, -420],
        ],
        scale: 0.8,
        opacity: [
          [0, 255],
          [0.4, 230],
          [0.6, 0],
        ],
      },
      sparks({ count: 6, color: gold, reach: 78, seconds: 0.45, delay: 0.1, size: 0.4 }),
    ],
  }),
  ...[...qualities, 10].map((q) => halo(`tx_ui_kuang_${digits(q)}`, 108, 108, shine[q]!)),
  ...[...qualities, 10].map((q) => halo(`tx_ui_kuang_wj_${digits(q)}`, 108, 108, shine[q]!)),
  ...qualities.map((q) =>
    effect(`tx_ui_quan_${digits(q)}`, {
      seconds: 2,
      layers: [
        { frame: "ring", color: shine[q]!, scale: 0.78, opacity: breathe(2, 110, 230) },
        {
          frame: "comet",
          color: "#ffffff",
          scale: 0.78,
          angle: [
            [0, 0],
            [2, -360],
          ],
        },
        {
          frame: "comet",
          color: shine[q]!,
          scale: 0.78,
          angle: [
            [0, 180],
            [2, -180],
          ],
        },
      ],
    }),
  ),
  // What the forge reveals, by quality; the last one is the beat of its drum.
  ...Array.from({ length: 10 }, (_, i) => i + 1).map((q) =>
    effect(`tx_ui_dz_${digits(q)}`, {
      seconds: 0.7 + q * 0.05,
      light: true,
      layers: burst(shine[q]!, { reach: 90 + q * 9, seconds: 0.7 + q * 0.05, count: 3 + q }),
    }),
  ),
  effect("tx_ui_dz_11", {
    seconds: 0.5,
    layers: [
      {
        frame: "ring",
        color: gold,
        scaleX: [
          [0, 0.4, "quartOut"],
          [0.45, 1.5],
        ],
        scaleY: [
          [0, 0.2, "quartOut"],
          [0.45, 0.8],
        ],
        opacity: [
          [0, 255],
          [0.45, 0],
        ],
      },
      Array.from({ length: 4 }, (_, i): Layer => ({
        frame: "smoke",
        color: "#e8c89a",
        x: [
          [0, (i - 1.5) * 30, "quartOut"],
          [0.5, (i - 1.5) * 75],
        ],
        y: [
          [0, -20],
          [0.5, 14],
        ],
        scale: [
          [0, 0.25],
          [0.5, 0.6],
        ],
        opacity: [
          [0, 170],
          [0.5, 0],
        ],
      })),
    ],
  }),
];
