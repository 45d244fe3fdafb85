/** All that is built on the map: camp, towers, walls, the outer wall, and what is left of them. */
import { atlas, images, type Picture } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { lacquer } from "#content/art/palette";
import { ink } from "#generals/art/figure/look";
import { at, both, darker, disc, lighter, metal, shape, stroke, tone } from "#generals/art/figure/strokes";
import { plinth, rampart, roof, STONE, type Tier, TIERS } from "./kit/masonry";
import { box, centred, each, GOLD, LIT, RED, rod, Scatter, times } from "./kit/shapes";
import { baseCamp, bowTower, cannonBarrel, cannonBase, fireTower, iceTower, taoistBase, taoistShrine, thunderTower } from "./kit/towers";

/** The others are one of these, some of them mirrored. */
const WALL_SHAPES = [0, 2, 3, 4, 6, 7, 11, 12, 13, 14, 15];

const byTier = (frames: (tier: Tier) => Record<string, Picture>): Record<string, Picture> => Object.assign({}, ...TIERS.map(frames));

/** A post with bridges to its neighbours; the one above brings its own. */
function wall({ level, top, hollow, side }: Tier, type: number): Picture {
  const block = (x: number, y: number, w: number, h: number, front: number): string =>
    tone(`M${x + 3} ${y + front}h${w + 2}v${h + 4}h${-w - 2}Z`, ink, 0.2) + box(x, y, w, h + front, side, 1.4) + box(x, y, w, h, top, 1.2);
  return centred(
    44,
    44,
    type & 2 ? block(-16, -11, 10, 9, 12) : "",
    type & 1 ? block(6, -11, 10, 9, 12) : "",
    block(-11, -19, 22, 16, 16),
    stroke(level === 1 ? "M-10 2h20M-10 7h20" : "M-10 5h20M-3 -2v7M4 5v7", darker(side, 0.25), 1),
    box(-6, -15, 12, 8, level > 2 ? metal : hollow, level > 2 ? 1 : 0, 1),
    type & 4 ? box(-6, -4, 12, 17, lighter(side, 0.55), 1.2) : "",
  );
}

/** A corner with two posts on each side: what stands for walls where a single post would tell little. */
function wallSample(tier: Tier): Picture {
  const post = (x: number, y: number, type: number): string => {
    const { width, height, svg } = wall(tier, type);
    return at(x - width / 2, y - height / 2, svg);
  };
  return centred(
    148,
    112,
    each([-45, 45], (x) => post(x, -30, 4)),
    each([-45, 45], (x) => post(x, 0, 4)),
    post(-45, 30, 1),
    each([-15, 15], (x) => post(x, 30, 3)),
    post(45, 30, 2),
  );
}

function gate(): string {
  return [
    rampart(120),
    box(-36, -44, 72, 22, RED) + times(4, (i) => box(-28 + i * 15.5, -37, 9, 10, LIT, 1)) + roof(-39, 112, 21, STONE.roof),
    shape("M-44 18L-41 -24H41L44 18Z", vertical("#b4aa96", "#7f7668"), 1.7) + stroke("M-41 -12H41M-42 -1H42M-43 9H43", "#5c5448", 1, 0.7),
    shape("M-21 18V1A21 19 0 0 1 21 1V18Z", STONE.top, 1.5) + shape("M-16 18V1A16 14 0 0 1 16 1V18Z", vertical(...lacquer), 1.5),
    stroke("M0 -13V18", ink, 1.4) + both(times(6, (i) => disc(5 + (i % 2) * 6, -2 + Math.floor(i / 2) * 7, 1.3, GOLD, 0))),
  ].join("");
}

/** Stones and charred beams on scorched earth. */
function rubble(seed: number, w: number, h: number, stones: number, beams = 0): string {
  const scatter = new Scatter(seed);
  const somewhere = (svg: string, turn: number): string =>
    at(scatter.span(-w, w) * 0.38, scatter.span(-h, h) * 0.3 + 3, svg, { turn: scatter.span(-turn, turn), scale: scatter.span(0.7, 1.2) });
  const stone = (): string =>
    shape("M-6 4L-7 -2L-1 -5L6 -3L7 4Z", scatter.pick([STONE.side, STONE.hollow]), 1.3) + tone("M-6 -2L-1 -4L5 -3L0 0Z", STONE.top);
  const beam = (): string => rod("M-11 0H11", scatter.pick(["#5a3420", "#7a2c1c"]), 3);
  return (
    scatter.blob(0, 3, w * 0.58, h * 0.52, "#4a382c", 0.55) +
    times(beams, () => somewhere(beam(), 70)) +
    times(stones, () => somewhere(stone(), 30))
  );
}

function fallenCamp(): string {
  const stumps = both(shape("M39 30V8l3 4l3 -7V30Z", "#6a2418", 1.3) + shape("M16 30V16l3 -4l3 6V30Z", "#4a2018", 1.3));
  return (
    plinth({ ...STONE, top: "#a89c84" }, 120, -14, 58, 14) +
    at(0, 14, rubble(5, 104, 56, 20, 9)) +
    stumps +
    at(-8, 22, roof(0, 70, 20, "#7a5a2c"), { turn: -14 })
  );
}

const mark = (color: string, sign = ""): Picture =>
  picture(
    60,
    60,
    `<rect x="1" y="1" width="58" height="58" rx="4" fill="${color}" fill-opacity="0.55" stroke="${lighter(color, 0.5)}" stroke-width="2"/>${sign}`,
    8,
  );
/** On the red mark, for who can't tell it from the green one. */
const CROSS = `<path d="M18 18L42 42M42 18L18 42" stroke="#fff3d6" stroke-width="5" stroke-linecap="round"/>`;

export default [
  atlas("building/building", {
    ...byTier((tier) => ({
      [`img_city_${tier.level}`]: centred(176, 200, baseCamp(tier)),
      [`img_turret1_base${tier.level}`]: centred(72, 148, bowTower(tier)),
      [`img_turret3_base${tier.level}`]: centred(74, 68, cannonBase(tier)),
      [`img_turret3_up${tier.level}`]: centred(40, 84, cannonBarrel(tier)),
      [`img_turret4_base${tier.level}`]: centred(84, 84, taoistBase(tier)),
      [`img_turret4_up${tier.level}`]: centred(64, 116, taoistShrine(tier)),
      [`img_turret5_base${tier.level}`]: centred(84, 140, iceTower(tier)),
      [`img_turret6_base${tier.level}`]: centred(76, 160, fireTower(tier)),
      [`img_turret9_base${tier.level}`]: centred(78, 158, thunderTower(tier)),
    })),
    ...byTier((tier) => ({ [`img_wall_sample${tier.level}`]: wallSample(tier) })),
    img_hulk_1: centred(48, 40, rubble(11, 30, 24, 4)),
    img_hulk_3: centred(90, 64, rubble(23, 62, 46, 13, 2)),
    img_hulk_4: centred(90, 64, rubble(47, 62, 46, 11, 3)),
    img_hulk_5: centred(140, 128, fallenCamp()),
    img_fit: mark("#4cc050"),
    img_unfit: mark("#e0382c", CROSS),
    bar_building_bg: picture(
      24,
      16,
      `<rect x="1.5" y="2" width="21" height="12" rx="6" fill="#24140e" stroke="#e3b355" stroke-width="1.2"/>`,
      8,
    ),
    bar_building: picture(12, 8, `<rect width="12" height="8" rx="3" fill="${vertical("#ffd860", "#e0781c")}"/>`, {
      left: 3,
      right: 3,
      top: 0,
      bottom: 0,
    }),
  }),
  atlas(
    "building/wall",
    byTier((tier) => Object.fromEntries(WALL_SHAPES.map((type) => [`img_wall${tier.level}_${type}`, wall(tier, type)]))),
  ),
  ...images("building", {
    img_outer_door: centred(124, 136, gate()),
    img_outer_wall_center: centred(94, 68, rampart(90)),
    img_outer_wall_border: centred(64, 68, rampart(60)),
  }),
];
