/** The treasure house: its lake, shelves and niches. */
import { atlas, image, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { bar, lettering } from "#content/art/kit";
import { mix, picture, radial, shadow, vertical } from "#content/art/paint";
import { gold, lacquer, qualityColor } from "#content/art/palette";
import { behindWindow } from "#content/art/places/place";
import { many } from "#content/art/placing";

/** Silk of the quality's colour behind a carved opening, with the name's board at its foot. */
function niche(quality: number): Picture {
  const color = qualityColor(quality);
  // The outline climbs the left side to a point at x 111, the middle of 222, and comes down
  // mirrored. Each pair of opposite x values adds up to 222, as 26 and 196 do, so a change on one
  // side needs its partner.
  const opening = "M12 206 V48 Q12 34 26 34 Q26 14 50 14 H92 Q104 14 111 7 Q118 14 130 14 H172 Q196 14 196 34 Q210 34 210 48 V206 Z";
  // Later shapes cover earlier ones: wood, silk, glow, floor, board. The board spans y 210 to 248;
  // its middle, 229, lies 101 below the centre of the picture, where the prefab puts the name at
  // -100.
  return picture(
    222,
    256,
    `<rect width="222" height="256" rx="4" fill="${vertical("#5c2c18", "#3a180e")}" stroke="#1c0d06" stroke-width="2"/>` +
      `<path d="${opening}" fill="${vertical(mix(color, "#1c0d06", 0.66), mix(color, "#1c0d06", 0.34))}" stroke="${vertical(...gold)}" stroke-width="2.500"/>` +
      `<circle cx="111" cy="104" r="92" fill="${radial([mix(color, "#fff6dc", 0.6), 0, 0.85], [color, 1, 0])}"/>` +
      `<path d="M13.500 205 L34 172 H188 L208.500 205 Z" fill="#1c0d06" opacity=".4"/>` +
      `<rect x="12" y="210" width="198" height="38" rx="5" fill="#24120c" stroke="${gold[2]}" stroke-width="1.500"/>`,
  );
}

/**
 * The board is 20 high in a picture of 28, which leaves room for its shadow. The last of the 38
 * figures starts at 11 + 37 * 18 = 677 and ends at 690, inside the width of 702.
 */
const shelf = picture(
  702,
  28,
  `<rect width="702" height="20" rx="3" fill="${vertical(...lacquer)}" stroke="${gold[2]}" stroke-width="1.500" filter="${shadow()}"/>` +
    many(38, (i) => `<path d="M${11 + i * 18} 15 v-10 h13 v10 h-8 v-5" fill="none" stroke="${gold[1]}" stroke-width="1.400"/>`),
);

/** White, for its tab to tint. */
const sign = (symbol: string, name: string): Picture =>
  picture(
    84,
    92,
    icon(symbol, { x: 16, y: 4, size: 52, color: "#ffffff" }) + lettering(name, { x: 42, y: 84, size: 24, fill: "#ffffff", title: false }),
  );

/**
 * Niches are numbered by place in the list, not by quality: 2 becomes `img_treasure_bg10` and 8
 * becomes `img_treasure_bg14`. A quality put in the middle would shift the names after it.
 */
export default [
  image("ui/treasure/bg_treasure_house", behindWindow("lake")),
  atlas("ui/treasure/atlas/treasure", {
    ...Object.fromEntries([2, 3, 4, 5, 8].map((quality, i) => [`img_treasure_bg${10 + i}`, niche(quality)])),
    icon_treasure_sign01: sign("shield", "盾将"),
    icon_treasure_sign02: sign("broadsword", "剑将"),
    icon_treasure_sign03: sign("bow-arrow", "弓将"),
    icon_treasure_sign04: sign("handheld-fan", "扇将"),
    tab_chosen: picture(
      96,
      104,
      `<rect x="2" y="2" width="92" height="100" rx="9" fill="${vertical(...lacquer)}" stroke="${gold[1]}" stroke-width="2.500"/>`,
    ),
    tag_stage: picture(
      52,
      76,
      `<path d="M3 2 H49 V72 L26 62 L3 72 Z" fill="${vertical(...lacquer)}" stroke="${vertical(...gold)}" stroke-width="2.500"/>`,
    ),
    bar_fragments: bar(["#35604c", "#1f4032"]),

    shelf,
  }),
];
