/** The hall in which the seal hangs from the beam and the gold stays behind, sealed in its chests. */
import { atlas, image } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { gold, ivory } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { slogan } from "#shop/art/poster";
import { EDGE, glow, hangingLantern, many, pillar, placed } from "../../art/event_scenery";

/**
 * The floor begins at y 520, counted downwards from the top, and fills the remaining 1104 units.
 */
const [W, H, FLOOR] = [750, 1624, 520];

/**
 * Drawn around the middle of its foot, with y 0 as the ground, so the place given to `placed` is
 * where the chest stands and scaling keeps it there.
 */
const chest = `<path d="M-52 0 V-44 Q0 -72 52 -44 V0Z" fill="${vertical("#a8351f", "#5e140d")}" ${EDGE}/><path d="M-52 -38 H52 M-38 0 V-50 M38 0 V-50" stroke="${gold[1]}" stroke-width="4"/><path d="M-26 -54 L22 -4 M26 -54 L-22 -4" stroke="#f6ead0" stroke-width="9"/>`;

/**
 * Later entries cover earlier ones: the floor hides the lower palace, and the beam crosses the
 * pillars. The 19 steps of the ornament, 40 units each, span the width of 750. The third chest
 * comes last because it rests on the other two: its foot is at 492, while the lid of the largest
 * peaks near 487.
 */
const hall = [
  place("palace", { width: W, height: H, focus: 0.7, horizon: 0.29, size: 2, bare: true }),
  `<rect y="${FLOOR}" width="${W}" height="${H - FLOOR}" fill="${vertical("#6a4028", ["#2a1710", 0.14], ["#140a08", 1])}"/>`,
  pillar(24, 0, FLOOR + 30, 48) + pillar(W - 24, 0, FLOOR + 30, 48),
  `<rect x="-4" y="196" width="${W + 8}" height="62" fill="${vertical("#8a2c1a", "#4a120a")}" ${EDGE}/>`,
  many(19, (i) => `<path d="M${i * 40 + 4} 252 v-16 h24 v10 h-14" fill="none" stroke="${gold[1]}" stroke-width="2"/>`),
  placed(88, 258, 1, hangingLantern()),
  placed(650, FLOOR + 22, 0.95, chest) + placed(548, FLOOR + 22, 0.85, chest) + placed(606, FLOOR - 28, 0.75, chest),
];

/** On its cord, as it hangs from a beam. */
export const seal = picture(
  220,
  240,
  glow(110, 140, 100, "#ffe9a0", 0.75) +
    `<path d="M104 0 L108 78 M116 0 L112 78 M110 74 q-40 -26 -44 4 q20 10 44 -4 q24 14 44 4 q-4 -30 -44 -4" fill="none" stroke="#c8351f" stroke-width="6"/>` +
    `<g fill="${vertical(...gold)}" ${EDGE}><path d="M80 112 Q80 80 110 80 Q140 80 140 112 h-14 Q126 95 110 95 Q94 95 94 112Z"/><path d="M68 110 h84 l10 14 H58Z"/><rect x="58" y="124" width="104" height="72" rx="4"/></g>` +
    `<rect x="67" y="132" width="86" height="56" fill="none" stroke="#7a4414" stroke-width="2"/>` +
    lettering("侯印", { x: 110, y: 174, size: 38, fill: "#7a1c10" }),
);

/**
 * The symbol of 80 units is set in by 8, which leaves an equal margin on all sides of the 96.
 */
const tab = (symbol: string) => picture(96, 96, icon(symbol, { x: 8, y: 8, size: 80, color: ivory }));

/**
 * The frame names are used as strings elsewhere: the window's `TABS` name both tab pictures, and
 * its prefab names `seal` and `img_slogan`.
 */
export default [
  image("ui/activity/bg_seal_score", picture(W, H, hall.join(""))),
  atlas("ui/activity/atlas/seal_score", { seal, img_slogan: picture(400, 90, slogan("千里走单骑", 200, 68, 68)) }),
  atlas("ui/activity/atlas/activity_ext", { img_weekly_sq: tab("flying-flag"), img_weekly_task: tab("scroll-unfurled") }),
];
