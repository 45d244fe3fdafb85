/** What is worn in the wilds and beyond the border: pelts, horns, feathers, braids. Drawn around the middle of the face, as all hats are. */
import { vertical } from "#content/art/paint";
import { fang, glare } from "./crests";
import { hairOf, parted, wild } from "./hair";
import { ink, type Look } from "./look";
import { at, both, cloth, darker, disc, lighter, metal, shape, stroke, tone } from "./strokes";

interface Headgear {
  front: (look: Look) => string;
  /** What lies behind the head; a whole figure has room for more. */
  back?: (look: Look, grand: boolean) => string;
}

const feather = "M0 -38 C-15 -60 -12 -86 0 -98 C12 -86 15 -60 0 -38 Z";
const quill = (color: string): string => shape(feather, cloth(color)) + stroke("M0 -42 V-86", ink, 2);

/** The head of a beast whose upper jaw is the brim. */
function pelt(fur: string, ears: string, marks: string, eyes: string): string {
  return (
    ears +
    shape(
      "M-52 44 C-62 10 -62 -40 -44 -66 C-26 -88 30 -88 48 -66 C66 -40 66 10 56 44 C46 34 44 4 42 -14 C32 -8 28 -14 24 -16 C16 -8 -12 -8 -20 -16 C-24 -14 -28 -8 -38 -14 C-40 4 -42 34 -52 44 Z",
      cloth(fur),
    ) +
    marks +
    glare(-17, -50, eyes) +
    glare(21, -50, eyes) +
    [-30, -15, 19, 34].map((x) => fang(x, -15, x === -15 || x === 19 ? 14 : 9)).join("")
  );
}

const tigerFur = "#e8963a";
const wolfFur = "#8d8a90";

export const frontier = {
  tiger: {
    front: () =>
      pelt(
        tigerFur,
        [-36, 40].map((x) => disc(x, -72, 16, cloth(tigerFur)) + disc(x, -70, 8, "#5a2a1c", 2)).join(""),
        tone(
          "M-3 -84 L2 -66 L7 -84 Z M-20 -80 L-9 -64 L-12 -82 Z M24 -80 L13 -64 L16 -82 Z M-47 -44 L-30 -44 L-50 -36 Z M51 -44 L34 -44 L54 -36 Z M-51 -26 L-34 -30 L-52 -18 Z M55 -26 L38 -30 L56 -18 Z M-54 0 L-44 -6 L-55 10 Z M58 0 L48 -6 L59 10 Z",
          ink,
        ) +
          shape("M-22 -20 C-28 -36 -12 -42 2 -38 C16 -42 32 -36 26 -20 C18 -12 10 -14 2 -18 C-6 -14 -14 -12 -22 -20 Z", "#fff1d6", 2.4) +
          shape("M-6 -40 H10 L6 -31 H-2 Z", "#8a3a34", 2),
        "#ffe27a",
      ),
  },
  wolf: {
    // A ruff of fur on the shoulders.
    back: () =>
      shape(
        "M-46 -10 C-62 10 -72 34 -78 52 L-66 50 L-72 68 L-56 62 L-54 78 Q0 92 58 78 L60 62 L74 68 L68 50 L80 52 C74 34 62 10 46 -10 Z",
        cloth(darker(wolfFur, 0.25)),
      ),
    front: () =>
      pelt(
        wolfFur,
        both(
          shape("M20 -70 C26 -86 36 -96 50 -100 C56 -84 56 -68 48 -50 Z", cloth(wolfFur)) +
            tone("M32 -72 C36 -82 42 -88 47 -90 C49 -80 48 -70 44 -62 Z", "#4a3438"),
        ),
        tone("M2 -80 L16 -66 L9 -44 L2 -52 L-5 -44 L-12 -66 Z", darker(wolfFur, 0.5), 0.8) +
          both(tone("M52 -30 L38 -22 L54 -14 L42 -4 L56 6 C58 -8 56 -20 52 -30 Z", lighter(wolfFur, 0.55))) +
          shape("M-17 -16 C-20 -34 -10 -48 2 -48 C14 -48 25 -34 21 -16 C14 -8 8 -10 2 -14 C-4 -10 -10 -8 -17 -16 Z", "#e6e2da", 2.4) +
          shape("M-8 -48 H12 L8 -37 H-4 Z", ink, 2),
        "#ffd23a",
      ),
  },
  feathers: {
    back: ({ accent }, grand) =>
      [accent, "#f2dfb4", "#c8472c", "#f2dfb4", accent]
        .map((color, i) => at(0, 0, quill(color), { turn: (i - 2) * 25, scale: grand ? 1.28 : 1 }))
        .join(""),
    front: (look) =>
      wild(look) +
      shape("M-50 -10 C-36 -40 40 -40 50 -10 L48 3 C34 -25 -32 -25 -48 3 Z", metal) +
      [-28, -10, 10, 28].map((x) => disc(x + 2, -25 + Math.abs(x) * 0.2, 4.4, look.accent, 2)).join(""),
  },
  // A pirate's kerchief, with three long feathers stuck into its knot.
  kerchief: {
    back: ({ accent }, grand) =>
      ["#f2dfb4", "#4f9a86", "#f2dfb4"]
        .map((color, i) => at(-14, -6, quill(color), { turn: grand ? i * 26 - 56 : i * 24 - 46, scale: grand ? 1.1 - i * 0.06 : 0.82 }))
        .join("") + shape("M-38 -26 C-54 -22 -62 -8 -74 2 L-62 8 L-68 24 C-50 20 -40 4 -36 -12 Z", cloth(accent), 2.6),
    front: (look) =>
      shape("M-50 0 C-58 -48 -34 -78 4 -78 C42 -78 58 -46 50 0 C40 -22 24 -30 2 -30 C-20 -30 -40 -22 -50 0 Z", cloth(look.accent)) +
      stroke("M-40 -32 C-28 -50 -8 -60 14 -60 M-44 -18 C-30 -38 -6 -46 18 -46", darker(look.accent, 0.45), 2.4, 0.7) +
      shape("M-51 -2 C-38 -30 -18 -38 2 -38 C24 -38 42 -30 51 -2 L48 9 C38 -18 22 -26 2 -26 C-18 -26 -38 -18 -48 9 Z", "#f6cf74", 2.6) +
      [-30, -14, 2, 18, 34].map((x) => disc(x, -31 + Math.abs(x - 2) * 0.2, 2.6, "#8a4a1c", 0)).join("") +
      shape("M-47 -12 C-60 -16 -62 2 -50 4 C-42 4 -40 -8 -47 -12 Z", cloth(look.accent), 2.4),
  },
  skull: {
    front: (look) =>
      wild(look) +
      both(shape("M28 -44 C48 -52 62 -72 54 -98 C78 -78 74 -36 40 -22 Z", vertical("#fff8e2", "#c9b68a"))) +
      shape("M-28 -30 C-34 -76 38 -76 32 -30 L20 -26 V-15 H-14 V-26 Z", vertical("#fff8e2", "#d3c196")) +
      [-9, 14].map((x) => `<ellipse cx="${x}" cy="-43" rx="7" ry="8" fill="${ink}"/>`).join("") +
      stroke("M-5 -24 V-17 M3 -24 V-17 M11 -24 V-17", ink, 2),
  },
  // Oiled rattan, which no blade cuts, with a boar's tusks.
  rattan: {
    front: ({ accent }) => {
      const cane = "#d0a050";
      return (
        shape("M-12 -70 C-18 -84 -8 -90 2 -100 C12 -90 22 -84 16 -70 Z", cloth(accent), 2.6) +
        shape("M-54 30 C-66 -112 70 -112 58 30 C48 24 46 4 44 -8 C30 -20 -26 -20 -40 -8 C-42 4 -44 24 -54 30 Z", cloth(cane)) +
        stroke(
          "M-40 -48 Q2 -66 44 -48 M-28 -64 Q2 -76 32 -64 M-48 -32 Q2 -54 52 -32 M-14 -74 L-22 -26 M18 -74 L26 -26 M2 -76 V-28 M-31 -60 L-40 -20 M35 -60 L44 -20 M-52 2 L-44 0 M-53 14 L-45 12 M56 2 L48 0 M57 14 L49 12",
          darker(cane, 0.5),
          2.6,
          0.8,
        ) +
        shape("M-54 -8 C-40 -36 44 -36 58 -8 L54 5 C38 -20 -34 -20 -50 5 Z", cloth(lighter(cane, 0.2)), 2.8) +
        stroke("M-42 -16 l6 9 M-28 -23 l5 10 M-12 -27 l3 10 M6 -28 l0 10 M22 -25 l-3 10 M38 -19 l-5 10", darker(cane, 0.5), 2.4, 0.8) +
        both(shape("M10 -30 C20 -30 30 -38 30 -54 C40 -40 34 -20 14 -20 Z", vertical("#fffaf0", "#d8c596"), 2.4))
      );
    },
  },
  // Shaven like the riders of the north, with a plait at each temple.
  braids: {
    back: (look) =>
      both(
        [8, 28, 46, 62, 76]
          .map((y, i) => shape(`M40 ${y - 12} h${18 - i} q6 12 -${4 + i / 2} 22 h-${12 - i} q-7 -10 -2 -22 Z`, cloth(hairOf(look)), 2.4))
          .join("") + shape("M42 84 h10 l-1 8 h-8 Z M43 92 C36 104 42 110 47 116 C52 110 58 104 51 92 Z", cloth(look.accent), 2.2),
      ),
    front: (look) =>
      tone("M-44 -2 C-52 -62 54 -62 46 -4 C42 -20 36 -28 28 -32 C10 -26 -12 -26 -26 -32 C-36 -28 -42 -18 -44 -2 Z", hairOf(look), 0.34) +
      stroke("M-27 -36 Q-16 -42 -2 -43", "#fff4dc", 4, 0.5) +
      both(shape("M26 -34 C38 -32 46 -22 48 2 L42 14 C40 -2 36 -14 24 -24 Z", cloth(hairOf(look)), 2.6)) +
      shape("M-49 -10 C-36 -36 40 -36 50 -10 L48 0 C34 -24 -32 -24 -47 0 Z", metal, 2.6) +
      disc(2, -33, 6, look.accent, 2.2),
  },
  cropped: {
    // Shaven but for the crown and the temples.
    front: (look) =>
      tone("M-44 -2 C-52 -62 54 -62 46 -4 C42 -20 36 -28 28 -32 C10 -26 -12 -26 -26 -32 C-36 -28 -42 -18 -44 -2 Z", hairOf(look), 0.38) +
      shape("M-9 -50 C-20 -68 -8 -84 4 -86 C18 -84 26 -68 15 -50 Q3 -44 -9 -50 Z", cloth(hairOf(look))) +
      stroke("M-8 -54 Q3 -47 14 -54", look.accent, 5.5) +
      stroke("M-30 -36 Q-22 -42 -12 -44", "#fff4dc", 4, 0.5),
  },
  // A crown of fire.
  flames: {
    back: ({ accent }, grand) => {
      const flame = "M0 -30 C-20 -48 -14 -66 -6 -76 C-8 -86 -2 -94 4 -100 C4 -88 14 -82 14 -68 C16 -54 12 -42 0 -30 Z";
      const fire = vertical("#ffd24a", ["#f08a2c", 0.45], accent);
      return (grand ? [-62, 62, -32, 32, 0] : [-44, 44, -23, 23, 0])
        .map((turn) =>
          at(0, 0, shape(flame, fire) + tone("M0 -36 C-8 -50 -4 -62 2 -72 C6 -60 8 -50 0 -36 Z", "#fff0a0"), {
            turn,
            scale: grand ? 1.2 : 1,
          }),
        )
        .join("");
    },
    front: (look) =>
      parted(look) +
      shape(
        "M-50 -8 C-40 -34 -26 -40 -18 -38 L-10 -52 L2 -42 L14 -52 L22 -38 C30 -40 42 -34 50 -8 L47 4 C34 -22 -30 -22 -47 4 Z",
        metal,
        2.6,
      ) +
      disc(2, -34, 6, "#d6402c", 2) +
      both(disc(27, -25, 3.6, "#d6402c", 1.8)),
  },
} satisfies Record<string, Headgear>;

export type Frontier = keyof typeof frontier;
export const frontierOf = (hat: string): Headgear | undefined => (frontier as Record<string, Headgear>)[hat];
