/** Heads, drawn around the middle of the face, which looks a little to the right; it is about 88 wide and 106 high. */
import { radial, vertical } from "#content/art/paint";
import { beard, moustache } from "./beards";
import { behind, hat } from "./hats";
import { buildOf, ink, isOld, isWoman, type Look, skinOf } from "./look";
import { at, both, cloth, darker, flushed, lighted, lighter, shape, stroke, tone } from "./strokes";

/** How far eyes, nose and mouth lie from the middle: the whole turn of the head. */
const TURN = 5;

const faces = {
  slim: "M-42 -14 C-46 -58 46 -58 43 -14 C45 10 36 32 15 49 Q6 55 -4 50 C-27 38 -42 14 -42 -14 Z",
  strong: "M-44 -14 C-47 -58 47 -58 44 -14 C46 10 42 31 24 46 Q8 56 -10 50 C-33 39 -45 14 -44 -14 Z",
  broad: "M-48 -14 C-50 -60 50 -60 48 -14 C50 14 48 34 31 47 Q8 58 -17 51 C-41 42 -50 18 -48 -14 Z",
  stout: "M-48 -14 C-50 -60 50 -60 48 -14 C56 12 54 38 36 50 Q8 62 -22 54 C-48 44 -58 16 -48 -14 Z",
  woman: "M-42 -14 C-47 -58 47 -58 43 -14 C45 12 34 34 14 46 Q6 51 -3 48 C-28 38 -43 16 -42 -14 Z",
};

const moods = {
  calm: { open: 8, lift: 3, brow: "M-13 -1 C-6 -9 6 -11 17 -5 C7 -5 -4 -2 -12 4 Z" },
  fierce: { open: 8, lift: 6, brow: "M-16 5 C-8 -4 4 -12 16 -13 C13 -4 2 2 -13 11 Z" },
  roar: { open: 12, lift: 2, brow: "M-17 6 C-8 -6 5 -15 17 -15 C14 -4 2 2 -14 13 Z" },
  // Long and narrow, under brows that rise.
  proud: { open: 5, lift: 8, brow: "M-15 4 C-8 -2 1 -6 8 -11 C11 -13 14 -16 17 -17 C17 -10 13 -5 7 -1 C0 3 -6 5 -13 10 Z" },
  sly: { open: 6, lift: 5, brow: "M-13 2 C-6 -6 5 -12 15 -12 C8 -6 -2 0 -12 6 Z" },
  kind: { open: 8, lift: 0, brow: "M-13 -2 C-5 -10 8 -10 16 -1 C6 -5 -4 -3 -12 2 Z" },
};

/** One eye with its brow; `side` is 1 for the far one, at the right. */
function eye(look: Look, side: 1 | -1): string {
  const { open, lift, brow } = moods[look.mood ?? "calm"];
  const hair = look.hair ?? "#2a1b1a";
  const white = isOld(look);
  const x = TURN + side * (side > 0 ? 18.5 : 20.5);
  const glint = (size: number, dx: number, dy: number) => `<circle cx="${dx}" cy="${dy}" r="${size}" fill="#fff"/>`;
  const flip = (svg: string) => `<g transform="scale(${side * (side > 0 ? 0.9 : 1)} 1)">${svg}</g>`;
  if (look.glow) {
    return at(
      x,
      1,
      `<circle r="17" fill="${radial([look.glow, 0, 0.9], [look.glow, 1, 0])}"/>` +
        flip(
          shape(`M-12 3 C-7 -7 5 -9 14 ${-lift} C10 7 -4 8 -12 3 Z`, vertical("#ffffff", look.glow), 2) +
            at(1, -14, shape(brow, darker(hair, 0.15), 1.2)),
        ),
      { scale: 1.1 },
    );
  }
  if (isWoman(look)) {
    const tilt = look.mood === "fierce" ? 4 : 1;
    return at(
      x,
      5,
      flip(tone(`M-11 3 C-8 -11 6 -14 13 ${-2 - tilt} C11 8 -5 11 -11 3 Z`, "#fffaf2")) +
        `<ellipse cx="1" cy="-1.5" rx="7.4" ry="9.2" fill="${vertical("#2a1410", ["#4a2418", 0.5], "#a8643a")}"/>` +
        glint(2.9, -1.6, -4.6) +
        glint(1.2, 3, 2.4) +
        flip(
          stroke(`M-12 2 C-8 -12 6 -15 14 ${-3 - tilt}`, ink, 3.8) +
            stroke(`M13 ${-3 - tilt} L19 ${-8 - tilt}`, ink, 3) +
            at(0, -20, stroke(look.mood === "fierce" ? "M-10 2 Q2 -8 16 -8" : "M-11 0 Q2 -8 15 -1", darker(hair, 0.1), 2.7)),
        ),
      { scale: 1.06 },
    );
  }
  const high = white ? open - 1 : open;
  return at(
    x,
    1,
    flip(tone(`M-11 2 C-7 ${-high} 5 ${-high - 2} 13 ${-lift} C10 ${high * 0.6} -4 ${high * 0.72} -11 2 Z`, "#fffaf0")) +
      `<ellipse cx="1.4" cy="-1" rx="5" ry="${Math.min(6.4, high * 0.74)}" fill="${vertical(ink, ["#3a1d16", 0.5], "#7a4428")}"/>` +
      glint(1.9, -0.4, -1 - high * 0.26) +
      flip(
        stroke(`M-12 2 C-7 ${-high - 1} 5 ${-high - 3} 14 ${-lift - 1}`, ink, 3.6) +
          (white ? stroke("M15 3 l6 -2 M14 7 l6 2", darker(skinOf(look), 0.45), 1.8, 0.8) : "") +
          at(1, -15, shape(brow, white ? "#e9e2d4" : darker(hair, 0.15), white ? 1.6 : 1.2, white ? "#8a7c70" : ink), {
            scale: white ? 1.12 : 1,
          }),
      ),
    { scale: 1.1 },
  );
}

function mark(look: Look): string {
  const skin = skinOf(look);
  const paint = (svg: string) => at(TURN, 0, svg);
  switch (look.mark) {
    case "eyepatch":
      return paint(
        stroke("M-48 -12 L-30 -8 M-8 -12 L38 -32", "#3a2320", 4) +
          shape("M-34 -12 Q-20 -20 -6 -12 Q-6 10 -20 14 Q-34 8 -34 -12 Z", "#3a2320", 2.4),
      );
    case "stripe":
      return paint(tone("M-6 -48 H6 L4 -14 L0 -4 L-4 -14 Z", look.accent, 0.85));
    case "flames":
      return paint(
        both(tone("M10 12 C22 8 34 14 41 4 C42 22 30 34 18 36 C26 28 20 20 10 12 Z", darker(skin, 0.55), 0.75)) +
          tone("M0 -46 C8 -36 8 -26 0 -18 C-8 -26 -8 -36 0 -46 Z", look.accent),
      );
    case "scar":
      return stroke("M-36 -16 L-22 30 M-37 4 l9 -3 M-33 18 l9 -3", "#a84c38", 2.8);
    case "tattoo":
      return paint(
        both(stroke("M20 16 l14 -4 M18 23 l14 -2 M18 30 l10 0", look.accent, 3.4)) + tone("M0 -40 l7 9 -7 9 -7 -9 Z", look.accent),
      );
    case "veil":
      return paint(
        shape("M-50 10 C-30 18 -10 12 2 12 C14 12 28 18 40 8 C42 30 30 52 6 62 C-20 58 -46 36 -50 10 Z", cloth(look.accent), 2.8) +
          stroke("M-38 26 Q-14 32 2 24 M-24 44 Q-6 46 10 38", darker(look.accent, 0.5), 2.4, 0.7),
      );
    case "blush":
      return both(`<ellipse cx="26" cy="21" rx="10" ry="6" fill="#f0705c" fill-opacity="0.34"/>`);
    default:
      return "";
  }
}

function mouth(look: Look): string {
  if (isWoman(look)) {
    return at(
      0,
      4,
      shape("M-9 30 C-5 27 -2 28 0 29.5 C2 28 5 27 10 29 C6 38 -4 39 -9 30 Z", "#d84a4c", 1.2, "#8c1f2a") +
        stroke("M-11 28.5 Q0 36 12 27.5", "#8c1f2a", 2),
      { scale: 0.86 },
    );
  }
  switch (look.mood) {
    case "roar":
      return (
        shape("M-17 27 C-8 20 10 20 18 26 C20 42 12 52 1 52 C-11 52 -18 42 -17 27 Z", "#6e1a18", 2.6) +
        tone("M-14 28 C-6 23 8 23 15 27 L13 34 C6 30 -5 30 -12 34 Z", "#fff6e6") +
        tone("M-9 47 C-4 39 6 39 10 46 Q1 53 -9 47 Z", "#d8685a")
      );
    case "fierce":
      return look.beard === "full" || look.beard === "bristle" || look.beard === "forked"
        ? shape("M-13 32 C-6 27 8 27 14 31 C13 40 6 42 0 42 C-7 42 -13 39 -13 32 Z", "#7a1f1a", 2.2) +
            tone("M-10 32.5 C-5 29 7 29 11 32 L10 36 H-9 Z", "#fff6e6")
        : stroke("M-9 35 Q2 36 12 31", "#6e2a20", 3.4) + stroke("M-4 43 h8", darker(skinOf(look), 0.4), 2, 0.7);
    case "sly":
      return stroke("M-9 35 Q3 37 12 29", "#6e2a20", 3);
    case "kind":
      return stroke("M-9 32 Q1 41 11 31", "#6e2a20", 3);
    default:
      return stroke("M-8 34 Q2 37 10 33", "#6e2a20", 3) + stroke("M-3 42 h7", darker(skinOf(look), 0.4), 1.8, 0.6);
  }
}

/** What lies behind the face: loose hair, feathers, ribbons. A whole figure is `grand`: it has room for long ones, and for a rim of light. */
export const headBack = (look: Look, grand = false): string => (grand ? lighted(behind(look, true)) : behind(look, false));

/** The front of the head. */
export function head(look: Look, grand = false): string {
  const skin = skinOf(look);
  const woman = isWoman(look);
  const fill = vertical(lighter(skin, 0.35), [skin, 0.6], flushed(skin, 0.16));
  const nose = woman
    ? stroke("M2 19 Q5 21 7 18.5", darker(skin, 0.5), 2.2, 0.8)
    : stroke("M5 4 C8 10 11 14 10 18 C7 22 2 21 -2 19", darker(skin, 0.48), 2.8) +
      tone("M-1 2 L4 2 L7 15 L1 15 Z", lighter(skin, 0.5), 0.45);
  const cheeks = woman ? "" : both(`<ellipse cx="28" cy="20" rx="9" ry="6" fill="#d8543c" fill-opacity="0.11"/>`);
  const ear = shape("M-40 -6 C-54 -12 -56 14 -40 19 Z", fill) + (grand ? stroke("M-48 0 Q-44 4 -46 10", darker(skin, 0.5), 2, 0.7) : "");
  const old =
    isOld(look) && !woman ? at(TURN, 0, stroke("M-12 -27 Q0 -30 12 -27 M-34 14 Q-28 18 -20 16", darker(skin, 0.4), 1.8, 0.7)) : "";
  const over = look.mark === "eyepatch" || look.mark === "veil";
  const drawn = [
    ear,
    shape(faces[woman ? "woman" : buildOf(look)], fill),
    tone("M44 -12 C46 18 28 46 4 52 C26 38 34 16 32 -30 Z", flushed(skin, 0.8), 0.2),
    tone("M-43 -14 C-36 -34 36 -34 43 -14 C34 -22 20 -26 0 -26 C-20 -26 -34 -22 -43 -14 Z", flushed(darker(skin, 0.3), 0.6), 0.3),
    cheeks,
    over ? "" : mark(look),
    old,
    eye(look, -1),
    eye(look, 1),
    look.mark === "eyepatch" ? mark(look) : "",
    nose,
    at(TURN * 0.4, 0, beard(look)),
    at(TURN, 0, mouth(look) + moustache(look)),
    look.mark === "veil" ? mark(look) : "",
    hat(look),
  ].join("");
  return grand ? lighted(drawn) : drawn;
}
