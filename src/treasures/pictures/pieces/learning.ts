/** Books, charts, instruments of music and of the scholar's desk. */
import { many } from "#content/art/placing";
import {
  around,
  body,
  both,
  box,
  cord,
  etch,
  fret,
  hollow,
  inlay,
  made,
  mask,
  motif,
  moved,
  oval,
  rod,
  studs,
  tassel,
  tilt,
  trim,
  turned,
  writing,
} from "./craft";

const slips = (text: string, count: number, torn = 0): string =>
  many(count, (i) => body(box((i - (count - 1) / 2) * 13, 14 + ((i * 7) % 3) * torn, 13, 72 - ((i * 5) % 4) * torn))) +
  inlay(`M${-count * 6.5} 26h${count * 13}M${-count * 6.5} 74h${count * 13}`) +
  many(text.length / 3, (i) => writing(text.slice(i * 3, i * 3 + 3), ((count - 1) / 2 - i) * 13, 31, 12.5));
const book = (title: string, ...cover: string[]): string =>
  made("silk", "red", body(box(3, 13, 60, 78))) +
  body(box(0, 9, 60, 78)) +
  inlay("M22 10v76M22 22h8M22 40h8M22 58h8M22 76h8") +
  made("silk", "red", body(box(-15, 14, 19, title.length * 15 + 5))) +
  writing(title, -15, 16, 15) +
  cover.join("");
const handScroll = (...painting: string[]): string =>
  body(box(0, 24, 76, 52)) + painting.join("") + both(made("wood", "red", rod("M41 14v72", 3)) + trim(box(41, 20, 10, 60)));
const hangingScroll = (...painting: string[]): string =>
  cord("M-14 12l14 -9l14 9", 0.6) +
  trim(box(0, 12, 54, 78)) +
  body(box(0, 20, 44, 62)) +
  painting.join("") +
  made("wood", "red", rod("M-29 12h58M-33 91h66", 3.5));
const zither = (outline: string, ...more: string[]): string =>
  tilt(
    48,
    body(outline),
    ...more,
    made("white", "white", inlay("M-6 6v88M-2 6v88M2 6v88M6 6v88").replace("1.6", "0.7")),
    trim(box(0, 5, 22, 3)),
  );
const dots = (places: string): string =>
  many(places.length / 2, (i) => hollow(oval((Number(places[2 * i]) - 4) * 7, 29 + Number(places[2 * i + 1]) * 7, 2.4)));

export const learning: Record<string, string> = {
  陶埙: made(
    "clay",
    "black",
    body(turned("5,12 16,20 40,66 24,90 0,90")),
    hollow(oval(0, 15, 4, 2)),
    both(hollow(oval(9, 44, 3.5) + oval(15, 57, 3.5) + oval(10, 70, 3.5))),
    inlay("M-22 80q22 8 44 0"),
  ),
  竹简: made("bamboo", "red", slips("学而时习之不亦说乎有朋自远方来", 5)),
  石砚: made(
    "iron",
    "black",
    body("M-42 74l10 -44h54l10 44v10h-74Z"),
    etch("M-42 74h74"),
    trim(oval(-5, 56, 24, 13)),
    hollow(box(-5, 34, 40, 6)),
    tilt(24, made("black", "gold", body(box(22, 4, 12, 44)), inlay("M22 12v24"))),
  ),
  狼毫笔: made(
    "bamboo",
    "red",
    tilt(
      38,
      cord(oval(0, -4, 3), 0.8),
      body(box(0, 0, 7, 66)),
      etch("M-3 20h6M-3 42h6"),
      trim(box(0, 64, 10, 7)),
      made("white", "black", body("M-5 71q-8 14 5 34q13 -20 5 -34Z"), trim("M-6 88q2 8 6 17q4 -9 6 -17q-6 4 -12 0Z")),
    ),
  ),
  算筹: made(
    "bamboo",
    "red",
    rod("M-38 18v32M-28 18v32M-18 18v32M2 20h36M10 28v22M30 28v22", 3.5),
    cord("M-38 66h34M-38 76h34M-38 86h34M10 86h30M25 60v20", 3.5),
  ),
  丝竹笛: made(
    "bamboo",
    "red",
    tilt(
      50,
      body(box(0, -8, 10, 116)),
      many(6, (i) => hollow(oval(0, 44 + i * 8, 2.2))),
      hollow(oval(0, 14, 2.5)),
      inlay("M-4 0h8M-4 28h8M-4 98h8"),
    ),
    tassel(26, 34),
  ),
  牛角号: made(
    "white",
    "copper",
    cord("M-28 58q16 -50 50 -24", 1.2),
    body("M-46 44q30 36 52 4q8 -12 8 -28l30 10q-4 52 -48 52q-30 -4 -44 -32Z"),
    trim("M13 16l33 11l-2 9l-31 -10ZM-14 62l-6 16l8 3l5 -17Z"),
  ),
  铜铃: made(
    "copper",
    "red",
    cord(oval(0, 14, 7)),
    body(oval(0, 82, 6)),
    body("M-16 22h32q10 20 16 58q-32 -16 -64 0q6 -38 16 -58Z"),
    etch("M-18 34h36M-24 62h48"),
    fret(45, 4),
  ),
  铜鼓: made(
    "bronze",
    "gold",
    body(turned("38,30 46,46 28,58 30,72 40,86")),
    body(oval(0, 30, 39, 14)),
    `<g transform="translate(0 10) scale(1 .4)">${around(12, trim("M-3 50l3 -26l3 26Z"))}</g>`,
    fret(66, 6),
    etch("M-36 52q36 10 72 0"),
  ),
  排箫: made(
    "bamboo",
    "red",
    many(9, (i) => body(box(i * 9 - 36, 14, 9, 76 - i * 6)) + hollow(oval(i * 9 - 36, 17, 2.6, 1.4))),
    trim(box(0, 26, 86, 8)),
    tassel(40, 34),
  ),
  司南: made(
    "bronze",
    "black",
    moved(
      0,
      0,
      1,
      body(box(0, 10, 80, 80)),
      etch(box(0, 16, 68, 68)),
      made("gold", "gold", body(oval(0, 50, 27))),
      around(24, etch("M0 18v4")),
    ),
    tilt(40, cord("M0 54q5 -20 0 -38", 4), trim(oval(0, 60, 10, 14))),
  ),
  浑天仪: made(
    "copper",
    "gold",
    both(rod("M28 62q10 16 0 28", 4)),
    body(box(0, 88, 76, 6)),
    rod("M0 76v12"),
    rod(oval(0, 42, 34), 3),
    tilt(24, cord(oval(-3, 42, 14, 32), 2), cord("M-3 2v80", 1.5)),
    tilt(-24, cord(oval(3, 42, 33, 11), 2)),
    rod(oval(0, 46, 40, 8), 2.5),
    trim(oval(0, 42, 6)),
  ),
  焦尾琴: made(
    "wood",
    "gold",
    zither("M-12 -2h24l3 18l-4 5l3 44l-4 6l1 30h-22l1 -30l-4 -6l3 -44l-4 -5Z", hollow("M-11 101v-16l6 5l5 -8l6 7l5 -4v16Z")),
  ),
  孟德新书: made("blue", "white", book("孟德新书")),
  遁甲天书: made("red", "gold", tilt(-10, book("遁甲", moved(6, 0, 1, motif("yin-yang", 68, 24))))),
  太平要术: made("amber", "red", hangingScroll(writing("太平", 0, 24, 26, "#8c1408"))),
  青囊书: made("jade", "gold", tilt(10, book("青囊", moved(4, 0, 1, motif("herbs-bundle", 68, 28))))),
  伤寒论: made("silk", "blue", handScroll(writing("伤寒论", 22, 28, 14), etch("M8 31v38M0 31v30M-8 31v38M-16 31v24M-24 31v34"))),
  墨子残卷: made("wood", "silk", slips("兼相爱交相利非攻尚贤节用", 6, 5)),
  孙子兵法: made(
    "bamboo",
    "black",
    moved(8, 0, 1, slips("兵者国之大事死生之地存亡", 5)),
    body(box(-32, 12, 22, 76)),
    etch("M-37 13v74M-28 13v74"),
    tassel(-32, 50),
  ),
  六韬: made(
    "bamboo",
    "red",
    ...[-22, 0, 22].map((x) =>
      tilt(60, moved(x, 0, 0.82, body(box(0, 6, 25, 88)), etch("M-6 7v86M0 7v86M6 7v86"), trim(box(0, 44, 27, 7)))),
    ),
    made("white", "red", body(box(18, 54, 20, 36))),
    writing("六韬", 18, 56, 16),
  ),
  隆中图: made(
    "silk",
    "red",
    body("M-44 18q22 -8 44 0t44 0v64q-22 8 -44 0t-44 0Z"),
    inlay("M0 52l-34 -10M0 52l34 -8M0 52l2 26"),
    writing("魏", 2, 22, 20),
    writing("蜀", -20, 53, 20),
    writing("吴", 22, 54, 20),
  ),
  楸枰: made(
    "bamboo",
    "black",
    both(body(box(30, 78, 12, 14))),
    body(box(0, 10, 80, 72)),
    etch(many(7, (i) => `M${i * 11 - 33} 16v60M-33 ${16 + i * 10}h66`)),
    trim(oval(-11, 36, 5) + oval(0, 46, 5) + oval(22, 66, 5) + oval(-22, 56, 5)),
    made("white", "white", body(oval(0, 36, 5) + oval(11, 46, 5) + oval(-11, 56, 5))),
  ),
  伏羲琴: made(
    "black",
    "gold",
    zither("M-10 -2q10 -6 20 0q10 10 3 20q6 26 0 46q-5 4 0 8q2 18 -4 30h-18q-6 -12 -4 -30q5 -4 0 -8q-6 -20 0 -46q-7 -10 3 -20Z"),
    tassel(36, 28),
    tassel(26, 38),
  ),
  东皇钟: made(
    "gold",
    "red",
    rod("M-9 20q0 -16 9 -16t9 16"),
    body("M-14 18h28q14 4 14 30q0 22 10 38l-13 6l-12 -5l-13 6l-13 -6l-12 5l-13 -6q10 -16 10 -38q0 -26 14 -30Z"),
    studs(30, 5),
    mask(52),
    fret(72, 6),
  ),
  编钟: made(
    "bronze",
    "gold",
    made("red", "gold", rod("M-42 20v70M42 20v70"), body("M-48 12l8 4h80l8 -4l-3 12h-90Z"), both(trim(box(42, 86, 14, 7)))),
    ...[0, 1, 2].map((i) =>
      moved(
        i * 25 - 23,
        -i * 4,
        1 - i * 0.18,
        rod("M0 24v14", 2),
        body("M-9 36h18l5 38q-14 -8 -28 0Z"),
        studs(44, 3, 5, 1.4),
        studs(52, 3, 6, 1.4),
      ),
    ),
  ),
  凤首箜篌: made(
    "oak",
    "gold",
    made("white", "white", inlay(many(6, (i) => `M${i * 9 - 20} 78L${26 - i * 0.5 + Math.sin(i / 1.6) * 6} ${22 + i * 9}`))),
    rod("M28 82q16 -36 -2 -66", 6),
    body("M-44 72h76q4 18 -16 18h-40q-16 -2 -20 -18Z"),
    trim("M30 18q4 -14 -10 -12l-2 -4l-4 7l-12 5l14 4Z"),
    fret(78, 5),
  ),
  夔牛鼓: made(
    "red",
    "gold",
    made("wood", "gold", rod("M-28 92l48 -36M28 92l-48 -36", 5)),
    body(oval(0, 42, 37)),
    moved(0, -8, 1, around(16, trim(oval(0, 17, 1.8)))),
    made("silk", "red", body(oval(0, 42, 28)), motif("bull", 42, 36)),
  ),
  山河社稷图: made(
    "silk",
    "red",
    handScroll(
      made("jade", "blue", body("M-34 64l14 -28l10 16l12 -22l16 24l6 -10l10 20Z"), inlay("M-32 70q8 -5 16 0t16 0t16 0t16 0")),
      trim(oval(22, 33, 4)),
    ),
  ),
  河图: made("blue", "gold", handScroll(dots("20304050602636465666020304828384334353"))),
  洛书: made(
    "bronze",
    "gold",
    both(body(oval(30, 26, 9, 6) + oval(30, 76, 9, 6))),
    body(oval(0, 11, 8, 9)),
    trim(oval(0, 52, 32, 36)),
    dots("21416123436325456547"),
  ),
  太极图: made("white", "black", hangingScroll(motif("yin-yang", 50, 40))),
  出师表: made(
    "silk",
    "red",
    many(4, (i) => body(`M${i * 22 - 44} ${i % 2 ? 22 : 14}l22 ${i % 2 ? -8 : 8}v66l-22 ${i % 2 ? 8 : -8}Z`)),
    writing("出师表", 33, 24, 17),
    writing("先帝创业", 11, 24, 13),
    writing("鞠躬尽瘁", -11, 24, 13),
    trim(box(-33, 60, 12, 12)),
  ),
  七星幡: made(
    "blue",
    "gold",
    made("wood", "gold", rod("M-32 8v86", 3), trim("M-32 0l4 10h-8Z")),
    trim("M-30 12l78 22l-12 6l4 10l-14 2l0 10l-14 -1l-4 10l-12 -3l-10 8l-16 -2Z"),
    body("M-30 16l62 20l-62 32Z"),
    inlay("M-24 28l2 14l12 2l2 -12l10 4l8 0l8 2"),
    trim(
      [
        [-24, 28],
        [-22, 42],
        [-10, 44],
        [-8, 32],
        [2, 36],
        [10, 36],
        [18, 38],
      ]
        .map(([x, y]) => oval(x!, y!, 2.4))
        .join(""),
    ),
  ),
};
