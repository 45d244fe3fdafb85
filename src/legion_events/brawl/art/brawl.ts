/** The field on which the legions' champions meet, the enemy's camp by night, and the banners of a new match. */
import { framed, pillar, tiledRoof } from "#activities/art/event_scenery";
import { brazier, drum, rock, stakes, tuft } from "#battle/objects/art/kit/props";
import { box, flag, glow, GOLD, oval, RED, ring, rod, Scatter, shade, times } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { roundButton } from "#content/art/kit";
import { horizontal, picture, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { at, both, cloth, shape, stroke, tone } from "#generals/art/figure/strokes";

/**
 * Both full backgrounds are drawn in these units, so x 375 is the middle in the drawings below.
 */
const [W, H] = [750, 1624];
/**
 * The drawings share this one scatter and draw from it in the order they are built: field, fence,
 * camp, card, then the two banners. Adding, removing or moving a draw can shift what the later
 * ones get.
 */
const chance = new Scatter(715);

/**
 * `top` and `bottom` are both y positions, not a height, so `bottom` must be the larger.
 */
const band = (top: number, bottom: number, ...tones: string[]): string =>
  `<rect y="${top}" width="${W}" height="${bottom - top}" fill="${vertical(...tones)}"/>`;

/**
 * The count is fixed at 70, so the closer `top` lies to the lower edge, the denser the tufts
 * stand.
 */
const grass = (top: number, color: string): string => times(70, () => tuft(chance.span(0, W), chance.span(top, H), color));

/** A far rank of spearmen. */
const ranks = (y: number, size: number, color: string): string =>
  times(Math.ceil(W / (17 * size)) + 1, (i) =>
    at(
      i * 17 * size + chance.span(-2, 2),
      y + chance.span(-2, 2),
      tone("M-7 0L-6 -20Q0 -25 6 -20L7 0Z", color) + oval(0, -27, 4.5, 5, color) + stroke(`M8 0V${-chance.span(46, 56)}`, color, 1.5),
      { scale: size },
    ),
  );

/** A round stone platform with a red carpet; its top is at the origin. */
const platform = (r: number): string =>
  shade(0, r * 0.24, r * 1.12, r * 0.34, 0.35) +
  shape(`M${-r} 0v${r * 0.17}a${r} ${r * 0.28} 0 0 0 ${2 * r} 0V0Z`, horizontal("#6a5646", "#a08a70", "#54443a"), 2) +
  oval(0, 0, r, r * 0.28, "#cdb790", `stroke="#2a1710" stroke-width="2"`) +
  oval(0, 0, r * 0.86, r * 0.23, cloth(RED)) +
  ring(0, 0, r * 0.76, r * 0.195, GOLD, r / 70, `${r / 14} ${r / 28}`);

/** The banners of the legions that look on. */
const BANNERS = ["#3f6aa8", "#3f7a4a", RED, "#c89030", "#7a4a9a"];

/**
 * Later strings paint over earlier ones, so their order is the depth: far rank, flags, the larger
 * and darker rank, grass, then the platform with its props. A rank fills the width at its own
 * scale: scale 1 takes 46 men, scale 1.35 takes 34. The ten flags run through the five banner
 * colours twice.
 */
const field = picture(
  W,
  H,
  place("desert", { width: W, height: H, horizon: 0.5, size: 2.4, bare: true }) +
    `<rect width="${W}" height="${H}" fill="${vertical(["#4a2418", 0, 0.5], ["#4a2418", 0.25, 0], ["#38261a", 0.56, 0], ["#38261a", 0.9, 1])}"/>` +
    ranks(864, 1, "#5c3424") +
    times(10, (i) => flag(20 + i * 75, 866, 84 + (i % 2) * 14, BANNERS[i % BANNERS.length]!)) +
    ranks(918, 1.35, "#40241a") +
    grass(950, "#5a5a2c") +
    at(375, 1020, platform(270)) +
    at(375, 0, both(at(318, 1030, drum(0, 0), { scale: 1.7 }) + at(300, 1160, brazier(0, 0), { scale: 1.8 }))),
);

/**
 * Stakes are 22 wide and 22 apart, from x -10 to 760, so they close the whole width of 750. Their
 * feet share y 660 and only the height varies.
 */
const fence = times(35, (i) =>
  shape(`M${i * 22 - 10} 660v${-chance.span(104, 122)}l11 -20l11 20V660Z`, i % 2 ? "#5a3c28" : "#48301f", 1.6),
);

/**
 * The feet are at y 0 and the tower rises into negative y, so it can be planted on any ground
 * line. The legs end at -150, behind the box painted over them from -170 to -140.
 */
const watchtower =
  rod("M-34 0L-24 -150M34 0L24 -150M-32 -20L26 -110M32 -20L-26 -110", "#6a4428", 6) +
  box(-26, -206, 52, 40, "#ffc070") +
  box(-40, -170, 80, 30, cloth("#7a5030")) +
  tiledRoof(-46, -202, 92, 34);

/**
 * Fence, gate and towers stand on y 660. The ground begins 10 higher, at 650, and is painted
 * before them, so no gap shows at their feet. The pale track leaves the gate at its full width,
 * 290 to 460, and widens towards the lower edge.
 */
const camp = picture(
  W,
  H,
  place("camp", { width: W, height: H, horizon: 0.345, size: 1.8, light: "night" }) +
    band(650, H, "#7a5a3c", "#4a3624", "#241810") +
    fence +
    box(290, 500, 170, 160, vertical("#2a140c", "#c8702c")) +
    pillar(285, 480, 664) +
    pillar(465, 480, 664) +
    tiledRoof(255, 486, 240, 52) +
    at(375, 0, both(at(318, 660, watchtower))) +
    tone(`M290 660H460L620 ${H}H130Z`, "#c09860", 0.2) +
    glow(375, 700, 330, "#ff9a4a", 0.3) +
    grass(690, "#3c4426") +
    at(375, 0, both(at(122, 700, brazier(0, 0), { scale: 1.4 }) + at(240, 1096, stakes(0, 0, 5), { scale: 1.6 }))) +
    rock(330, 1090, 1.2, "#7a6c5c") +
    rock(430, 1120, 0.8, "#7a6c5c"),
);

/** A strip of the field, for the dialogs. */
const card = framed(606, 320, place("desert", { width: 606, height: 320, horizon: 0.7, size: 1.7, bare: true }) + ranks(300, 1, "#5c3424"));

/** The slanting banner of one side of a match. */
function side(dark: string, light: string, turn: number): Picture {
  // Only the two long edges get the gold line. The short ends lie outside the picture: the shape
  // is 760 wide, centred in 750, so it runs 5 past either side.
  const edges = "M-380 -128L380 -138M-380 138L380 108";
  const svg =
    tone("M-380 -128L380 -138V108L-380 138Z", horizontal(light, dark, "#1c120e")) +
    times(9, (i) => stroke(`M${chance.span(-380, -240)} ${i * 26 - 108}h${chance.span(110, 220)}`, "#ffffff", 2, 0.1)) +
    stroke(edges, GOLD, 5);
  // The shape reaches from -138 to 138 and its gold line adds 2.5 on each side, 281 in all, which
  // fits the height of 290. A turn of 180 swings it about the picture's centre, so the streaks
  // change sides.
  return picture(W, 290, at(W / 2, 145, svg, { turn }));
}

/**
 * `stand` reuses the platform at radius 94, whose shadow reaches about 105 to either side of x 110
 * and so stays within the width of 220.
 */
export default [
  image("ui/legion_brawl/bg_field", field),
  image("ui/legion_brawl/bg_camp", camp),
  image("ui/legion_brawl/bg_card", card),
  atlas("ui/legion_brawl/atlas/legion_brawl", {
    stand: picture(220, 120, at(110, 56, platform(94))),
    versus: roundButton(150, "crossed-swords"),
    band_enemy: side("#5e140d", "#b8402a", 0),
    band_own: side("#1c3458", "#3f74b0", 180),
  }),
];
