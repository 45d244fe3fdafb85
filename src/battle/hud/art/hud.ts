import { atlas, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { bar, barGroove, lettering, mainButton, panel, roundButton } from "#content/art/kit";
import { between, horizontal, picture, shadow, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { at, disc, metal, shape, stroke } from "#generals/art/figure/strokes";
import { troops } from "../../objects/art/kit/heads";
import { brush, goldLetters, inkStroke, shield } from "./emblems";

/** The cloth behind a player, which points at the opponent on the right. */
function pennant(dark: string, bright: string): Picture {
  const outline = "M-4 8H392L350 124H-4Z";
  const svg =
    `<path d="${outline}" fill="${horizontal(dark, bright)}" filter="${shadow({ y: 4, blur: 3 })}"/>` +
    `<path d="${outline}" fill="${vertical(["#ffffff", 0, 0.16], ["#ffffff", 0.4, 0], ["#000000", 1, 0.25])}" stroke="${vertical(...gold)}" stroke-width="4"/>` +
    stroke("M0 16H381M0 116H345", "#ffe7b0", 1, 0.35);
  return picture(400, 136, svg);
}

const versus = picture(
  170,
  170,
  icon("crossed-swords", { x: 5, y: 8, size: 160, color: "#2a1008" }) +
    icon("crossed-swords", { x: 5, y: 5, size: 160, color: "#e8ecee" }) +
    `<g filter="${shadow()}">${disc(85, 85, 50, metal, 2)}</g>${disc(85, 85, 43, vertical(...lacquer), 1.5)}` +
    lettering("VS", { x: 85, y: 103, size: 50, fill: goldLetters, title: false, edge: "#3a0c06", line: 6 }),
);

const chest = picture(
  84,
  76,
  `<g filter="${shadow({ y: 2, blur: 1.5 })}">` +
    shape("M9 36H75V66Q75 69 72 69H12Q9 69 9 66Z", vertical(...lacquer), 2.5) +
    shape("M7 38V27Q7 8 26 8H58Q77 8 77 27V38Z", vertical("#e0603a", "#a02c18"), 2.5) +
    [20, 56].map((x) => shape(`M${x} 9h8V69h-8Z`, metal, 1.5)).join("") +
    shape("M7 34H77V41H7Z", metal, 1.5) +
    disc(42, 40, 9, metal, 1.8) +
    shape("M40.5 36h3v9h-3Z", "#3a0c06", 0) +
    "</g>",
);

const foot = picture(
  32,
  164,
  `<rect width="32" height="164" fill="${between(10, 164, "#46332a", "#1c120e")}"/><rect width="32" height="4" fill="${vertical(...gold)}"/>`,
  { left: 4, right: 4, top: 8, bottom: 4 },
);

const selection = picture(
  112,
  148,
  `<rect x="3" y="21" width="106" height="106" rx="13" fill="none" stroke="#fff6c8" stroke-width="4"/>${shape("M46 4h20l-10 12Z", "#fff6c8", 0)}`,
);

/** The soldiers' heads as square portraits, by the names that they have on the map. */
const soldiers = Object.entries(troops).map(([kind, [figure]]) => [
  `head_${kind}_1`,
  picture(92, 92, `<svg width="92" height="92">${at(46, 52, figure, { scale: 0.6 })}</svg>`),
]);

export default atlas("battle/view/atlas/battle_ui", {
  ...Object.fromEntries(soldiers),
  hud_foot: foot,
  hud_shade: picture(16, 22, `<rect width="16" height="22" fill="${vertical(["#1c0d06", 0, 0.4], ["#1c0d06", 1, 0])}"/>`),
  hud_retreat: roundButton(64, "flying-flag"),
  hud_statistics: roundButton(64, "histogram"),
  hud_fast: roundButton(64, "fast-forward-button"),
  hud_fast_on: roundButton(64, "fast-forward-button", ["#f0a838", "#a85410"]),
  hud_hourglass: picture(36, 36, icon("hourglass", { size: 36 })),
  hud_force: picture(28, 28, icon("broadsword", { size: 28, color: "#ffe27a" })),
  hud_boss: roundButton(64, "ogre"),
  hud_drop_all: mainButton(170, 92),
  hud_select: selection,
  hud_shield_on: shield(true),
  hud_shield_off: shield(false),
  hud_chest: chest,
  hud_groove: barGroove(14),
  hud_hp: bar(["#c4f08a", "#4fa040"], 10),
  hud_energy: bar(["#ffe890", "#e09a24"], 10),
  hud_tag: panel("#1c120e", "#a8702a", { size: 40, radius: 14, line: 1.5, opacity: 0.88 }),
  figure_groove: panel("#0f0806", "#5a4434", { size: 24, radius: 5, line: 1 }),
  figure_fill: picture(8, 24, `<rect width="8" height="24" fill="${vertical("#ffffff", "#b4b4b4")}"/>`),
  vs_we: pennant("#12382a", "#2a7a52"),
  vs_foe: pennant("#4a0f0a", "#a8351f"),
  vs_sign: versus,
  full_stroke: picture(750, 260, at(375, 130, inkStroke(750, 230, "#2a0a06") + inkStroke(690, 180, "#9c2414"))),
  full_words: picture(600, 190, brush("大获全胜", 300, 142, 138)),
});
