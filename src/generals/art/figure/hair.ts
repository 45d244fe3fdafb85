/** Hair as it grows, below whatever is worn on it. */
import { isOld, type Look } from "./look";
import { cloth, darker, lighter, shape, stroke } from "./strokes";

export const hairOf = (look: Look): string => look.hair ?? "#2a1b1a";
export const shine = (look: Look, d: string): string =>
  isOld(look) ? stroke(d, darker(hairOf(look), 0.4), 2.4, 0.6) : stroke(d, lighter(hairOf(look), 0.35), 3.4, 0.55);

/** Combed back. */
export const cap = (look: Look): string =>
  shape("M-47 6 C-56 -66 56 -66 47 4 C44 -8 42 -16 38 -22 C24 -34 -20 -36 -36 -22 C-41 -14 -43 -6 -47 6 Z", cloth(hairOf(look))) +
  shine(look, "M-35 -27 Q-22 -41 3 -42");

/** A parting, with a lock at each temple. */
export const parted = (look: Look): string =>
  shape(
    "M-46 26 C-60 -68 60 -68 48 24 C44 12 44 -2 38 -14 C26 -18 14 -26 8 -38 C-4 -22 -24 -16 -36 -12 C-42 0 -42 14 -46 26 Z",
    cloth(hairOf(look)),
  ) + shine(look, "M-39 -14 C-34 -30 -20 -38 -2 -39 M20 -36 C29 -32 35 -25 38 -16");

/** In his eyes. */
export const wild = (look: Look): string =>
  shape(
    "M-50 14 C-60 -70 60 -70 50 12 C46 0 44 -10 38 -18 L30 -8 L24 -24 L14 -10 L6 -28 L-6 -12 L-14 -28 L-24 -10 L-32 -22 C-42 -12 -46 0 -50 14 Z",
    cloth(hairOf(look)),
  ) + shine(look, "M-39 -22 Q-25 -41 3 -43");
