/** The campaign's map: a page of land that repeats upwards, and the strongholds on its path. */
import { roof } from "#battle/objects/art/kit/masonry";
import { pine, rock, stakes, tent, tree, tuft } from "#battle/objects/art/kit/props";
import { box, centred, each, flag, GOLD, oval, RED, rod, Scatter, shade, times } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { horizontal, picture, vertical } from "#content/art/paint";
import { lacquer } from "#content/art/palette";
import { range } from "#content/art/scenery";
import { at, both, cloth, disc, metal, shape, stroke, tone } from "#generals/art/figure/strokes";
import { HOUSE_PLACES, PAGE } from "../map_path";

/**
 * The places in HOUSE_PLACES count x from the middle of the page, so half of this, 375, is added:
 * their -260 to 260 become 115 to 635.
 */
const W = 750;
const [SAND, LEAF, NEEDLE, WOOD] = ["#dcbc80", "#5f9444", "#3f7550", "#8a5a34"];
/**
 * LEAF stands twice, so it holds two of the six entries that a tree's colour is picked from.
 */
const FOLIAGE = [LEAF, LEAF, "#7aa648", "#d9822f", "#c9542c", "#e0a63a"];

/** In the picture's own coordinates, with the neighbouring pages' on both sides. */
const stops = [PAGE, 0, -PAGE].flatMap((shift) => HOUSE_PLACES.map(([x, y]) => [x + W / 2, shift - y + 18] as const));

/** A curve through the stops, as points. */
const way = stops.slice(1, -2).flatMap((_, i) =>
  Array.from({ length: 14 }, (_step, k) => {
    // Runs from 0 to 13/14; the point at 1 is left to the next stretch, which starts there, so no
    // point is doubled.
    const t = k / 14;
    const along = (axis: 0 | 1): number => {
      // The slice starts at the second stop, so b is the stop of this stretch, a the one before
      // it, and c and d the two after. Its end at -2 keeps i + 3 inside the list.
      const [a, b, c, d] = [0, 1, 2, 3].map((n) => stops[i + n]![axis]) as [number, number, number, number];
      // A Catmull-Rom curve: it gives b at 0 and nears c at 1, so the road runs through the stops
      // themselves. With heights 1096, 942, 757 and 677, halfway comes to 844.875, rounded to 845.
      return Math.round(b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))));
    };
    return [along(0), along(1)] as const;
  }),
);

/**
 * The origin is the middle of the foot, which lets land() sort hills by y with everything else.
 * The highest peak is drawn last and so stands in front of the two beside it.
 */
function hill(x: number, y: number, scale: number): string {
  const peak = (dx: number, h: number): string =>
    shape(
      `M${dx - 42} 0Q${dx - 30} ${-h * 0.5} ${dx - 12} ${-h * 0.9}Q${dx} ${-h * 1.08} ${dx + 11} ${-h * 0.88}Q${dx + 30} ${-h * 0.45} ${dx + 44} 0Q${dx} 9 ${dx - 42} 0Z`,
      vertical("#4f8f8c", "#7fae7a", "#b4b468"),
      1.8,
    ) +
    tone(
      `M${dx + 3} ${-h * 0.95}Q${dx + 28} ${-h * 0.5} ${dx + 42} 0L${dx + 12} 3Q${dx + 18} ${-h * 0.45} ${dx + 3} ${-h * 0.95}Z`,
      "#24484c",
      0.3,
    );
  return at(x, y, shade(10, 3, 76, 11, 0.2) + peak(-32, 66) + peak(36, 54) + peak(0, 96), { scale });
}

function land(): Picture {
  const chance = new Scatter(1907);
  /** What reaches over an edge goes on at the other. */
  const wrapped = (svg: string): string => each([-PAGE, 0, PAGE], (shift) => at(0, shift, svg));
  // Keeps road and strongholds clear. A hill with room 62 must be more than 88 from each point of
  // the road, measured from a little above its foot, and more than 140 from each stop. Both lists
  // include the neighbouring pages, so places near an edge are tested against what lies beyond it.
  const isFree = (x: number, y: number, room: number): boolean =>
    way.every(([a, b]) => Math.hypot(a - x, b - y + room * 0.4) > 26 + room) &&
    stops.every(([a, b]) => Math.hypot(a - x, b - y - 10) > 78 + room);
  const patches = times(46, () =>
    chance.blob(
      chance.span(0, W),
      chance.span(0, PAGE),
      chance.span(50, 130),
      chance.span(24, 56),
      chance.pick(["#b4bc6a", "#7f9c50", "#c4c078"]),
      0.45,
    ),
  );
  const path = `M${way.map((point) => point.join(" ")).join("L")}`;
  // One path is stroked four times, each time narrower, so the wider strokes remain visible as
  // borders: 5 on each side for the first, 3 for the second. It needs no wrapping, because the
  // path already runs on into the pages above and below.
  const road =
    stroke(path, "#7f8c48", 56, 0.6) +
    stroke(path, "#b4945c", 46) +
    stroke(path, SAND, 40) +
    `<path d="${path}" fill="none" stroke="#f6e6b8" stroke-width="5" stroke-linecap="round" stroke-dasharray="2 18"/>`;
  const things: { x: number; y: number; room: number; svg: string }[] = [];
  // The first argument counts attempts, not results: a spot that is taken or not free is dropped
  // without another try. The drawing function runs only for an accepted spot.
  const scatter = (tries: number, room: number, draw: (x: number, y: number) => string): void => {
    for (let i = 0; i < tries; i++) {
      const [x, y] = [chance.span(0, W), chance.span(0, PAGE)];
      // Two things may come as near as 0.8 of their rooms added up: two hills need more than 99.2
      // between them, a pond and a tree more than 72.
      const isClear = things.every((other) => Math.hypot(other.x - x, other.y - y) > (other.room + room) * 0.8);
      if (isClear && isFree(x, y, room)) things.push({ x, y, room, svg: draw(x, y) });
    }
  };
  const pond = (x: number, y: number): string =>
    oval(x, y - 16, 70, 34, "#c9c488") +
    oval(x, y - 16, 62, 28, vertical("#5c9ca8", "#8cc8c4"), 'stroke="#48706c" stroke-width="2"') +
    stroke(`M${x - 34} ${y - 22}h26M${x + 4} ${y - 8}h30`, "#e4f6ee", 2.4) +
    oval(x + 24, y - 26, 9, 5, LEAF) +
    disc(x + 24, y - 29, 3.5, "#f4a8b8", 0);
  // The roomiest things go first, since each later call gets only the gaps that are left; small
  // tufts and flowers still fit at the end.
  scatter(7, 66, pond);
  scatter(46, 62, (x, y) => hill(x, y, chance.span(0.85, 1.2)));
  scatter(240, 24, (x, y) =>
    chance.chance(0.4) ? pine(x, y, chance.span(0.7, 0.95), NEEDLE) : tree(x, y, chance.span(0.7, 1), chance.pick(FOLIAGE)),
  );
  scatter(36, 10, (x, y) => rock(x, y, chance.span(0.6, 1)));
  scatter(170, 5, (x, y) => (chance.chance(0.75) ? tuft(x, y, "#5f8040") : disc(x, y, 2.6, "#fff3d6", 0)));
  // Things lower on the page are painted later, so they overlap those standing behind them.
  things.sort((a, b) => a.y - b.y);
  return picture(
    W,
    PAGE,
    `<rect width="${W}" height="${PAGE}" fill="#9cb05e"/>${wrapped(patches)}${road}${wrapped(each(things, ({ svg }) => svg))}`,
  );
}

/**
 * The parameter y is the height of the foot, so storeys can be stacked: for a tower the upper hall
 * is added first and the lower one is painted over its foot. The roof comes last and hides the top
 * of the walls.
 */
const hall = (y: number, w: number, h: number, tiles: string): string =>
  box(-w / 2, y - h, w, h, "#f2e2bc") +
  each([-0.44, -0.16, 0.16, 0.44], (out) => box(out * w - 2, y - h, 4, h, RED, 0.8, 0)) +
  box(-5, y - h * 0.66, 10, h * 0.66, "#5a2d12", 1) +
  roof(y - h + 3, w * 1.5, h * 0.5 + 12, tiles);

function wall(w: number, h: number, stone: string): string {
  // The battlements are spread evenly with the same margin at both ends: a width of 128 gives 8 of
  // them, 114 / 7 apart, from -62 to 62. The step divides by one less than their number, so the
  // width must be at least 24, which gives two.
  const merlons = Math.round(w / 16);
  return (
    times(merlons, (i) => box(-w / 2 + 2 + (i * (w - 14)) / (merlons - 1), -h - 8, 10, 10, stone, 1.3)) +
    shape(`M${-w / 2 - 4} 0L${-w / 2} ${-h}H${w / 2}L${w / 2 + 4} 0Z`, cloth(stone), 1.8) +
    times(3, (i) => stroke(`M${-w / 2} ${(-h * (i + 1)) / 4}h${w}`, "#4c4034", 1, 0.3)) +
    shape(`M-13 0V${-h * 0.42}A13 13 0 0 1 13 ${-h * 0.42}V0Z`, "#7c2416", 1.8) +
    stroke(`M0 0V${-h * 0.42 - 12}`, "#2a1710", 1.4) +
    both(disc(4.5, -10, 1.8, GOLD, 0))
  );
}

/**
 * Posts are 10 wide and stand edge to edge from -65 to 65. Leaving out numbers 5, 6 and 7 opens a
 * gateway from -15 to 15.
 */
const palisade = times(13, (i) =>
  Math.abs(i - 6) < 2 ? "" : shape(`M${i * 10 - 65} 4v-25l5 -8l5 8v25Z`, i % 2 ? "#b9854c" : "#a06c3c", 1.3),
);
/**
 * The platform is drawn over the tops of the legs, and the roof over the tops of its posts, so the
 * joints don't show.
 */
const lookout =
  rod("M-14 0L-9 -58M14 0L9 -58M-13 -6L10 -44M13 -6L-10 -44", WOOD, 2.6) +
  box(-17, -66, 34, 16, "#b9854c") +
  rod("M-13 -66v-12M13 -66v-12", WOOD, 1.6) +
  roof(-76, 52, 18, "#c9a24c");

/** Stands on its picture's lower edge, with room for its shadow. */
const stronghold = (...svg: string[]): Picture => picture(190, 160, at(95, 142, shade(5, 3, 76, 12) + svg.join("")));

/**
 * One sword leaning by 42 degrees; its mirror image makes the pair.
 */
const crossedSwords = both(
  at(0, 0, shape("M-3 10V-16L0 -22L3 -16V10Z", "#f4f6f6", 1.2) + box(-8, 8, 16, 4, metal, 1) + box(-2, 12, 4, 8, WOOD, 1), { turn: 42 }),
);

/**
 * The parts of a stronghold are listed from back to front, which is why a wall comes after the
 * halls whose feet it hides. The atlas ui/pass/atlas/pve also gets pictures from road.ts, under
 * other names.
 */
export default [
  image("ui/pass/bg_map", land()),
  atlas("ui/pass/atlas/pve", {
    img_pve_scenery_101: stronghold(
      flag(4, -24, 78, "#d9a62f"),
      tent(-38, -10, 0.95, "#d9a62f"),
      tent(40, -12, 0.85, "#d9a62f"),
      tent(0, 2, 1.15, RED),
      stakes(-66, 8, 2),
      stakes(50, 8, 2),
    ),
    img_pve_scenery_102: stronghold(
      at(42, -12, lookout),
      at(-20, -12, hall(0, 54, 36, "#c9a24c")),
      palisade,
      flag(-68, -14, 62, "#41618f"),
    ),
    img_pve_scenery_103: stronghold(
      pine(-56, -16, 1, NEEDLE),
      at(18, -14, hall(-44, 34, 20, "#5c7a78") + hall(0, 58, 32, "#5c7a78")),
      at(-34, 4, hall(0, 42, 26, "#5c7a78")),
      tree(62, 6, 0.62, "#e890a0"),
    ),
    img_pve_scenery_201: stronghold(both(flag(54, -38, 46, RED)), hall(-40, 58, 30, "#41618f"), wall(128, 40, "#b4a890")),
    img_pve_scenery_202: stronghold(
      hall(-76, 36, 22, "#d9962f"),
      hall(-36, 60, 28, "#d9962f"),
      both(at(56, -34, hall(0, 24, 20, "#d9962f"))),
      wall(142, 36, "#c9bc9c"),
    ),
    yard: centred(172, 80, oval(0, 0, 84, 38, "#b4945c"), oval(0, -2, 80, 35, SAND)),
    mark_boss: centred(
      190,
      60,
      both(shape("M50 14Q84 16 90 -16Q78 -4 70 -6Q74 -14 70 -22Q62 -10 50 -12Z", metal, 1.6)),
      box(-62, -19, 124, 38, vertical(...lacquer), 2, 17),
      `<rect x="-59" y="-16" width="118" height="32" rx="15" fill="none" stroke="${GOLD}" stroke-width="2"/>`,
    ),
    mark_cleared: picture(70, 100, flag(14, 96, 82, "#3f8a5c", { sign: "汉" })),
    mark_now: centred(
      64,
      72,
      shape("M-12 18L0 33L12 18Z", metal, 1.8),
      disc(0, -4, 27, metal, 2),
      disc(0, -4, 22.5, vertical(...lacquer), 0),
      at(0, -4, crossedSwords, { scale: 0.9 }),
    ),
  }),
  atlas("ui/pass/atlas/interlude", {
    sheet: centred(
      620,
      250,
      box(-309, -112, 618, 224, vertical(...lacquer), 2, 0),
      box(-309, -94, 618, 188, vertical("#f6ead0", "#e6d2a8"), 0, 0),
      at(
        -310,
        0,
        range(
          [
            { x: 70, height: 90, reach: 130 },
            { x: 300, height: 34, reach: 160 },
            { x: 540, height: 110, reach: 120 },
          ],
          { width: 600, base: 86, bottom: 94, fill: "#d9c294", rough: 3 },
        ),
      ),
      stroke("M-308 -97H308M-308 97H308", GOLD, 3),
    ),
    roller: centred(
      50,
      310,
      box(-8, -146, 16, 292, WOOD),
      box(-19, -120, 38, 240, horizontal(lacquer[1], "#c9482c", lacquer[1]), 2, 6),
      each([-148, 128], (y) => box(-16, y, 32, 20, metal, 2, 8)),
    ),
  }),
];
