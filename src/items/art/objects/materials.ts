/** What generals, buildings and horses are raised with. */
import { define } from "#content/art/paint";
import { many } from "#content/art/placing";
import {
  around,
  body,
  both,
  cord,
  etch,
  hollow,
  inlay,
  made,
  mask,
  type Material,
  moved,
  oval,
  rod,
  stand,
  tassel,
  tilt,
  trim,
  writing,
} from "#treasures/pictures/pieces/craft";
import { glint, shine } from "./finish";

const stripes = (d: string): string => inlay(d).replace("1.6", "3");

/** A cast bar, seen from above its left end. */
const ingot = (x: number, y: number): string =>
  trim(`M${x - 26} ${y}l9 -13h46l-8 13Z`) +
  body(`M${x - 26} ${y}h47l5 19h-57Z`) +
  etch(`M${x + 21} ${y}l8 -13l6 18l-9 14`) +
  body(`M${x + 21} ${y}l8 -13l6 18l-9 14Z`) +
  shine(`M${x - 22} ${y + 5}h20`);

const brick = (x: number, y: number): string =>
  trim(`M${x - 20} ${y}l10 -8h40l-10 8Z`) +
  body(`M${x - 20} ${y}h40v17h-40Z`) +
  body(`M${x + 20} ${y}l10 -8v17l-10 8Z`) +
  etch(`M${x - 12} ${y + 6}h7M${x + 4} ${y + 11}h8`);

/** A crouching tiger, the proof of who may lead troops; its rank stands in dots on the foot. */
const tally = (metal: Material, rank: number): string =>
  made(
    metal,
    "black",
    rod("M36 58q16 -6 8 -24q-8 -14 -18 -4", 7),
    body("M-14 74q-8 -24 6 -34q20 -10 36 -4q18 6 18 28q0 6 -4 10Z"),
    body("M-46 74q0 -10 10 -10h30q8 4 6 10Z"),
    body("M-42 22a9 9 0 0 1 12 -12q11 -6 22 0a9 9 0 0 1 12 12q6 10 2 18l4 8l-9 2q-8 12 -20 12t-20 -12l-9 -2l4 -8q-4 -8 2 -18Z"),
    stripes("M12 40q6 9 1 18M23 38q6 10 1 19M34 42q5 9 1 16M-25 13h12M-24 19h10M-19 13v12M-42 34l7 2M4 34l-7 2M-40 42l6 -1M2 42l-6 -1"),
    hollow("M-33 27l11 5q-2 5 -6 4t-5 -9ZM-5 27l-11 5q2 5 6 4t5 -9ZM-24 40h10l-5 6ZM-29 49q10 -4 20 0q-2 8 -10 8t-10 -8Z"),
    made("white", "white", body("M-27 48l4 1l-2 6ZM-11 48l-4 1l2 6Z").replaceAll(/stroke-width="[^"]+"/g, 'stroke-width="0"')),
    shine("M-36 19q2 -3 5 -4M4 42q8 -5 16 -5"),
    made(
      "red",
      "gold",
      body("M-46 74h92l-5 20h-82Z"),
      many(rank, (i) => trim(oval((i - (rank - 1) / 2) * 19, 84, 6))),
    ),
  );

/** A part of a ring of jade, mounted in gold. */
function broken(jade: Material, part: string, x: number, y: number): string {
  const disc = made(
    "gold",
    jade,
    body(oval(0, 50, 42) + oval(0, 50, 9)),
    trim(oval(0, 50, 36) + oval(0, 50, 14)),
    shine("M-29 38q4 -12 15 -17M14 23q8 3 12 10M-8 78q8 3 18 1", 3.4),
  );
  const cut = define((id) => `<clipPath id="${id}"><path d="${part}"/></clipPath>`);
  return `<g transform="translate(${x} ${y})"><g clip-path="${cut}">${disc}</g></g>`;
}

const crystal = (x: number, top: number, half: number, foot: number): string =>
  body(`M${x} ${top}l${half} ${half * 1.3}v${foot - top - half * 1.3}h${-2 * half}v${-(foot - top - half * 1.3)}Z`) +
  trim(`M${x} ${top}l${half} ${half * 1.3}v${foot - top - half * 1.3}h${-half * 0.9}v${-(foot - top - half * 2)}Z`) +
  shine(`M${x - half * 0.6} ${top + half * 1.7}v${(foot - top) * 0.35}`);

const stalk = (x: number, bend: number): string =>
  rod(`M0 62Q${x / 2} 40 ${x} ${16 + Math.abs(x) / 4}`, 2.5) +
  made(
    "gold",
    "red",
    many(6, (i) => body(oval(x * (1 - i * 0.06) + (i % 2 ? 4.5 : -4.5), 6 + bend + i * 6, 5, 6.5))),
  );

export const materials: Record<string, string> = {
  百炼钢: made("ice", "white", ingot(-20, 74), ingot(13, 77), ingot(-5, 42), glint(26, 20, 15)),
  天赋石: made(
    "blue",
    "gold",
    body("M-10 4l34 8l18 34l-12 38l-38 12l-32 -22l-4 -42Z"),
    etch(
      "M-10 4l-2 14l-22 18l-10 -4M-12 18l28 4l8 -10M16 22l14 26l12 -2M30 48l-8 28l8 8M22 76l-24 6l-6 14M-2 82l-24 -14l-14 6M-26 68l-8 -32",
    ),
    cord("M2 50q6 -6 8 2t-10 12t-16 -12t14 -20t22 14", 4),
    shine("M-28 34l16 -12"),
  ),
  砖石: made("clay", "pink", brick(-24, 78), brick(17, 78), brick(-24, 54), brick(17, 54), tilt(-6, brick(-4, 28))),
  兵符·下: tally("wood", 1),
  兵符·中: tally("steel", 2),
  兵符·上: tally("gold", 3),
  潜能玉石: made(
    "jade",
    "gold",
    trim("M0 0l34 16q12 34 0 68l-34 14l-34 -14q-12 -34 0 -68Z"),
    body("M0 8l28 13q9 28 0 56l-28 12l-28 -12q-9 -28 0 -56Z"),
    made("silk", "gold", body("M3 24q2 14 12 22q10 14 1 26q-6 8 -16 8q-12 0 -17 -10q-4 -14 8 -24q4 6 6 6q-4 -16 6 -28Z")),
    shine("M-26 42q0 -12 4 -17l12 -6", 3.4),
  ),
  战法残页: made(
    "bamboo",
    "red",
    many(6, (i) => body(`M${i * 14 - 42} ${12 + ((i * 7) % 4)}h14v${[60, 74, 70, 76, 58, 40][i]}l-5 -6l-4 7l-5 -4Z`)),
    many(5, (i) => writing(["兵者", "国之", "大事", "死生", "之地"][i]!, i * 14 - 35, 32, 13)),
    cord("M-44 26h86M-44 66h72", 2.2),
    cord("M42 26q8 10 2 20", 2.2),
  ),
  万能碎片:
    broken("jade", "M0 50L-5 34L4 22L-3 -20L70 -20V72L40 62L24 62L14 50Z", 6, -5) +
    broken("blue", "M0 50L14 50L24 62L40 62L70 72V130H-70L-34 84L-20 64L-10 62Z", 1, 6) +
    broken("amber", "M0 50L-10 62L-20 64L-34 84L-70 130V-20H-3L4 22L-5 34Z", -6, -2) +
    glint(38, 12, 14),
  琉璃: made(
    "ice",
    "gold",
    cord("M-26 40Q0 -14 26 40", 3),
    made("violet", "gold", body(oval(-26, 44, 19)), shine("M-38 40q2 -8 10 -10")),
    made("amber", "gold", body(oval(26, 44, 19)), shine("M14 40q2 -8 10 -10")),
    body(oval(0, 68, 25)),
    inlay("M-22 74q12 10 22 2t22 2"),
    shine("M-16 62q4 -11 14 -13", 4),
  ),
  陨铁: made(
    "iron",
    "amber",
    made("amber", "red", body("M48 0q2 30 -8 46l-50 -8l-28 8q2 -26 26 -32l6 6q6 -12 20 -14l0 10q12 -14 34 -16Z")),
    made("gold", "gold", body("M38 14q-2 20 -12 30h-52q10 -16 22 -18l4 8q8 -12 18 -12l0 8q10 -12 20 -16Z")),
    body("M-44 68l4 -26l20 -14l28 2l22 16l4 26l-18 20l-30 4l-20 -10Z"),
    trim("M-14 44l14 -4l8 14l-10 12l-14 -6ZM10 72l12 -2l2 10l-10 4Z"),
    etch("M-44 68l16 -2l6 26M-40 42l12 24M30 46l-18 6M16 92l-8 -18l-30 -8"),
    shine("M-34 46l14 -10"),
  ),
  玉髓: made(
    "jade",
    "gold",
    made("red", "gold", cord("M0 22v-18", 3)),
    body(oval(0, 46, 36) + oval(0, 46, 12)),
    etch(oval(0, 46, 31) + oval(0, 46, 16)),
    around(8, moved(0, -4, 1, hollow(oval(0, 26.5, 2.4)))),
    shine("M-28 36q6 -14 18 -18", 3.5),
    moved(0, 0, 1, tassel(0, 82)),
  ),
  宝物精粹: made(
    "bronze",
    "gold",
    made(
      "gold",
      "gold",
      body("M0 -4q4 16 16 24q12 12 6 28h-44q-6 -14 6 -22q2 6 6 6q-4 -22 10 -36Z"),
      made("white", "white", body("M1 20q2 10 8 14q4 6 2 14h-22q-2 -8 4 -12l4 2q-2 -10 4 -18Z")),
    ),
    both(rod("M30 48v-14h8v20", 5)),
    both(body("M14 78h14l4 20h-10Z")),
    body("M-5 80h10l-2 18h-6Z"),
    body("M-40 48h80q2 28 -18 36h-44q-20 -8 -18 -36Z"),
    trim("M-43 44h86v9h-86Z"),
    mask(66),
    glint(-32, 18, 9),
    glint(34, 12, 11),
  ),
  鉴宝石: made(
    "bronze",
    "ice",
    body("M-42 86L-38 62L-28 54L-30 34L-18 26L-12 6L2 -4L14 6L16 24L27 30L27 46L38 56L42 86Z" + "M-8 40l12 -7l9 9l-6 12l-12 2Z"),
    trim("M-12 6L2 -4L0 14L-10 26L-18 26ZM-30 34L-18 26L-16 42L-28 54ZM-38 62L-28 54L-16 64L-24 84L-42 86Z"),
    etch("M0 14l16 10M27 30l-12 10M27 46l-14 10l6 28M-16 64l10 -8M-4 66l4 18"),
    shine("M-33 66l-2 12M-25 38l-1 8M-10 10l6 -5", 3),
    stand(),
    // The appraiser's label.
    made("red", "gold", cord("M6 6q16 -12 24 6", 3)),
    made("silk", "red", trim("M14 10h36v42h-36Z"), body("M18 14h28v34h-28Z")),
    writing("鉴", 32, 17, 27, "#a01808"),
  ),
  饲料: made(
    "bamboo",
    "red",
    ...[-40, 40, -24, 24, -9, 9].map((x) => stalk(x, Math.abs(x) / 5)),
    body("M-12 56h24l22 36q-34 12 -68 0Z"),
    etch("M-6 62l-14 32M0 62v34M6 62l14 32"),
    cord("M-14 58h28", 7),
    cord("M12 60l14 8M12 60l8 14", 3),
  ),
  套马索: made(
    "bamboo",
    "red",
    rod("M10 58q-34 -8 -40 -26q2 -22 36 -22q34 2 34 22q-4 18 -30 26", 6),
    ...[0, 6, 12].map((d) => rod(`M-34 ${68 + d}a34 13 0 0 0 68 0a34 13 0 0 0 -68 0`, 5.5)),
    etch("M-28 28l5 4M-18 17l4 5M-2 11l2 6M16 12l0 6M32 20l-4 5M36 34l-6 0M-30 84l4 -5M-16 91l3 -6M0 94v-6M16 91l-3 -6M30 84l-4 -5"),
    cord("M4 54h12v8h-12Z", 5),
  ),
  会盟木料: made(
    "wood",
    "bamboo",
    ...(
      [
        [-22, 76],
        [22, 76],
        [0, 42],
      ] as const
    ).map(
      ([x, y]) =>
        body(`M${x - 4} ${y - 18}l16 -10a18 18 0 0 1 14 30l-14 12Z`) + trim(oval(x, y, 19)) + etch(oval(x, y, 12) + oval(x, y, 5)),
    ),
  ),
  灵晶石: made(
    "blue",
    "ice",
    tilt(-34, crystal(-4, 18, 9, 80)),
    tilt(34, crystal(4, 14, 10, 80)),
    tilt(-6, crystal(-2, -4, 14, 88)),
    tilt(14, crystal(14, 44, 9, 92)),
    tilt(-18, crystal(-16, 50, 8, 90)),
    glint(30, 12, 12),
  ),
  会盟晶石: made(
    "violet",
    "pink",
    tilt(-22, crystal(-12, 30, 10, 84)),
    tilt(18, crystal(10, 8, 13, 84)),
    tilt(-4, crystal(-8, 34, 9, 88)),
    made("gold", "red", body("M-34 84h68l-8 12h-52Z")),
  ),
};
