/** Slots and tags of the horse cells. */
import { atlas } from "#content/art/api";
import { lettering, panel, rect, roundButton } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { cream, gold, lacquer } from "#content/art/palette";

/**
 * Draws a 34 by 34 badge with one character on a shaded plate. The plate is inset by 1, so the
 * outer half of its 2 wide stroke ends exactly at the picture's edge.
 */
const tag = (text: string, tones: readonly string[]) =>
  picture(
    34,
    34,
    rect({ x: 1, y: 1, w: 32, h: 32, r: 8 }, `fill="${vertical(...tones)}" stroke="${gold[1]}" stroke-width="2"`) +
      lettering(text, { x: 17, y: 25, size: 22, fill: cream, title: false }),
  );

/**
 * The awakening art lists frames under this same atlas path, and no name occurs in both lists. The
 * slot's ring reaches 40 + 1.5 from the centre at 42, so it just fits into 84.
 */
export default atlas("ui/horse/atlas/horse", {
  img_horse_slot: picture(
    84,
    84,
    `<circle cx="42" cy="42" r="40" fill="${vertical("#7a6248", "#a88f68")}" stroke="#c9a970" stroke-width="3"/>` +
      `<circle cx="42" cy="42" r="31" fill="none" stroke="#e6d2a8" stroke-opacity="0.5" stroke-width="2" stroke-dasharray="5 6"/>`,
  ),
  btn_horse_close: roundButton(60, "padlock"),
  btn_horse_open: roundButton(60, "padlock-open", ["#5c4636", "#2a1b14"]),
  // Behind a horse in a fusion: one that awakens has the richer plate.
  frame_horse_plate09: panel("#3c2a22", "#c8964a", { radius: 12, line: 3 }),
  frame_horse_plate15: panel("#4e1a12", "#e3b355", { radius: 12, line: 3 }),
  img_horse_mark01: tag("阵", lacquer),
  img_horse_mark02: tag("骑", ["#d08a2c", "#8a4a14"]),
  img_horse_mark03: tag("巡", ["#4f8a5a", "#24482c"]),
});
