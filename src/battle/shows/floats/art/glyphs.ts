/** The brush digits and words of the floats. */
import { atlas, type Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";

export const GLYPHS = "battle/float_label/glyphs";
/** Room for the outline on each side of a glyph. */
export const RIM = 7;

const DIGITS = "0123456789";
const WORDS: Record<string, string> = { A: "无敌", B: "追击", C: "暴击", D: "击晕", E: "反击", F: "闪避" };

interface Hand {
  size: number;
  /** From top to bottom. */
  tones: string[];
  letters: string;
}

export const hands: Record<string, Hand> = {
  normal_hurt: { size: 28, tones: ["#ffffff", "#ffffff", "#ffe9c0"], letters: DIGITS },
  crit_hurt: { size: 35, tones: ["#fff6b0", "#ffc030", "#f06020"], letters: `${DIGITS}CE` },
  real_hurt: { size: 29, tones: ["#ffffff", "#f4b4ff", "#c070f0"], letters: `${DIGITS}B` },
  sheild_hurt: { size: 26, tones: ["#ffffff", "#cfe6f4", "#86aecb"], letters: DIGITS },
  recover: { size: 28, tones: ["#eaffc8", "#9cec62", "#58c040"], letters: `${DIGITS}+` },
  mech: { size: 34, tones: ["#ffffff", "#bfe6ff", "#6fb8f0"], letters: "ABCDEF" },
};

function glyph(letter: string, { size: full, tones }: Hand): Picture {
  const word = WORDS[letter];
  const size = word ? full * 0.8 : full;
  const width = Math.round(size * (word ? 2.05 : 0.47)) + 2 * RIM;
  const height = Math.round(full) + RIM;
  const place = { x: width / 2, y: height / 2 + size * 0.33, size };
  const fill = vertical(...tones);
  // The brush is thin: a second line in the colour of the fill gives it weight.
  return picture(
    width,
    height,
    lettering(word ?? letter, { ...place, fill, edge: "#2a1710", line: 6.5 }) +
      lettering(word ?? letter, { ...place, fill, edge: fill, line: 0.7 }),
  );
}

export default atlas(
  GLYPHS,
  Object.fromEntries(
    Object.entries(hands).flatMap(([name, hand]) => [...hand.letters].map((letter) => [`${name}_${letter}`, glyph(letter, hand)])),
  ),
);
