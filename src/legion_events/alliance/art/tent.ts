/** The alliance's tent on the plain: being raised, finished, and grand. */
import { images, type Picture } from "#content/art/api";
import {} from "#content/art/paint";
import { gold } from "#content/art/palette";
import { at, many } from "#content/art/placing";
import { place } from "#content/art/places/place";
import { haze } from "#content/art/scenery";
import {
  block,
  BLUE,
  EDGE,
  FLAME,
  glow,
  GREEN,
  lantern,
  line,
  pennant,
  RED,
  shade,
  shape,
  sign,
  soldier,
  WOOD,
} from "#legion/hub/art/timber";
import { framed } from "../../art/framed";

/**
 * Draws the three pictures of the tent, one for each grade from 0 to 2, as SVG text. Storeys, door
 * and finial are put together around x = 0 with the ground at y = 0 and up being negative; `scene`
 * then sets them into a frame of 606 by 640 with terrace, flags, fires and guards. Later pieces
 * cover earlier ones, so the order in which the strings are joined is the order of depth.
 */
const [W, H] = [606, 640];
const YELLOW = "#d8a430";
const CLOTHS = [RED, BLUE, GREEN, YELLOW];
/**
 * Draws a piece on the left with -1 and on the right with 1; the piece multiplies its x by that
 * sign to mirror itself.
 */
const both = (draw: (way: number) => string): string => draw(-1) + draw(1);

/** A storey of cloth: its wall stands at y, under a roof with a scalloped hem. */
function storey(y: number, half: number, wall: number, rise: number, cloth: string, trim: string): string {
  // The roof starts at the wall's top and reaches 16 beyond it on both sides. For y = 0, half =
  // 112, wall = 96 and rise = 92 the eaves lie at -96, the hem runs from -128 to 128 and the peak
  // is at -188. Ten scallops of a fifth of the reach fill the hem exactly.
  const [eaves, reach] = [y - wall, half + 16];
  return (
    shape(`M${-half - 5} ${y} L${-half} ${eaves} H${half} L${half + 5} ${y}Z`, "#ecd9aa") +
    many(7, (i) => line(`M${((i - 3) * half) / 3.6} ${eaves} V${y}`, "#b3935e")) +
    line(`M${2 - half} ${y - 10} H${half - 2}`, trim, 6) +
    shape(
      `M${-reach} ${eaves} Q${-half * 0.35} ${eaves - rise * 0.3} 0 ${eaves - rise} Q${half * 0.35} ${eaves - rise * 0.3} ${reach} ${eaves}Z`,
      cloth,
    ) +
    many(5, (i) =>
      line(`M0 ${eaves - rise + 4} Q${((i - 2) * half) / 9} ${eaves - rise * 0.35} ${((i - 2) * half) / 2.6} ${eaves}`, "#8a6424", 1.5),
    ) +
    many(
      10,
      (i) =>
        `<path d="M${(i * reach) / 5 - reach} ${eaves} h${reach / 5} v8 q${-reach / 10} 14 ${-reach / 5} 0Z" fill="${trim}" stroke="${gold[1]}" stroke-width="2"/>`,
    )
  );
}

const finial = (y: number): string =>
  `<path d="M0 ${y - 28} l6 18 l-6 5 l-6 -5Z" fill="${gold[0]}"/><circle cy="${y}" r="8" fill="${gold[1]}" ${EDGE}/>`;

const door =
  `<path d="M-40 0 V-78 H40 V0Z" fill="#2a160c"/>${glow(0, -34, 42)}${sign("盟", 0, -18, 40)}` +
  both((way) => shape(`M${6 * way} -78 Q${18 * way} -50 ${38 * way} -40 L${33 * way} 0 H${46 * way} V-78Z`, RED));

const scaffold =
  line("M96 6 V-168 M150 6 V-150 M84 -136 H162 M84 -70 H162 M96 -70 L150 -136 M96 -2 L150 -70", WOOD, 6) + at(124, -72, 0.6, soldier(BLUE));
const planks = shade(46) + many(4, (i) => block((i % 2) * 6, -i * 9, 84 - i * 6, 9, i % 2 ? "#c9985a" : WOOD));
const fire = glow(0, -62, 40) + block(0, 0, 7, 44, "#3a302c") + at(0, -50, 0.55, FLAME) + shape("M-16 -54 h32 l-8 13 h-16Z", "#8a6a3a");

/**
 * The index is the grade. An upper storey starts below the peak of the roof under it and hides
 * that peak: at grade 1 the lower peak is at -178 and the next wall stands at -146. The finial
 * sits 2 above the highest peak, so it must move when a wall or a rise changes.
 */
const tents = [
  storey(0, 112, 96, 92, "#e4d2a4", WOOD) + finial(-190) + door + scaffold,
  storey(0, 138, 100, 78, "#f2e2b8", RED) +
    storey(-146, 58, 30, 56, RED, RED) +
    finial(-234) +
    door +
    both((way) => lantern(92 * way, -82)),
  storey(0, 150, 100, 70, YELLOW, RED) +
    storey(-132, 92, 40, 52, YELLOW, RED) +
    storey(-200, 46, 26, 46, YELLOW, RED) +
    finial(-274) +
    door +
    both((way) => lantern(78 * way, -82) + lantern(126 * way, -82)),
];

function scene(grade: number): Picture {
  // Grade 2 gives three steps, drawn from the lowest and widest up: 394, 372 and 350 wide at y =
  // 42, 28 and 14. Grade 0 has a single wooden floor.
  const terrace = grade
    ? many(grade + 1, (i) => block(0, 14 * (grade + 1 - i), 350 + 22 * (grade - i), 14, grade > 1 ? "#e4dcc8" : "#9c9080"))
    : block(0, 14, 300, 14, WOOD);
  return framed(
    W,
    H,
    [
      haze(303, 490, 250, 70, "#c49c64", 0.9) + shape(`M271 470 H335 L372 ${H} H234Z`, grade ? RED : "#b08c58"),
      grade > 1 ? glow(303, 290, 220) : "",
      many(grade * 2 + 1, (i) => both((way) => pennant(303 + way * (186 - i * 22), 430, 150 + i * 24, CLOTHS[(i + way + 1) % 4]!, -way))),
      at(303, 452, 1, at(0, 14 * (grade + 1), 1, shade(210)) + terrace + tents[grade]!),
      grade ? both((way) => at(303 + 170 * way, 548, 0.9, fire)) : at(130, 540, 1, planks) + at(480, 548, 0.9, planks),
      many(grade + 1, (i) => both((way) => at(303 + way * (66 + i * 28), 520 + i * 18, 0.8, soldier(CLOTHS[(i + way + 1) % 4]!)))),
    ].join(""),
    place("camp", { width: W, height: H, horizon: 0.56, size: 1.9, light: "gold" }),
  );
}

/**
 * Grades count from 0 but names from 1, giving `img_bftm_zp01` to `img_bftm_zp03`. The tent's view
 * builds the same names from the level, so both must change together.
 */
export default images("ui/legion", Object.fromEntries(tents.map((_, grade) => [`img_bftm_zp0${grade + 1}`, scene(grade)])));
