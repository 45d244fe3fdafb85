/** Shields around the hand behind them. */
import { beast } from "./armour";
import type { Look, Shield } from "./look";
import { at, both, cloth, darker, disc, lighter, metal, shape, steel, stroke } from "./strokes";

const around = (count: number, radius: number, draw: (x: number, y: number) => string): string =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((i + 0.5) / count) * 2 * Math.PI;
    return draw(Math.round(Math.cos(angle) * radius), Math.round(Math.sin(angle) * radius));
  }).join("");

export const shields: Record<Shield, (look: Look) => string> = {
  shield: (look) =>
    shape("M0 -98 C30 -84 56 -84 66 -78 C68 -10 50 62 0 96 C-50 62 -68 -10 -66 -78 C-56 -84 -30 -84 0 -98 Z", metal, 3.4) +
    shape(
      "M0 -84 C26 -72 46 -72 55 -68 C56 -10 40 50 0 80 C-40 50 -56 -10 -55 -68 C-46 -72 -26 -72 0 -84 Z",
      cloth(look.cloth ?? "#8a3a24"),
    ) +
    both(
      shape("M6 -34 C20 -46 38 -44 44 -34 C34 -30 24 -22 8 -22 Z", metal, 2.4) +
        disc(22, -10, 8, "#fff4d6", 2.4) +
        disc(21, -10, 3.4, "#2b1512", 0) +
        stroke("M10 30 Q22 40 36 20", "#f6cf74", 5),
    ) +
    shape("M-9 -18 L9 -18 L13 14 Q0 24 -13 14 Z", metal, 2.4) +
    shape("M-24 34 Q0 24 24 34 L14 52 L6 42 L0 54 L-6 42 L-14 52 Z", "#fff4d6", 2.2),
  // It stands before him like a door.
  wall: (look) =>
    shape("M-50 -116 Q0 -136 50 -116 L56 118 Q0 134 -56 118 Z", metal, 3.4) +
    shape("M-40 -106 Q0 -122 40 -106 L45 108 Q0 122 -45 108 Z", cloth(look.cloth ?? "#41618f")) +
    stroke("M-43 -60 Q0 -72 43 -60 M-45 62 Q0 74 45 62", "#f6cf74", 6) +
    both(disc(31, -88, 4, metal, 1.8) + disc(34, 90, 4, metal, 1.8)) +
    at(0, 0, beast(look.accent), { scale: 1.25 }),
  targe: (look) =>
    disc(0, 0, 68, metal, 3.4) +
    disc(0, 0, 58, cloth(look.cloth ?? "#8a3a24"), 2.6) +
    around(8, 46, (x, y) => disc(x, y, 5.5, metal, 2)) +
    stroke("M0 -36 L10 -12 L36 0 L10 12 L0 36 L-10 12 L-36 0 L-10 -12 Z", look.accent, 6) +
    disc(0, 0, 20, metal, 2.6) +
    shape("M-9 6 L3 -22 L11 8 Q0 14 -9 6 Z", steel, 2.4),
  rattan: (look) => {
    const cane = "#d8ac5c";
    const ring = (r: number) => `M${-r} 0 A${r} ${r} 0 1 1 ${r} 0 A${r} ${r} 0 1 1 ${-r} 0`;
    return (
      disc(0, 0, 68, cloth(darker(cane, 0.15)), 3.4) +
      stroke([58, 49, 40, 31].map(ring).join(" "), darker(cane, 0.5), 3, 0.85) +
      around(16, 44, (x, y) => stroke(`M${x * 0.62} ${y * 0.62} L${x * 1.42} ${y * 1.42}`, lighter(cane, 0.4), 3.4, 0.75)) +
      disc(0, 0, 25, cloth(look.accent), 2.6) +
      both(disc(9, -3, 5, "#fff4d6", 2)) +
      stroke("M-10 11 Q0 16 10 11", "#fff4d6", 3.4)
    );
  },
};
