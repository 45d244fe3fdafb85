/** Chests, caskets, pouches and their keys. What is in them shows on the lid; who may choose finds them open. */
import { icon } from "#content/art/icons";
import { cast } from "#content/art/solid";
import {
  body,
  both,
  box,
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
  tilt,
  trim,
} from "#treasures/pictures/pieces/craft";
import { glint, shine } from "./finish";

/** A hoop over lid and front, `x` from the left front corner along the chest's 66 units. */
const hoop = (x: number, lid = true): string => {
  const [left, top] = [x - 44, 44 + (x * 8) / 66];
  return (
    (lid ? trim(`M${left} ${top}c0 -20.400 7.900 -32.500 14.300 -31.600l8 1c-6.400 -.900 -14.300 11.200 -14.300 31.600Z`) : "") +
    trim(`M${left} ${top}l8 1v40l-8 -1Z`)
  );
};
const front = body("M-44 44L22 52V94L-44 86Z");
const side = body("M22 52L44 41V82L22 94Z") + trim("M38 44L44 41V82L38 85.300Z");
/** A round clasp that shows a symbol. */
const clasp = (symbol: string, y = 60, r = 17): string =>
  trim(oval(-11, y, r)) +
  made("red", "gold", body(oval(-11, y, r - 3.5))) +
  icon(symbol, { x: -11 - r * 0.62, y: y - r * 0.62, size: r * 1.24, color: "#ffe9a8" });

const closed = (sign: string): string =>
  front +
  side +
  body("M22 52C22 18 44 7 44 41Z") +
  body("M-44 44C-44 23.600 -36.100 11.500 -29.700 12.400L36.300 20.400C29.900 19.500 22 31.600 22 52Z") +
  hoop(3) +
  hoop(55) +
  trim("M-45 41L22 49L45 37.500V44L22 56L-45 48Z") +
  shine("M-24 19l34 4") +
  sign;

/** Open, so that what may be chosen rises out of it. */
const open = (...content: string[]): string =>
  trim("M-22 36L-27 12q2 -12 10 -12l56 7q8 2 8 12l-3 25Z") +
  made("black", "gold", body("M-17 34l-4 -20q1 -8 7 -8l50 6q6 2 6 9l-3 21Z"), body("M-44 46L-22 35L44 43L22 54Z")) +
  content.join("") +
  front +
  side +
  hoop(3, false) +
  hoop(55, false) +
  trim("M-45 43L22 51L45 39.500V45L22 58L-45 50Z") +
  trim(oval(-11, 62, 8)) +
  hollow(oval(-11, 60, 2.2) + box(-11, 60, 2.4, 7));

/** What names each of the four classes, as large as the lid behind it. */
const signs = {
  盾: made(
    "steel",
    "red",
    trim("M0 0q16 9 36 6q5 42 -36 60q-41 -18 -36 -60q20 3 36 -6Z"),
    body("M0 9q14 6 28 5q3 32 -28 45q-31 -13 -28 -45q14 1 28 -5Z"),
    made("gold", "gold", body(oval(0, 30, 10))),
  ),
  剑: made(
    "steel",
    "red",
    tilt(
      20,
      body("M-3 -3l11 13v36h-22v-36Z"),
      etch("M-3 8v38"),
      trim("M-24 44h42v9h-42Z"),
      made("black", "black", body(box(-3, 53, 11, 18))),
    ),
  ),
  弓: made(
    "gold",
    "red",
    `<path d="M-44 42L0 58L44 42" fill="none" stroke="#24120c" stroke-width="5"/><path d="M-44 42L0 58L44 42" fill="none" stroke="#fff6dc" stroke-width="2.6"/>`,
    rod("M-44 42Q-36 14 0 14Q36 14 44 42", 9),
    cord("M-9 14.500h18", 11),
    made("steel", "red", rod("M0 58V18", 5.5), body("M0 -1l12 21h-24Z")),
  ),
  扇: made(
    "white",
    "jade",
    ...[-56, 56, -28, 28, 0].map(
      (angle) => `<g transform="rotate(${angle} 0 56)">${body("M0 60q-20 -34 0 -62q20 28 0 62Z")}${etch("M0 52v-40")}</g>`,
    ),
    trim(oval(0, 52, 10)),
  ),
};

/** The helmet of a general, 100 units high. */
export const helmet = made(
  "steel",
  "gold",
  made("red", "red", body("M-2 22q-10 -26 18 -24q20 4 18 26q-14 -14 -36 -2Z")),
  made("black", "black", body("M-20 56h40v28h-40Z")),
  body("M-28 54l-12 38h24l4 -28h24l4 28h24l-12 -38Z"),
  body("M-30 56q-2 -36 30 -38q32 2 30 38Z"),
  trim("M-36 52q24 0 36 -9q12 9 36 9v9q-24 0 -36 4q-12 -4 -36 -4Z"),
  trim(oval(0, 34, 7)),
  shine("M-22 42q2 -12 12 -17", 3),
);

const roundFoot = both(trim("M22 84h14l-2 14h-10Z")) + trim("M-7 88h14l-2 11h-10Z");
const drum = body("M-42 44v36a42 14 0 0 0 84 0v-36Z") + trim("M-43 74a43 14 0 0 0 86 0v8a43 14 0 0 1 -86 0Z");

/** A round lacquer box on three feet, with a jade disc for a clasp. */
const roundBox = (disc: string): string =>
  roundFoot +
  drum +
  body("M-46 24v22a46 15 0 0 0 92 0v-22Z") +
  trim("M-47 38a47 15 0 0 0 94 0v9a47 15 0 0 1 -94 0Z") +
  body(oval(0, 24, 46, 15)) +
  inlay(oval(0, 23, 34, 10)) +
  shine("M-34 18q12 -6 26 -7") +
  disc;
/** The same with its lid leaning behind what may be chosen. */
const openRoundBox = (...content: string[]): string =>
  tilt(-10, trim(oval(-4, 28, 44, 27)), made("black", "gold", body(oval(-4, 28, 37, 21)))) +
  roundFoot +
  trim(oval(0, 48, 45, 15)) +
  made("black", "black", body(oval(0, 48, 38, 11))) +
  content.join("") +
  body("M-42 50v30a42 14 0 0 0 84 0v-30a42 14 0 0 1 -84 0Z") +
  trim("M-45 48a45 15 0 0 0 90 0v8a45 15 0 0 1 -90 0Z") +
  trim("M-43 74a43 14 0 0 0 86 0v8a43 14 0 0 1 -86 0Z");

/** A casket with a flat lid and a beast for a lock. */
const casket = (...more: string[]): string =>
  body("M-42 46h84l-4 40h-76Z") +
  trim("M-44 82h88v6h-6l-3 8h-10l-3 -8h-44l-3 8h-10l-3 -8h-6Z") +
  body("M-34 16h68l12 26h-92Z") +
  trim("M-47 40h94v9h-94Z") +
  inlay("M-30 21h60l6 14h-72Z") +
  shine("M-28 25h24") +
  more.join("");
const beast =
  trim("M-17 46h34l-3 24l-14 10l-14 -10Z") +
  made("black", "black", moved(0, 0, 0.8, mask(56))) +
  made("red", "gold", cord("M-5 72a6 7 0 0 0 10 0", 2.5));

const key = (...bow: string[]): string =>
  tilt(
    40,
    moved(0, 2, 1.08, ...bow, rod("M0 38v58", 8), body("M4 72h17v8h-8v5h8v9h-17Z"), trim(box(0, 36, 18, 8)), shine("M-2 48v30", 2.2)),
  );

/** A lacquer box in a knotted cloth. */
export const gift = (cloth: Material, knot: Material): string =>
  made(
    cloth,
    knot,
    body("M-42 44L0 30L42 44V84L0 96L-42 84Z"),
    etch("M-42 44L0 56L42 44M0 56v40"),
    trim("M-26 38L18 51V91L28 88V48L-16 35ZM26 38L-18 51V91L-28 88V48L16 35Z"),
    both(trim("M2 38q8 -34 32 -32q14 18 -6 28q-10 6 -26 4Z") + etch("M8 32q10 -10 20 -14")),
    trim(oval(0, 38, 9, 8)),
    shine("M-36 52v24"),
  );

const crate = (...more: string[]): string =>
  body("M-42 30L24 38V94L-42 84Z") +
  body("M24 38L44 26V78L24 94Z") +
  trim("M-42 30L-20 18L44 26L24 38Z") +
  etch("M-42 48L24 57L44 44M-42 66L24 76L44 61") +
  trim("M-42 30l8 1v54l-8 -1ZM16 37l8 1v56l-8 -1.200Z") +
  more.join("");

const pouch = (sign: string): string =>
  body("M-20 20q-12 -8 -10 -16q10 4 14 0q8 6 16 0q8 6 16 0q4 4 14 0q2 8 -10 16Z") +
  body("M-16 26h32q30 20 28 48q-4 20 -44 20t-44 -20q-2 -28 28 -48Z") +
  inlay("M-40 78q40 16 80 0") +
  cord("M-18 24h36", 4.5) +
  cord("M16 25q16 2 18 16M16 25q10 8 6 20", 2.5) +
  trim(oval(0, 60, 21)) +
  made("black", "gold", body(oval(0, 60, 17))) +
  sign +
  shine("M-35 62q3 -14 14 -22");

const jade = (edge: Material): string =>
  made("jade", edge, body(oval(0, 24, 29) + oval(0, 24, 8)), inlay(oval(0, 24, 21)), shine("M-21 16q5 -11 15 -14", 3));
/** A cloth case for the slips of a tactic. */
const bookcase = (...more: string[]): string =>
  made(
    "silk",
    "gold",
    body("M-38 82L30 90L44 78V26L-24 18Z"),
    etch("M30 84l12 -10M30 78l12 -10M30 70l12 -10M30 62l12 -10M30 54l12 -10M30 46l12 -10"),
  ) +
  body("M-38 28L30 36V92L-38 82Z") +
  body("M-38 28L-22 16L44 24L30 36Z") +
  more.join("");
const label = made(
  "silk",
  "red",
  body("M-28 36l22 2.600v38l-22 -3Z"),
  inlay("M-23 44l12 1.500M-23 52l12 1.500M-23 60l12 1.500M-23 68l8 1"),
);
const ties = (clasp: string): string => trim("M12 34l8 1v56l-8 -1ZM12 34l15 -12l8 1l-15 12Z") + clasp;
const jadeClasp = (x: number, y: number): string =>
  moved(
    x,
    y - 50,
    0.58,
    made("jade", "gold", trim(oval(0, 50, 31)), body(oval(0, 50, 24) + oval(0, 50, 7)), shine("M-17 44q4 -9 12 -12", 4)),
  );
const fan = (...tones: Material[]): string =>
  tones
    .map((tone, i) =>
      moved(
        (i - 1) * 17 - 2,
        -4,
        0.8,
        tilt((i - 1) * 16, made("bamboo", tone, body(box(0, 4, 18, 70)), trim(box(0, 10, 18, 9)), etch("M0 26v34"))),
      ),
    )
    .join("");

/** On a horse of no name. */
const bridled = (coat: string, ...more: string[]): string =>
  cast("horse-head", coat) + cord("M-36 62l22 8M-14 70q6 -22 2 -46M-14 70q30 16 50 8", 6) + trim(oval(-14, 69, 7)) + more.join("");

/** Orange comes in bronze, red in gold. */
const [orange, red] = [
  ["bronze", "copper"],
  ["gold", "red"],
] as const;

const classChests = Object.entries(signs).flatMap(([name, sign]): [string, string][] => [
  [`${name}类橙将碎片自选箱`, made(...orange, open(sign))],
  [`${name}类红将碎片自选箱`, made(...red, open(sign))],
]);
/** A helmet on the front, because what lies inside is left to chance. */
const crest = moved(-11, 11, 0.62, helmet);

export const chests: Record<string, string> = {
  礼包: gift("red", "gold"),
  ...Object.fromEntries(classChests),
  红将碎片锦囊: made("gold", "red", pouch(moved(0, 12, 0.46, helmet))),
  养成材料自选箱: made("blue", "gold", pouch(icon("gems", { x: -12, y: 48, size: 24, color: "#ffe9a8" }))),
  橙将碎片宝箱: made(...orange, closed(crest)),
  红将碎片宝箱: made(...red, closed(crest)),
  橙色宝物碎片箱: made("bronze", "copper", roundBox(moved(0, 24, 0.62, jade("copper")))),
  红色宝物碎片箱: made("gold", "black", roundBox(moved(0, 24, 0.62, jade("gold")))),
  橙色宝物碎片自选箱: made("bronze", "copper", openRoundBox(moved(2, 0, 0.94, jade("copper")))),
  红色宝物碎片自选箱: made("gold", "black", openRoundBox(moved(2, 0, 0.94, jade("red")))),
  无双宝物碎片自选箱: made(
    "violet",
    "gold",
    openRoundBox(
      moved(-15, 4, 0.84, jade("red")),
      moved(20, 4, 0.84, made("amber", "gold", body(oval(0, 24, 24)), shine("M-14 16q5 -8 12 -10", 3))),
      glint(4, 8, 13),
    ),
  ),
  青铜宝匣: made("bronze", "copper", casket(beast)),
  白银宝匣: made("steel", "ice", casket(beast)),
  黄金宝匣: made("gold", "amber", casket(beast)),
  奇珍宝匣: made("violet", "gold", casket(made("red", "gold", trim(oval(0, 58, 14)), body(oval(0, 58, 10))), glint(30, 14, 10))),
  洛阳秘匣: made("clay", "bronze", casket(beast, etch("M-34 60l8 6l-4 8M30 54l-6 10l6 8"))),
  洛阳龙匣: made(
    "black",
    "gold",
    casket(
      made("black", "gold", trim(oval(0, 58, 18)), body(oval(0, 58, 15))),
      icon("sea-dragon", { x: -13, y: 45, size: 26, color: "#ffd868" }),
    ),
  ),
  伤害宝箱: made("iron", "red", closed(clasp("crossed-swords"))),
  白银宝箱: made("steel", "blue", closed(clasp("padlock"))),
  黄金宝箱: made("gold", "black", closed(clasp("padlock"))),
  新兵补给箱: made("wood", "bamboo", crate()),
  校尉补给箱: made("black", "gold", crate(moved(-9, 21, 0.72, signs.盾))),
  白银钥匙: made("steel", "ice", key(body(oval(0, 20, 18) + oval(0, 20, 8)))),
  黄金钥匙: made(
    "gold",
    "red",
    key(body("M0 -2l10 8l12 2l-2 12l4 12l-14 2l-10 6l-10 -6l-14 -2l4 -12l-2 -12l12 -2Z"), trim(oval(0, 20, 7))),
  ),
  橙色战法锦匣: made("blue", "copper", bookcase(label, ties(trim(oval(16, 60, 8))))),
  红色战法锦匣: made("violet", "gold", bookcase(label, ties(jadeClasp(16, 60)))),
  橙色战法自选匣: made("blue", "copper", fan("red", "jade", "blue"), moved(0, 14, 0.9, bookcase(label))),
  红色战法自选匣: made("violet", "gold", fan("gold", "jade", "red"), moved(0, 14, 0.9, bookcase(label, jadeClasp(14, 60)))),
  卓越坐骑缰绳: made("oak", "steel", bridled("#94603c")),
  传说坐骑自选缰绳: made("gold", "red", bridled("#f4ecdc", glint(34, 12, 13))),
};
