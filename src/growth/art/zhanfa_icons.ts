/*
 * Draws a round icon for each tactic, with a symbol from the row of its class and two tones from
 * its quality.
 */
import { atlas } from "#content/art/api";
import { roundButton } from "#content/art/kit";
import { mix } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";
import { tactics, tacticSymbols } from "#items/tables/catalogue/arms";

const tones = (quality: number): string[] => [0.25, 0.62].map((share) => mix(qualityColor(quality), "#2b1a14", share));

/**
 * The symbol follows the position in the whole list and starts over after eight.
 */
export default atlas(
  "ui/zhanfa/atlas/zhanfa",
  Object.fromEntries(
    tactics.map(({ id, fightType, quality }, i) => [`zhanfa_${id}`, roundButton(98, tacticSymbols[fightType - 1]![i % 8], tones(quality))]),
  ),
);
