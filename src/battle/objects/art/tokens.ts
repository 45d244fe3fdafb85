/** The units on the map: heads, the tokens that they sit on, and their bars. */
import { atlas, image, images, type Picture } from "#content/art/api";
import { picture, radial, vertical } from "#content/art/paint";
import { bust } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { ink } from "#generals/art/figure/look";
import { at, both, cloth, disc, metal, shape, steel } from "#generals/art/figure/strokes";
import { chiefs } from "#generals/tables/roster/others";
import { roster } from "#generals/tables/roster/roster";
import { tokenHead, troops } from "./kit/heads";
import { centred, glow, oval, shade, times } from "./kit/shapes";

const GENERALS = "battle/head/battle_general_head";
/** The bars of both sides differ in lightness too, as the grounds of the heads do. */
const GREEN = ["#d8ff98", "#5cc83c"];
const RED = ["#e8492a", "#9c1a0c"];
const HEAD_SIDE = 134;

const headsOf = (generals: readonly { key: string }[], side: number): Record<string, Picture> =>
  Object.fromEntries(generals.map(({ key }) => [`head_${key}`, tokenHead(bust(everyone[key]!), side)]));

const soldierHeads = Object.fromEntries(
  Object.entries(troops).map(([kind, [figure, held]]) => [`head_${kind}_1`, tokenHead(figure, HEAD_SIDE, held)]),
);

const pill = (w: number, h: number, fill: string, edge = "", line = 0): Picture =>
  picture(
    w,
    h,
    `<rect x="${line / 2}" y="${line / 2}" width="${w - line}" height="${h - line}" rx="${(h - line) / 2}" fill="${fill}" stroke="${edge || "none"}" stroke-width="${line}"/>`,
  );

// Frames are never red or green: those colours tell the sides apart.
const WING = "M30 28Q50 26 52 2Q47 9 42 9Q49 0 47 -12Q43 -5 38 -4Z";
const GREAT_WING = "M26 33Q58 30 60 -4Q54 4 49 4Q58 -8 55 -24Q50 -14 44 -12Q48 -24 42 -36Q39 -26 32 -24Z";
const token = (...svg: string[]): Picture => centred(126, 126, ...svg);
const rim = (fill: string): string => disc(0, 0, 43, fill, 2);
const rays = times(12, (i) => at(0, 0, shape("M-7 -41L0 -56L7 -41Z", cloth("#9a5fd0"), 1.3), { turn: 15 + i * 30 }));
const studs = (color: string): Picture => token(both(disc(37, 19, 5, metal, 1.3) + disc(37, 19, 2.8, color, 0)));

export default [
  atlas(GENERALS, {
    bg_combat_hero01: token(rim(steel)),
    bg_combat_hero02: token(both(shape(WING, metal, 1.4)), rim(metal)),
    bg_combat_hero03: token(both(shape(GREAT_WING, cloth("#d9962f"), 1.4) + shape(WING, metal, 1.4)), rim(metal)),
    bg_combat_hero04: token(glow(0, 0, 63, "#ffd060", 1), rays, both(shape(GREAT_WING, metal, 1.4)), rim(metal)),
    img_combat_top02: studs("#3f86c8"),
    img_combat_top03: studs("#fff3d6"),
    img_combat_top04: studs("#9a5fd0"),
    // Tokens are tinted with the colour of their side.
    bg_combat_base: centred(78, 78, disc(0, 0, 38, radial("#ffffff", ["#ffffff", 0.6], "#b0b0b0"), 1.4)),
    img_shadow: centred(84, 28, shade(0, 0, 41, 13, 0.34)),
    bg_name: { ...pill(50, 33, "#fbf0d6", ink, 1.8), borders: { left: 17, right: 17, top: 0, bottom: 0 } },
    bar_blood_hero00: pill(102, 15, "#24140e", "#e3b355", 1.6),
    bar_blood_hero01: pill(96, 9, vertical(...RED)),
    bar_blood_hero02: pill(96, 9, vertical(...GREEN)),
    ...headsOf(roster, HEAD_SIDE),
  }),
  // Chieftains are twice as large, and few battles have one.
  atlas(GENERALS, headsOf(chiefs, 2 * HEAD_SIDE)),
  atlas("battle/head/battle_soldier_head", {
    ...soldierHeads,
    img_shadow: centred(44, 16, shade(0, 0, 21, 7)),
    bar_blood_grunt00: pill(40, 8, "#24140e"),
    bar_blood_grunt01: pill(37, 5, vertical(...GREEN)),
    bar_blood_grunt02: pill(37, 5, vertical(...RED)),
  }),
  image(
    "char/head_bg/bg_combat_grunt01",
    centred(52, 52, disc(0, 0, 24.5, "#989898", 1.8), oval(0, 0, 20.5, 20.5, "#ffffff", `stroke="#606060"`)),
  ),
  ...images("char/soldier", soldierHeads),
];
