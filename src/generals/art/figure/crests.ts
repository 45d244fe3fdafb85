/** What stands on helmets; each beast belongs to one man; drawn around the middle of the face, as hats are. */
import { vertical } from "#content/art/paint";
import { ink, type Look } from "./look";
import { at, both, cloth, darker, disc, lighter, metal, shape, stroke, tone } from "./strokes";

const gold = "#f6cf74";
export const fang = (x: number, y: number, length = 13): string => shape(`M${x - 4.5} ${y} h9 l-4 ${length} Z`, "#fffaf0", 1.8);
/** A glaring eye below a slanting brow; the pair looks to the right, as the face does. */
export const glare = (x: number, y: number, color = "#fffaf0"): string =>
  disc(x, y, 4.8, color, 2) +
  disc(x + 1, y + 0.4, 2, ink, 0) +
  stroke(`M${x - 7} ${y - (x < 2 ? 7 : 4)} L${x + 7} ${y - (x < 2 ? 4 : 7)}`, ink, 3.4);

/** A lion's face in a mane of flames. */
function lion({ accent }: Look): string {
  const lock = shape("M-9 -14 C-17 -30 -4 -34 -7 -47 C8 -42 14 -28 9 -13 Z", cloth(accent), 2.4);
  const mane = [-112, -84, -56, 112, 84, 56, -28, 28, 0].map((turn) => at(0, 0, lock, { turn })).join("");
  return at(
    2,
    -52,
    mane +
      both(shape("M12 -14 C16 -27 28 -26 27 -14 L20 -6 Z", metal, 2.2)) +
      shape("M-24 -8 C-20 -25 20 -25 24 -8 C29 6 22 20 13 23 C6 18 -6 18 -13 23 C-22 20 -29 6 -24 -8 Z", metal, 2.8) +
      tone("M-19 -8 C-16 -18 0 -21 8 -18 C-2 -15 -10 -8 -13 2 Z", "#ffffff", 0.35) +
      glare(-10, -3) +
      glare(12, -3) +
      shape("M-7 6 H9 L5 14 H-3 Z", darker("#a8702a", 0.4), 2) +
      fang(-11, 19) +
      fang(13, 19),
  );
}

/** The head of a white horse with its mane in the wind. */
function horse({ accent }: Look): string {
  const hair = cloth(accent);
  return (
    shape(
      "M-2 -96 C-22 -100 -34 -88 -52 -90 C-46 -82 -42 -80 -36 -79 C-48 -74 -54 -64 -70 -62 C-58 -54 -46 -56 -38 -60 C-44 -50 -50 -46 -60 -42 C-40 -34 -20 -40 -8 -48 Z",
      hair,
    ) +
    stroke(
      "M-10 -90 C-24 -88 -34 -82 -44 -84 M-12 -76 C-28 -70 -38 -62 -54 -60 M-12 -62 C-22 -52 -30 -46 -44 -43",
      darker(accent, 0.4),
      2,
      0.7,
    ) +
    shape(
      "M-18 -40 C-18 -62 -14 -80 -5 -88 L-4 -100 L6 -91 C18 -88 30 -76 41 -66 C46 -60 42 -51 35 -52 C27 -54 21 -59 15 -58 C18 -52 22 -46 24 -40 Z",
      vertical("#ffffff", ["#f0ebdf", 0.5], "#b6b0ac"),
      2.8,
    ) +
    disc(11, -77, 3, ink, 0) +
    stroke("M5 -82 L16 -80", ink, 2.4) +
    stroke("M18 -84 L12 -60 M31 -73 L24 -56 M12 -61 L-12 -66", "#c8923e", 3.2) +
    disc(37, -61, 1.7, ink, 0)
  );
}

/** A hawk that spreads its wings over the brow. */
function hawk({ accent }: Look): string {
  const wing =
    shape("M10 -40 C24 -52 42 -60 74 -84 C76 -72 72 -66 68 -62 L74 -60 C70 -52 64 -49 60 -47 L65 -44 C58 -34 46 -30 30 -30 Z", metal, 2.6) +
    stroke("M28 -40 C44 -48 56 -56 66 -64 M32 -35 C44 -40 52 -44 60 -48", ink, 2, 0.55);
  return (
    both(wing) +
    shape(
      "M-18 -36 C-22 -64 -16 -84 2 -92 C18 -96 28 -86 30 -76 C38 -74 42 -66 38 -54 C34 -62 28 -64 20 -62 C20 -52 22 -44 22 -36 Z",
      cloth(accent),
      2.8,
    ) +
    shape("M26 -80 C38 -80 44 -70 39 -54 C34 -62 28 -64 20 -63 Z", metal, 2.4) +
    stroke("M-10 -44 l4 -7 5 7 5 -7 5 7 M-12 -56 l4 -7 5 7 5 -7 5 7", lighter(accent, 0.5), 2.2, 0.8) +
    disc(14, -78, 5, "#ffe08a", 2) +
    disc(15, -78, 2.2, ink, 0) +
    stroke("M5 -87 L22 -80", ink, 3.2)
  );
}

/** A bull's horns above an iron brow. */
function bull({ accent, cloth: iron = accent }: Look): string {
  return (
    both(
      shape(
        "M22 -34 C44 -32 60 -44 58 -62 C57 -76 48 -88 36 -97 C68 -92 86 -66 76 -42 C68 -24 46 -16 26 -20 Z",
        vertical("#fff6dc", ["#c9ab7c", 0.4], "#4a3428"),
        2.8,
      ) + shape("M22 -36 C32 -34 40 -37 46 -41 L52 -24 C44 -19 34 -18 25 -20 Z", metal, 2.4),
    ) +
    shape("M-22 -44 C-14 -58 18 -58 26 -44 C26 -30 18 -18 12 -10 H-8 C-14 -18 -22 -30 -22 -44 Z", cloth(darker(iron, 0.1)), 2.8) +
    glare(-8, -36, "#ffb03a") +
    glare(13, -36, "#ffb03a") +
    stroke("M-5 -17 C-6 -6 10 -6 9 -17", gold, 4) +
    shape("M-4 -54 C-12 -72 -2 -78 2 -92 C8 -78 18 -72 10 -54 Z", cloth(accent), 2.4)
  );
}

/** A spire, from which red hair hangs all around. */
const spire = ({ accent }: Look): string =>
  shape("M-3 -60 L-1 -92 H7 L9 -60 Z", metal, 2.4) +
  disc(3, -95, 5, metal, 2.2) +
  shape(
    "M3 -86 C-18 -82 -32 -66 -36 -42 L-28 -48 L-24 -38 L-15 -46 L-9 -36 L-2 -45 L4 -36 L11 -45 L17 -36 L24 -46 L31 -38 L35 -48 L43 -42 C38 -66 24 -82 3 -86 Z",
    cloth(accent),
    2.8,
  ) +
  stroke("M-4 -78 C-16 -72 -22 -62 -26 -52 M3 -78 V-50 M10 -78 C22 -72 28 -62 32 -52", lighter(accent, 0.4), 2.4, 0.65);

/** Horsehair that springs from a tall socket and falls to both sides. */
const fountain = ({ accent }: Look): string =>
  shape(
    "M3 -82 C-4 -98 -34 -104 -50 -82 C-60 -68 -62 -54 -74 -44 C-58 -42 -46 -48 -40 -58 C-40 -50 -42 -44 -46 -38 C-30 -40 -22 -52 -18 -64 L3 -72 L24 -64 C28 -52 36 -40 52 -38 C48 -44 46 -50 46 -58 C52 -48 64 -42 80 -44 C68 -54 66 -68 56 -82 C40 -104 10 -98 3 -82 Z",
    cloth(accent),
    2.8,
  ) +
  stroke("M-6 -84 C-28 -92 -44 -76 -52 -58 M-10 -76 C-24 -78 -32 -66 -36 -52", lighter(accent, 0.4), 2.6, 0.65) +
  stroke("M12 -84 C34 -92 50 -76 58 -58 M16 -76 C30 -78 38 -66 42 -52", darker(accent, 0.4), 2.4, 0.6) +
  shape("M-6 -56 L-4 -84 L3 -96 L10 -84 L12 -56 Z", metal, 2.4);

export const crests = { lion, horse, hawk, bull, spire, fountain };
export type Crest = keyof typeof crests;
