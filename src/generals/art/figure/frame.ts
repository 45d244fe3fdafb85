/** The measures of each build. */
import { buildOf, isWoman, type Look } from "./look";

export interface Frame {
  /** Half widths. */
  shoulder: number;
  waist: number;
  /** How far a foot stands from the middle. */
  foot: number;
  /** Half width of an arm. */
  thick: number;
  /** The middle of the face: broad men have no neck. */
  face: number;
}

const frames = {
  slim: { shoulder: 54, waist: 40, foot: 36, thick: 15, face: 133 },
  strong: { shoulder: 60, waist: 45, foot: 44, thick: 17, face: 135 },
  broad: { shoulder: 72, waist: 60, foot: 54, thick: 21, face: 143 },
  stout: { shoulder: 74, waist: 82, foot: 52, thick: 22, face: 146 },
  woman: { shoulder: 42, waist: 28, foot: 28, thick: 11.5, face: 137 },
};

export const frameOf = (look: Look): Frame => frames[isWoman(look) ? "woman" : buildOf(look)];
