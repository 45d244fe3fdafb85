/** Rivers and lakes. */
import { at, many, scatter } from "../../placing";
import { hall, pavilion } from "../houses";
import { clouds, glow, land, peaks, smoke, water, weather } from "../land";
import { crane, flight, junk, person, raft } from "../life";
import { n, type Places } from "../light";
import { lotus, reeds, tree } from "../plants";
import { put } from "../spots";

export const waters = {
  /** A wide river between pillars of stone, with junks. */
  river: {
    light: "dawn",
    paint: (s) => {
      const karst = { color: "#5c8088", steep: 0.9 };
      const near = s.plane(0);
      return (
        s.orb(-70, -46, 15) +
        clouds(s, "-300 -70 150, 70 -84 170") +
        peaks(s.plane(0.82), karst, "-360 0 78 52, -270 0 104 44, -180 0 64 50, 60 0 92 44, 130 0 66 48, 250 0 108 56, 390 0 84 60") +
        s.mist(2, 50, 0.8) +
        peaks(s.plane(0.52), karst, "-420 2 116 66, -238 2 56 44, 182 2 118 54, 262 2 72 50, 440 2 120 74") +
        s.mist(6, 32, 0.85) +
        water(s, 0, "#4a8494", -70) +
        at(-150, 5, 0.34, junk(s.plane(0.5), "#c88058")) +
        at(96, 7, 0.42, junk(s.plane(0.42), "#b86a50")) +
        at(0, 25, 0.92, junk(s.plane(0.06))) +
        at(-158, 37, 0.8, raft(near)) +
        at(150, 40, 0.85, raft(near)) +
        flight(near, "46 -64 0.5, 74 -76 0.4, -190 -78 0.45") +
        put("-270 54 1.1, -226 58 0.9, 86 60 1, 250 56 1.2", (i) => reeds(near, "#4a6a4a", 40, i + 1, "#b08a5a"))
      );
    },
  },

  /** A pavilion in a lake, in the rain. */
  lake: {
    light: "rain",
    paint: (s) => {
      const near = s.plane(0);
      const bridge = s.plane(0.16);
      return (
        (s.light.fall ? "" : s.orb(-92, -70, 15)) +
        peaks(s.plane(0.8), { color: "#4a7078", steep: 0.3 }, "-300 0 84 130, -130 0 60 110, 90 0 76 120, 290 0 96 150") +
        s.mist(0, 50, 0.8) +
        land(s.plane(0.6), -4, "#5c8468", { swell: 2 }) +
        put("-280 -2 0.5, -240 -2 0.42, -190 -2 0.5, 150 -2 0.5, 196 -2 0.42, 240 -2 0.54, 300 -2 0.5", (i) =>
          tree(s.plane(0.55), "#5c9070", i),
        ) +
        at(118, -2, 0.5, hall(s.plane(0.58), { width: 80, storeys: 4, taper: 0.86, lamps: true })) +
        s.mist(4, 22, 0.7) +
        water(s, 0, "#4a7c84") +
        `<path d="M44 16L104 22L150 14L320 24" fill="none" stroke="${bridge("#2a1410")}" stroke-width="7"/><path d="M44 15L104 21L150 13L320 23" fill="none" stroke="${bridge("#c89a78")}" stroke-width="4.500"/><path d="M50 4L104 9L150 1L320 11" fill="none" stroke="${bridge("#b8402c")}" stroke-width="2.200"/>${many(15, (i) => `<path d="M${54 + i * 18} ${n(i < 3 ? 6 + i * 1.6 : i < 6 ? 9 - (i - 3) * 2.6 : 1 + (i - 6) * 1.1)}v22" stroke="${bridge("#8a3c2c")}" stroke-width="2.400"/>`)}` +
        at(0, 14, 1.04, pavilion(s.plane(0.08), true)) +
        `<path d="M-40 40H40L34 44H-34Z" fill="#ffcf80" fill-opacity=".35"/>` +
        at(-6, 10, 0.58, person(near, "#f2ead8")) +
        at(10, 10, 0.58, person(near, "#d06a8a", { hat: "hair" })) +
        at(88, 18, 0.72, person(near, "#4a7aa8", { hat: "hair", thing: "umbrella" })) +
        put("-110 44 1, 110 50 1.2, -250 40 1, 240 46 1", (i) => lotus(near, i * 3 + 1)) +
        at(-72, 38, 0.76, crane(near)) +
        at(-176, 30, 0.7, raft(s.plane(0.06)))
      );
    },
  },

  /** The fleet burns below the red cliffs. */
  redcliffs: {
    light: "fire",
    paint: (s) => {
      const near = s.plane(0);
      const ships = s.plane(0.24);
      /** The words on the cliff stand whole or not at all. */
      const words = Math.min(190, s.right - 22);
      const flames = (x: number, y: number, size: number) =>
        at(
          x,
          y,
          size,
          `${glow(0, -30, 76, "#ff8a30", 0.75)}<path d="M-40 0Q-50 -34 -26 -56Q-26 -36 -16 -40Q-20 -74 4 -100Q2 -66 16 -58Q22 -66 20 -78Q48 -40 38 0Z" fill="#f0561e"/><path d="M-28 0Q-32 -26 -16 -38Q-12 -26 -6 -32Q-4 -56 6 -66Q8 -44 18 -36Q30 -20 26 0Z" fill="#ff9e30"/><path d="M-14 0Q-14 -20 -2 -30Q12 -20 12 0Z" fill="#fff0a0"/>`,
        );
      return (
        smoke(-120, -30, 170, "#2a1220", 0.55) +
        smoke(60, -30, 190, "#2a1220", 0.6) +
        smoke(230, -30, 170, "#2a1220", 0.5) +
        peaks(s.plane(0.62), { color: "#6a2c34" }, "-330 0 66 140, -150 0 44 120, 60 0 50 140, 260 0 60 140") +
        s.mist(2, 40, 0.6) +
        water(s, 0, "#5a2430", 0) +
        put("-210 8 0.44, -150 7 0.4, -96 8 0.46, -40 7 0.42, 24 8 0.46, 84 7 0.42, 150 8 0.46, 220 7 0.42", (i) =>
          junk(ships, i % 2 ? "#5a2a2a" : "#7a3a30"),
        ) +
        flames(-184, 4, 0.5) +
        flames(-118, 2, 0.62) +
        flames(-60, 4, 0.5) +
        flames(4, 2, 0.7) +
        flames(62, 4, 0.5) +
        flames(126, 2, 0.62) +
        flames(196, 4, 0.55) +
        `<g fill-opacity=".5">${many(28, (i) => `<rect x="${n((scatter(i, 1) - 0.5) * 460)}" y="${n(10 + i * 1.7)}" width="${n(16 + scatter(i, 2) * 44)}" height="1.600" rx=".8" fill="#ffc060"/>`)}</g>` +
        peaks(s.plane(0.04), { color: "#a03c28", steep: 1 }, "178 44 150 66, 262 50 176 84, -330 50 160 90") +
        (words < 150
          ? ""
          : `<text font-family="Ma Shan Zheng" font-size="30" fill="#ffe0a0" text-anchor="middle"><tspan x="${n(words)}" y="-42">赤</tspan><tspan x="${n(words)}" y="-10">壁</tspan></text>`) +
        put("-66 33 0.56, -38 36 0.56", () => person(near, "#c8402a", { hat: "helmet", thing: "spear" })) +
        at(-30, 42, 0.76, junk(near, "#e8dcc0", true)) +
        weather.embers(s.top, 60)
      );
    },
  },
} as const satisfies Places;
