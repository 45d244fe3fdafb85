/** The field on which two legions meet, their banners, and the contest's stamps. */
import { atlas, image, type Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { horizontal, mix, picture, radial, shadow, vertical } from "#content/art/paint";
import { brown, cream, gold } from "#content/art/palette";
import { at, many, scatter } from "#content/art/placing";
import { place } from "#content/art/places/place";
import { BLUE, EDGE, glow, line, pennant, RED, shade, shape, smallTent, soldier } from "#legion/hub/art/timber";
import { framed } from "../../art/framed";

const W = 606;
const MIDDLE = W / 2;

/** Ranks of soldiers before their tents, facing right; the last rank stands at y. */
const host = (color: string, y: number, ranks: number): string =>
  at(44, y - 44, 0.62, smallTent(color)) +
  pennant(190, y - 44, 70, color) +
  many(ranks, (rank) =>
    many(5 - rank, (i) => at(24 + i * (38 + rank * 6), y + 14 + rank * 62, 0.72 + rank * 0.17, shade(20) + soldier(color))),
  );

/** An evening plain before a gate; the ground begins at `horizon`, and the armies stand `depth` below it. */
function field(height: number, horizon: number, depth: number, ranks = 1): Picture {
  const ground = height - horizon;
  const size = horizon / 260;
  return framed(
    W,
    height,
    [
      `<rect y="${horizon}" width="${W}" height="${ground}" fill="${vertical("#b08850", "#7a6034", "#463420")}"/>`,
      `<path d="M${MIDDLE - 16} ${horizon} h32 L${MIDDLE + 150} ${height} h-300Z" fill="#e8c88c" opacity=".3"/>`,
      many(Math.round(ground / 7), (i) =>
        at(scatter(i, 3) * W, horizon + 14 + scatter(i, 4) * ground, 1, line("M-5 0 l-2 -7 M0 0 v-10 M5 0 l3 -7", "#4c4a22", 1.6)),
      ),
      host(RED, horizon + depth, ranks),
      `<g transform="translate(${W} 0) scale(-1 1)">${host(BLUE, horizon + depth, ranks)}</g>`,
    ].join(""),
    // Who stands in the camp needs room for the feet.
    place("camp", { width: W, height, horizon: (horizon - 46 * size) / height, size }),
  );
}

/** Cloth with a swallow's tail on a gilded bar, 236 wide. */
function standard(color: string, height: number): Picture {
  const cloth = (inset: number): string =>
    `M${14 + inset} ${14 + inset} H${222 - inset} V${height - 8 - inset * 1.3} L118 ${height - 30 - inset} L${14 + inset} ${height - 8 - inset * 1.3}Z`;
  const tones = vertical(mix(color, "#1c0d06", 0.3), mix(color, "#1c0d06", 0.62));
  return picture(
    236,
    height,
    `<path d="${cloth(0)}" fill="${tones}" stroke="${gold[1]}" stroke-width="3" stroke-linejoin="round" filter="${shadow()}"/>` +
      `<path d="${cloth(8)}" fill="none" stroke="${gold[2]}" stroke-width="1.5"/>` +
      `<rect x="2" y="6" width="232" height="12" rx="6" fill="${vertical(...gold)}" stroke="${brown}" stroke-width="1.5"/>` +
      many(2, (i) => line(`M${6 + i * 224} 18 v34`, RED) + `<path d="M${6 + i * 224} 46 l5 34 h-10Z" fill="${RED}"/>`),
  );
}

const pole = picture(
  110,
  540,
  at(55, 528, 1, shade(48) + shape("M-36 0 L-26 -26 H26 L36 0Z", "#8c8274")) +
    shape("M50 504 V40 H60 V504Z", "#6a4020") +
    `<path d="M55 2 L65 30 L55 42 L45 30Z" fill="${vertical(...gold)}" ${EDGE}/>`,
);

const brush = (text: string, x: number, y: number, size: number): string =>
  lettering(text, { x, y, size, fill: vertical("#fffbe0", gold[1]), edge: "#4a140a", line: 7 });

/** Words on a stroke of ink that fades at both ends. */
const notice = (text: string): Picture =>
  picture(
    340,
    96,
    `<rect y="10" width="340" height="76" fill="${horizontal(["#1c120e", 0, 0], ["#1c120e", 0.25, 0.85], ["#1c120e", 0.75, 0.85], ["#1c120e", 1, 0])}"/>` +
      brush(text, 170, 67, 56),
  );

const medal = (word: string, tones: string[], fill: string): Picture =>
  picture(
    76,
    76,
    `<circle cx="38" cy="38" r="33" fill="${radial(...tones)}" stroke="${cream}" stroke-width="3" filter="${shadow()}"/>` +
      lettering(word, { x: 38, y: 54, size: 46, fill }),
  );

const seal = (text: string, color: string): Picture =>
  picture(
    150,
    76,
    `<g transform="rotate(-8 75 38)"><rect x="10" y="12" width="130" height="52" rx="7" fill="none" stroke="${color}" stroke-width="4"/>` +
      `${lettering(text, { x: 75, y: 50, size: 35, fill: color })}</g>`,
  );

const shield = (fill: string, edge: string): Picture =>
  picture(
    44,
    50,
    `<path d="M22 3 Q31 9 40 8 Q42 36 22 47 Q2 36 4 8 Q13 9 22 3Z" fill="${fill}" stroke="${edge}" stroke-width="2.5" stroke-linejoin="round"/>` +
      `<circle cx="22" cy="23" r="6" fill="none" stroke="${edge}" stroke-width="2"/>`,
  );

export default [
  image("ui/legion_battle/bg_field", field(932, 560, 150, 3)),
  image("ui/legion_battle/bg_front", field(370, 270, 70)),
  image("ui/legion_battle/bg_after", field(290, 200, 68)),
  atlas("ui/legion_battle/legion_battle", {
    standard_own: standard(RED, 330),
    standard_enemy: standard(BLUE, 330),
    standard_own_short: standard(RED, 266),
    standard_enemy_short: standard(BLUE, 266),
    pole,
    img_vs: picture(130, 130, glow(65, 65, 64) + brush("VS", 63, 90, 76)),
    img_jtz_font01: notice("已报名"),
    img_jtz_font02: notice("匹配中"),
    img_jtz_font03: seal("交战中", "#a85a10"),
    img_jtz_defeat01: seal("已击败", "#b3261a"),
    img_jtz_defeat02: seal("已挑战", "#4c5a68"),
    img_jtz_win01: medal("胜", ["#fff0b8", "#e3a335"], "#9c1c0c"),
    img_jtz_lose01: medal("败", ["#7c8894", "#3c4650"], "#f4f0e8"),
    shield_on: shield(vertical(...gold), brown),
    shield_off: shield("#dccba6", "#b8a47c"),
    flourish: picture(26, 14, line("M2 7 H12", "#ffffff", 2.5) + `<path d="M18 1 l7 6 l-7 6 l-7 -6Z" fill="#ffffff"/>`),
  }),
];
