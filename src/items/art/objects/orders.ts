/** Orders, letters, books and tickets. */
import { icon } from "#content/art/icons";
import { many } from "#content/art/placing";
import {
  body,
  both,
  box,
  cord,
  etch,
  inlay,
  made,
  mask,
  type Material,
  moved,
  oval,
  polygon,
  rod,
  tassel,
  tilt,
  trim,
  writing,
} from "#treasures/pictures/pieces/craft";
import { helmet } from "./chests";
import { shine } from "./finish";

/** A command plaque with one character; each has an outline of its own. */
const plaque = (main: Material, edge: Material, text: string, rim: string, face: string, ...more: string[]): string =>
  made(main, edge, tassel(0, 78), trim(rim), body(face), ...more, writing(text, 0, 31, 37, "#fff6dc"));

const talisman = (symbol: string, paper: Material, print: string): string =>
  tilt(
    8,
    made(
      paper,
      "gold",
      body("M-30 2h60v92l-10 -6l-10 7l-10 -7l-10 7l-10 -7l-10 6Z"),
      inlay("M-24 8h48v74h-48Z"),
      icon(symbol, { x: -23, y: 22, size: 46, color: print }),
      inlay("M-14 15h28M-14 75h28"),
    ),
  );

const crossed = (blade: string): string => both(tilt(42, moved(0, 0, 0.9, made("wood", "red", rod("M0 20v84", 4)), blade)));

export const orders: Record<string, string> = {
  求贤令: made(
    "silk",
    "red",
    tilt(
      8,
      made("gold", "amber", body(box(0, 8, 62, 82))),
      body(box(0, 12, 50, 74)),
      writing("贤", 0, 20, 44, "#8c1408"),
      trim(box(14, 68, 13, 13)),
      made("red", "gold", ...[10, 88].map((y) => rod(`M-36 ${y}h72`, 9) + both(trim(oval(39, y, 5, 7)))), shine("M-30 8h30M-30 86h30", 2)),
      made("red", "gold", cord("M36 14q12 8 6 20", 2)),
    ),
  ),
  战书: made(
    "silk",
    "red",
    tilt(38, made("wood", "red", rod("M0 4v92", 4.5), both(trim("M2 76l9 7v17l-9 -8Z"))), made("steel", "red", body("M0 -12l10 24h-20Z"))),
    tilt(-8, body("M-30 26h60v50h-60Z"), trim("M-30 26h60v7h-60ZM-30 69h60v7h-60Z"), writing("战", 0, 32, 37, "#a01808")),
  ),
  出征令: made(
    "red",
    "gold",
    made("gold", "red", rod("M-30 4v92", 4.5), body("M-30 -6l6 12h-12Z")),
    trim("M-27 10l74 26l-74 30Z"),
    body("M-27 16l58 20l-58 24Z"),
    writing("令", -11, 24, 25, "#fff6dc"),
    made("gold", "red", tassel(-30, 62)),
  ),
  加速令: made(
    "red",
    "gold",
    made(
      "ice",
      "amber",
      body("M-24 14h48q0 22 -18 36q18 14 18 36h-48q0 -22 18 -36q-18 -14 -18 -36Z"),
      trim("M-17 30h34q-6 10 -17 18q-11 -8 -17 -18Z"),
      trim("M-20 84q4 -16 20 -18q16 2 20 18Z"),
      inlay("M0 46v22"),
      shine("M-18 20q1 10 7 16"),
    ),
    both(rod("M31 14v72", 5)),
    body("M-40 4h80v12h-80ZM-40 84h80v12h-80Z"),
    inlay("M-34 10h68M-34 90h68"),
  ),
  试炼令: plaque("jade", "gold", "试", "M0 -3L35 22V94H-35V22Z", "M0 9L26 28V85H-26V28Z", trim(oval(0, 23, 4))),
  推演令: plaque("blue", "steel", "演", polygon(8, 50), polygon(8, 39)),
  名将自选令: plaque(
    "black",
    "gold",
    "将",
    "M0 2q14 10 30 8q8 6 4 18l-4 50q-30 14 -60 0l-4 -50q-4 -12 4 -18q16 2 30 -8Z",
    "M0 11q12 7 24 7l-2 56q-22 8 -44 0l-2 -56q12 0 24 -7Z",
    moved(0, -4, 0.8, mask(20)),
  ),
  易将令: plaque(
    "violet",
    "gold",
    "易",
    "M-2 1A45 45 0 0 0 -2 91ZM2 9A45 45 0 0 1 2 99Z",
    "M-2 11A35 35 0 0 0 -2 81ZM2 19A35 35 0 0 1 2 89Z",
  ),
  乱斗令: plaque(
    "iron",
    "copper",
    "斗",
    "M-16 0h32v14q24 4 32 -6q6 48 -14 80q-34 14 -68 0q-20 -32 -14 -80q8 10 32 6Z",
    "M-8 8h16v14q18 4 30 -2q0 36 -12 60q-26 10 -52 0q-12 -24 -12 -60q12 6 30 2Z",
  ),
  挑战令: made(
    "steel",
    "gold",
    crossed(body("M0 -10l7 12v60h-14v-60Z") + trim(box(0, 62, 24, 6))),
    made("red", "gold", trim(oval(0, 46, 25)), body(oval(0, 46, 20)), writing("战", 0, 31, 29, "#fff6dc")),
  ),
  乱斗功勋: made(
    "iron",
    "gold",
    crossed(body("M-3 6q20 4 28 -12q14 22 0 44q-10 -14 -28 -12Z")),
    made("gold", "red", body(oval(0, 52, 14)), trim(oval(0, 52, 8))),
  ),
  名帖: made(
    "red",
    "gold",
    tilt(
      -12,
      made("silk", "red", body(box(8, 4, 46, 84)), etch("M20 14v60M12 14v60")),
      body(box(-6, 12, 50, 82)),
      trim(box(-6, 24, 24, 54)),
      writing("名", -6, 28, 22),
      writing("帖", -6, 51, 22),
    ),
  ),
  双倍积分符: tilt(
    6,
    made(
      "white",
      "red",
      body("M-26 4h52v92h-52Z"),
      inlay("M-20 10h40v80h-40Z"),
      writing("双", 0, 14, 34, "#b0200c"),
      writing("倍", 0, 49, 34, "#b0200c"),
    ),
  ),
  青龙祈福符: talisman("sea-dragon", "bronze", "#f4ffe0"),
  白虎祈福符: talisman("tiger-head", "white", "#3a3440"),
  朱雀祈福符: talisman("vermilion-bird", "red", "#fff0b0"),
  玄武祈福符: talisman("turtle", "black", "#b8d8ff"),
  探宝积分: tilt(
    -5,
    made(
      "silk",
      "clay",
      body("M-48 12l16 -4l14 5l17 -6l18 5l15 -5l16 6l-3 20l4 18l-5 17l4 22l-16 -3l-17 5l-16 -6l-15 6l-18 -5l-14 3l3 -20l-5 -19l4 -17Z"),
      etch("M-18 13l3 74M16 12l-3 76"),
      inlay("M-40 40l9 -15l6 9l6 -12l10 18M14 34q6 -10 12 0t12 0M16 42q6 -8 11 0t11 0").replace("1.6", "3.4"),
      `<path d="M-36 76q14 -16 26 -8t18 -8" fill="none" stroke="#5a3010" stroke-width="4" stroke-dasharray="7 6"/>`,
      `<path d="M14 50l22 22M36 50l-22 22" stroke="#24120c" stroke-width="11" stroke-linecap="round"/><path d="M14 50l22 22M36 50l-22 22" stroke="#e02c14" stroke-width="7.500" stroke-linecap="round"/>`,
    ),
  ),
  随机武将: helmet,
  随机战法: made("bamboo", "red", slipsRoll()),
};

/** A rolled bundle of slips. */
function slipsRoll(): string {
  return tilt(
    -24,
    many(7, (i) => body(box(i * 9 - 27, 14 + Math.abs(i - 3), 9, 72 - 2 * Math.abs(i - 3)))),
    cord("M-32 32h64M-32 68h64", 4),
    trim(box(0, 42, 22, 16)),
  );
}
