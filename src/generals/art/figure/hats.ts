/** Hair and hats around a head; no hat is higher than 100 above the middle of the face, so that small pictures hold all of it. */
import { vertical } from "#content/art/paint";
import { crests } from "./crests";
import { frontierOf } from "./frontier";
import { cap, hairOf, parted, shine, wild } from "./hair";
import { ink, isWoman, type Look } from "./look";
import { at, both, cloth, darker, disc, lighter, limb, metal, shape, stroke, through, tone } from "./strokes";

const gold = "#f6cf74";

/** Beardless men wear their hair long under a crown. */
const isHero = ({ hat, beard = "none" }: Look): boolean => (hat === "crown" || hat === "pheasant") && beard === "none";

/** A pheasant's tail: up, out and down again; a small head wears a short one. */
function pheasantTail(look: Look, grand: boolean): string {
  const line: [number, number, number][] = grand
    ? [
        [8, -66, 3],
        [13, -88, 5],
        [25, -108, 6.5],
        [42, -121, 7.5],
        [61, -124, 7.5],
        [79, -117, 7.5],
        [93, -102, 7],
        [102, -82, 6.5],
        [109, -62, 5.5],
        [120, -47, 4],
        [140, -41, 0.8],
      ]
    : [
        [10, -68, 3],
        [20, -86, 5.5],
        [40, -95, 6],
        [58, -84, 5],
        [66, -60, 3],
        [64, -42, 0.6],
      ];
  const bars = line.slice(1, -1).map(([x, y, half], i) => {
    const [nextX, nextY] = line[i + 2]!;
    const length = Math.hypot(nextX - x, nextY - y);
    const [ax, ay] = [((y - nextY) / length) * half * 0.8, ((nextX - x) / length) * half * 0.8];
    return `M${(x - ax).toFixed(1)} ${(y - ay).toFixed(1)} L${(x + ax).toFixed(1)} ${(y + ay).toFixed(1)}`;
  });
  const spine = through(line.slice(0, -1).map(([x, y]) => [x, y] as const));
  return both(
    shape(limb(...line), vertical("#f0b04a", ["#cf7a30", 0.45], look.accent)) +
      stroke(bars.join(" "), "#5a2416", grand ? 3.6 : 2.6) +
      stroke(spine, "#fff0c0", 1.8, 0.9),
  );
}

/** What lies behind the head. */
export function behind(look: Look, grand: boolean): string {
  const hair = cloth(hairOf(look));
  const accent = cloth(look.accent);
  const parts: string[] = [];
  // What the wind carries far to the left stays close to a small head.
  const blown = (svg: string): string => (grand ? svg : `<g transform="translate(-24 0) scale(0.66 0.9) translate(24 0)">${svg}</g>`);
  if (look.hat === "tail") {
    // A long tail of hair in the wind.
    parts.push(
      blown(
        shape(
          "M-6 -66 C-34 -98 -78 -84 -92 -46 C-102 -14 -96 22 -112 58 C-90 54 -76 40 -70 22 C-70 40 -74 54 -82 68 C-56 54 -46 20 -50 -10 C-52 -32 -40 -48 -14 -48 Z",
          hair,
        ) + shine(look, "M-36 -74 C-64 -72 -78 -48 -80 -20 C-82 4 -84 22 -92 40 M-40 -60 C-58 -54 -64 -34 -64 -10"),
      ) + shape("M-44 -12 C-56 20 -54 48 -46 62 L-20 44 H26 L42 60 C52 44 52 16 44 -12 Z", hair),
    );
  } else if (look.hat === "mane") {
    // Tied high up, with red silk in the wind.
    const silk = (d: string) => shape(d, cloth(look.accent), 2.4);
    parts.push(
      blown(
        silk("M-8 -66 C-40 -64 -64 -46 -98 -52 L-88 -42 L-100 -34 C-66 -30 -40 -46 -6 -54 Z") +
          shape(
            "M18 -58 C22 -92 -6 -106 -36 -98 C-66 -92 -84 -68 -88 -36 C-90 -14 -96 2 -108 14 C-86 14 -72 4 -66 -12 C-68 2 -72 12 -80 22 C-56 14 -44 -6 -42 -28 C-40 -46 -26 -58 -8 -56 Z",
            hair,
          ) +
          shine(look, "M-8 -90 C-40 -90 -62 -72 -70 -44 C-73 -26 -76 -12 -84 0 M-14 -76 C-38 -74 -52 -58 -56 -34"),
      ) + shape("M-46 -12 C-60 16 -60 44 -52 64 L-26 50 H28 L48 62 C56 42 56 14 46 -12 Z", hair),
    );
  } else if (isWoman(look)) {
    parts.push(
      shape(
        "M-46 -14 C-64 24 -66 84 -60 134 C-48 126 -42 118 -34 110 C-20 100 20 100 32 110 C42 120 48 126 58 132 C66 84 62 24 46 -14 Z",
        hair,
      ) + shine(look, "M-54 30 C-58 64 -56 92 -53 114 M-46 44 C-48 70 -46 90 -43 106 M54 30 C57 64 56 92 52 112"),
    );
  } else if (["topknot", "band", "feathers", "kerchief", "skull", "none"].includes(look.hat) || isHero(look)) {
    parts.push(
      shape(
        "M-47 -16 C-62 10 -66 40 -62 66 C-56 62 -52 58 -48 52 C-48 62 -46 70 -42 78 L-26 56 H28 L42 76 C46 68 48 60 48 52 C52 58 56 60 60 64 C64 40 60 10 47 -16 Z",
        hair,
      ),
    );
  }
  switch (look.hat) {
    case "pheasant":
      parts.push(pheasantTail(look, grand));
      break;
    case "helmet":
    case "lion":
    case "horse":
    case "hawk":
    case "bull":
    case "spire":
    case "fountain":
    case "wings":
      // A curtain of plates that guards the neck.
      parts.push(
        shape(
          "M-46 -10 C-58 14 -64 40 -66 60 Q-34 74 0 74 Q34 74 66 60 C64 40 58 14 46 -10 Z",
          cloth(darker(look.cloth ?? look.accent, 0.3)),
        ),
      );
      if (grand) parts.push(stroke("M-60 38 Q0 60 60 38 M-64 56 Q0 74 64 56", gold, 2.6, 0.8));
      break;
    case "scarf":
      parts.push(
        blown(
          shape(
            "M-30 -40 C-58 -34 -66 -4 -74 26 C-80 48 -92 60 -104 66 C-84 72 -66 62 -58 46 C-58 60 -62 70 -68 80 C-46 70 -38 40 -36 4 Z",
            accent,
          ) + stroke("M-50 -20 C-62 6 -62 30 -78 54", darker(look.accent, 0.45), 2.4, 0.7),
        ),
      );
      break;
    case "scholar":
      parts.push(
        shape(
          "M-34 -38 C-54 -16 -58 30 -66 72 L-46 66 C-42 30 -38 0 -28 -18 Z M34 -38 C52 -16 56 26 62 64 L44 62 C42 30 38 0 28 -18 Z",
          cloth(darker(look.accent, 0.15)),
        ),
      );
      break;
  }
  const worn = frontierOf(look.hat)?.back;
  if (worn) parts.push(worn(look, grand));
  return parts.join("");
}

const dome = "M-49 -8 C-54 -72 54 -72 49 -8 C38 -24 18 -28 0 -28 C-18 -28 -38 -24 -49 -8 Z";
const brim = "M-53 -4 C-44 -26 -20 -33 2 -33 C24 -33 44 -26 53 -4 L47 7 C37 -13 18 -20 2 -20 C-16 -20 -36 -13 -47 7 Z";
/** Horsehair that the wind carries to the left. */
const plume =
  "M5 -60 C12 -80 4 -96 -12 -98 C-38 -100 -66 -84 -80 -42 C-68 -58 -58 -62 -48 -58 C-56 -50 -60 -42 -62 -30 C-48 -50 -26 -66 -7 -58 Z";

function helmet(look: Look, crest: string): string {
  const iron = look.cloth ?? "#6b4a3a";
  return at(
    0,
    -5,
    crest +
      both(
        shape("M38 -10 C54 0 58 26 47 46 C36 38 33 14 35 -6 Z", cloth(darker(iron, 0.1))) +
          stroke("M45 2 C50 14 50 26 46 36", gold, 2.2, 0.8),
      ) +
      shape(dome, cloth(lighter(iron, 0.1))) +
      tone("M-40 -22 C-38 -48 -20 -56 -4 -57 C-20 -50 -28 -38 -30 -24 Z", "#ffffff", 0.22) +
      stroke("M2 -57 V-32 M-22 -52 L-17 -31 M26 -52 L22 -31", gold, 2.6, 0.85) +
      shape(brim, metal) +
      shape("M-10 -38 L3 -52 L16 -38 L11 -16 H-5 Z", metal, 2.4) +
      disc(3, -34, 5, look.accent, 2),
  );
}

/** Hair over the forehead, and what is worn on it. */
export function hat(look: Look): string {
  const hair = cloth(hairOf(look));
  const accent = cloth(look.accent);
  const locks = isHero(look)
    ? parted(look) + shape("M-47 0 C-56 22 -54 44 -46 62 C-42 46 -38 24 -38 4 Z M47 0 C55 22 54 42 48 58 C43 44 40 24 40 4 Z", hair, 2.4)
    : cap(look);
  const worn = frontierOf(look.hat);
  if (worn) return worn.front(look);
  switch (look.hat) {
    case "helmet":
      return helmet(
        look,
        shape(plume, accent) +
          stroke("M-8 -84 C-32 -86 -52 -74 -64 -54", lighter(look.accent, 0.4), 3, 0.6) +
          shape("M-5 -54 L3 -88 L11 -54 Z", metal, 2.4),
      );
    case "lion":
    case "horse":
    case "hawk":
    case "bull":
    case "spire":
    case "fountain":
      return helmet(look, "") + crests[look.hat](look);
    case "wings":
      return helmet(
        look,
        both(
          shape(
            "M34 -30 C44 -50 42 -74 56 -94 C60 -80 66 -76 76 -78 C70 -66 72 -60 80 -58 C70 -50 68 -42 70 -34 C58 -38 48 -28 42 -16 Z",
            metal,
          ) + stroke("M46 -30 C52 -46 54 -62 60 -76 M50 -28 C58 -40 64 -48 70 -54", ink, 2, 0.55),
        ) + shape("M-6 -54 Q3 -92 12 -54 Z", accent),
      );
    case "straw":
      return (
        cap(look) +
        tone("M-45 -4 C-42 -26 44 -26 46 -4 C30 -14 -30 -14 -45 -4 Z", ink, 0.3) +
        shape(
          "M-88 -24 C-46 -42 -22 -66 2 -99 C26 -66 50 -42 94 -24 C60 -6 -54 -6 -88 -24 Z",
          vertical("#fbe6a6", ["#e2b45e", 0.55], "#a8743a"),
        ) +
        stroke(
          "M2 -95 C-14 -62 -34 -36 -58 -15 M2 -95 C-4 -62 -14 -36 -24 -11 M2 -95 C8 -62 18 -36 28 -11 M2 -95 C18 -62 40 -36 64 -16 M-28 -60 Q2 -50 32 -60 M-54 -40 Q2 -24 60 -40",
          "#96652f",
          2,
          0.7,
        ) +
        shape("M-12 -80 L2 -100 L17 -80 Q2 -73 -12 -80 Z", accent, 2.4)
      );
    case "fur": {
      const fur = "#d9c3a0";
      const tufts =
        "M-57 -6 C-60 -16 -54 -24 -48 -28 C-44 -36 -34 -38 -28 -38 C-20 -44 -8 -42 2 -42 C12 -42 24 -44 32 -38 C40 -38 48 -34 51 -26 C58 -22 62 -14 58 -5 C52 4 44 -4 38 -8 C24 -18 -20 -18 -34 -8 C-42 -3 -52 4 -57 -6 Z";
      return (
        both(
          shape("M40 -10 C58 -8 62 20 56 48 C48 54 40 48 38 40 Z", cloth(fur)) +
            stroke("M50 6 l-4 9 M54 20 l-5 8 M52 34 l-5 7", darker(fur, 0.5), 2, 0.7),
        ) +
        shape("M-46 -22 C-46 -66 -18 -78 2 -92 C22 -78 50 -66 49 -22 Z", cloth(look.cloth ?? look.accent)) +
        stroke("M2 -88 V-40 M-26 -68 L-20 -40 M30 -68 L24 -40", gold, 2.6, 0.8) +
        disc(2, -91, 7, look.accent, 2.4) +
        shape(tufts, cloth(fur)) +
        stroke("M-42 -20 l3 8 M-26 -30 l2 9 M-8 -33 l1 9 M12 -33 l-1 9 M30 -30 l-2 9 M46 -20 l-3 8", darker(fur, 0.5), 2.2, 0.7)
      );
    }
    case "crown":
      // A lotus of gold around the knot, held by a pin.
      return (
        locks +
        stroke("M-38 -58 H44", ink, 7) +
        stroke("M-38 -58 H44", "#f6cf74", 3.6) +
        [-40, 46].map((x) => disc(x, -58, 5, look.accent, 2)).join("") +
        both(shape("M4 -48 C22 -52 32 -66 29 -82 C18 -80 8 -72 4 -60 Z", metal, 2.4)) +
        shape("M3 -96 C18 -82 20 -62 13 -48 H-7 C-14 -62 -12 -82 3 -96 Z", metal, 2.6) +
        shape("M3 -80 C10 -72 10 -62 3 -56 C-4 -62 -4 -72 3 -80 Z", cloth(look.accent), 2) +
        shape("M-21 -53 Q3 -44 27 -53 L24 -41 Q3 -33 -18 -41 Z", metal, 2.4)
      );
    case "pheasant":
      return (
        locks +
        shape("M-32 -36 L-40 -68 L-18 -56 L2 -86 L22 -56 L44 -68 L36 -36 Q2 -50 -32 -36 Z", metal) +
        stroke("M-28 -42 L-31 -56 M-12 -46 L-8 -56 M16 -46 L12 -56 M32 -42 L35 -56", ink, 1.8, 0.5) +
        disc(2, -58, 7, look.accent, 2.4) +
        shape("M-49 -12 C-28 -40 32 -40 49 -12 L46 -2 C28 -28 -26 -28 -46 -2 Z", metal, 2.4)
      );
    case "scarf":
      return (
        shape("M-49 4 C-58 -44 -40 -92 10 -88 C46 -84 56 -40 48 4 C42 -20 24 -30 2 -30 C-20 -30 -42 -20 -49 4 Z", accent) +
        shape("M-42 -36 C-28 -74 14 -92 40 -60 C24 -66 -8 -58 -42 -36 Z", cloth(lighter(look.accent, 0.18)), 2.4) +
        stroke("M-30 -34 C-16 -48 14 -56 38 -46", darker(look.accent, 0.45), 2.4, 0.7) +
        shape("M-50 -2 C-38 -30 -18 -38 2 -38 C24 -38 42 -30 50 -2 L47 8 C38 -18 20 -26 2 -26 C-18 -26 -38 -18 -47 8 Z", metal, 2.4) +
        shape("M-7 -44 L3 -52 L13 -44 L11 -26 H-5 Z", cloth("#7fc4a0"), 2.4)
      );
    case "scholar":
      return (
        shape(
          "M-46 -4 C-50 -44 -46 -80 -36 -97 C-14 -84 20 -84 42 -97 C50 -78 52 -42 47 -4 C36 -26 20 -33 2 -33 C-18 -33 -36 -26 -46 -4 Z",
          accent,
        ) +
        stroke("M-24 -88 L-20 -40 M-9 -85 L-7 -42 M14 -85 L12 -42 M30 -88 L26 -40", darker(look.accent, 0.4), 2.4, 0.75) +
        stroke("M-35 -95 C-14 -82 20 -82 41 -95", lighter(look.accent, 0.5), 3, 0.8) +
        shape("M-49 -4 C-38 -32 -18 -40 2 -40 C22 -40 40 -32 49 -4 L47 6 C37 -20 18 -28 2 -28 C-16 -28 -36 -20 -47 6 Z", metal, 2.4) +
        shape("M-6 -46 h18 v18 h-18 Z", cloth("#7fc4a0"), 2.4)
      );
    case "minister":
      return (
        cap(look) +
        both(shape("M30 -46 L78 -54 Q86 -46 78 -38 L32 -36 Z", cloth("#2b2530"), 2.6)) +
        shape("M-32 -38 L-28 -66 H-14 V-88 H24 L34 -38 Q2 -50 -32 -38 Z", cloth("#2b2530")) +
        stroke("M-14 -66 H22 M-8 -84 L-8 -46 M10 -84 L12 -46", "#f0c26a", 2.8) +
        shape("M-40 -32 Q2 -52 42 -32 L40 -21 Q2 -40 -38 -21 Z", metal, 2.4) +
        disc(2, -40, 5, look.accent, 2)
      );
    case "emperor": {
      const beads = [-46, -30, -14, 2, 18, 34, 50].map(
        (x) => stroke(`M${x} -70 V-38`, "#f0c26a", 2) + [-60, -49, -38].map((y) => disc(x, y, 3, look.accent, 1)).join(""),
      );
      return (
        cap(look) +
        shape("M-28 -38 L-24 -72 H28 L32 -38 Q2 -50 -28 -38 Z", cloth("#2b2530")) +
        shape("M-40 -32 Q2 -50 44 -32 L42 -22 Q2 -40 -38 -22 Z", metal, 2.4) +
        shape("M-64 -68 L-50 -90 H54 L68 -68 Z", cloth("#2b2530")) +
        stroke("M-62 -70 H66", "#f0c26a", 4.4) +
        beads.join("")
      );
    }
    case "band":
      return (
        wild(look) +
        shape("M-50 -10 C-36 -38 40 -38 50 -10 L48 3 C34 -23 -32 -23 -48 3 Z", accent) +
        shape("M-9 -36 h24 l-4 16 h-16 Z", metal, 2.4)
      );
    case "topknot":
      return (
        cap(look) +
        shape("M-11 -50 C-25 -64 -17 -80 -5 -84 C-6 -90 -2 -96 5 -98 C5 -93 8 -88 13 -85 C24 -78 28 -64 15 -50 Z", hair) +
        shine(look, "M-9 -58 C-12 -68 -6 -76 0 -82 M2 -56 C0 -68 4 -76 6 -84 M11 -58 C14 -68 12 -74 10 -80") +
        shape("M-15 -57 Q2 -48 20 -57 L19 -46 Q2 -38 -13 -46 Z", accent, 2.4) +
        stroke("M-30 -62 L34 -52", gold, 4)
      );
    case "mane":
      return (
        parted(look) +
        shape("M-22 -46 C-24 -62 -14 -74 4 -74 C20 -74 30 -62 27 -46 Q3 -36 -22 -46 Z", metal, 2.6) +
        stroke("M-12 -70 L-10 -44 M18 -70 L16 -44", "#a9702c", 2.4, 0.8) +
        disc(3, -58, 6, look.accent, 2.2) +
        shape("M-49 -8 C-36 -38 38 -40 50 -10 L49 1 C34 -25 -30 -24 -48 5 Z", cloth(look.accent), 2.6) +
        shape("M-10 -38 L4 -46 L18 -38 L12 -20 H-4 Z", metal, 2.4)
      );
    case "tail":
      return (
        shape("M-30 -52 C-34 -78 -2 -86 6 -62 Z", hair) +
        parted(look) +
        shape("M-49 -6 C-36 -38 38 -40 50 -8 L49 2 C34 -25 -30 -24 -48 6 Z", accent, 2.6) +
        shape("M-5 -41 L5 -52 L15 -41 L5 -25 Z", metal, 2.4) +
        disc(5, -39, 4, "#c8323a", 1.8) +
        shape("M-30 -62 Q-16 -72 -4 -70 L-4 -58 Q-18 -58 -26 -50 Z", metal, 2.4)
      );
    case "buns":
      return (
        both(disc(35, -56, 19, hair) + shape("M21 -46 Q33 -36 47 -42 L43 -33 Q31 -29 19 -38 Z", metal, 2)) +
        parted(look) +
        shape("M-5 -48 l9 -11 9 11 -9 9 Z", accent, 2.4)
      );
    case "phoenix":
      return (
        shape("M-34 -44 C-44 -84 -14 -98 4 -98 C24 -98 50 -84 38 -44 Z", hair) +
        shine(look, "M-24 -62 C-22 -80 -8 -88 6 -89") +
        parted(look) +
        // Pins at the sides, a phoenix in front, pendants that swing.
        both(
          stroke("M22 -66 L58 -76", gold, 4.5) +
            disc(60, -77, 5, look.accent, 2) +
            stroke("M60 -70 V-46", gold, 2.2) +
            disc(60, -43, 3.6, "#fff6e0", 1.6),
        ) +
        shape(
          "M-20 -44 C-30 -58 -20 -70 -11 -60 C-12 -76 0 -84 4 -70 C8 -84 22 -76 19 -60 C28 -70 38 -58 28 -44 Q4 -54 -20 -44 Z",
          metal,
          2.6,
        ) +
        disc(4, -56, 5.5, look.accent, 2) +
        shape("M-2 -43 Q4 -36 10 -43 L4 -28 Z", cloth("#c8323a"), 2) +
        [-47, 50]
          .map((x) => stroke(`M${x} -34 V-10`, gold, 2.4) + disc(x, -8, 4, look.accent, 1.8) + disc(x, 2, 2.8, "#fff6e0", 1.4))
          .join("")
      );
    case "flower": {
      const petals = [0, 72, 144, 216, 288]
        .map((turn) => at(0, 0, shape("M0 -2 C-10 -8 -8 -20 0 -20 C8 -20 10 -8 0 -2 Z", accent, 2), { turn }))
        .join("");
      return (
        shape("M-40 -50 C-46 -92 -4 -100 8 -72 C20 -96 44 -84 34 -46 Z", hair) +
        shine(look, "M-30 -62 C-28 -78 -14 -82 -4 -76") +
        parted(look) +
        at(36, -44, petals + disc(0, 0, 4.5, "#ffd76a", 1.6)) +
        at(50, -22, petals, { scale: 0.55 }) +
        stroke("M-50 -78 L22 -62", "#f0c26a", 4) +
        disc(-50, -78, 4.5, look.accent, 2)
      );
    }
    default:
      return cap(look);
  }
}
