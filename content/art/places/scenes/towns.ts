/** The capital, its halls, and the camps of the army. */
import { horizontal } from "../../paint";
import { at, many, scatter } from "../../placing";
import { flag, garland, gate, hall, roofs, stall, tent } from "../houses";
import { clouds, glow, land, peaks, smoke, weather } from "../land";
import { crane, flight, horse, person } from "../life";
import { darker, edge, lighter, n, REACH, type Tint, type Places } from "../light";
import { pine, reeds } from "../plants";
import { put } from "../spots";

export const towns = {
  /** The capital: its great street, roofs and lanterns before the palace. */
  street: {
    light: "dusk",
    paint: (s) => {
      const [far, town, here] = [s.plane(0.72), s.plane(0.42), s.plane(0.06)];
      const { lamps } = s.light;
      const house = { width: 128, room: 30, lamps, wall: "#b5432c" };
      return (
        clouds(s, "-300 -96 170, 20 -128 190, -70 -74 90") +
        peaks(s.plane(0.85), { color: "#6a6a8a" }, "-330 0 92 170, -120 0 70 140, 160 0 84 150, 400 0 100 190") +
        s.mist(4, 60) +
        at(-190, 0, 0.62, hall(far, { width: 70, storeys: 6, taper: 0.86, lamps })) +
        at(250, 0, 0.7, hall(far, { width: 70, storeys: 5, taper: 0.86, lamps })) +
        roofs(far, 0, 0.5, 3, lamps) +
        s.mist(8, 34, 0.5) +
        at(0, 2, 1, gate(town, 104, "", { lamps, tiles: "#c08a3c" })) +
        roofs(town, 12, 0.72, 5, lamps) +
        land(here, 14, "#b08468", { swell: 0, depth: 46 }) +
        `<path d="M-26 13H26L600 509V1500H-600V509Z" fill="${lighter(here, "#d0a888", 0.1)}" fill-opacity=".8"/><path d="${many(9, (i) => `M${(i - 4) * 6.5} 13L${(i - 4) * 139} 470`)}${many(13, (i) => `M${n(-26 - i * i * 3.4)} ${n(13 + i * i * 2.9)}H${n(26 + i * i * 3.4)}`)}" fill="none" stroke="${darker(here, "#b08468")}" stroke-width="1.200" stroke-opacity=".4"/>` +
        at(-136, 24, 1, hall(here, house)) +
        at(136, 24, 1, hall(here, { ...house, tiles: "#4a5a70" })) +
        at(-268, 30, 1.1, hall(here, { ...house, storeys: 2 })) +
        at(268, 30, 1.1, hall(here, { ...house, storeys: 2 })) +
        s.life(garland([-90, -18], [92, -18], 8, 0.62)) +
        flight(s.plane(0.1), "-74 -92 0.44, -52 -104 0.34, -98 -106 0.3") +
        s.life(
          put("-34 26 0.62, 22 22 0.5, 50 32 0.74, -66 36 0.8, 186 38 0.8, -196 38 0.8", (i) =>
            person(here, ["#3f6f9a", "#d88a3c", "#5c8a5a", "#b8487a", "#7a5a9a", "#c85a3a"][i]!, {
              hat: (["knot", "straw", "scarf", "hair", "knot", "hair"] as const)[i]!,
              thing: i % 3 ? "none" : "lamp",
            }),
          ),
        )
      );
    },
  },

  /** The throne hall, with the officials in their rows. */
  palace: {
    light: "dusk",
    paint: (s) => {
      const [back, middle, near] = [s.plane(0.24), s.plane(0.1), s.plane(0)];
      const pillar = (tint: Tint, width: number) =>
        `<rect x="${-width / 2}" y="${s.top - 70}" width="${width}" height="${70 - s.top}" fill="${horizontal(lighter(tint, "#b8321e", 0.35), [tint("#b8321e"), 0.4], darker(tint, "#b8321e", 0.5))}" ${edge(tint)}/><path d="M${-width * 0.75} 0v${-width * 0.4}h${width * 1.5}V0Z" fill="${tint("#a89c8c")}" ${edge(tint)}/><path d="M${-width / 2} ${-width * 3}q${width / 4} ${-width * 0.5} ${width / 2} 0t${width / 2} 0M${-width / 2} ${-width * 3.5}q${width / 4} ${-width * 0.5} ${width / 2} 0t${width / 2} 0" fill="none" stroke="${tint("#f0c860")}" stroke-width="${width * 0.1}"/>`;
      const throne =
        `<path d="M-50 0V-84H50V0Z" fill="${back("#d8a040")}" ${edge(back, 2)}/><path d="M-43 -5V-77H43V-5Z" fill="${back("#7a1c1c")}"/><path d="M-34 -20q10 -14 20 0t20 0t20 0M-34 -34q10 -14 20 0t20 0t20 0" fill="none" stroke="${back("#e8b850")}" stroke-width="2.500"/><circle cy="-56" r="12" fill="${back("#f0c050")}"/>` +
        `<path d="M-25 2V-26Q-26 -44 -16 -42Q0 -58 16 -42Q26 -44 25 -26V2Z" fill="${horizontal(lighter(middle, "#e8b040", 0.3), darker(middle, "#e8b040"))}" ${edge(middle)}/>` +
        s.life(
          at(0, 2, 0.94, person(middle, "#2c3c6a", { trim: "#f0c860" })) +
            `<path d="M-11 -42H11V-45H-11Z" fill="${middle("#1c1a24")}"/><path d="M-10 -42v6M-6 -42v5M6 -42v5M10 -42v6" stroke="#f0c860" stroke-width="1.200"/>`,
        );
      const burner = `${smoke(0, -26, 50, "#f4e4d0", 0.35)}<path d="M-10 0L-7 -8M10 0L7 -8M-13 -20H13Q12 -6 0 -6Q-12 -6 -13 -20Z" fill="${near("#c08a38")}" ${edge(near)}/>`;
      return (
        `<rect x="${-REACH}" y="${s.top}" width="${2 * REACH}" height="${60 - s.top}" fill="${darker(back, "#7c2c28", 0.1)}"/>` +
        many(
          40,
          (i) =>
            `<path d="M${(i - 20) * 38} ${s.top}h3V10h-3ZM${(i - 20) * 38 + 8} -70h22V-6h-22Z" fill="${darker(back, "#7c2c28", 0.3)}"/>`,
        ) +
        glow(0, -40, 150, "#ffb850", 0.6) +
        `<path d="M-84 14L-70 2H70L84 14ZM-104 24L-88 12H88L104 24Z" fill="${middle("#c8b8a0")}" ${edge(middle)}/>` +
        at(0, 2, 1, throne) +
        put("-104 12 1, 104 12 1, -232 12 1, 232 12 1", () => pillar(middle, 17)) +
        land(near, 20, "#8c4a38", { swell: 0, depth: 50 }) +
        `<path d="M-30 20H30L770 1500H-770Z" fill="${near("#c0321e")}"/><path d="M-27 20L-663 1500M27 20L663 1500" stroke="${near("#f0c860")}" stroke-width="2"/>` +
        [-320, -190, -60, 80]
          .map((x) => `<path d="M${x} ${s.top}H${x + 40}L${x + 170} 40H${x + 90}Z" fill="#ffe0a0" fill-opacity=".1"/>`)
          .join("") +
        s.life(
          put("-66 28 0.74, 66 28 0.74, -82 38 0.86, 84 38 0.86, -146 32 0.8, 150 32 0.8", (i) =>
            person(near, ["#3f6a9a", "#8a3a6a", "#4a8a6a", "#3f6a9a", "#b86a2c", "#4a7a8a"][i]!),
          ),
        ) +
        put("-122 44 0.9, 122 44 0.9", () => burner) +
        put("-190 54 1, 196 54 1", () => pillar(near, 28))
      );
    },
  },

  /** Stalls and lanterns after dark. */
  market: {
    light: "night",
    paint: (s) => {
      const [town, near] = [s.plane(0.34), s.plane(0)];
      const crowd = (foot: number, size: number, count: number, seed: number, tint: Tint) =>
        many(count, (i) =>
          at(
            (i + 0.5 - count / 2) * (640 / count) + (scatter(i, seed) - 0.5) * 22,
            foot + scatter(i, seed + 1) * 4,
            size,
            person(tint, ["#c8503a", "#3f7a9a", "#d89a3c", "#7a5aa0", "#5c9a6a", "#d86a8a"][(i * 5 + seed) % 6]!, {
              hat: (["knot", "hair", "straw", "hair", "scarf"] as const)[(i + seed) % 5]!,
              thing: i % 4 === 1 ? "lamp" : "none",
            }),
          ),
        );
      const sky = (x: number, y: number, size: number) =>
        at(
          x,
          y,
          size,
          `${glow(0, 0, 20, "#ffb050", 0.65)}<path d="M-6 6L-7.500 -6Q0 -13 7.500 -6L6 6Z" fill="#ff9a40"/><path d="M-4 6h8v2h-8Z" fill="#fff0a0"/>`,
        );
      return (
        weather.stars(s.top, -20) +
        s.orb(128, -76, 13) +
        peaks(s.plane(0.8), { color: "#3c4c7a" }, "-300 0 74 160, -60 0 56 130, 230 0 70 160") +
        at(-64, 2, 0.8, hall(s.plane(0.48), { width: 74, storeys: 5, taper: 0.86, lamps: true })) +
        roofs(s.plane(0.5), 2, 0.56, 4, true) +
        s.mist(8, 26, 0.45) +
        roofs(town, 12, 0.82, 8, true) +
        land(near, 14, "#8a6a68", { swell: 0, depth: 70 }) +
        glow(0, 26, 250, "#ff9a40", 0.34) +
        crowd(24, 0.56, 20, 2, s.plane(0.1)) +
        put("-118 34 0.92, -24 34 0.96, 74 34 0.94, -216 34 0.92, 172 34 0.94, 270 34 0.92", (i) =>
          stall(
            near,
            ["#c8402a", "#3f7a6a", "#7a4a90", "#d8862c", "#3f6a9a", "#c8402a"][i]!,
            [
              ["#e8b84a", "#d8503a", "#e8b84a", "#7cb05a", "#e8d8a0"],
              ["#f0e0d0", "#e88aa0", "#8ac0d0", "#f0e0d0"],
              ["#d8503a", "#e8a03a", "#d8503a", "#e8a03a", "#d8503a"],
            ][i % 3]!,
          ),
        ) +
        garland([-300, -44], [-70, -40], 8) +
        garland([-70, -40], [120, -44], 7) +
        garland([120, -44], [320, -40], 7) +
        crowd(47, 0.86, 9, 7, near) +
        sky(-150, -74, 0.9) +
        sky(-106, -92, 0.6) +
        sky(34, -82, 0.8) +
        sky(70, -58, 0.5) +
        sky(180, -88, 0.7) +
        sky(-230, -60, 0.6)
      );
    },
  },

  /** The terrace of the observatory under the stars. */
  stars: {
    light: "night",
    paint: (s) => {
      const [far, near] = [s.plane(0.5), s.plane(0.02)];
      const constellation: readonly (readonly [number, number])[] = [
        [-150, -60],
        [-122, -74],
        [-96, -70],
        [-70, -82],
        [-64, -60],
        [-32, -66],
        [-38, -88],
      ];
      const sphere = `<path d="M-16 0L0 -14L16 0M0 -14V-22" stroke="${near("#c89a4a")}" stroke-width="4" fill="none"/><g fill="none" stroke="${near("#f0c860")}" stroke-width="3"><circle cy="-42" r="21"/><ellipse cy="-42" rx="21" ry="7" transform="rotate(-24 0 -42)"/><ellipse cy="-42" rx="8" ry="21" transform="rotate(18 0 -42)"/></g><circle cy="-42" r="5" fill="${near("#fff0b0")}"/>`;
      return (
        weather.stars(s.top, -10) +
        `<path d="M-500 -130Q-100 -40 420 -160L420 -110Q-60 0 -500 -80Z" fill="#a8c0ff" fill-opacity=".14"/>` +
        `<path d="M${constellation.map((p) => p.join(" ")).join("L")}" fill="none" stroke="#cfe0ff" stroke-width="1" stroke-opacity=".6"/>` +
        constellation.map(([x, y]) => `${glow(x, y, 9, "#cfe0ff", 0.8)}<circle cx="${x}" cy="${y}" r="2.400" fill="#fff"/>`).join("") +
        s.orb(104, -80, 11) +
        peaks(s.plane(0.8), { color: "#3a4a80" }, "-320 0 70 150, -120 0 50 120, 100 0 76 150, 340 0 62 150") +
        s.mist(6, 50, 0.7) +
        roofs(far, 8, 0.5, 6, true) +
        s.mist(14, 26, 0.6) +
        land(s.plane(0.3), 12, "#3c6a5c", { swell: 3 }) +
        put("-170 30 1.1, 176 30 1.06, -216 28 0.8, 226 28 0.8", (i) => pine(s.plane(0.2), i ? "#2c5a5a" : "#34625a")) +
        `<path d="M-126 18H126V60H-126Z" fill="${near("#a8a0b0")}" ${edge(near, 1.4)}/><path d="M-${REACH} 34H${REACH}V1500H-${REACH}Z" fill="${near("#a49cb0")}" ${edge(near, 1.4)}/><path d="${many(40, (i) => `M${(i - 20) * 34} 34l${(i - 20) * 8} 60`)}M-${REACH} 44H${REACH}M-${REACH} 58H${REACH}" stroke="${near("#6a6480")}" stroke-width="1.200" stroke-opacity=".5"/><path d="M-126 18V2M-96 18V2M-66 18V2M66 18V2M96 18V2M126 18V2M-128 4H-64M64 4H128M-128 12H-64M64 12H128" stroke="${near("#d8d0dc")}" stroke-width="4"/>` +
        s.life(at(8, 22, 1, sphere) + at(-38, 30, 0.94, person(near, "#6a4aa0", { thing: "lamp" })) + at(156, 44, 0.8, crane(near)))
      );
    },
  },

  /** A camp of the army, with its fires. */
  camp: {
    light: "dusk",
    paint: (s) => {
      const near = s.plane(0);
      const fire = `${glow(0, -8, 60, "#ff9a3a", 0.8)}<path d="M-16 2L14 -5M16 2L-14 -5" stroke="#3a2018" stroke-width="5" stroke-linecap="round"/><path d="M-10 -3Q-14 -18 -4 -28Q-3 -18 2 -20Q1 -32 6 -36Q16 -16 10 -3Z" fill="#f0661e"/><path d="M-5 -3Q-6 -14 1 -20Q8 -10 5 -3Z" fill="#fff0a0"/>`;
      return (
        s.orb(-100, -32, 16) +
        peaks(s.plane(0.8), { color: "#5a5078" }, "-300 0 84 150, -60 0 56 140, 150 0 90 150, 380 0 74 150") +
        s.mist(4, 44, 0.7) +
        land(s.plane(0.52), -8, "#9a7a58", { swell: 5 }) +
        many(22, (i) =>
          at(
            (i - 11) * 42 + scatter(i, 2) * 12,
            -6 + (i % 3) * 2,
            0.36,
            i % 4 ? tent(s.plane(0.5), "#c0321e") : flag(s.plane(0.5), "#c0321e", 90),
          ),
        ) +
        s.mist(6, 20, 0.5) +
        land(s.plane(0.14), 6, "#a08050", { swell: 3, seed: 4 }) +
        put("-150 14 0.86, -66 12 0.8, 42 14 1.14, 140 14 0.86, -240 14 0.9, 236 14 0.9", (i) =>
          tent(s.plane(0.14), i % 2 ? "#3f6a9a" : "#c0321e"),
        ) +
        put("-108 18 1.1, 92 18 1.2", (i) => flag(s.plane(0.06), i ? "#c0321e" : "#3f6a9a", 70, i ? "帅" : "令")) +
        at(-16, 38, 1, fire) +
        put("-56 40 0.84, -84 44 0.86, 22 42 0.86", (i) =>
          person(near, ["#c0402a", "#4a6a8a", "#6a8a4a"][i]!, { hat: "helmet", thing: i === 1 ? "spear" : "none" }),
        ) +
        at(74, 44, 0.84, horse(near, "#7a4630")) +
        put("-200 54 1, 150 56 1", (i) => reeds(near, "#5a5a34", 24, i))
      );
    },
  },

  /** Inside the commander's tent, at the map of the war. */
  council: {
    light: "dusk",
    paint: (s) => {
      const [back, middle, near] = [s.plane(0.2), s.plane(0.08), s.plane(0)];
      const cloth = (x: number) =>
        `<path d="M${x} ${s.top}H${x + 46}Q${x + 30} -120 ${x + 44} 20H${x + 4}Q${x + 18} -120 ${x} ${s.top}Z" fill="${darker(back, "#b06a48", 0.12)}" fill-opacity=".6"/>`;
      const candle = `${glow(0, -18, 30, "#ffc060", 0.85)}<path d="M-2 0V-13H2V0Z" fill="#fff0c8"/><path d="M-2.500 -13Q0 -22 2.500 -13Z" fill="#ff9a30"/>`;
      const rack = `<path d="M-30 0V-40M30 0V-40M-34 -32H34M-34 -12H34" stroke="${middle("#5a2c1c")}" stroke-width="4"/>${many(5, (i) => `<path d="M${i * 12 - 24} 2V-58" stroke="${middle("#8a5a34")}" stroke-width="2.200"/><path d="M${i * 12 - 28} -56L${i * 12 - 24} -72L${i * 12 - 20} -56Z" fill="${middle("#dcdcd8")}" ${edge(middle, 1)}/>`)}`;
      return (
        `<rect x="${-REACH}" y="${s.top}" width="${2 * REACH}" height="${60 - s.top}" fill="${darker(back, "#c07a50", 0.1)}"/>` +
        many(24, (i) => cloth(i * 64 - REACH)) +
        `<path d="M-58 -104H58V-30H-58Z" fill="${back("#ecd8a8")}" ${edge(back, 2)}/><path d="M-50 -50Q-30 -78 -14 -62T18 -70T50 -86" fill="none" stroke="${back("#5a90a0")}" stroke-width="5"/><path d="M-46 -88l7 -11l7 11ZM-34 -84l6 -9l6 9ZM20 -44l7 -11l7 11Z" fill="${back("#7a8a5a")}"/><path d="M-10 -44q14 -12 26 -40" stroke="${back("#c8321e")}" stroke-width="2.500" stroke-dasharray="5 3" fill="none"/><path d="M12 -92l8 8m0 -8l-8 8" stroke="${back("#c8321e")}" stroke-width="2.500"/><path d="M-64 -106H64M-62 -29H62" stroke="${back("#6a3420")}" stroke-width="4"/>` +
        put("-96 8 1.5, 96 8 1.5, -250 8 1.5, 250 8 1.5", (i) =>
          flag(middle, i % 2 ? "#3f6a9a" : "#c0321e", 74, ["帅", "令", "蜀", "吴"][i]),
        ) +
        at(-172, 8, 1, rack) +
        at(176, 8, 1, rack) +
        glow(0, -14, 170, "#ffb050", 0.5) +
        land(near, 8, "#8a3c2c", { swell: 0, depth: 60 }) +
        s.life(
          put("-48 16 1, -20 12 0.96, 20 12 0.96, 50 16 1", (i) =>
            person(middle, ["#3f6a9a", "#e8e2d0", "#4a8a5a", "#b8402a"][i]!, { hat: i === 1 ? "knot" : "helmet" }),
          ),
        ) +
        `<path d="M-72 12H72L84 28H-84Z" fill="${lighter(near, "#a86a3c", 0.2)}" ${edge(near, 1.6)}/><path d="M-84 28H84V36H-84ZM-76 36V56h9V36ZM67 36V56h9V36Z" fill="${near("#7a4426")}" ${edge(near, 1.6)}/><path d="M-50 14H46L54 26H-58Z" fill="${near("#f2e2b8")}" ${edge(near, 1)}/><path d="M-40 24Q-14 14 8 20T44 17" stroke="${near("#5a90a0")}" stroke-width="2.500" fill="none"/>` +
        put("-24 22 0.3, 6 19 0.3, 30 23 0.3", (i) => flag(near, i % 2 ? "#3f6a9a" : "#c0321e", 52)) +
        at(-66, 19, 0.9, candle) +
        at(66, 19, 0.9, candle)
      );
    },
  },
} as const satisfies Places;
