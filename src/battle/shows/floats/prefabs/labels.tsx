/*
 * Makes a label prefab for each set in `hands`, with a picture per letter, a sign where the set
 * has a plus, and glyphs that overlap.
 */
import { picture, prefab } from "#content/prefab";
import { GLYPHS, hands, RIM } from "../art/glyphs";

export default Object.entries(hands).map(([name, { letters }]) => {
  const glyphs = Object.fromEntries([...letters].map((letter) => [letter, picture(`${GLYPHS}:${name}_${letter}`)]));
  const sign = letters.includes("+") ? "+" : "";
  return prefab(`battle/float_label/label_${name}`, <node script="FloatLabel" props={{ glyphs, sign, overlap: 2 * RIM - 2 }} />);
});
