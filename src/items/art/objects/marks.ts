/** Points, cards and frames: what shows standing. */
import { icon } from "#content/art/icons";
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
  around,
} from "#treasures/pictures/pieces/craft";
import { glint, shine } from "./finish";

/** A round frame around a head that is not there yet. */
const frame = (main: Material, edge: Material, ...crest: string[]): string =>
  made(
    main,
    edge,
    made("black", "black", body(oval(0, 54, 32))),
    `<path d="M0 34a12 13 0 0 1 8 23q14 4 18 20a32 32 0 0 1 -52 0q4 -16 18 -20a12 13 0 0 1 8 -23Z" fill="#8a7a70"/>`,
    body(oval(0, 54, 41) + oval(0, 54, 29)),
    around(8, moved(0, 4, 1, trim(oval(0, 15, 3.4)))),
    ...crest,
    shine("M-33 42q5 -13 16 -19"),
  );

/** A token to wear at the belt, its rim like a mallow flower. */
const token = (main: Material, edge: Material, sign: string): string =>
  made(
    main,
    edge,
    made("red", "gold", cord("M0 16v-14", 3), tassel(0, 80)),
    around(8, trim(oval(0, 17, 13))),
    trim(oval(0, 50, 36)).replace(/ stroke="[^"]+"/, ""),
    body(oval(0, 50, 29)),
    sign,
    shine("M-24 42q4 -12 14 -16"),
  );

const banner = (main: Material, text: string): string =>
  made(
    main,
    "gold",
    made("wood", "gold", rod("M-34 2v96", 5), rod("M-40 10h78", 4), trim(oval(-34, 2, 5))),
    body("M-26 12h60v66l-15 14l-15 -12l-15 12l-15 -14Z"),
    inlay("M-20 18h48v54"),
    writing(text, 4, 24, 42, "#fff6dc"),
  );

export const marks: Record<string, string> = {
  // The full moon over clouds.
  月卡: made(
    "blue",
    "gold",
    trim(oval(0, 50, 47)),
    body(oval(0, 50, 39)),
    made("white", "white", body(oval(0, 42, 27))),
    writing("月", 0, 21, 40, "#1c3c74"),
    made("white", "white", body("M-36 66q4 -12 15 -6q7 -11 18 -2q10 -8 18 3q10 -6 19 5a39 39 0 0 1 -70 0Z")),
    shine("M-32 38q6 -16 18 -21", 3),
  ),
  // The iron tile that promises its owner a favour for life.
  终身卡: made(
    "black",
    "gold",
    trim("M-50 18Q0 -4 50 18V82Q0 60 -50 82Z"),
    body("M-43 24Q0 5 43 24V72Q0 53 -43 72Z"),
    writing("终", -19, 18, 38, "#ffd868"),
    writing("身", 19, 18, 38, "#ffd868"),
    made("red", "gold", tassel(-40, 74), tassel(40, 74)),
    shine("M-40 62V30", 2),
  ),
  "头像框-乱斗": frame("steel", "blue", trim("M0 4l9 9l-9 9l-9 -9Z")),
  "头像框-破阵": frame("blue", "gold", both(trim("M8 16q22 -18 38 -10q-4 22 -20 26Z")), trim("M0 0l10 12l-10 12l-10 -12Z")),
  "头像框-千钧": frame(
    "red",
    "gold",
    both(trim("M8 16q22 -22 40 -14q0 14 -8 18q4 8 -8 20Z") + trim("M12 88q18 -2 28 -14q6 18 -14 24Z")),
    trim("M-16 18l-4 -20l12 8l8 -12l8 12l12 -8l-4 20Z"),
  ),
  攻城战功: token("copper", "gold", icon("gate-tower", { x: -19, y: 31, size: 38, color: "#fff0b8" })),
  // One leaf for each of the three kingdoms.
  三国令积分: made(
    "gold",
    "gold",
    made("red", "gold", cord("M0 10v-12", 3), tassel(0, 80)),
    trim(oval(0, 27, 25) + oval(-23, 64, 25) + oval(23, 64, 25)).replace("evenodd", "nonzero"),
    made("blue", "gold", body(oval(0, 25, 18))),
    made("jade", "gold", body(oval(-25, 66, 18))),
    made("red", "gold", body(oval(25, 66, 18))),
    body(oval(0, 51, 21)),
    writing("令", 0, 35, 31, "#6a1408"),
  ),
  会盟功绩: token("blue", "steel", writing("盟", 0, 30, 37, "#fff6dc")),
  诸侯积分: banner("red", "诸"),
  军团活跃: banner("bronze", "军"),
  // A flag with teeth, as vanguards carry it.
  队伍积分: made(
    "blue",
    "gold",
    made("wood", "gold", rod("M-36 8v90", 5), trim("M-36 -4l6 10l-6 7l-6 -7Z")),
    trim("M-34 12h70l12 8l-11 8l11 8l-11 8l11 8l-11 8l11 8l-12 8h-70Z"),
    body("M-34 19h61v50h-61Z"),
    writing("队", -3, 22, 42, "#fff6dc"),
    made("red", "gold", tassel(-36, 76)),
  ),
  每日活跃: made(
    "gold",
    "red",
    trim(polygon(24, 49, 36)),
    body(oval(0, 50, 32)),
    writing("日", 0, 29, 40, "#8c1408"),
    shine("M-25 42q4 -12 13 -16"),
  ),
  每周活跃: made(
    "white",
    "gold",
    body("M14 4A45 45 0 1 0 47 70A38 38 0 0 1 14 4Z"),
    shine("M-34 48q1 -18 16 -30", 3.4),
    ...[
      [24, 30, 17],
      [42, 52, 9],
      [12, 56, 8],
    ].map(([x, y, r]) => glint(x!, y!, r!, "#ffe27a")),
  ),
  贤名: made(
    "black",
    "gold",
    cord("M-30 26L0 6L30 26", 3),
    trim("M-48 24h96v56h-96Z"),
    body("M-41 31h82v42h-82Z"),
    writing("贤", -19, 33, 35, "#ffd868"),
    writing("名", 19, 33, 35, "#ffd868"),
    shine("M-44 28h40", 2),
  ),
  通行玉牌: made(
    "jade",
    "gold",
    made("red", "gold", cord("M0 18v-16", 3)),
    body("M-22 14h44l8 10v58l-8 10h-44l-8 -10v-58Z" + oval(0, 23, 4)),
    inlay("M-20 34h40v46h-40Z"),
    writing("通", 0, 37, 37, "#14563c"),
    shine("M-25 28v24"),
  ),
  伯乐钱: made(
    "bronze",
    "gold",
    trim(oval(0, 50, 45)),
    body(oval(0, 50, 37)),
    icon("horse-head", { x: -25, y: 24, size: 50, color: "#5e3410" }),
    shine("M-33 38q5 -14 17 -20"),
  ),
  战鼓: made(
    "red",
    "gold",
    body("M-43 30q-6 24 6 48q37 22 74 0q12 -24 6 -48Z"),
    inlay("M-42 42q42 24 84 0M-40 72q40 22 80 0"),
    mask(58),
    trim(oval(0, 30, 44, 18)),
    made("silk", "red", body(oval(0, 29, 37, 13))),
    both(made("wood", "red", rod("M38 4l-24 20", 5), trim(oval(13, 25, 5.5)))),
    shine("M-37 50v20"),
  ),
  开山斧: made(
    "steel",
    "wood",
    moved(
      -8,
      0,
      0.9,
      tilt(
        38,
        cord("M0 4v94", 8),
        body("M-6 10h12q20 4 32 -10q14 28 0 52q-12 -14 -32 -10h-12Z"),
        etch("M32 8q8 18 0 38"),
        shine("M8 16q10 2 18 -4"),
      ),
    ),
  ),
  洛阳铲: made(
    "steel",
    "wood",
    tilt(
      40,
      cord("M0 -6v52", 8),
      trim(box(0, -8, 24, 8)),
      body("M-17 44h34v36q-4 20 -17 26q-13 -6 -17 -26Z"),
      made("iron", "iron", body("M-7 44h14v40q-7 8 -14 0Z")),
      shine("M-13 50v28"),
    ),
  ),
  神匠印: made(
    "iron",
    "gold",
    body("M-46 48h84q8 0 10 8q-18 4 -24 14v8l16 14h-64l16 -14v-8q-30 0 -38 -22Z"),
    shine("M-38 52h60"),
    moved(6, -20, 0.84, tilt(-58, made("steel", "wood", cord("M0 44v56", 8), body("M-24 22h48v26h-48Z"), trim(box(0, 20, 14, 30))))),
    glint(-28, 36, 12),
  ),
  地宫体力: made(
    "wood",
    "red",
    tilt(24, rod("M0 50v48", 9), made("iron", "gold", body("M-15 38h30l-6 22h-18Z"), trim(box(0, 36, 36, 7)))),
    made(
      "amber",
      "gold",
      body("M6 42q-26 -2 -20 -24q4 -10 10 -14q0 10 7 10q-1 -14 11 -24q2 16 12 24q10 24 -20 28Z"),
      trim("M7 38q-14 -2 -10 -14q4 -2 6 -6q1 6 4 6q2 -8 6 -10q2 8 6 12q2 12 -12 12Z"),
    ),
  ),
};
