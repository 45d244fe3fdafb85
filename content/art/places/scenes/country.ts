/** Woods, fields and sands. */
import { mix } from "../../paint";
import { at, many, scatter } from "../../placing";
import { beacon, flag, gate, hut, wall } from "../houses";
import { clouds, land, peaks, smoke, weather } from "../land";
import { camel, crane, flight, horse, ox, person } from "../life";
import { darker, edge, lighter, n, REACH, type Tint, type Places } from "../light";
import { bamboo, palm, reeds, tree } from "../plants";
import { put } from "../spots";

export const country = {
  /** A path through bamboo. */
  bamboo: {
    light: "day",
    paint: (s) => {
      const row = (distance: number, count: number, width: number, seed: number, foot: number, gap = 0) =>
        many(count, (i) => {
          const x = (i + 0.5 - count / 2) * (1300 / count) + (scatter(i, seed) - 0.5) * 24;
          return Math.abs(x) < gap
            ? ""
            : at(x, foot, 1, bamboo(s.plane(distance), width * (0.8 + scatter(i, seed + 1) * 0.5), i + seed, foot + 10 - s.top));
        });
      const near = s.plane(0);
      const beam = (x: number) =>
        `<path d="M${x} ${s.top}L${x + 46} ${s.top}L${x + 190} 40H${x + 80}Z" fill="${s.light.bright}" fill-opacity=".16"/>`;
      return (
        `<rect x="${-REACH}" y="-200" width="${2 * REACH}" height="260" fill="${mix(s.light.air, "#a8d08a", 0.5)}" fill-opacity=".75"/>` +
        row(0.8, 70, 5, 3, 2) +
        s.mist(4, 90, 0.6) +
        row(0.55, 44, 7, 17, 6, 16) +
        s.mist(10, 46, 0.55) +
        land(s.plane(0.12), 8, "#7c9a4c", { swell: 3 }) +
        `<path d="M-12 8H14Q50 24 10 40T-30 120L-345 1500H715L90 120Q50 60 70 40T14 8Z" fill="${near("#d8c48a")}" fill-opacity=".85"/>` +
        row(0.24, 20, 10, 31, 16, 62) +
        [-330, -180, -30, 150].map(beam).join("") +
        at(
          -2,
          22,
          0.95,
          `<path d="M-34 2H12V-3H-34ZM-28 2v6M6 2v6" fill="${near("#5a2c1c")}" ${edge(near, 1.2)}/>${at(-12, -2, 1, person(near, "#f0ece0", { trim: "#3f7a8a" }))}<path d="M-36 -8H10L8 -3H-34Z" fill="${near("#8a4a28")}" ${edge(near, 1.1)}/>`,
        ) +
        at(50, 34, 0.8, crane(near)) +
        row(0, 8, 15, 47, 60, 105)
      );
    },
  },

  /** Peach trees in blossom on both sides of a brook. */
  orchard: {
    light: "spring",
    paint: (s) => {
      const near = s.plane(0);
      const pinks = ["#f08aa4", "#f6a8b8", "#e87898"];
      const trees = (distance: number, foot: number, size: number, xs: readonly number[]) =>
        xs.map((x, i) => at(x, foot, size, tree(s.plane(distance), pinks[i % 3]!, i + foot, "#fff2f4"))).join("");
      return (
        clouds(s, "-270 -78 140, 40 -88 170") +
        peaks(s.plane(0.8), { color: "#7a94a8" }, "-280 0 78 150, -40 0 58 130, 200 0 88 160, 420 0 66 130") +
        s.mist(4, 46, 0.7) +
        land(s.plane(0.55), -10, "#9ab87a", { swell: 6, seed: 2 }) +
        trees(0.55, -6, 0.44, [-330, -292, -250, -204, -160, -118, -80, -44, 52, 92, 130, 172, 214, 256, 300, 350]) +
        s.mist(6, 24, 0.5) +
        land(s.plane(0.2), 6, "#8eb062", { swell: 4, seed: 4 }) +
        at(-26, 10, 0.62, hut(s.plane(0.25))) +
        trees(0.25, 12, 0.72, [-300, -226, -138, -78, 70, 140, 214, 300]) +
        `<path d="M-14 14Q40 24 4 36T-60 130L-560 1500H500L70 130Q66 60 70 40T14 14Z" fill="${near("#7cc0cc")}"/><path d="M8 22q14 3 18 8M10 38q20 2 34 0M-2 52q20 -3 44 0" stroke="#fff" stroke-width="1.300" fill="none" stroke-opacity=".7"/>` +
        at(-64, 36, 0.8, horse(near, "#f4ece4")) +
        s.life(at(92, 38, 0.8, person(near, "#e8688a", { hat: "hair" })) + at(112, 42, 0.8, person(near, "#6aa89a", { hat: "hair" }))) +
        trees(0, 52, 1.25, [-186, 186, -330, 330]) +
        weather.petals(s.top, 90)
      );
    },
  },

  /** Ripe fields before a village. */
  fields: {
    light: "gold",
    paint: (s) => {
      const near = s.plane(0);
      const wheat = s.plane(0.08);
      const strip = (foot: number, color: string, distance: number, seed: number) =>
        land(s.plane(distance), foot, color, { swell: 4, seed, depth: 24 });
      const sheaf = `<path d="M-9 0L-3 -13L-11 -27Q0 -33 11 -27L3 -13L9 0Z" fill="${lighter(near, "#d8a23c", 0.2)}" ${edge(near, 1.3)}/><path d="M-4.500 -13H4.500" stroke="${near("#a8402a")}" stroke-width="3"/><path d="M-5 -26L-1 -14M0 -28V-14M5 -26L1 -14" stroke="${darker(near, "#d8a23c")}" stroke-width="1"/>`;
      return (
        clouds(s, "-300 -82 150, 60 -74 160") +
        peaks(s.plane(0.78), { color: "#6a8a86" }, "-320 0 74 150, -100 0 54 140, 120 0 82 150, 350 0 66 150") +
        s.mist(2, 40, 0.7) +
        strip(-14, "#8aa860", 0.55, 2) +
        strip(-7, "#dcb252", 0.45, 5) +
        strip(0, "#98ac52", 0.34, 3) +
        put("-66 2 0.74, -20 4 0.9, 40 2 0.7, -250 2 0.7, 240 3 0.8", () => hut(s.plane(0.26))) +
        put("-100 4 0.6, 76 4 0.66, -210 4 0.6, 286 4 0.6", (i) => tree(s.plane(0.26), "#7c9c46", i + 3)) +
        smoke(-12, -34, 34, near("#fffaf0"), 0.45) +
        strip(8, "#e8b84a", 0.12, 7) +
        `<path d="${many(300, (i) => `M${n((scatter(i, 1) - 0.5) * 1400)} ${n(12 + scatter(i, 2) * 64)}l${n(-1 + (i % 3))} -7`)}" stroke="${darker(wheat, "#e8b84a", 0.26)}" stroke-width="1.400"/><path d="${many(260, (i) => `M${n((scatter(i, 3) - 0.5) * 1400)} ${n(12 + scatter(i, 4) * 64)}l${n(-1 + (i % 3))} -7`)}" stroke="#ffe9a0" stroke-width="1.300" stroke-opacity=".6"/>` +
        put("-140 26 0.9, -116 30 1, 104 28 0.9, 128 33 1, -290 30 1, 290 30 1", () => sheaf) +
        at(-52, 40, 0.84, ox(near, person(near, "#3f8a9a", { hat: "knot" }))) +
        at(28, 42, 0.86, person(near, "#c85a3a", { hat: "straw", thing: "pole" })) +
        at(-190, 44, 0.9, person(near, "#4a6a9a", { hat: "straw" })) +
        flight(near, "60 -58 0.42, 84 -66 0.34")
      );
    },
  },

  /** The hot south: houses on stilts in the jungle. */
  jungle: {
    light: "day",
    paint: (s) => {
      const near = s.plane(0);
      const leaf = (x: number, y: number, angle: number, size: number) =>
        `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${size})"><path d="M0 0Q20 -22 58 -12Q44 12 0 0Z" fill="${near("#2f6a44")}" ${edge(near, 1.4)}/><path d="M2 0Q28 -8 54 -11" stroke="${near("#6aa85c")}" stroke-width="1.500" fill="none"/></g>`;
      const totem = `<path d="M-9 0V-58H9V0Z" fill="${near("#8a4a2c")}" ${edge(near, 1.5)}/><path d="M-13 -34Q-15 -56 0 -58Q15 -56 13 -34Q0 -26 -13 -34Z" fill="${near("#c86a34")}" ${edge(near, 1.5)}/><path d="M-8 -46l6 3M8 -46l-6 3M-6 -37H6" stroke="#fff0c0" stroke-width="2.500"/><path d="M-13 -52L-24 -66L-8 -60ZM13 -52L24 -66L8 -60Z" fill="${near("#f0e0c0")}" ${edge(near, 1.2)}/>`;
      const house = (tint: Tint) =>
        `<path d="M-24 0V-18M-8 0V-18M8 0V-18M24 0V-18" stroke="${tint("#6a4226")}" stroke-width="3.500"/>${at(0, -16, 1, hut(tint, "#b8a04a"))}`;
      return (
        peaks(s.plane(0.8), { color: "#4a8068", steep: 0.7 }, "-300 0 96 80, -170 0 72 70, -30 0 104 76, 120 0 80 76, 270 0 106 90") +
        s.mist(4, 60, 0.8) +
        many(20, (i) =>
          at((i - 10) * 44, 2, 0.62 + scatter(i, 3) * 0.2, i % 3 ? palm(s.plane(0.55), i) : tree(s.plane(0.55), "#4c8a54", i)),
        ) +
        s.mist(8, 34, 0.7) +
        land(s.plane(0.16), 8, "#6c9048", { swell: 4 }) +
        put("-78 14 0.92, 16 12 1.04, 108 14 0.9, -220 14 0.9, 220 14 1", () => house(s.plane(0.18))) +
        put("-134 24 1.1, 64 22 1.06, 160 26 1.2, -290 26 1.2, 290 26 1.2", (i) => palm(s.plane(0.06), i + 2)) +
        at(-28, 36, 0.94, totem) +
        put("4 40 0.8, -64 42 0.84, 34 44 0.86", (i) =>
          person(near, ["#a8502a", "#5a7a3a", "#b88a3a"][i]!, { skin: "#b87a50", thing: "spear", hat: "scarf" }),
        ) +
        leaf(-190, 62, -40, 1.2) +
        leaf(-150, 66, -70, 1) +
        leaf(90, 66, -110, 1) +
        leaf(130, 64, -50, 1.2) +
        leaf(-250, 60, -20, 1.3)
      );
    },
  },

  /** A fort in the sands with its beacon. */
  desert: {
    light: "gold",
    paint: (s) => {
      const near = s.plane(0);
      const fort = s.plane(0.14);
      return (
        s.orb(-90, -74, 12) +
        peaks(s.plane(0.78), { color: "#b0785c" }, "-330 0 58 160, -120 0 40 130, 140 0 52 150, 380 0 62 160") +
        s.mist(2, 34, 0.7) +
        land(s.plane(0.56), -8, "#d8a060", { swell: 8, seed: 3, sand: true }) +
        at(-210, -8, 0.4, beacon(s.plane(0.5))) +
        smoke(-210, -50, 70, s.plane(0.4)("#6a5048"), 0.5) +
        land(s.plane(0.3), 4, "#dca25c", { swell: 7, seed: 6, sand: true }) +
        at(-24, 12, 1, wall(fort, -92, 66, 34, { stone: "#c8925c" })) +
        at(-42, 13, 0.66, gate(fort, 92, "", { stone: "#d09a62", tiles: "#7a5240" })) +
        at(36, 13, 1, beacon(fort)) +
        smoke(36, -98, 90, near("#5a4440"), 0.55) +
        put("-108 12 0.9, -6 -22 0.62, 82 14 0.9", () => flag(fort, "#c8321e", 56)) +
        land(s.plane(0.05), 18, "#e2ac66", { swell: 5, seed: 9, sand: true }) +
        s.life(
          put("-150 38 0.76, -92 41 0.82, -30 43 0.86", (i) => camel(near, ["#b8402a", "#3f7a8a", "#8a5a9a"][i])) +
            at(-196, 39, 0.78, person(near, "#f0e2c0", { hat: "scarf", thing: "spear" })) +
            at(88, 44, 0.9, horse(near, "#6a3a28", person(near, "#3f6a9a", { hat: "helmet" }))),
        ) +
        put("-270 54 0.8, 160 56 0.9, 280 50 0.8", (i) => reeds(near, "#a08a48", 22, i + 2))
      );
    },
  },
} as const satisfies Places;
