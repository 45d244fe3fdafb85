/** Heads, drawn around the middle of the face; the face is about 90 wide and 106 high. */
import { vertical } from "#content/art/paint";
import { ink, type Look } from "./look";
import { both, cloth, darker, disc, lighter, metal, shape, stroke, tone } from "./strokes";

const face = "M-43 -12 C-46 -58 46 -58 43 -12 C45 18 27 45 0 52 C-27 45 -45 18 -43 -12 Z";

/** What lies behind the face: loose hair, feathers, ribbons. */
export function headBack(look: Look): string {
  const hair = look.hair ?? "#2a1b1a";
  const woman = look.dress === "gown" || look.dress === "war_gown";
  const parts: string[] = [];
  if (woman) {
    parts.push(shape("M-48 -14 C-66 30 -62 92 -46 128 C-30 116 -20 96 0 96 C20 96 30 116 46 128 C62 92 66 30 48 -14 Z", cloth(hair)));
  } else if (look.hat === "topknot" || look.hat === "band" || look.hat === "feathers" || look.hat === "skull" || look.hat === "none") {
    parts.push(shape("M-47 -16 C-62 18 -58 52 -44 70 L-28 54 H28 L44 70 C58 52 62 18 47 -16 Z", cloth(hair)));
  }
  if (look.hat === "pheasant") {
    const feather = "M12 -62 C22 -112 60 -146 96 -132 C112 -126 118 -108 114 -92 C104 -116 62 -118 26 -58 Z";
    const bars = ["M34 -96 l10 10", "M48 -114 l9 13", "M66 -126 l6 15", "M86 -131 l2 15", "M104 -124 l-4 13"].map((d) =>
      stroke(d, darker(look.accent, 0.55), 4),
    );
    parts.push(both(shape(feather, cloth(look.accent)) + bars.join("")));
  }
  if (look.hat === "scholar" || look.hat === "scarf") {
    parts.push(
      both(
        shape(
          "M34 -34 C54 -20 60 22 52 62 L38 56 C42 24 38 0 28 -18 Z",
          cloth(look.hat === "scarf" ? look.accent : darker(look.accent, 0.15)),
        ),
      ),
    );
  }
  if (look.hat === "feathers") {
    const colors = [look.accent, "#f2dfb4", "#c8472c", "#f2dfb4", look.accent];
    colors.forEach((color, i) => {
      parts.push(
        `<g transform="rotate(${(i - 2) * 24} 0 -20)">${shape("M0 -42 C-15 -74 -10 -108 0 -124 C10 -108 15 -74 0 -42 Z", cloth(color))}${stroke("M0 -46 V-108", ink, 2)}</g>`,
      );
    });
  }
  return parts.join("");
}

function eyes(look: Look): string {
  const woman = look.dress === "gown" || look.dress === "war_gown";
  const mood = look.mood ?? "calm";
  const lift = mood === "fierce" ? 6 : mood === "sly" ? 4 : mood === "kind" ? -2 : 2;
  const open = woman ? 11 : mood === "fierce" ? 9 : mood === "sly" ? 6 : 8;
  const white = `M8 ${3} Q18 ${3 - open} 32 ${1 - lift} Q22 ${10} 8 3 Z`;
  const eye =
    tone(white, "#fffaf0") +
    `<ellipse cx="19" cy="${1.5 - open * 0.18}" rx="${woman ? 6 : 5}" ry="${open * 0.62}" fill="${ink}"/><circle cx="17.5" cy="${-0.5 - open * 0.2}" r="1.8" fill="#fff"/>` +
    stroke(`M7 3 Q18 ${2 - open} 34 ${-lift}`, ink, woman ? 4 : 3.6) +
    (woman ? stroke(`M30 ${-lift + 1} l7 -5`, ink, 3) : "");
  const old = (look.hair ?? "").startsWith("#e") || (look.hair ?? "").startsWith("#d");
  const browColor = old ? "#d9d2c4" : darker(look.hair ?? "#2a1b1a", 0.2);
  const brows: Record<string, string> = {
    calm: "M9 -13 Q20 -23 35 -18 Q22 -17 10 -9 Z",
    fierce: "M6 -8 Q18 -20 39 -27 Q32 -13 9 -3 Z",
    sly: "M8 -11 Q22 -20 37 -23 Q24 -14 9 -8 Z",
    kind: "M9 -15 Q22 -24 36 -14 Q22 -18 10 -11 Z",
  };
  const brow = woman ? stroke("M10 -15 Q22 -23 34 -18", browColor, 3) : shape(brows[mood]!, browColor, 1.5, browColor);
  return both(eye + brow);
}

function marks(look: Look, skin: string): string {
  switch (look.mark) {
    case "eyepatch":
      return shape("M7 -10 Q20 -17 34 -10 Q36 8 20 12 Q6 8 7 -10 Z", "#3a2320") + stroke("M8 -8 L-40 -30 M33 -8 L44 -16", "#3a2320", 3.5);
    case "stripe":
      return tone("M-6 -48 H6 L4 -14 L0 -4 L-4 -14 Z", look.accent, 0.85);
    case "flames":
      return (
        both(tone("M10 12 C22 8 34 14 41 4 C42 22 30 34 18 36 C26 28 20 20 10 12 Z", darker(skin, 0.55), 0.75)) +
        tone("M0 -46 C8 -36 8 -26 0 -18 C-8 -26 -8 -36 0 -46 Z", look.accent)
      );
    case "scar":
      return stroke("M-32 8 L-18 30 M-31 20 l8 -4 M-26 27 l8 -4", "#a84c38", 2.6);
    case "tattoo":
      return both(stroke("M22 16 l14 -4 M20 23 l14 -2 M20 30 l10 0", look.accent, 3.4)) + tone("M0 -44 l7 10 -7 10 -7 -10 Z", look.accent);
    case "blush":
      return both(`<ellipse cx="25" cy="18" rx="9" ry="5" fill="#e8705c" fill-opacity="0.42"/>`);
    default:
      return "";
  }
}

function beard(look: Look): string {
  const color = look.hair ?? "#2a1b1a";
  const fill = cloth(color);
  const lip = both(shape("M0 25 C10 22 22 26 29 38 C18 35 8 33 0 30 Z", fill, 2));
  switch (look.beard ?? "none") {
    case "moustache":
      return lip;
    case "goatee":
      return lip + shape("M-9 42 Q0 38 9 42 Q7 62 0 70 Q-7 62 -9 42 Z", fill, 2);
    case "scholar":
      return (
        lip +
        shape("M-7 42 Q0 38 7 42 C7 66 4 88 0 100 C-4 88 -7 66 -7 42 Z", fill, 2) +
        both(shape("M33 20 C40 36 38 64 32 82 C29 62 28 40 33 20 Z", fill, 2))
      );
    case "long":
      return (
        shape(
          "M-41 8 C-34 22 -22 26 0 27 C22 26 34 22 41 8 C46 50 34 110 0 146 C-34 110 -46 50 -41 8 Z M-13 36 Q0 43 13 36 Q0 31 -13 36 Z",
          fill,
        ) + stroke("M-20 50 C-18 78 -12 104 -5 124 M20 50 C18 78 12 104 5 124 M0 56 V126", lighter(color, 0.3), 2.2, 0.6)
      );
    case "full":
      return (
        shape(
          "M-42 4 C-34 22 -22 25 0 26 C22 25 34 22 42 4 C48 40 32 74 0 82 C-32 74 -48 40 -42 4 Z M-12 36 Q0 43 12 36 Q0 31 -12 36 Z",
          fill,
        ) + stroke("M-18 50 Q-14 64 -7 72 M18 50 Q14 64 7 72 M0 54 V74", lighter(color, 0.3), 2.2, 0.6)
      );
    case "bristle": {
      const tips = Array.from({ length: 11 }, (_, i) => {
        const angle = Math.PI * (0.06 + (i / 10) * 0.88);
        const next = Math.PI * (0.06 + ((i + 0.5) / 10) * 0.88);
        return `L${(Math.cos(angle) * 60).toFixed(1)} ${(8 + Math.sin(angle) * 66).toFixed(1)} L${(Math.cos(next) * 45).toFixed(1)} ${(8 + Math.sin(next) * 50).toFixed(1)}`;
      });
      return shape(`M43 -2 ${tips.join(" ")} L-43 -2 C-34 20 -22 25 0 26 C22 25 34 20 43 -2 Z M-13 36 Q0 45 13 36 Q0 31 -13 36 Z`, fill);
    }
    default:
      return "";
  }
}

const dome = "M-47 -8 C-52 -70 52 -70 47 -8 C36 -24 18 -28 0 -28 C-18 -28 -36 -24 -47 -8 Z";
const brim = "M-50 -6 C-40 -26 -18 -32 0 -32 C18 -32 40 -26 50 -6 L44 4 C34 -14 16 -19 0 -19 C-16 -19 -34 -14 -44 4 Z";

function helmet(look: Look, plume: string): string {
  return (
    both(shape("M40 -8 C52 2 54 26 44 42 C36 34 34 12 36 -4 Z", cloth(darker(look.cloth ?? look.accent, 0.1)))) +
    plume +
    shape(dome, cloth(look.cloth ?? "#6b4a3a")) +
    stroke("M0 -56 V-30 M-24 -50 L-19 -29 M24 -50 L19 -29", "#f6cf74", 2.4, 0.75) +
    shape(brim, metal) +
    shape("M-11 -38 L0 -50 L11 -38 L6 -18 H-6 Z", metal, 2.4) +
    disc(0, -33, 5, look.accent, 2)
  );
}

/** Hair over the forehead, and a hat. */
function top(look: Look): string {
  const hair = cloth(look.hair ?? "#2a1b1a");
  const accent = cloth(look.accent);
  const cap = shape("M-46 -4 C-52 -64 52 -64 46 -4 C40 -22 26 -34 0 -35 C-26 -34 -40 -22 -46 -4 Z", hair);
  const parted = shape("M-47 4 C-54 -66 54 -66 47 4 C42 -12 34 -26 4 -38 C-6 -28 -36 -20 -47 4 Z", hair);
  switch (look.hat) {
    case "helmet":
      return helmet(look, shape("M-5 -58 C-14 -84 -8 -104 6 -112 C2 -96 20 -92 16 -74 C14 -64 8 -60 5 -56 Z", accent));
    case "lion":
      return (
        helmet(
          look,
          both(shape("M20 -50 C34 -76 50 -70 54 -50 C62 -44 60 -26 50 -18 Z", metal)) +
            shape("M-16 -58 C-30 -86 -8 -90 0 -114 C8 -90 30 -86 16 -58 Z", accent),
        ) +
        both(disc(16, -45, 4, "#fffaf0", 2)) +
        stroke("M-7 -34 Q0 -28 7 -34", ink, 2.4)
      );
    case "wings":
      return helmet(
        look,
        both(
          shape(
            "M34 -34 C44 -52 40 -74 50 -92 C56 -78 62 -74 74 -78 C66 -66 70 -58 76 -54 C64 -50 62 -40 64 -32 C56 -36 46 -30 40 -20 Z",
            metal,
          ) + stroke("M44 -30 C50 -44 50 -60 56 -72 M46 -28 C56 -40 60 -46 66 -50", ink, 1.8, 0.55),
        ) + shape("M-6 -58 Q0 -84 6 -58 Z", accent),
      );
    case "crown":
      return (
        cap +
        shape("M-15 -52 C-20 -84 20 -84 15 -52 Z", hair) +
        shape("M-20 -50 L-24 -74 L-10 -64 L0 -84 L10 -64 L24 -74 L20 -50 Q0 -44 -20 -50 Z", metal) +
        disc(0, -60, 4.5, look.accent, 2) +
        stroke("M-40 -62 H40", "#c8923e", 4) +
        both(disc(41, -62, 3.5, look.accent, 2))
      );
    case "pheasant":
      return (
        cap +
        shape("M-30 -40 L-36 -70 L-16 -58 L0 -86 L16 -58 L36 -70 L30 -40 Q0 -52 -30 -40 Z", metal) +
        disc(0, -60, 6, look.accent, 2.4) +
        shape("M-45 -20 C-26 -42 26 -42 45 -20 L43 -12 C24 -32 -24 -32 -43 -12 Z", metal, 2.4)
      );
    case "scarf":
      return (
        shape("M-46 -8 C-52 -66 52 -66 46 -8 C36 -28 18 -34 0 -34 C-18 -34 -36 -28 -46 -8 Z", accent) +
        shape("M-14 -54 C-22 -76 22 -76 14 -54 Z", accent) +
        stroke("M-40 -22 C-20 -42 20 -42 40 -22", lighter(look.accent, 0.45), 3, 0.8)
      );
    case "scholar":
      return (
        shape(
          "M-45 -10 C-46 -40 -40 -78 -30 -90 C-12 -78 12 -78 30 -90 C40 -78 46 -40 45 -10 C34 -30 18 -35 0 -35 C-18 -35 -34 -30 -45 -10 Z",
          accent,
        ) +
        stroke("M-16 -80 L-13 -40 M0 -78 V-40 M16 -80 L13 -40", darker(look.accent, 0.35), 2.4, 0.7) +
        shape("M-46 -12 C-34 -34 -18 -40 0 -40 C18 -40 34 -34 46 -12 L44 -4 C34 -24 16 -30 0 -30 C-16 -30 -34 -24 -44 -4 Z", metal, 2.4) +
        shape("M-7 -44 h14 v14 h-14 Z", cloth("#7fc4a0"), 2.4)
      );
    case "minister":
      return (
        cap +
        shape("M-30 -44 L-26 -82 H18 L32 -44 Q0 -54 -30 -44 Z", cloth("#2b2530")) +
        stroke("M-17 -80 L-19 -50 M-4 -80 L-5 -52 M9 -80 L10 -52", "#f0c26a", 3) +
        shape("M-36 -36 Q0 -54 36 -36 L34 -27 Q0 -44 -34 -27 Z", metal, 2.4)
      );
    case "emperor": {
      const beads = [-42, -28, -14, 0, 14, 28, 42].map(
        (x) => stroke(`M${x} -68 V-40`, "#f0c26a", 2) + [-60, -50, -40].map((y) => disc(x, y, 2.8, look.accent, 1)).join(""),
      );
      return (
        cap +
        shape("M-24 -46 L-22 -74 H22 L24 -46 Z", cloth("#2b2530")) +
        shape("M-56 -66 L-48 -82 H48 L56 -66 Z", cloth("#2b2530")) +
        stroke("M-55 -68 H55", "#f0c26a", 4) +
        beads.join("")
      );
    }
    case "band":
      return (
        parted +
        shape("M-48 -10 C-34 -34 34 -34 48 -10 L46 2 C32 -20 -32 -20 -46 2 Z", accent) +
        shape("M-8 -32 h16 v12 h-16 Z", metal, 2.4)
      );
    case "feathers":
      return (
        parted +
        shape("M-48 -12 C-34 -38 34 -38 48 -12 L46 0 C32 -23 -32 -23 -46 0 Z", metal) +
        [-26, -9, 9, 26].map((x) => disc(x, -25 + Math.abs(x) * 0.16, 4, look.accent, 2)).join("")
      );
    case "skull":
      return (
        parted +
        both(shape("M26 -46 C46 -56 58 -78 50 -104 C74 -84 70 -42 38 -26 Z", vertical("#fff8e2", "#c9b68a"))) +
        shape("M-27 -34 C-32 -74 32 -74 27 -34 L16 -30 V-20 H-16 V-30 Z", vertical("#fff8e2", "#d3c196")) +
        both(`<ellipse cx="11" cy="-46" rx="6.5" ry="7.5" fill="${ink}"/>`) +
        stroke("M-6 -28 V-22 M0 -28 V-22 M6 -28 V-22", ink, 2)
      );
    case "topknot":
      return (
        cap +
        shape("M-13 -50 C-28 -70 -14 -92 0 -92 C14 -92 28 -70 13 -50 Z", hair) +
        shape("M-15 -58 Q0 -50 15 -58 L14 -48 Q0 -41 -14 -48 Z", accent, 2.4)
      );
    case "buns":
      return (
        both(disc(34, -54, 19, hair) + shape("M20 -44 Q32 -34 46 -40 L42 -32 Q30 -28 18 -36 Z", metal, 2)) +
        parted +
        shape("M-10 -46 l10 -12 10 12 -10 10 Z", accent, 2.4)
      );
    case "phoenix":
      return (
        disc(0, -62, 22, hair) +
        parted +
        shape(
          "M-34 -42 C-44 -62 -34 -76 -24 -62 C-22 -84 -6 -90 0 -72 C6 -90 22 -84 24 -62 C34 -76 44 -62 34 -42 Q0 -56 -34 -42 Z",
          metal,
        ) +
        disc(0, -58, 5.5, look.accent, 2) +
        both(stroke("M38 -44 V-20", "#f0c26a", 2.4) + disc(38, -16, 4, look.accent, 2))
      );
    case "flower": {
      const petals = [0, 72, 144, 216, 288]
        .map((a) => `<g transform="rotate(${a})">${shape("M0 -2 C-9 -8 -7 -18 0 -18 C7 -18 9 -8 0 -2 Z", accent, 2)}</g>`)
        .join("");
      return (
        disc(-10, -62, 21, hair) +
        parted +
        `<g transform="translate(32 -42)">${petals}${disc(0, 0, 4, "#ffd76a", 1.6)}</g>` +
        stroke("M-42 -70 L18 -56", "#f0c26a", 4)
      );
    }
    default:
      return cap;
  }
}

/** The front of the head. */
export function head(look: Look): string {
  const skin = look.skin ?? "#f3cfa4";
  const woman = look.dress === "gown" || look.dress === "war_gown";
  const mouth = woman
    ? shape("M-7 30 Q-3 27 0 29 Q3 27 7 30 Q0 37 -7 30 Z", "#c63a34", 1)
    : look.beard === "long" || look.beard === "full" || look.beard === "bristle"
      ? shape("M-9 35 Q0 41 9 35 Q0 32 -9 35 Z", "#8c2f24", 1)
      : stroke(look.mood === "fierce" ? "M-10 36 Q0 31 10 36" : "M-9 33 Q0 38 9 33", "#7a3426", 3);
  return [
    both(shape("M42 -6 C54 -10 54 14 42 18 Z", skin)),
    shape(face, vertical(lighter(skin, 0.25), [skin, 0.5], darker(skin, 0.16))),
    tone("M43 -12 C45 18 27 45 0 52 C18 40 30 18 30 -14 Z", darker(skin, 0.6), 0.13),
    marks({ ...look, mark: look.mark === "eyepatch" ? undefined : look.mark }, skin),
    eyes(look),
    look.mark === "eyepatch" ? marks(look, skin) : "",
    stroke("M-3 17 Q0 21 4 17", darker(skin, 0.5), 2.6),
    beard(look),
    mouth,
    top(look),
  ].join("");
}
