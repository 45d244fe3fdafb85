/** Mountains, and what people dare to build there. */
import { at } from "../../placing";
import { gate, hall, lantern, planks, wall } from "../houses";
import { clouds, cloudSea, glow, land, peaks } from "../land";
import { crane, flight, horse, person } from "../life";
import { edge, type Places } from "../light";
import { pine } from "../plants";
import { put } from "../spots";

export const heights = {
  /** A gate in a snowed-in pass. */
  pass: {
    light: "snow",
    paint: (s) => {
      const rock = { color: "#5e7086", snow: true };
      const [wallTint, near] = [s.plane(0.2), s.plane(0)];
      const { lamps } = s.light;
      return (
        peaks(s.plane(0.78), rock, "-300 0 112 150, -70 0 96 120, 110 0 122 140, 330 0 108 160") +
        s.mist(4, 60, 0.8) +
        peaks(s.plane(0.46), rock, "-176 10 128 116, 170 10 134 118, -400 10 110 150, 410 10 116 150") +
        s.mist(10, 34, 0.7) +
        `<g transform="translate(-50 12) skewY(14)">${wall(wallTint, -150, 0, 34, { snow: true })}</g><g transform="translate(50 12) skewY(-14)">${wall(wallTint, 0, 150, 34, { snow: true })}</g>` +
        at(0, 14, 1, gate(wallTint, 112, "", { snow: true, lamps })) +
        land(s.plane(0.08), 13, "#e6eef4", { swell: 3, depth: 60 }) +
        `<path d="M-9 12H9Q24 34 -10 48T-40 120L-540 1500H560L60 120Q40 60 44 46T9 12Z" fill="${near("#b8c6d4")}" fill-opacity=".75"/>` +
        put("-96 24 0.8, -140 34 1, 104 26 0.84, 146 36 1.06, -232 32 1, 236 30 1", () => pine(s.plane(0.05), "#3c6258", true)) +
        at(36, 40, 0.86, horse(near, "#7a4a34", person(near, "#c8321e", { hat: "helmet" }))) +
        put("-28 30 0.6, -48 34 0.66", () => person(near, "#4a5a7a", { hat: "helmet", thing: "spear" }))
      );
    },
  },

  /** The plank road to Shu. */
  cliffs: {
    light: "day",
    paint: (s) => {
      const [tower, near] = [s.plane(0.22), s.plane(0)];
      const stone = { color: "#6c8478", steep: 1 };
      return (
        clouds(s, "-320 -84 150, -20 -92 130") +
        peaks(s.plane(0.8), stone, "-300 60 170 60, -190 60 142 50, -60 60 176 46, 40 60 150 44, 170 60 182 60, 330 60 160 60") +
        s.mist(30, 70, 0.85) +
        peaks(s.plane(0.45), stone, "-250 90 200 66, -112 90 166 54, 104 90 190 66, 260 90 210 80") +
        `<path d="M64 -76Q62 -20 68 60h8Q70 -20 72 -78Z" fill="#fff" fill-opacity=".8"/>` +
        s.mist(56, 60, 0.9) +
        peaks(tower, { ...stone, color: "#7a7a64" }, "0 130 176 104") +
        at(0, -18, 0.72, gate(tower, 100, "", { stone: "#a09078" })) +
        peaks(s.plane(0.16), { ...stone, color: "#6a6c50" }, "-330 150 330 170, 340 150 330 170") +
        peaks(s.plane(0.05), { ...stone, color: "#74684c" }, "-190 150 236 168, 200 150 240 170") +
        planks(near, "-330 40, -200 30, -120 14, -38 -4") +
        planks(near, "38 -4, 110 18, 190 30, 330 36") +
        put("-178 26 0.74, -146 18 0.72, 150 23 0.74", (i) =>
          person(near, ["#3f7a5a", "#b8502a", "#4a6a9a"][i]!, { hat: i ? "straw" : "helmet", thing: i ? "pole" : "spear" }),
        ) +
        at(-94, 8, 0.58, horse(near, "#8a5a3c")) +
        put("-180 -82 0.52, -152 -60 0.4, 186 -86 0.54, 160 -62 0.42", () => pine(s.plane(0.04))) +
        flight(near, "-66 -62 0.46, -44 -74 0.36, 92 -44 0.5") +
        s.mist(80, 50, 0.8)
      );
    },
  },

  /** A temple above a sea of clouds, with the pine and the crane of a long life. */
  summit: {
    light: "dawn",
    paint: (s) => {
      const near = s.plane(0);
      const stone = { color: "#6c7c84", steep: 0.9 };
      return (
        s.orb(-84, -70, 15) +
        peaks(s.plane(0.8), stone, "-330 20 100 60, -210 20 74 50, -60 20 62 50, 110 20 92 50, 300 20 108 60") +
        cloudSea(s, -6, 17, 3) +
        peaks(s.plane(0.5), stone, "-250 40 104 66, 156 40 122 66, 390 40 110 66") +
        at(156, -76, 0.46, hall(s.plane(0.46), { width: 64, storeys: 4, taper: 0.86 })) +
        cloudSea(s, 9, 20, 8) +
        peaks(s.plane(0.14), { color: "#74745c", steep: 1 }, "0 90 112 96, -420 90 120 110, 400 90 120 110") +
        at(2, -19, 0.8, hall(s.plane(0.12), { width: 92, storeys: 2, room: 17 })) +
        put("-46 -10 0.62, 52 -8 0.6", () => pine(s.plane(0.08))) +
        cloudSea(s, 42, 24, 5) +
        peaks(near, { color: "#6c5e48", steep: 0.6 }, "-150 120 96 120, 176 120 88 120, -380 120 90 120") +
        put("-164 28 1, 196 36 0.9", () => pine(near)) +
        at(-122, 34, 0.82, crane(near)) +
        at(164, 38, 0.82, person(near, "#e8e4d8", { trim: "#3f7a8a" })) +
        flight(near, "62 -50 0.56, 88 -64 0.44, -74 -30 0.5")
      );
    },
  },

  /** Adits in a gorge where ore shines. */
  mine: {
    light: "dusk",
    paint: (s) => {
      const near = s.plane(0);
      const rock = s.plane(0.12);
      const gem = (color: string) =>
        `${glow(0, -12, 28, color, 0.7)}${[
          [-26, 0.7],
          [28, 0.66],
          [0, 1],
        ]
          .map(
            ([a, z]) =>
              `<g transform="rotate(${a}) scale(${z})"><path d="M-5 0L-7 -22L0 -32L7 -22L5 0Z" fill="${color}" ${edge(near, 1.3)}/><path d="M-4 -1L-5.500 -21L0 -30V-1Z" fill="#fff" fill-opacity=".55"/></g>`,
          )
          .join("")}`;
      const adit = `${glow(0, -18, 46, "#ffb050", 0.5)}<path d="M-21 0V-38H21V0Z" fill="#2a1410"/><path d="M-16 0V-30H16V0Z" fill="#ff9a40" fill-opacity=".35"/><path d="M-24 2V-40h7V2ZM17 2V-40h7V2ZM-29 -38V-46H29V-38Z" fill="${near("#a06a3c")}" ${edge(near, 1.4)}/>${at(0, -36, 0.5, lantern())}`;
      return (
        peaks(s.plane(0.8), { color: "#7a5a6a" }, "-300 0 94 150, -40 0 70 130, 220 0 98 150") +
        s.mist(6, 50, 0.7) +
        peaks(s.plane(0.42), { color: "#96684e", steep: 0.5 }, "-220 20 122 110, -20 20 96 96, 180 20 126 110, 380 20 110 120") +
        s.mist(14, 30, 0.5) +
        peaks(rock, { color: "#a8744e", steep: 0.85 }, "-96 28 112 84, 70 28 124 92, 240 28 104 90, -270 28 108 96") +
        put("-84 27 0.94, 64 27 1.04, -250 27 0.9, 236 27 0.9", () => adit) +
        land(s.plane(0.04), 26, "#b8885a", { swell: 2 }) +
        s.life(
          put("-136 34 0.8, -34 32 0.6, 16 34 0.5, 112 36 0.9, 190 34 0.7", (i) =>
            gem(["#5fe0d0", "#ffd45a", "#c78cff", "#ff7a9a", "#5fe0d0"][i]!),
          ) +
            at(
              -30,
              46,
              0.86,
              `<path d="M-20 -20H20L15 0H-15Z" fill="${near("#8a5628")}" ${edge(near, 1.5)}/><circle cx="-10" cy="1" r="5" fill="${near("#3a302c")}"/><circle cx="10" cy="1" r="5" fill="${near("#3a302c")}"/>${at(-7, -18, 0.5, gem("#5fe0d0"))}${at(8, -18, 0.5, gem("#ffd45a"))}`,
            ) +
            put("4 46 0.86, -66 46 0.84, 36 44 0.8", (i) =>
              person(near, ["#3f6a9a", "#c8703a", "#5a8a5a"][i]!, { hat: "straw", thing: i === 2 ? "pole" : "none" }),
            ),
        )
      );
    },
  },
} as const satisfies Places;
