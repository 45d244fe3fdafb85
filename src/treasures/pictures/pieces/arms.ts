/** Blades, bows, armour and harness. */
import { many } from "#content/art/placing";
import {
  around,
  body,
  both,
  box,
  carving,
  cord,
  etch,
  flame,
  fret,
  hollow,
  inlay,
  made,
  mask,
  type Material,
  motif,
  moved,
  oval,
  polygon,
  rod,
  studs,
  tassel,
  tilt,
  trim,
  turned,
} from "./craft";

const grip = (top: number): string =>
  made("black", "red", body(box(0, top, 7, 100 - top)), inlay(many(3, (i) => `M-3 ${top + 6 + i * 5}l6 3`)));
/** Upright, from its blade's half width and the outlines of guard and pommel. */
export const sword = (width: number, guard: string, pommel: string, blade = etch("M0 -2v74")): string =>
  body(`M0 -10l${width} 12v74h${-2 * width}v-74Z`) + blade + grip(78) + trim(guard) + trim(pommel);
const sabre = (blade: string): string => body(blade) + grip(76) + trim(oval(0, 76, 11, 3)) + cord(oval(0, 104, 5), 2);
export const shaft = (...head: string[]): string => tilt(35, made("red", "red", rod("M0 10v94", 3.5)), ...head);
export const arrow = (head = "M0 -4l6 16l-6 -3l-6 3Z"): string =>
  made("wood", "white", rod("M0 8v92", 1.6), both(trim("M1 78l7 6v16l-7 -6Z"))) + made("steel", "red", body(head));
export const bow = (limb: string, ...more: string[]): string =>
  tilt(-40, made("white", "white", inlay("M-48 62h96")), both(rod(limb, 4.5)), cord("M-6 36h12", 6), ...more);
const scales = (rows: number, top: number): string =>
  inlay(many(rows * 5, (i) => `M${(i % 5) * 8 - 20} ${top + Math.floor(i / 5) * 7}q4 7 8 0`));

/** Shoulder plates, one below the other, a belt, and flaps of plates on both sides of a tongue. */
export const armour = (main: Material, edge: Material, ...more: string[]): string =>
  made(
    main,
    edge,
    both(
      body("M35 38l15 -5l3 13l-15 5Z") +
        body("M33 27l16 -5l3 13l-16 5Z") +
        body("M16 10q26 -8 34 15l-16 7q-4 -10 -18 -10Z") +
        inlay("M36 29l13 -5M39 39l12 -4M41 49l11 -4"),
    ),
    body("M-23 10h10q13 14 26 0h10l4 22l-5 28h-44l-5 -28Z"),
    both(body("M4 60h20l14 31q-16 9 -32 4Z") + inlay("M7 70l21 -1M7 79l25 -1M8 88l28 -2M14 62l4 30M21 62l8 28")),
    trim("M-8 60h16l3 34l-11 8l-11 -8Z"),
    trim("M-25 54h50v9h-50Z"),
    trim("M-15 8q15 17 30 0l5 5q-20 22 -40 0Z"),
    ...more,
  );
/** A shirt of rings with wide sleeves, longer than a cuirass. */
export const mail = (main: Material, edge: Material, ...more: string[]): string => {
  const rings = many(9, (i) => `M${i * 6 - 27} 0q3 5 6 0`);
  return made(
    main,
    edge,
    both(body("M16 11q22 0 34 34l-6 1l-1 6l-6 -2l-4 5l-10 -20Z") + etch("M26 20l14 2M30 28l15 3M33 36l15 3M35 44l8 2")),
    body("M-22 11h10q12 12 24 0h10l4 40l8 38l-7 5l-6 -5l-7 7l-7 -6l-7 7l-7 -7l-7 6l-7 -7l-6 5l-7 -5l8 -38Z"),
    many(
      8,
      (i) =>
        `<g transform="translate(0 ${28 + i * 7})">${i === 4 ? "" : etch(i > 1 ? rings : rings.slice(rings.indexOf("M-15"), rings.indexOf("M21")))}</g>`,
    ),
    trim("M-25 52h50l1 8h-52Z"),
    trim("M-15 9q15 15 30 0l5 4q-20 22 -40 0Z"),
    ...more,
  );
};
/** A jerkin with studded straps and a skirt of broad tongues. */
export const jerkin = (main: Material, edge: Material, ...more: string[]): string =>
  made(
    main,
    edge,
    [-30, 30, -15, 15, 0]
      .map((x) => body(`M${x * 0.7 - 8} 56h16l${x * 0.25 + 2} 34l-10 8l-10 -8Z`) + trim(oval(x * 0.92, 86, 2.4)))
      .join(""),
    both(made("silk", "red", body("M17 8q16 0 20 15l-3 4l-5 -2l-4 5l-8 -8Z"))),
    body("M-24 12l9 -6q15 22 30 0l9 6l2 46h-52Z"),
    etch("M0 18v36M-3 24l6 4M3 24l-6 4M-3 33l6 4M3 33l-6 4M-3 42l6 4M3 42l-6 4"),
    trim("M-27 52h54v9h-54Z"),
    ...more,
  );
const helmet =
  body("M-26 54l-12 34h22l4 -26h24l4 26h22l-12 -34Z") +
  body(turned("2,22 24,28 28,58")) +
  trim("M-30 54q20 0 30 -8q10 8 30 8v7q-20 0 -30 4q-10 -4 -30 -4Z");

export const arms: Record<string, string> = {
  铁蒺藜: made("iron", "steel", around(3, body("M0 2l8 46h-16Z")), trim("M-6 52l6 -8l22 -16l-14 26Z"), body(oval(0, 50, 9))),
  牛皮靴: made(
    "wood",
    "red",
    ...[-14, 8].map((x) =>
      moved(
        x,
        x / 3,
        0.9,
        body("M-6 12h32l-2 72h-56q-8 -6 -6 -18q10 6 32 -6Z"),
        made("white", "red", body("M-34 84h59v7h-55Z")),
        trim("M-8 10h36v9h-36Z"),
        inlay("M2 34q14 -6 12 8q-6 4 -8 -2M-22 76q20 -2 30 -12"),
      ),
    ),
  ),
  诸葛连弩: made(
    "wood",
    "gold",
    made("white", "white", inlay("M-46 40L0 62L46 40")),
    body("M-5 14h10l3 80h-16Z"),
    both(cord("M0 24q28 -4 46 16", 4)),
    moved(0, -24, 0.5, arrow()),
    body(box(0, 32, 18, 34)),
    inlay("M-4 37v24M4 37v24"),
    rod("M-13 56v22h26v-22", 2),
  ),
  马镫: made(
    "gold",
    "wood",
    trim(box(0, 2, 10, 18)),
    body(box(0, 16, 16, 30) + box(0, 21, 8, 5)),
    rod("M0 44q-34 6 -30 42h60q4 -36 -30 -42", 6),
    body(oval(0, 87, 32, 5)),
    studs(36, 1),
  ),
  金鞍: made(
    "red",
    "gold",
    body("M-36 42h72v30q-36 18 -72 0Z"),
    fret(62, 7),
    trim("M-42 16q10 0 16 20q26 10 46 -2q6 -14 18 -14q4 22 -8 30q-30 12 -62 0q-12 -12 -10 -34Z"),
    cord("M0 54v24"),
    cord("M0 78q-12 4 -9 14h18q3 -10 -9 -14", 2),
  ),
  铁兜鍪: made(
    "iron",
    "copper",
    made("red", "red", body("M0 22q-8 -22 16 -18q16 4 18 20q-14 -14 -34 -2Z")),
    helmet,
    etch("M0 26v18M-12 30l-4 18M12 30l4 18M-30 72h14M30 72h-14"),
  ),
  护心镜: made(
    "steel",
    "gold",
    made("red", "red", rod("M-40 12L40 88M40 12L-40 88", 7)),
    trim(oval(0, 50, 34)),
    body(oval(0, 50, 24)),
    around(12, hollow(oval(0, 21, 1.5))),
    etch("M-14 46q2 -10 12 -12"),
  ),
  金缕衣: made(
    "jade",
    "gold",
    body("M-10 14q10 8 20 0l20 6l18 40l-14 4l-12 -22l4 50h-52l4 -50l-12 22l-14 -4l18 -40Z"),
    inlay(many(8, (i) => `M-22 ${26 + i * 8}h44`) + many(5, (i) => `M${i * 9 - 18} 22v68`)),
    both(inlay("M24 36l10 -4M30 48l10 -4")),
  ),
  龙鳞盾: made(
    "bronze",
    "gold",
    body("M0 4q10 10 24 8q10 14 0 32q14 20 6 48h-60q-8 -28 6 -48q-10 -18 0 -32q14 2 24 -8Z"),
    scales(5, 52),
    mask(30),
  ),
  七宝刀: made(
    "steel",
    "gold",
    tilt(
      40,
      sabre("M-6 76v-50q0 -22 18 -34q-6 30 -4 84Z"),
      many(7, (i) => made((["red", "blue", "jade"] as const)[i % 3]!, "gold", body(oval(1, 22 + i * 7.5, 2.6)))),
    ),
  ),
  双股剑: made("steel", "gold", both(tilt(36, sword(4, box(0, 74, 18, 5), oval(0, 102, 4))))),
  古锭刀: made("steel", "copper", tilt(40, sabre("M-5 76l-4 -66l8 4l6 -22q18 30 2 84Z"), etch("M-1 22l2 48"))),
  养由基弓: made("wood", "red", bow("M0 36q22 -8 34 12q4 12 14 14"), tilt(-40, moved(0, -12, 0.7, arrow()))),
  白羽箭壶: made(
    "black",
    "gold",
    tilt(
      18,
      ...[-10, 0, 10].map((x) => moved(x, 0, 0.9, tilt(180 + x / 2, arrow()))),
      body("M-17 36h34l-3 58h-28Z"),
      trim(box(0, 34, 38, 6)),
      fret(80, 3),
      motif("eagle-emblem", 60, 24),
    ),
  ),
  连环甲: mail("iron", "steel", both(trim(oval(13, 37, 8)) + body(oval(13, 37, 4)))),
  昆吾刀: made("red", "gold", tilt(40, sabre("M-4 76v-86l10 14v72Z"), inlay("M1 12v56"))),
  盘古斧: made(
    "iron",
    "gold",
    shaft(
      body("M-4 16q16 4 26 -12q22 26 0 52q-10 -16 -26 -14Z"),
      inlay("M24 14q10 16 0 32"),
      trim("M-4 20l-16 9l16 9Z"),
      trim(box(0, 14, 9, 30)),
    ),
  ),
  倚天剑: made("steel", "gold", tilt(40, sword(6, "M-16 70q16 10 32 0l-6 11h-20Z", oval(0, 102, 6, 4))), tassel(-34, 74)),
  青釭剑: made("blue", "steel", tilt(-40, sword(5, "M0 66l14 10l-14 8l-14 -8Z", "M0 96l6 7l-6 6l-6 -6Z"))),
  龙渊剑: made(
    "ice",
    "bronze",
    tilt(
      40,
      sword(
        6.5,
        "M-18 66q2 16 18 16t18 -16q-8 10 -18 6q-10 4 -18 -6Z",
        oval(0, 103, 6) + oval(0, 103, 3),
        many(7, (i) => hollow(oval(i % 2 ? 2 : -2, 12 + i * 8, 1.4))),
      ),
    ),
  ),
  泰阿剑: made(
    "gold",
    "jade",
    tilt(-40, sword(9, box(0, 72, 26, 9), box(0, 98, 16, 5), etch(many(6, (i) => `M0 ${8 + i * 10}l6 5l-6 5l-6 -5Z`)))),
  ),
  湛卢剑: made(
    "black",
    "gold",
    moved(
      0,
      0,
      0.84,
      sword(7, oval(0, 77, 17, 5), oval(0, 102, 5), inlay("M0 0v68")),
      both(cord("M14 30q16 -8 14 6q14 -2 10 10h-22", 1.5)),
    ),
  ),
  鱼肠剑: made(
    "steel",
    "jade",
    tilt(
      40,
      body("M0 8q12 18 5 28q7 12 0 20q5 8 1 16h-12q-4 -8 1 -16q-7 -8 0 -20q-7 -10 5 -28Z"),
      etch("M0 18q5 8 0 16t0 16t0 16"),
      grip(72),
      trim(oval(0, 72, 11, 4)),
      trim("M0 94l9 12l-9 -3l-9 3Z"),
    ),
  ),
  青龙偃月刀: made(
    "steel",
    "jade",
    shaft(
      body("M-4 50v-22l-7 -5l7 -3q0 -18 -8 -28q34 16 20 58Z"),
      trim(oval(1, 52, 8, 6)),
      inlay("M3 44q6 -8 1 -14t0 -14"),
      tassel(-10, 24),
    ),
  ),
  丈八蛇矛: made(
    "steel",
    "black",
    shaft(
      body("M-7 -8l7 8l7 -8q2 10 -1 16q8 7 0 14q8 7 0 14l-2 8h-8q-8 -8 0 -14q-9 -8 -1 -14q-8 -8 -2 -24Z"),
      trim("M-5 44h10l6 18l-11 -6l-11 6Z"),
    ),
  ),
  方天画戟: made(
    "steel",
    "gold",
    shaft(cord("M-14 22h28M-14 34h28"), both(body("M26 6q-24 22 0 44q-10 -22 0 -44Z")), body("M0 -10l6 20l-6 8l-6 -8Z"), tassel(0, 44)),
  ),
  龙胆枪: made(
    "steel",
    "red",
    tilt(
      -35,
      rod("M0 20v84", 3),
      trim("M-4 28h8q10 10 8 24l-7 -6l-5 9l-5 -9l-7 6q-2 -14 8 -24Z"),
      body("M0 -10l8 26l-8 14l-8 -14Z"),
      etch("M0 -2v28"),
    ),
  ),
  双铁戟: made(
    "iron",
    "gold",
    both(
      tilt(
        30,
        rod("M0 14v84", 3.5),
        cord("M0 22h12M0 32h12"),
        made("steel", "gold", body("M22 8q-22 19 0 38q-8 -19 0 -38ZM0 -4l5 18h-10Z")),
      ),
    ),
  ),
  射日弓: made(
    "red",
    "gold",
    moved(-20, -22, 0.5, trim(polygon(24, 44, 30))),
    bow("M0 36q30 -14 36 14l12 12l2 -8"),
    tilt(-40, moved(0, -10, 0.7, arrow())),
  ),
  震天箭: made("gold", "red", ...[20, 40, 60].map((angle) => tilt(angle, arrow("M0 -6l9 22l-9 -5l-9 5Z"))), trim(oval(0, 50, 6))),
  落月弓: made("ice", "blue", made("gold", "gold", body("M24 58a18 18 0 1 0 18 22a15 15 0 0 1 -18 -22Z")), bow("M0 36q34 0 48 26")),
  乾坤圈: made(
    "gold",
    "red",
    moved(-12, -8, 1, rod(oval(0, 50, 28), 7), around(8, trim(oval(0, 22, 2)))),
    moved(16, 14, 0.8, rod(oval(0, 50, 28), 7), around(8, trim(oval(0, 22, 2)))),
  ),
  风火轮: made(
    "gold",
    "red",
    around(8, tilt(10, flame(0, 24, 1.3))),
    around(4, cord("M0 50q12 -10 0 -24")),
    rod(oval(0, 50, 26), 6),
    body(oval(0, 50, 7)),
  ),
  打神鞭: made(
    "wood",
    "gold",
    tilt(
      40,
      many(8, (i) => body(oval(0, i * 9.5, 4 + i * 0.5, 5.5)) + trim(box(0, 3 + i * 9.5, 8 + i, 2))),
      grip(76),
      trim(box(0, 73, 22, 5)),
      trim(oval(0, 102, 5)),
    ),
  ),
  麒麟甲: armour("black", "gold", mask(38)),
  黄金锁子甲: mail("gold", "red", made("steel", "red", trim(oval(0, 39, 14)), body(oval(0, 39, 10)))),
  紫金冠: made(
    "violet",
    "gold",
    both(cord("M6 52q-2 -50 24 -46q16 4 14 30", 2) + etch("M10 24l4 2M22 6v3M40 14l-3 2")),
    cord("M-40 78h80"),
    body("M-22 88l-6 -30l14 6l14 -22l14 22l14 -6l-6 30Z"),
    trim(box(0, 82, 48, 8)),
    made("red", "red", body(oval(0, 68, 7))),
  ),
  狮蛮带: made(
    "black",
    "gold",
    rod(oval(0, 46, 42, 16), 9),
    both(trim(box(30, 52, 9, 11))),
    trim(oval(0, 62, 20)),
    made("black", "red", moved(0, 0, 1, carving("lion", 62, 26))),
    tassel(-30, 64),
    tassel(30, 64),
  ),
};
