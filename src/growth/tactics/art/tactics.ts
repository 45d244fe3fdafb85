/*
 * Draws the pictures for the war tactics and exports them as two full backgrounds, an atlas of
 * badges, frames, signs and titles, and an atlas of scrolls by quality. The backgrounds and
 * scrolls are strings of SVG, in which a later part covers an earlier one, so the order of joining
 * is part of the drawing. Badges are made from the tactics catalogue, so a tactic added there gets
 * its frame without a change here.
 */
import { hangingLantern } from "#activities/art/event_scenery";
import { atlas, images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lettering, panel, roundButton } from "#content/art/kit";
import { mix, picture, radial, vertical } from "#content/art/paint";
import { cream, gold, lacquer, qualityColor } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { haze } from "#content/art/scenery";
import { size, standing } from "#generals/art/figure/figure";
import { everyone } from "#generals/art/generals";
import { tacticBadge } from "#items/art/objects/tactics";
import { thing } from "#items/art/symbol";
import { drawingOf } from "#items/art/objects/objects";
import { tactics } from "#items/tables/catalogue/arms";
import { brushTitle } from "../../talents/art/talents";

/**
 * The position in this list, not the quality, numbers the scrolls: quality 8 is fifth and becomes
 * img_identify_bg05, while its round frame is frame_zhanfa_lv8. A quality put in the middle would
 * therefore renumber the scrolls after it.
 */
const QUALITIES = [2, 3, 4, 5, 8];
/** A hanging scroll on which a draw's prize is shown. */
function hangingScroll(quality: number): Picture {
  // The rods stand at 0 and 228 and are 12 high, so the lower one ends exactly at the picture's
  // 240. Painted last, they cover the ends of the silk, which runs from 6 to 234.
  const rod = (y: number) => `<rect x="1" y="${y}" width="130" height="12" rx="6" fill="${vertical(...gold)}"/>`;
  const silk = vertical(mix(qualityColor(quality), "#2b1a14", 0.15), mix(qualityColor(quality), "#2b1a14", 0.7));
  return picture(
    132,
    240,
    `<rect x="7" y="6" width="118" height="228" fill="${silk}"/><rect x="13" y="20" width="106" height="200" fill="none" stroke="${gold[0]}" stroke-opacity="0.5" stroke-width="1.5"/>${rod(0)}${rod(228)}`,
  );
}

/**
 * Joins the drawings for 0 to count - 1 without a separator, so a later one lies over an earlier
 * one where they overlap.
 */
const row = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");
/**
 * The two pillars are 28 wide and 722 apart, so they close flush with both edges of the 750 wide
 * picture.
 */
const hall = (): string =>
  `<rect width="750" height="1624" fill="${vertical("#2a1610", ["#5a3420", 0.35], ["#1c100a", 1])}"/>` +
  row(15, (i) => `<rect x="${i * 54}" width="2" height="1624" fill="#140a06" opacity="0.3"/>`) +
  row(2, (i) => `<rect x="${i * 722}" width="28" height="1624" fill="${vertical(...lacquer)}"/>`);
/**
 * The point is the centre of the glow and the lower end of the cord, which hangs from the top
 * edge. The lantern is painted last and starts 70 higher, over both.
 */
const lantern = (x: number, y: number): string =>
  `<circle cx="${x}" cy="${y}" r="120" fill="${radial(["#ffb050", 0, 0.55], ["#ffb050", 1, 0])}"/><rect x="${x - 1}" width="2" height="${y}" fill="#140a06"/>` +
  `<g transform="translate(${x} ${y - 70}) scale(1.7)">${hangingLantern()}</g>`;

/** The map of the war in the commander's tent; it gets darker where shelves and scrolls hang before it. */
const council = (): Picture =>
  picture(
    750,
    1624,
    place("council", { width: 750, height: 1624, horizon: 0.31, size: 2.4, bare: true }) +
      `<rect width="750" height="1624" fill="${vertical(["#1c0e0a", 0, 0.1], ["#1c0e0a", 0.26, 0.45], ["#1c0e0a", 0.33, 0.5], ["#1c0e0a", 0.5, 0.75], ["#1c0e0a", 1, 0.92])}"/>`,
  );

/** A moon window, and before it the strategist at a desk with bamboo slips spread out. */
function study(): Picture {
  // The camp spans 120 to 630 across and 380 to 890 down, a little more than the round window of
  // radius 240 around (375, 630). A smaller view would let the hall show inside the frame.
  const view = `<g transform="translate(120 380)">${place("camp", { width: 510, height: 510, horizon: 0.72, size: 2.2 })}</g>`;
  // The text is read from the rightmost slip to the left, and down each slip: slip 12 takes
  // characters 0 to 3, slip 0 takes 48 to 51. The 52 characters are just enough for 13 slips of
  // four, so more slips need a longer text.
  const slip = (i: number) =>
    `<rect x="${167 + i * 32}" y="800" width="30" height="210" rx="4" fill="${vertical("#f0d9a0", "#c8a060")}" stroke="#7a5428"/>` +
    row(4, (k) =>
      lettering(
        "兵者国之大事死生之地存亡之道不可不察也故经之以五事校之以计而索其情一曰道二曰天三曰地四曰将五曰法道者令民"[(12 - i) * 4 + k]!,
        { x: 182 + i * 32, y: 858 + k * 38, size: 25, fill: "#4a2c16" },
      ),
    );
  // Painted from back to front. The figure comes before the desk, which hides whatever reaches
  // below its edge, and the two cords come after the slips they bind. The figure's offset puts the
  // point 6 units right of the middle of its width on the window's axis at 375, with the scale of
  // 1.16 reckoned in.
  const svg = [
    hall(),
    `<clipPath id="moon"><circle cx="375" cy="630" r="240"/></clipPath><g clip-path="url(#moon)">${view}</g>`,
    `<circle cx="375" cy="630" r="246" fill="none" stroke="#2a1408" stroke-width="22"/><circle cx="375" cy="630" r="236" fill="none" stroke="${gold[1]}" stroke-width="3"/>`,
    lantern(90, 640) + lantern(660, 640),
    `<g transform="translate(${375 - (size.width / 2 + 6) * 1.16} 424) scale(1.16)">${standing(everyone.zhugeliang!).svg}</g>`,
    `<path d="M70 930 H680 L750 1050 H0 Z" fill="${vertical("#7a2814", "#a8351f")}"/><path d="M0 1050 H750 V1084 H690 V1300 H650 V1084 H100 V1300 H60 V1084 H0 Z" fill="#4a120a" stroke="${gold[2]}" stroke-width="2"/>`,
    haze(375, 900, 260, 130, "#ffe0a0", 0.5),
    row(13, slip),
    row(2, (i) => `<rect x="160" y="${820 + i * 168}" width="430" height="3" fill="#8a2a14"/>`),
    `<g transform="translate(644 926)">${drawingOf("狼毫笔")}</g><g transform="translate(102 922) scale(1.05)">${drawingOf("随机战法")}</g>`,
  ];
  return picture(750, 1624, svg.join(""));
}

/**
 * Frame names are put together again elsewhere: the tactic tables write zhanfa_ and the id, the
 * pages write icon_zhanfa_sign0 and the class. The four symbols must therefore stay in the order
 * of the classes: shield, sword, bow, fan.
 */
export default [
  ...images("ui/zhanfa", { bg_library: council(), bg_study: study() }),
  atlas("ui/zhanfa/atlas/zhanfa", {
    ...Object.fromEntries(
      tactics.map(({ id, name, fightType, quality }) => [`zhanfa_${id}`, thing(tacticBadge(name, fightType, quality))]),
    ),
    ...Object.fromEntries(
      QUALITIES.map((quality) => [
        `frame_zhanfa_lv${quality}`,
        picture(
          64,
          64,
          `<circle cx="32" cy="32" r="32" fill="${radial([qualityColor(quality), 0.4, 0.7], [qualityColor(quality), 1, 0])}"/>`,
        ),
      ]),
    ),
    ...Object.fromEntries(
      ["shield", "broadsword", "bow-arrow", "handheld-fan"].map((symbol, i) => [`icon_zhanfa_sign0${i + 1}`, roundButton(52, symbol)]),
    ),
    font_zhanfa_01: brushTitle("战 法"),
    font_zhanfa_02: brushTitle("研 究"),
    font_zhanfa_get: picture(400, 100, lettering("研究所得", { x: 200, y: 76, size: 80, fill: cream, edge: lacquer[1], line: 10 })),
    bg_zhanfa_active01: roundButton(64, "", ["#8b7a68", "#4c4035"]),
    bg_zhanfa_active02: roundButton(64),
    shelf: panel("#1a0e08", "#8a5a2c", { radius: 6, line: 4, opacity: 0.75 }),
  }),
  atlas(
    "ui/treasure/atlas/identify",
    Object.fromEntries(QUALITIES.map((quality, i) => [`img_identify_bg0${i + 1}`, hangingScroll(quality)])),
  ),
];
