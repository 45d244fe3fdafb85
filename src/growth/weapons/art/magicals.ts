/** The divine weapons, to lie on the frame of their quality. */
import { atlas, images } from "#content/art/api";
import { picture } from "#content/art/paint";
import { many } from "#content/art/placing";
import { solid } from "#content/art/solid";
import { weapons } from "#items/tables/catalogue/arms";
import { armour, arrow, bow, shaft, sword } from "#treasures/pictures/pieces/arms";
import {
  body,
  both,
  box,
  cord,
  etch,
  fret,
  inlay,
  made,
  mask,
  moved,
  oval,
  studs,
  tassel,
  tilt,
  trim,
} from "#treasures/pictures/pieces/craft";

/** A quill from the fan's handle upwards. */
const quill = (angle: number): string =>
  `<g transform="rotate(${angle} 0 82)">${body("M0 84q-15 -34 0 -76q15 42 0 76Z")}${etch("M0 80v-62M0 40l6 -7M0 40l-6 -7M0 54l6 -7M0 54l-6 -7")}</g>`;

const drawings: Record<string, string> = {
  点钢枪: made(
    "steel",
    "gold",
    shaft(
      body("M0 -14l9 26l-6 12h-6l-6 -12Z"),
      etch("M0 -8v28"),
      made("red", "red", body("M-6 26h12q10 14 4 22l-5 -6l-5 8l-5 -8l-5 6q-6 -8 4 -22Z")),
      trim(box(0, 20, 10, 7)),
    ),
  ),
  玄铁重铠: armour("iron", "gold", mask(30)),
  镇岳玉佩: made(
    "jade",
    "gold",
    cord("M0 24v-18", 2),
    trim(oval(0, 22, 6)),
    body("M-30 34h60l6 12l-10 28h-52l-10 -28Z"),
    etch("M-20 66l12 -20l8 12l6 -8l14 16Z"),
    both(tassel(14, 78)),
  ),
  青锋剑: made("steel", "jade", tilt(40, sword(7, "M-18 68q18 12 36 0l-7 12h-22Z", oval(0, 102, 6, 5)))),
  锁子甲: armour(
    "steel",
    "red",
    many(15, (i) => etch(oval((i % 5) * 8 - 16, 28 + Math.floor(i / 5) * 9, 5))),
  ),
  虎头护腕: made(
    "iron",
    "gold",
    body("M-22 14h44l10 72h-64Z"),
    trim("M-25 12h50v10h-50ZM-34 78h68v10h-68Z"),
    moved(0, 6, 1.15, mask(38)),
    studs(70, 5),
    cord("M24 30l10 -4M27 50l10 -4"),
  ),
  宝雕弓: made("red", "gold", bow("M0 36q24 -8 34 12q4 12 14 14"), tilt(-40, moved(0, -10, 0.74, arrow()))),
  软皮甲: armour("wood", "copper", both(inlay("M4 30l8 6l-8 6M14 30l8 6l-8 6"))),
  鹰羽扳指: made(
    "white",
    "gold",
    body("M-34 52a34 22 0 0 1 68 0v16a34 22 0 0 1 -68 0Z"),
    made("black", "black", body(oval(0, 52, 24, 13))),
    fret(74, 6),
    tilt(18, moved(6, -8, 0.5, made("red", "gold", quill(0)))),
  ),
  白羽扇: made(
    "white",
    "gold",
    ...[-50, 50, -34, 34, -17, 17, 0].map(quill),
    trim("M-12 74q12 -10 24 0l-5 10v18h-14v-18Z"),
    tassel(12, 92),
  ),
  鹤氅: made(
    "silk",
    "black",
    body("M-10 10q10 8 20 0l16 8l22 44l-16 8l-10 -20l8 46h-60l8 -46l-10 20l-16 -8l22 -44Z"),
    trim("M-10 10q10 8 20 0l4 6l-10 16l-1 64h-6l-1 -64l-10 -16Z"),
    both(etch("M16 60q6 10 4 26M26 44l12 16")),
    both(made("black", "black", body("M22 84l8 -2l2 14h-10Z"))),
  ),
  太极玉佩: made(
    "white",
    "black",
    made("red", "red", cord("M0 20v-16", 2)),
    body(oval(0, 50, 32)),
    trim("M0 18a32 32 0 0 1 0 64a16 16 0 0 1 0 -32a16 16 0 0 0 0 -32Z"),
    trim(oval(0, 34, 5)),
    body(oval(0, 66, 5)),
    made("red", "gold", tassel(0, 84)),
  ),
};

const SIZE = 110;

const all = (prefix: string) =>
  Object.fromEntries(
    weapons.map(({ id, name }) => {
      if (!drawings[name]) throw new Error(`The weapon "${name}" has no drawing: add one here`);
      return [
        `${prefix}_${id}`,
        picture(
          SIZE,
          SIZE,
          `<g transform="translate(${SIZE / 2} 10) scale(.88)" filter="${solid({ shadow: false })}">${drawings[name]}</g>`,
        ),
      ];
    }),
  );

export default [atlas("common/atlas/magical", all("icon_magical")), ...images("ui/items", all("item"))];
