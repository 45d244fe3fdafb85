/** The podium of the rank boards: pedestals in the throne hall, or in the desert for the drill. */
import { atlas, images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lettering, rect, roundButton } from "#content/art/kit";
import { horizontal, picture, shadow, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { place, type PlaceName } from "#content/art/places/place";

/**
 * In order of place, since the index names the pictures below. `metal` runs from light through
 * middle to dark and `body` from top to bottom; both are spread into gradients, so the order of
 * the colours matters.
 */
const places = [
  { sign: "壹", metal: gold, body: ["#8e2616", lacquer[1]] },
  { sign: "贰", metal: ["#ffffff", "#c6ccd4", "#878f9c"], body: ["#34506e", "#1a2a40"] },
  { sign: "叁", metal: ["#ffd9b0", "#d08a50", "#8a4a20"], body: ["#35583f", "#1a3022"] },
] as const;
/**
 * Derived from the list, so that `as const` keeps each colour list a tuple of known length, which
 * spreading it as arguments relies on.
 */
type Place = (typeof places)[number];

/**
 * Painted from back to front: the body, a shade that darkens its left and right edges, the metal
 * edge lines, the top and last the metal lip. The lip spans y 15 to 23 and so covers the seam
 * between the top, which ends at 16, and the body, which starts at 20.
 */
function pedestal({ metal, body }: Place): Picture {
  const svg =
    `<rect x="3" y="20" width="190" height="170" fill="${vertical(...body)}"/>` +
    `<rect x="3" y="20" width="190" height="170" fill="${horizontal(["#000", 0, 0.3], ["#000", 0.12, 0], ["#000", 0.88, 0], ["#000", 1, 0.3])}"/>` +
    `<path d="M4 20 V190 M192 20 V190" stroke="${metal[2]}" stroke-width="2.5"/>` +
    `<path d="M16 0 H180 L196 16 H0 Z" fill="${vertical("#8a7058", "#cdb38a")}"/>` +
    rect({ x: 0, y: 15, w: 196, h: 8, r: 2 }, `fill="${vertical(...metal)}"`);
  return picture(196, 190, svg);
}

/**
 * The disc ends at y 57, or about 58 with its stroke, which leaves the rest of the 64 units for
 * the shadow that falls below it.
 */
function badge({ sign, metal }: Place): Picture {
  const svg =
    `<circle cx="32" cy="31" r="26" fill="${vertical(...metal)}" stroke="#4a2410" stroke-width="2.5" filter="${shadow({ y: 2, blur: 1.5 })}"/>` +
    `<circle cx="32" cy="31" r="21.5" fill="none" stroke="#fff" stroke-opacity="0.55" stroke-width="1.5"/>` +
    lettering(sign, { x: 32, y: 42, size: 31, fill: "#3a1a0a", title: false });
  return picture(64, 64, svg);
}

/** The shade of a general, for a place that nobody holds; the hall must not show through. */
const vacant = picture(
  120,
  180,
  `<path fill="${vertical("#6e4434", "#3c2019")}" d="M60 0 Q70 10 63 20 Q86 24 86 52 L92 68 L76 68 Q104 72 110 98 L100 102 L108 160 H84 V180 H64 V164 H56 V180 H36 V160 H12 L20 102 L10 98 Q16 72 44 68 L28 68 L34 52 Q34 24 57 20 Q50 10 60 0 Z"/>`,
);

/** Bears a legion's emblem. */
const standard = picture(
  150,
  224,
  `<rect x="72" y="6" width="6" height="218" fill="#4a2c16"/><path d="M75 0 L82 16 H68 Z" fill="${gold[1]}"/>` +
    `<path d="M12 24 H138 V186 L75 158 L12 186 Z" fill="${vertical("#f6ead0", "#e0c48e")}" stroke="${lacquer[0]}" stroke-width="6" stroke-linejoin="round"/>` +
    rect({ x: 2, y: 18, w: 146, h: 8, r: 4 }, `fill="${vertical(...gold)}"`),
);

/**
 * The dark overlay starts clear at y 270 and reaches nine tenths of its strength halfway down, at
 * 355, so the ground fades out towards the lower edge of the picture.
 */
const scene = (where: PlaceName): Picture =>
  picture(
    596,
    440,
    place(where, { width: 596, height: 440, horizon: 0.6, size: 1.9, bare: true }) +
      `<rect y="270" width="596" height="170" fill="${vertical(["#2a100c", 0, 0], ["#2a100c", 0.5, 0.9])}"/>`,
  );

/**
 * The numbers in the names count from 1: the first entry of `places` becomes `pedestal1` and
 * `bg_fuben_NO01`, the third `pedestal3` and `bg_fuben_NO03`.
 */
export default [
  ...images("ui/rank", { bg_podium: scene("palace"), bg_drill: scene("desert") }),
  atlas("ui/adventure_rank/adventure_rank", {
    vacant,
    standard,
    ...Object.fromEntries(places.map((place, i) => [`pedestal${i + 1}`, pedestal(place)])),
    ...Object.fromEntries(places.map((place, i) => [`bg_fuben_NO0${i + 1}`, badge(place)])),
  }),
  atlas("ui/copy/atlas/practicing", { btn_Practicing_challenge01: roundButton(44, "crossed-swords") }),
];
