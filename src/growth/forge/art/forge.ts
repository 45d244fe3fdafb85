import { atlas } from "#content/art/api";
import { panel, rect } from "#content/art/kit";
import { horizontal, mix, picture } from "#content/art/paint";
import { rainbow } from "#content/art/palette";

/** The strip of one quality's rates. */
const strip = (fill: string) => picture(303, 24, rect({ x: 0, y: 0, w: 303, h: 24, r: 5 }, `fill="${fill}"`));
const colourful = (paleness: number) => strip(horizontal(...rainbow.map((color) => mix(color, "#ffffff", paleness))));

export default atlas("ui/box/atlas/box", {
  frame_array_10: strip(horizontal(["#ffffff", 0, 1], ["#ffffff", 1, 0.45])),
  bg_unbox_02: colourful(0.45),
  bg_unbox_03: colourful(0.6),
  card_old: panel("#efe1bf", "#c4a066"),
  card_new: panel("#fff6dc", "#d98f22", { line: 4 }),
});
