/** The divine weapons, to lie on the frame of their quality. */
import { atlas, images } from "#content/art/api";
import { picture } from "#content/art/paint";
import { solid } from "#content/art/solid";
import { weapons } from "#items/tables/catalogue/arms";
import { armour, arrow, bow, jerkin, mail, shaft, sword } from "#treasures/pictures/pieces/arms";
import { body, both, box, cord, etch, hollow, made, mask, moved, oval, tassel, tilt, trim } from "#treasures/pictures/pieces/craft";

/** A quill from the fan's handle upwards. */
const quill = (angle: number): string =>
  `<g transform="rotate(${angle} 0 82)">${body("M0 84q-15 -34 0 -76q15 42 0 76Z")}${etch("M0 80v-62M0 40l6 -7M0 40l-6 -7M0 54l6 -7M0 54l-6 -7")}</g>`;

const drawings: Record<string, string> = {
  点钢枪: made(
    "steel",
    "gold",
    moved(
      0,
      6,
      1.08,
      shaft(
        body("M0 -14l9 26l-6 12h-6l-6 -12Z"),
        etch("M0 -8v28"),
        made("red", "red", body("M-6 26h12q10 14 4 22l-5 -6l-5 8l-5 -8l-5 6q-6 -8 4 -22Z")),
        trim(box(0, 20, 10, 7)),
      ),
    ),
  ),
  玄铁重铠: armour("iron", "gold", mask(30)),
  镇岳玉佩: made(
    "jade",
    "gold",
    cord("M0 36v-32", 2),
    trim(oval(0, 22, 6)),
    body("M-30 34h60l6 12l-10 28h-52l-10 -28Z"),
    etch("M-20 66l12 -20l8 12l6 -8l14 16Z"),
    both(tassel(14, 78)),
  ),
  青锋剑: made("steel", "jade", moved(2, 4, 1.1, tilt(40, sword(8.5, "M-20 68q20 12 40 0l-7 12h-26Z", oval(0, 102, 6, 5))))),
  锁子甲: mail("steel", "red", trim(oval(0, 38, 11)), body(oval(0, 38, 6.5))),
  虎头护腕: made(
    "iron",
    "gold",
    // Straps hold it to the forearm, a plate covers the back of the hand.
    tilt(
      24,
      made("wood", "gold", cord("M-24 40q-16 6 -2 14M-26 62q-16 6 -2 14", 3)),
      body("M-20 76q22 10 46 0l-4 22q-18 12 -38 0Z"),
      body("M-17 8q17 8 34 0l11 68q-28 14 -56 0Z"),
      hollow(oval(0, 9, 16, 5)),
      trim("M-18 8q18 9 36 0l2 9q-20 9 -40 0ZM-27 67q27 13 54 0l2 9q-29 14 -58 0Z"),
      moved(0, -4, 1.2, mask(46)),
      both(trim("M4 26l8 -9l2 12Z")),
    ),
  ),
  宝雕弓: made("red", "gold", moved(0, 4, 1.14, bow("M0 36q24 -8 34 12q4 12 14 14"), tilt(-40, moved(0, -10, 0.74, arrow())))),
  软皮甲: jerkin("wood", "red"),
  鹰羽扳指: made(
    "white",
    "gold",
    moved(-22, 24, 0.62, made("red", "gold", `<g transform="rotate(200 0 50)">${quill(0)}</g>`)),
    tilt(
      -18,
      body("M-8 14h18a30 36 0 0 1 0 72h-18a30 36 0 0 1 0 -72Z"),
      trim("M-8 14h7a30 36 0 0 0 0 72h-7a30 36 0 0 1 0 -72Z"),
      body(oval(12, 50, 28, 35)),
      made("black", "black", body(oval(13, 50, 18, 24))),
      etch("M-10 30q-12 20 0 40"),
    ),
  ),
  鹤羽扇: made(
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
          `<g transform="translate(${SIZE / 2} 8) scale(.92)" filter="${solid({ shadow: false })}">${drawings[name]}</g>`,
        ),
      ];
    }),
  );

export default [atlas("common/atlas/magical", all("icon_magical")), ...images("ui/items", all("item"))];
