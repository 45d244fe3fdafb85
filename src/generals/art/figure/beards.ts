/** Beards, drawn around the middle of the face; the mouth comes between beard and moustache. */
import { isOld, type Look } from "./look";
import { both, cloth, darker, lighter, shape, stroke } from "./strokes";

const colorOf = (look: Look): string => look.hair ?? "#2a1b1a";
const strands = (look: Look, d: string): string =>
  stroke(d, isOld(look) ? darker(colorOf(look), 0.35) : lighter(colorOf(look), 0.26), 2.2, 0.7);

/** Points of uneven length all around the jaw. */
function bristle(): string {
  const lengths = [12, 20, 14, 24, 16, 27, 18, 28, 17, 25, 15, 21, 12];
  const tips = lengths.map((length, i) => {
    const angle = (part: number) => Math.PI * (0.03 + ((i + part) / lengths.length) * 0.94);
    const point = (a: number, r: number) => `${(Math.cos(a) * r).toFixed(1)} ${(6 + Math.sin(a) * r * 1.08).toFixed(1)}`;
    return `Q${point(angle(0.25), 50 + length * 0.4)} ${point(angle(0.62), 47 + length)} Q${point(angle(0.7), 50)} ${point(angle(1), 48)}`;
  });
  return `M48 2 ${tips.join(" ")} L-46 -2 C-38 22 -24 28 0 28 C24 28 38 22 46 -4 Z`;
}

export function beard(look: Look): string {
  const fill = cloth(colorOf(look));
  switch (look.beard) {
    case "goatee":
      return shape("M-9 43 Q2 39 12 43 Q11 62 3 74 Q-7 62 -9 43 Z", fill, 2.2);
    case "scholar":
      return (
        shape("M-8 43 Q2 39 11 43 C13 66 8 92 -4 112 C-6 90 -10 66 -8 43 Z", fill, 2.2) +
        shape("M-39 14 C-34 34 -38 62 -46 80 C-50 58 -48 34 -42 10 Z M41 10 C46 30 44 58 34 78 C32 56 34 32 38 14 Z", fill, 2.2)
      );
    case "long":
      return (
        shape(
          "M-43 12 C-38 28 -22 31 0 31 C24 31 38 26 44 10 C56 44 50 84 36 118 C32 110 30 104 28 98 C26 128 14 156 -4 178 C-8 160 -10 142 -9 124 C-16 138 -24 146 -34 150 C-32 132 -34 118 -36 104 C-40 110 -44 112 -50 114 C-54 76 -52 44 -43 12 Z",
          fill,
        ) +
        strands(
          look,
          "M-34 44 C-36 70 -34 96 -28 128 M-16 52 C-18 84 -14 118 -6 152 M6 54 C8 88 6 118 0 146 M26 44 C30 70 26 100 18 126 M-2 56 V96",
        )
      );
    case "full":
      return (
        shape(
          "M-44 8 C-38 26 -24 30 0 30 C24 30 38 26 45 6 C54 34 48 62 30 76 C24 72 22 78 16 84 C10 80 6 84 0 88 C-6 84 -10 82 -16 82 C-20 76 -24 74 -30 74 C-48 58 -52 36 -44 8 Z",
          fill,
        ) + strands(look, "M-30 40 Q-28 56 -20 68 M30 40 Q30 54 22 68 M-12 54 Q-10 66 -6 74 M12 54 Q12 66 8 74")
      );
    case "forked":
      return (
        shape(
          "M-44 8 C-38 26 -24 30 0 30 C24 30 38 26 45 6 C58 38 56 78 36 118 C32 102 24 92 14 82 C8 90 6 96 0 98 C-6 96 -8 90 -14 84 C-22 96 -30 106 -42 118 C-58 78 -56 40 -44 8 Z",
          fill,
        ) +
        strands(
          look,
          "M-32 36 C-40 60 -42 80 -40 100 M-20 50 C-26 66 -30 78 -34 90 M34 36 C42 60 42 80 36 100 M20 50 C26 66 30 78 32 90 M0 56 V84",
        )
      );
    case "bristle":
      return shape(bristle(), fill) + strands(look, "M-30 38 L-40 56 M-14 50 L-20 74 M4 54 V80 M20 48 L28 70 M33 34 L46 50");
    default:
      return "";
  }
}

export function moustache(look: Look): string {
  const fill = cloth(colorOf(look));
  switch (look.beard ?? "none") {
    case "none":
      return "";
    case "walrus":
      return (
        both(shape("M0 24 C14 18 30 26 36 62 C30 54 24 50 18 46 C10 44 4 40 0 36 Z", fill, 2.2)) +
        strands(look, "M8 30 Q20 32 28 46 M-8 30 Q-20 32 -28 46")
      );
    case "scholar":
    case "goatee":
    case "moustache":
      return both(shape("M0 25 C10 21 21 25 31 42 C20 37 8 34 0 30 Z", fill, 2));
    default:
      return both(shape("M0 25 C14 20 27 26 37 44 C26 42 10 37 0 32 Z", fill, 2.2));
  }
}
