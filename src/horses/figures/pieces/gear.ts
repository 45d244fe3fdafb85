/** Halters, saddles, harness and armour. */
import { mix, vertical } from "#content/art/paint";
import type { Body } from "./anatomy";
import { along, type Curve, disc, heading, INK, line, many, onBone, placed, type Point, shape, xy } from "./geometry";
import { lock } from "./hair";
import type { Look } from "./looks";

/**
 * The order is the rule: a later grade also wears what earlier ones bring, because has compares
 * places in this list. A look at "parade" (3) has "saddle" (2) but not "armour" (4).
 */
const GRADES: Look["gear"][] = ["halter", "blanket", "saddle", "parade", "armour"];
const has = (look: Look, gear: Look["gear"]): boolean => GRADES.indexOf(look.gear) >= GRADES.indexOf(gear);
const LEATHER = "#5e3018";
const metalOf = ({ metal = "#eabb52" }: Look): string => metal;
const shining = (color: string): string => vertical(mix(color, "#ffffff", 0.5), color, mix(color, INK, 0.3));
/**
 * At the saddle grade alone the straps are plain leather; the other grades, parade and armour
 * included, take the cloth's colour.
 */
const strapOf = (look: Look): string => (look.gear === "saddle" ? LEATHER : look.cloth);
/**
 * The ink goes underneath and is 2 wider, so 1 unit of it shows along either side.
 */
const strap = (d: string, color: string, width: number): string => line(d, INK, width + 2) + line(d, color, width);
/**
 * Writes out the same four control points that along reads, so studs and tassels placed with along
 * sit on the drawn strap.
 */
const pathOf = ([from, ...rest]: Curve): string => `M${xy(from)} C${rest.map(xy).join(" ")}`;

const tassel = (at: Point, angle: number, color: string, metal: string): string =>
  placed(
    { at, angle },
    shape("M0 3 C-8 10 -8 20 -5 27 L-2 23 L0 29 L2 23 L5 27 C8 20 8 10 0 3Z", shining(color), 1.1) + disc([0, 4], 3.6, metal),
  );

const leaf = (at: Point, angle: number, metal: string): string =>
  placed({ at, angle }, shape("M0 2 C-10 7 -7 16 0 22 C7 16 10 7 0 2Z", shining(metal), 1.1) + disc([0, 11], 2, "#b8301c", 0.5));

/** Rows of small plates that fill an outline, in a border of cloth. */
function lamellae(id: string, outline: string, look: Look, [x, y]: Point): string {
  const plate = shining(metalOf(look));
  // Painted from the bottom row (90 below y) up to the top one (at y), so the rounded ends of a
  // row lap over the tops of the row beneath. Odd rows shift by half a plate. The grid covers
  // about 115 by 103 units from the given corner, and the outline has to fit inside that.
  const plates = many(11, (row) =>
    many(11, (i) => shape(`M${x + i * 10 + (row % 2) * 5} ${y + 90 - row * 9} v9 q5 8 10 0 v-9Z`, plate, 0.7)),
  );
  // The border comes after the clipped group and hides the cut plates at the edge. The id has to
  // differ between the pieces of one picture.
  return `<clipPath id="${id}"><path d="${outline}"/></clipPath><g clip-path="url(#${id})">${plates}</g>${strap(outline, look.cloth, 4)}`;
}

/** What lies on the trunk. */
export function harness({ pose }: Body, look: Look): string {
  if (!has(look, "blanket")) return "";
  const { cloth, plume = "#c8321e" } = look;
  const metal = metalOf(look);
  // The whole figure is turned by tilt later on, so it is taken off here to let things hang plumb;
  // wind then swings them towards the tail. With tilt -10 and wind 0.5 this gives 17, which ends
  // as 7 on the picture.
  const hanging = -pose.tilt + pose.wind * 14;
  const breast: Curve = [
    [34, -200],
    [56, -180],
    [84, -166],
    [108, -168],
  ];
  const breech: Curve = [
    [-44, -196],
    [-72, -186],
    [-102, -182],
    [-126, -188],
  ];
  const woven = vertical(mix(cloth, "#ffffff", 0.14), mix(cloth, INK, 0.25));
  // The girth is drawn first so that the cloth painted afterwards covers its upper end.
  let svg = strap("M18 -170 Q22 -140 19 -119", LEATHER, 8);
  if (!has(look, "saddle")) {
    const stripes = line("M-38 -171 Q0 -162 36 -173 M-38 -178 Q0 -169 35 -180", mix(cloth, INK, 0.5), 2.5);
    const fringe = many(13, (i, t) => line(`M${-37 + i * 6} ${-163 + Math.sin(t * Math.PI) * 4} v7`, cloth, 2.4));
    return svg + fringe + shape("M-38 -213 Q-4 -202 30 -223 Q38 -196 37 -164 Q0 -153 -39 -162 Q-42 -190 -38 -213Z", woven, 1.6) + stripes;
  }
  if (has(look, "armour")) {
    svg += lamellae("croup", "M-42 -213 C-62 -222 -100 -226 -120 -200 Q-130 -184 -127 -170 Q-86 -152 -44 -172Z", look, [-140, -240]);
    svg += lamellae("chest", "M42 -206 Q76 -190 112 -200 Q115 -168 103 -143 Q66 -142 40 -172Z", look, [24, -224]);
    svg += [-116, -94, -72].map((x, i) => tassel([x, -165 + (i ? 3 : 0)], hanging, plume, metal)).join("");
    svg += disc([93, -172], 12, shining(metal), 1.4) + disc([93, -172], 6, shining(plume));
  } else {
    svg += strap(pathOf(breast), strapOf(look), 5) + strap(pathOf(breech), strapOf(look), 4);
    for (const curve of [breast, breech]) {
      // Shares run 0, 0.5, 1, so the tassels hang at 0.34, 0.62 and 0.9 of the breast strap; the
      // leaves sit at 0.25, 0.55 and 0.85 of the other. The studs follow, on top of their roots.
      if (has(look, "parade"))
        svg += many(3, (i, t) =>
          curve === breast
            ? tassel(along(curve, 0.34 + t * 0.56), hanging, plume, metal)
            : leaf(along(curve, 0.25 + i * 0.3), hanging, metal),
        );
      svg += many(7, (_, t) => disc(along(curve, 0.1 + t * 0.84), 2, metal, 0.6));
    }
  }
  // Y points down, so -142 is the deeper hem: parade and armour get a cloth 16 units longer. Its
  // outline and metal trim are both measured from this value.
  const hem = has(look, "parade") ? -142 : -158;
  svg += shape(`M-44 -214 Q-4 -202 32 -224 Q42 -190 40 ${hem - 12} Q39 ${hem} 26 ${hem} H-36 Q-50 ${hem} -49 ${hem - 14}Z`, woven, 1.6);
  svg += line(`M-39 -208 L-43 ${hem - 15} Q-44 ${hem - 6} -35 ${hem - 6} H25 Q34 ${hem - 6} 34 ${hem - 14} Q36 -190 28 -214`, metal, 2.6);
  if (has(look, "parade")) svg += [-28, 20].map((x) => line(`M${x - 7} -155 c-3 -9 10 -13 13 -5 c2 6 -7 8 -7 2`, metal, 1.6)).join("");
  svg += strap("M-2 -190 V-152", LEATHER, 3) + strap("M-2 -153 C-12 -146 -11 -136 -9 -135 H5 C7 -136 8 -146 -2 -153", metal, 2.4);
  svg += shape(
    "M-40 -232 C-30 -212 4 -208 19 -236 Q27 -240 28 -230 C29 -200 18 -181 -4 -181 C-30 -181 -44 -204 -45 -228 Q-44 -236 -40 -232Z",
    vertical("#96522a", "#4a2410"),
    1.6,
  );
  return svg + line("M-42 -230 C-32 -206 6 -203 23 -234", metal, 2.6);
}

/** What the head wears, and the reins. */
export function bridle({ pose: { head, tilt }, crest }: Body, look: Look): string {
  const [color, metal] = [strapOf(look), metalOf(look)];
  let worn = strap("M4 1 Q14 22 42 23 L68 24 M60 2 Q57 18 61 31", color, 3) + strap("M13 -6 L10 11 Q4 28 12 43", color, 2.4);
  if (has(look, "armour"))
    worn += shape("M8 -8 C24 -12 46 -6 70 1 L66 8 Q52 6 42 10 Q34 -1 22 3 L12 8Z", shining(metal), 1.2) + disc([22, -4], 3, look.cloth);
  worn += disc([10, 11], 3.6, metal) + disc([59, 23], 2.6, metal);
  if (!has(look, "saddle")) return placed(head, worn);
  // This sits inside the head's group, so the head's turn is undone along with the tilt, leaving 8
  // degrees on the picture.
  if (has(look, "parade")) worn += tassel([16, 44], -head.angle - tilt + 8, look.plume ?? "#c8321e", metal);
  // The rein ends at the saddle, in the trunk's measures, so the bit is carried over from the
  // head's; the rein then stretches as the head moves.
  const bit = onBone(head, [70, 25]);
  const rein = strap(`M${xy(bit)} C${xy([bit[0] - 30, bit[1] + 34])} 70 -196 26 -228`, color, 2);
  const top = onBone(head, [2, -6]);
  const rising = heading(crest, 1) - 92;
  // The feathers fan out: the fourth starts 21 degrees further round than the first, ends 66
  // further, and is 9 shorter. Unlike the tassels they have no default colour, so a look without a
  // plume gets none.
  const feathers = look.plume
    ? many(4, (i) =>
        shape(
          lock({ from: top, angles: [rising + 12 - i * 7, rising - 30 - i * 22], length: 46 - i * 3, width: 11 })[0],
          mix(look.plume!, INK, i * 0.07),
          1.1,
        ),
      ) + disc(top, 4, metal)
    : "";
  return feathers + placed(head, worn) + rein + disc(bit, 4, metal) + disc(bit, 1.4, INK);
}
