/** What lives in the tombs: beasts in a glow of their own, 400 square, with their feet on the ground. */
import type { Picture } from "#content/art/api";
import { contour, mix, picture, radial, vertical } from "#content/art/paint";
import { ink } from "#generals/art/figure/look";
import { cloth, darker, disc, lighted, lighter, limb, shape, stroke, tone } from "#generals/art/figure/strokes";

type Point = readonly [x: number, y: number];
const GROUND = 372;

export const aura = (x: number, y: number, r: number, color: string, opacity = 0.6): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r}" fill="${radial([color, 0, opacity], [color, 1, 0])}"/>`;

const mirrored = (svg: string): string => `<g transform="translate(400 0) scale(-1 1)">${svg}</g>`;
const twins = (svg: string): string => svg + mirrored(svg);

/** An outline in tufts of fur, whose points lean on towards the next one; clockwise, or they grow inwards. */
function furry(points: readonly Point[], tuft: number, closed = true): string {
  const n = (x: number, y: number) => `${x.toFixed(1)} ${y.toFixed(1)}`;
  const steps = points.map(([x, y], i) => {
    const [toX, toY] = points[(i + 1) % points.length]!;
    const length = Math.hypot(toX - x, toY - y) || 1;
    const [outX, outY] = [((toY - y) / length) * tuft, ((x - toX) / length) * tuft];
    return `Q${n(x + (toX - x) * 0.5 + outX, y + (toY - y) * 0.5 + outY)} ${n(toX + outX * 0.9 + (toX - x) * 0.16, toY + outY * 0.9 + (toY - y) * 0.16)} L${n(toX, toY)}`;
  });
  return `M${n(...points[0]!)} ${(closed ? steps : steps.slice(0, -1)).join(" ")}${closed ? " Z" : ""}`;
}

/** Its shadow on the ground, its glow, and itself in ink and light. */
function monster(glow: string, parts: readonly string[], over = "", reach = 130): Picture {
  const shade = `<ellipse cx="200" cy="${GROUND + 2}" rx="${reach}" ry="15" fill="${radial(["#140a08", 0, 0.65], ["#140a08", 0.6, 0.4], ["#140a08", 1, 0])}"/>`;
  return picture(400, 400, `${aura(200, 210, 190, glow)}${shade}<g filter="${contour(2)}">${parts.map(lighted).join("")}</g>${over}`);
}

/** A slit of light below a heavy brow. */
const eye = (x: number, y: number, color: string, turn = 0, size = 1): string =>
  aura(x, y, 24 * size, color, 0.85) +
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${shape("M-15 1 C-8 -10 6 -11 15 -3 C8 8 -6 10 -15 1 Z", vertical("#fffce0", color), 2.4)}` +
  `<ellipse cx="1" cy="-1" rx="2.6" ry="6.4" fill="${ink}"/>${stroke("M-17 -2 C-8 -14 8 -14 18 -6", ink, 5)}</g>`;

const fang = (x: number, y: number, length: number, half = 6): string =>
  shape(
    `M${x - half} ${y} H${x + half} Q${x + half * 0.6} ${y + length * 0.6} ${x} ${y + length} Q${x - half * 0.8} ${y + length * 0.6} ${x - half} ${y} Z`,
    "#fffaf0",
    2,
  );

/** A paw that stands at `x`, with its claws. */
const paw = (x: number, fill: string, scale = 1): string =>
  `<g transform="translate(${x} ${GROUND}) scale(${scale})">${[-22, -4, 14].map((toe) => shape(`M${toe - 3} -8 Q${toe + 4} -6 ${toe + 7} 4 Q${toe - 2} 3 ${toe - 6} -2 Z`, "#fff4dc", 1.8)).join("")}` +
  `${shape("M-32 -4 C-34 -26 -14 -34 4 -32 C22 -30 32 -18 28 -4 C20 2 12 -2 8 -4 C2 2 -6 2 -10 -4 C-16 2 -26 2 -32 -4 Z", fill, 3)}${stroke("M-10 -5 V-16 M8 -5 V-16", ink, 2.2, 0.7)}</g>`;

const rat = (): Picture => {
  const [coat, skin] = ["#8a705c", "#dc9a88"];
  const tail = limb([104, 318, 15], [64, 344, 13], [30, 322, 11], [22, 276, 9], [44, 240, 7], [74, 236, 4.5], [84, 250, 1.5]);
  const back: Point[] = [
    [92, 346],
    [78, 300],
    [82, 252],
    [102, 208],
    [134, 172],
    [176, 150],
    [220, 146],
    [262, 162],
  ];
  const body = `${furry(back, 13, false)} C300 210 300 300 262 346 C210 366 140 366 92 346 Z`;
  const finger = (x: number, y: number) => shape(limb([x - 12, y - 10, 6], [x, y - 6, 5], [x + 9, y + 4, 2]), skin, 2.2);
  const arm = (x: number, fill: string) =>
    shape(limb([x - 34, 268, 24], [x - 12, 308, 19], [x, 350, 11]), fill) +
    [0, 11, 22].map((by) => finger(x + by, GROUND - 5 - by * 0.1)).join("");
  return monster(
    "#e8c8a0",
    [
      shape(tail, cloth(skin)) +
        stroke("M56 330 l-8 12 M36 312 l-14 6 M30 288 l-14 0 M34 262 l-13 -6 M50 244 l-6 -10", darker(skin, 0.4), 2.6, 0.8),
      arm(312, cloth(darker(coat, 0.35))),
      shape(body, cloth(coat)) +
        tone("M232 250 C262 262 276 300 258 342 C236 350 204 352 196 344 C224 320 230 284 232 250 Z", lighter(coat, 0.4), 0.7) +
        stroke(
          "M120 226 l10 -14 M150 196 l12 -12 M142 236 l9 -14 M186 178 l12 -8 M176 214 l11 -10 M112 268 l7 -16",
          darker(coat, 0.55),
          3,
          0.6,
        ),
      shape("M92 352 C78 300 106 262 150 264 C192 268 206 310 184 344 L176 356 Z", cloth(lighter(coat, 0.08))) +
        shape(
          `M104 ${GROUND - 2} C96 348 130 340 168 346 C192 350 204 358 206 ${GROUND - 2} C196 ${GROUND + 4} 186 ${GROUND - 6} 178 ${GROUND - 2} C168 ${GROUND + 4} 158 ${GROUND - 6} 150 ${GROUND - 2} Z`,
          cloth(skin),
        ),
      arm(266, cloth(coat)),
      disc(318, 122, 31, cloth(darker(coat, 0.3))) + disc(320, 125, 19, darker(skin, 0.3), 2),
      shape(
        "M222 190 C222 148 270 124 312 148 C338 166 362 194 380 214 C390 228 380 244 364 242 C352 262 326 272 300 268 L276 284 L274 266 L250 272 L254 254 L232 250 L240 236 C228 224 222 208 222 190 Z",
        cloth(lighter(coat, 0.14)),
      ) +
        shape("M306 248 C324 252 346 248 362 240 C358 262 338 282 318 276 C308 270 304 260 306 248 Z", "#5e1418") +
        fang(346, 243, 22, 5) +
        fang(335, 246, 22, 5) +
        disc(380, 224, 11, cloth("#e88a80")) +
        stroke("M352 226 L306 220 M352 233 L304 238 M356 219 L318 204", "#fff0d8", 2, 0.9) +
        disc(246, 138, 41, cloth(coat)) +
        disc(250, 142, 27, cloth(skin), 2.4) +
        stroke("M240 128 C252 132 260 144 260 158", darker(skin, 0.4), 2.4, 0.7),
    ],
    eye(318, 188, "#ff4a30", 18, 1.05),
    160,
  );
};

const spider = (): Picture => {
  const [shell, flesh] = ["#7a2a68", "#e0587a"];
  // From the body over the knee to the foot; the hindmost first.
  const legs: [knee: Point, ankle: Point, foot: Point, half: number][] = [
    [[128, 92], [78, 150], [54, 262], 10],
    [[96, 134], [40, 206], [18, 326], 11],
    [[106, 186], [62, 262], [56, 366], 12.5],
    [[132, 232], [108, 296], [122, 374], 13.5],
  ];
  const leg = ([knee, ankle, foot, half]: (typeof legs)[number], i: number) =>
    shape(
      limb([172, 216 + i * 12, half * 0.8], [...knee, half], [knee[0] * 0.4 + ankle[0] * 0.6, knee[1] * 0.4 + ankle[1] * 0.6, half * 0.9]),
      cloth(mix(shell, "#1d0d10", 0.3 - i * 0.1)),
    ) +
    shape(
      limb([knee[0] - 4, knee[1] - 6, half * 0.95], [...ankle, half * 0.8], [...foot, 1.6]),
      cloth(mix(shell, flesh, 0.14 + i * 0.06)),
    ) +
    stroke(
      `M${ankle[0] - 13} ${ankle[1] - 10} l-11 -5 M${ankle[0] - 14} ${ankle[1] + 14} l-11 -2 M${ankle[0] - 12} ${ankle[1] + 38} l-10 1`,
      ink,
      2.6,
    );
  return monster(
    "#ff8a9a",
    [
      twins(legs.slice(0, 2).map(leg).join("")),
      shape("M200 60 C262 60 300 104 296 160 C292 212 248 240 200 240 C152 240 108 212 104 160 C100 104 138 60 200 60 Z", cloth(shell)) +
        twins(tone("M200 84 C182 96 172 112 176 126 L200 144 Z M196 154 C176 158 160 172 158 194 C172 204 186 206 200 202 Z", flesh)) +
        twins(disc(136, 132, 9, flesh, 2.4) + disc(130, 166, 7, flesh, 2.4)) +
        stroke("M132 96 C148 78 170 72 188 72", "#ffc8d8", 6, 0.7),
      twins(legs.slice(2).map(leg).join("")),
      shape(
        "M200 198 C242 198 264 226 260 262 C256 296 232 312 200 312 C168 312 144 296 140 262 C136 226 158 198 200 198 Z",
        cloth(lighter(shell, 0.1)),
      ) +
        stroke("M164 216 l-4 -12 M182 208 l-2 -12 M200 206 v-12 M218 208 l2 -12 M236 216 l4 -12", ink, 3) +
        twins(
          shape("M196 290 C172 286 158 300 160 320 C162 330 170 334 178 332 C188 330 196 318 198 304 Z", cloth(mix(shell, flesh, 0.35))) +
            shape("M164 322 C160 344 172 360 190 366 C182 352 182 340 182 328 Z", vertical("#fff6e0", "#d8b088"), 2.6),
        ),
    ],
    twins(
      eye(176, 262, "#ffd040", 16, 0.98) +
        aura(152, 240, 14, "#ffd040", 0.8) +
        disc(153, 240, 6, "#fff2a0", 2.4) +
        disc(184, 232, 6.5, "#fff2a0", 2.4),
    ) +
      stroke("M190 366 v10", "#a8f070", 4) +
      disc(190, 382, 4.5, "#c8ff90", 1.6),
    170,
  );
};

/** From the left side over the top to the right one. */
const symmetric = (left: readonly Point[]): Point[] => [...left, ...left.toReversed().map(([x, y]): Point => [400 - x, y])];

const wolf = (): Picture => {
  const coat = "#6f8698";
  const pale = "#e4ecec";
  const leg = (x: number, fill: string) =>
    shape(
      `M${x - 44} 236 C${x - 46} 196 ${x - 20} 176 ${x + 6} 182 C${x + 36} 190 ${x + 44} 226 ${x + 36} 262 C${x + 30} 296 ${x + 20} 326 ${x + 20} 352 H${x - 26} C${x - 24} 326 ${x - 34} 306 ${x - 38} 290 L${x - 50} 288 L${x - 42} 270 L${x - 54} 262 Z`,
      fill,
    ) + paw(x - 2, fill);
  return monster(
    "#b8d8f0",
    [
      // Tail and hind legs, in the shade of the body.
      shape(
        furry(
          [
            [286, 262],
            [312, 236],
            [336, 196],
            [340, 152],
            [364, 130],
            [376, 172],
            [372, 218],
            [346, 262],
            [304, 296],
          ],
          9,
        ),
        cloth(darker(coat, 0.1)),
      ),
      paw(160, cloth(darker(coat, 0.45)), 0.8) +
        paw(240, cloth(darker(coat, 0.45)), 0.8) +
        twins(shape("M140 250 C134 290 146 320 142 352 H178 L200 270 V240 Z", cloth(darker(coat, 0.5)))),
      // High shoulders, between which the head hangs.
      shape(
        `${furry(
          symmetric([
            [92, 270],
            [70, 226],
            [68, 180],
            [84, 138],
            [114, 106],
            [152, 88],
            [188, 84],
          ]),
          14,
          false,
        )} C300 306 100 306 92 270 Z`,
        cloth(coat),
      ) +
        stroke(
          "M126 124 l-10 22 M156 106 l-7 22 M184 100 l-3 20 M274 124 l10 22 M244 106 l7 22 M216 100 l3 20",
          darker(coat, 0.5),
          3.4,
          0.6,
        ),
      leg(112, cloth(lighter(coat, 0.08))),
      mirrored(leg(112, cloth(lighter(coat, 0.04)))),
      shape(
        furry(
          [
            [150, 226],
            [200, 214],
            [250, 226],
            [250, 270],
            [230, 306],
            [200, 332],
            [170, 306],
            [150, 270],
          ],
          13,
        ),
        cloth(pale),
      ),
      // Ears laid back, cheeks of fur, and a long muzzle.
      twins(
        shape("M180 142 C160 120 130 108 96 108 C104 140 126 168 154 180 Z", cloth(coat)) +
          tone("M160 144 C146 130 130 121 112 119 C121 141 137 158 152 166 Z", "#3a2a34", 0.85),
      ),
      shape(
        `${furry(
          [
            [170, 288],
            [142, 268],
            [130, 238],
            [134, 208],
            [148, 180],
          ],
          14,
          false,
        )} C156 144 176 128 200 128 C224 128 244 144 252 180 ${furry(
          [
            [252, 180],
            [266, 208],
            [270, 238],
            [258, 268],
            [230, 288],
          ],
          14,
          false,
        ).replace(/^M\S+ \S+/, "")} Q200 300 170 288 Z`,
        cloth(lighter(coat, 0.22)),
      ) +
        tone("M200 132 C190 150 188 176 190 204 H210 C212 176 210 150 200 132 Z", darker(coat, 0.35), 0.6) +
        shape("M168 260 C172 298 186 316 200 316 C214 316 228 298 232 260 Z", "#5e1418") +
        tone("M184 302 C190 288 210 288 216 302 Q200 316 184 302 Z", "#e0705c") +
        twins(fang(182, 268, 24) + shape("M186 304 l5 -14 5 15 Z", "#fffaf0", 1.6)) +
        shape(
          "M200 204 C178 204 168 224 162 250 C162 268 180 276 200 268 C220 276 238 268 238 250 C232 224 222 204 200 204 Z",
          cloth(pale),
        ) +
        shape("M182 214 C188 206 212 206 218 214 C218 228 208 236 200 238 C192 236 182 228 182 214 Z", "#2b1a20") +
        tone("M188 214 Q196 209 206 212 L202 217 Q194 215 188 214 Z", "#ffffff", 0.6) +
        stroke("M200 238 V266 M176 232 l-14 -8 M224 232 l14 -8 M178 222 l-10 -9 M222 222 l10 -9", ink, 2.8, 0.8),
    ],
    twins(eye(170, 188, "#ffd040", 20)),
    150,
  );
};

const fox = (): Picture => {
  const [coat, tip] = ["#fff2ec", "#e0409a"];
  const tail = (i: number) => {
    const turn = -84 + i * 14;
    const scale = 0.7 + 0.32 * Math.sin(((i + 1.5) / 10) * Math.PI);
    const plume = "M0 6 C-34 -40 -50 -110 -22 -160 C-14 -176 -16 -190 -26 -204 C10 -198 34 -164 34 -120 C34 -70 18 -24 0 6 Z";
    return (
      `<g transform="translate(190 318) rotate(${turn}) scale(${scale.toFixed(2)})">` +
      shape(plume, vertical(tip, ["#f08ac0", 0.22], [coat, 0.44], "#dcb8cc")) +
      stroke("M4 -20 C-12 -70 -16 -110 0 -150 M16 -40 C16 -80 18 -110 12 -140", "#c88aac", 2.4, 0.6) +
      "</g>"
    );
  };
  const paws = (x: number, fill: string) =>
    shape(limb([x - 8, 262, 21], [x - 3, 310, 14], [x, 356, 11]), fill) +
    shape(`M${x - 14} ${GROUND} C${x - 18} 350 ${x + 4} 346 ${x + 16} 354 C${x + 26} 360 ${x + 27} ${GROUND} ${x + 24} ${GROUND} Z`, fill) +
    stroke(`M${x + 8} ${GROUND - 1} v-9 M${x + 16} ${GROUND - 1} v-8`, ink, 2.2, 0.7);
  return monster(
    "#ff90d0",
    [
      [0, 8, 1, 7, 2, 6, 3, 5, 4].map(tail).join(""),
      paws(272, cloth(darker(coat, 0.14))),
      // It sits sideways: haunch at the left, breast at the right.
      shape(
        "M234 176 C196 190 158 224 140 268 C124 308 128 346 148 366 H232 C262 340 284 290 282 240 C280 210 264 186 234 176 Z",
        cloth(coat),
      ),
      shape("M136 356 C120 304 150 266 188 270 C226 276 238 318 222 350 L214 364 H144 Z", cloth(lighter(coat, 0.5))) +
        shape(`M150 ${GROUND} C148 352 190 346 222 352 C240 356 246 ${GROUND} 242 ${GROUND} Z`, cloth(coat)) +
        stroke(`M222 ${GROUND - 1} v-9 M231 ${GROUND - 1} v-8`, ink, 2.2, 0.7),
      paws(248, cloth(coat)),
      shape(
        furry(
          [
            [206, 196],
            [250, 186],
            [296, 196],
            [296, 230],
            [284, 262],
            [256, 292],
            [230, 270],
            [212, 238],
          ],
          12,
        ),
        cloth(lighter(coat, 0.7)),
      ),
      // The head turns to whoever comes in.
      shape(
        "M216 132 C200 104 198 72 206 42 C232 56 250 78 256 106 Z M264 104 C276 78 296 60 322 50 C326 82 318 112 300 136 Z",
        cloth(coat),
      ) +
        tone(
          "M222 122 C212 100 210 80 213 60 C230 72 240 88 244 108 Z M274 108 C284 90 298 76 314 68 C314 92 308 110 296 126 Z",
          tip,
          0.85,
        ),
      shape(
        "M258 96 C286 96 304 116 308 144 C318 158 326 170 338 176 C318 190 298 194 288 204 C278 218 268 226 258 230 C248 226 238 216 230 204 C216 194 198 188 180 174 C194 168 204 158 210 144 C214 116 232 96 258 96 Z",
        cloth(coat),
      ) +
        tone("M258 104 l9 16 -9 18 -9 -18 Z M222 176 C232 182 240 184 246 182 M296 176 C286 182 278 184 272 182", tip) +
        stroke("M206 176 l20 4 M210 188 l18 0 M312 178 l-20 4 M308 190 l-18 0", tip, 4) +
        shape("M248 206 C252 201 266 201 270 206 C268 215 262 218 259 219 C256 218 250 215 248 206 Z", "#2b1a20", 2) +
        stroke("M259 219 V224 M246 224 Q254 230 259 224 Q264 230 272 224", ink, 2.4),
    ],
    [
      [234, 158, 1],
      [284, 158, -1],
    ]
      .map(
        ([x, y, side]) =>
          aura(x!, y!, 20, "#ff60b0", 0.7) +
          `<g transform="translate(${x} ${y}) scale(${side} 1)">${shape("M-17 -7 C-8 -10 6 -8 14 6 C4 10 -10 6 -17 -7 Z", vertical("#ffe6f4", "#ff50a8"), 2.4)}<ellipse cx="1" cy="0" rx="2.6" ry="6" fill="${ink}"/>${stroke("M-21 -11 C-8 -13 6 -10 15 6", "#a01860", 4.4)}</g>`,
      )
      .join(""),
    140,
  );
};

const bat = (): Picture => {
  const [skin, fur] = ["#6a4f9c", "#5a4668"];
  const wing =
    "M182 190 C162 128 120 84 70 60 L62 40 L54 64 C20 122 8 186 12 258 C26 224 52 220 70 266 C82 222 108 226 126 288 C140 248 162 246 184 268 Z";
  return monster(
    "#b8a8d8",
    [
      twins(
        shape(wing, cloth(skin)) +
          tone("M70 66 C40 120 28 170 24 224 C36 206 52 206 66 232 C66 170 66 120 70 66 Z", "#ffffff", 0.12) +
          stroke("M68 62 C72 130 74 200 70 262 M70 64 C104 140 122 210 126 284 M74 66 C120 110 158 160 182 214", darker(skin, 0.55), 5),
      ),
      twins(stroke("M186 304 v28 M186 330 l-12 12 M186 330 v16 M186 330 l11 11", ink, 6) + stroke("M186 304 v28", "#c09aa8", 2.4)) +
        shape(
          furry(
            [
              [152, 262],
              [158, 216],
              [200, 192],
              [242, 216],
              [248, 262],
              [230, 300],
              [200, 318],
              [170, 300],
            ],
            10,
          ),
          cloth(fur),
        ) +
        stroke("M182 246 l5 12 M200 254 l5 12 M216 246 l5 12 M190 276 l5 12 M208 278 l5 12", lighter(fur, 0.4), 3, 0.7),
      twins(
        shape("M194 146 C186 108 166 74 136 52 C126 96 134 140 160 172 Z", cloth(fur)) +
          tone("M184 142 C176 112 160 88 143 72 C140 104 148 134 166 156 Z", "#d88aa0", 0.85),
      ) +
        shape(
          furry(
            [
              [148, 196],
              [142, 160],
              [164, 130],
              [200, 120],
              [236, 130],
              [258, 160],
              [252, 196],
              [228, 222],
              [200, 232],
              [172, 222],
            ],
            8,
          ),
          cloth(lighter(fur, 0.12)),
        ) +
        shape("M178 196 C186 188 214 188 222 196 C222 214 212 222 200 222 C188 222 178 214 178 196 Z", "#5e1418") +
        twins(fang(187, 195, 21, 5)) +
        shape(
          "M200 162 C188 168 178 178 178 190 C186 198 194 196 200 192 C206 196 214 198 222 190 C222 178 212 168 200 162 Z",
          cloth("#a8809c"),
        ) +
        twins(disc(194, 183, 2.4, ink, 0)),
    ],
    twins(eye(172, 160, "#ff5040", 20)),
    70,
  );
};

/** A stone lion that guards a door, on its plinth. */
const lion = (): Picture => {
  const [stone, curl] = ["#a8bcaa", "#7f9a88"];
  const curls = Array.from({ length: 15 }, (_, i) => {
    const angle = ((i - 7) * Math.PI) / 8.6;
    const [x, y] = [200 + Math.sin(angle) * 92, 146 - Math.cos(angle) * 90];
    return disc(x, y, 25, cloth(curl)) + stroke(`M${x - 10} ${y + 3} a11 11 0 1 1 12 8 a6 6 0 0 1 -2 -12`, darker(curl, 0.6), 3);
  });
  return monster(
    "#c8dcc8",
    [
      shape("M72 346 H328 V378 H72 Z", cloth("#8a9488")) +
        stroke(
          "M84 362 h20 v-8 h-12 M124 362 h20 v-8 h-12 M164 362 h20 v-8 h-12 M204 362 h20 v-8 h-12 M244 362 h20 v-8 h-12 M284 362 h20 v-8 h-12",
          "#5c665c",
          3,
        ),
      twins(
        shape("M150 250 C96 264 78 312 92 346 H160 Z", cloth(curl)) +
          stroke("M104 300 C112 284 124 276 138 274", darker(curl, 0.5), 3, 0.7),
      ),
      shape("M130 200 C112 260 126 310 134 330 H266 C274 310 288 260 270 200 Z", cloth(stone)),
      twins(
        shape("M132 240 C126 280 134 306 134 322 C120 326 114 336 116 348 H186 C188 316 190 280 188 250 Z", cloth(lighter(stone, 0.15))) +
          stroke("M134 347 v-11 M152 347 v-12 M169 347 v-11", ink, 3, 0.8),
      ),
      curls.join(""),
      shape(
        "M200 62 C246 62 278 96 276 142 C276 196 244 230 200 230 C156 230 124 196 124 142 C122 96 154 62 200 62 Z",
        cloth(lighter(stone, 0.25)),
      ) +
        twins(
          tone("M136 150 C132 190 152 216 178 224 C160 204 146 180 150 152 Z", "#ffffff", 0.22) +
            shape("M140 118 C146 92 176 90 194 112 C184 112 178 118 172 120 C160 112 150 112 140 118 Z", cloth(curl), 2.8),
        ) +
        shape("M148 176 C170 170 230 170 252 176 C250 210 228 222 200 222 C172 222 150 210 148 176 Z", "#5e140d") +
        twins(fang(162, 176, 25, 7) + shape("M176 216 l7 -18 7 20 Z", "#fffaf0", 2)) +
        shape("M176 204 C186 194 214 194 224 204 C218 216 210 220 200 220 C190 220 182 216 176 204 Z", "#d8685a", 2) +
        shape(
          "M200 128 C186 128 176 140 168 158 C176 172 192 172 200 164 C208 172 224 172 232 158 C224 140 214 128 200 128 Z",
          cloth(stone),
        ) +
        twins(disc(188, 157, 4, ink, 0)),
      shape("M150 234 C176 246 224 246 250 234 L248 250 C222 260 178 260 152 250 Z", cloth("#a8351f")) +
        disc(200, 260, 17, vertical("#fff0b8", "#e3b355", "#a8702a")) +
        stroke("M200 262 V275 M190 262 H210", ink, 2.6),
    ],
    twins(disc(164, 134, 13, "#3a2418", 2.6) + eye(164, 134, "#ff8030", 10, 0.95)),
    150,
  );
};

const snake = (): Picture => {
  const [scale, belly] = ["#3f9a52", "#f2e8a4"];
  const coil = (y: number, half: number) =>
    shape(`M${200 - half} ${y - 29} H${200 + half} a29 29 0 0 1 0 58 H${200 - half} a29 29 0 0 1 0 -58 Z`, cloth(scale)) +
    tone(`M${200 - half - 12} ${y + 12} H${200 + half + 12} a29 29 0 0 1 -12 17 H${200 - half} a29 29 0 0 1 -12 -17 Z`, belly, 0.75) +
    Array.from({ length: 2 * Math.floor(half / 34) + 1 }, (_, i) => {
      const x = 200 + (i - Math.floor(half / 34)) * 34;
      return shape(`M${x} ${y - 22} l13 12 -13 12 -13 -12 Z`, darker(scale, 0.42), 0);
    }).join("");
  return monster(
    "#b0f090",
    [
      shape(limb([296, 346, 16], [338, 350, 12], [366, 334, 8], [372, 308, 4], [366, 296, 1]), cloth(scale)),
      coil(342, 112),
      coil(298, 82),
      coil(258, 54),
      shape(
        "M200 42 C262 42 304 92 296 150 C290 200 244 216 232 250 C230 262 230 268 228 274 H172 C170 268 170 262 168 250 C156 216 110 200 104 150 C96 92 138 42 200 42 Z",
        cloth(scale),
      ) +
        twins(
          disc(132, 138, 17, belly, 3) + disc(132, 138, 8, ink, 0) + stroke("M150 74 C128 90 118 110 118 126", lighter(scale, 0.5), 5, 0.6),
        ),
      shape("M168 130 H232 C238 176 226 220 226 274 H174 C174 220 162 176 168 130 Z", cloth(belly)) +
        stroke(
          "M169 172 Q200 182 231 172 M171 196 Q200 206 229 196 M174 220 Q200 230 226 220 M174 246 Q200 256 226 246",
          darker(belly, 0.5),
          3.4,
          0.8,
        ),
      shape(
        "M200 44 C232 44 250 70 252 98 C254 124 234 146 224 164 C214 174 186 174 176 164 C166 146 146 124 148 98 C150 70 168 44 200 44 Z",
        cloth(lighter(scale, 0.22)),
      ) +
        tone("M200 50 l12 16 -12 18 -12 -18 Z", darker(scale, 0.42)) +
        shape("M168 126 C184 118 216 118 232 126 C228 152 216 166 200 166 C184 166 172 152 168 126 Z", "#5e1418") +
        twins(fang(180, 123, 29, 5) + disc(192, 112, 2.6, ink, 0)) +
        stroke("M200 150 V188 l-10 15 M200 186 l10 15", ink, 8) +
        stroke("M200 150 V188 l-10 15 M200 186 l10 15", "#e0302c", 4.4),
    ],
    twins(eye(172, 96, "#ffd040", 22)),
    150,
  );
};

export const monsters = { rat, bat, wolf, lion, spider, snake, fox };
