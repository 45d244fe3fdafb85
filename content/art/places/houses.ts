/** What people have built. Everything stands on (0, 0). */
import { between, horizontal, mix, radial, vertical } from "../paint";
import { at, many, scatter } from "../placing";
import { glow } from "./land";
import { darker, edge, lighter, n, type Tint } from "./light";
import { spots } from "./spots";

/** A tiled roof with raised eaves; its lower edge lies on y = 0. */
export function roof(tint: Tint, width: number, height: number, tiles = "#41606a", snow = false): string {
  const [e, r] = [width / 2, width * 0.27];
  const body = `M${n(-e - 5)} ${n(-height * 0.42)}Q${n(-e * 0.68)} ${n(-height * 0.34)} ${n(-r)} ${n(-height)}H${n(r)}Q${n(e * 0.68)} ${n(-height * 0.34)} ${n(e + 5)} ${n(-height * 0.42)}Q${n(e * 0.86)} 0 ${n(e * 0.7)} 0H${n(-e * 0.7)}Q${n(-e * 0.86)} 0 ${n(-e - 5)} ${n(-height * 0.42)}Z`;
  const rows = Math.max(4, Math.round(width / 8));
  const ribs = many(rows, (i) => {
    const k = (i + 0.5) / rows - 0.5;
    return `M${n(k * 2 * r)} ${n(-height + 2)}Q${n(k * width * 0.66)} ${n(-height * 0.34)} ${n(k * width * 0.84)} -1`;
  });
  return (
    `<path d="${body}" fill="${horizontal(lighter(tint, tiles, 0.3), tint(tiles), darker(tint, tiles, 0.35))}" ${edge(tint)}/>` +
    `<path d="${ribs}" fill="none" stroke="${darker(tint, tiles, 0.5)}" stroke-width="1" stroke-opacity=".6"/>` +
    (snow
      ? `<path d="M${n(-e - 4)} ${n(-height * 0.44)}Q${n(-e * 0.68)} ${n(-height * 0.36)} ${n(-r)} ${n(-height - 1)}H${n(r)}Q${n(e * 0.68)} ${n(-height * 0.36)} ${n(e + 4)} ${n(-height * 0.44)}Q${n(e * 0.6)} ${n(-height * 0.2)} ${n(r)} ${n(-height * 0.62)}Q0 ${n(-height * 0.3)} ${n(-r * 0.9)} ${n(-height * 0.5)}Q${n(-e * 0.6)} ${n(-height * 0.1)} ${n(-e - 4)} ${n(-height * 0.44)}Z" fill="${tint("#fbfdff")}"/>`
      : "") +
    `<path d="M${n(-r - 4)} ${n(-height - 5)}q3 -1 5 3H${n(r - 1)}q2 -4 5 -3l-2 6H${n(-r - 2)}Z" fill="${lighter(tint, tiles, 0.12)}" ${edge(tint, 1)}/>`
  );
}

interface Hall {
  width: number;
  /** Height of one storey without its roof. */
  room?: number;
  storeys?: number;
  tiles?: string;
  wall?: string;
  lamps?: boolean | undefined;
  snow?: boolean;
  /** How much each storey is narrower than the one below. */
  taper?: number;
}

/** A hall or, with many storeys, a tower. */
export function hall(
  tint: Tint,
  { width, room = width * 0.2, storeys = 1, tiles, wall = "#b5432c", lamps, snow, taper = 0.74 }: Hall,
): string {
  const base = room * 0.22;
  let svg = `<path d="M${n(-width * 0.44)} 0v${n(-base)}H${n(width * 0.44)}V0Z" fill="${horizontal(lighter(tint, "#b8a890"), darker(tint, "#b8a890"))}" ${edge(tint, 1)}/>`;
  let [y, w] = [-base, width];
  for (let i = 0; i < storeys; i++) {
    const [half, high] = [w * 0.33, room * (i ? 0.72 : 1)];
    const bays = Math.max(3, Math.round(w / 17) | 1);
    const bay = (2 * half) / bays;
    svg +=
      `<path d="M${n(-half)} ${n(y)}v${n(-high - 2)}H${n(half)}V${n(y)}Z" fill="${horizontal(lighter(tint, wall, 0.16), tint(wall), darker(tint, wall, 0.4))}" ${edge(tint)}/>` +
      `<g fill="${lamps ? vertical("#ffe9a0", "#ffae48") : darker(tint, wall, 0.5)}">${many(bays, (b) => `<rect x="${n(-half + b * bay + bay * 0.2)}" y="${n(y - high * 0.68)}" width="${n(bay * 0.6)}" height="${n(high * (b === (bays - 1) / 2 && !i ? 0.68 : 0.44))}"/>`)}</g>` +
      `<rect x="${n(-half)}" y="${n(y - high - 1)}" width="${n(2 * half)}" height="${n(high * 0.24)}" fill="${darker(tint, wall, 0.6)}" fill-opacity=".75"/>`;
    y -= high;
    const pitch = w * (storeys > 2 ? 0.15 : 0.2);
    svg += at(0, y + 1, 1, roof(tint, w, pitch, tiles, snow));
    y -= pitch * 0.72;
    w *= taper;
  }
  return (
    svg +
    (storeys > 2 ? `<path d="M-2 ${n(y + 2)}L0 ${n(y - width * 0.28)}L2 ${n(y + 2)}Z" fill="${tint("#d8a848")}" ${edge(tint, 0.8)}/>` : "")
  );
}

/** A wall with battlements between two x. */
export function wall(tint: Tint, from: number, to: number, height: number, { stone = "#a08a74", snow = false } = {}): string {
  const tooth = height * 0.26;
  const teeth = Math.round((to - from) / tooth / 1.7);
  const step = (to - from) / teeth;
  const rows = Math.round(height / 8);
  return (
    `<path d="M${from} 0V${-height}${many(teeth, () => `v${n(-tooth)}h${n(step * 0.58)}v${n(tooth)}h${n(step * 0.42)}`)}V0Z" fill="${between(-height, 0, lighter(tint, stone, 0.12), darker(tint, stone, 0.18))}" ${edge(tint)}/>` +
    `<path d="${many(rows, (r) => many(Math.ceil((to - from) / 26), (i) => `M${n(from + i * 26 + (r % 2) * 12)} ${n(-4 - r * 8)}h9`))}" stroke="${darker(tint, stone, 0.4)}" stroke-width="1" stroke-opacity=".5"/>` +
    (snow
      ? `<path d="M${from} ${-height}${many(teeth, () => `m0 ${n(-tooth)}h${n(step * 0.58)}m0 ${n(tooth)}h${n(step * 0.42)}`)}" stroke="${tint("#ffffff")}" stroke-width="3"/>`
      : "")
  );
}

/** The gate of a city or pass, with a hall above its arch. */
export function gate(tint: Tint, width: number, name: string, options: Partial<Hall> & { stone?: string } = {}): string {
  const { stone = "#a08a74", ...rest } = options;
  const [h, a] = [width * 0.42, width * 0.11];
  return (
    at(0, 0, 1, wall(tint, -width / 2, width / 2, h, { stone, snow: !!rest.snow })) +
    `<path d="M${n(-a)} 0V${n(-a * 1.5)}A${n(a)} ${n(a)} 0 0 1 ${n(a)} ${n(-a * 1.5)}V0Z" fill="${rest.lamps ? vertical("#5a2410", "#ffb860") : darker(tint, stone, 0.8)}" ${edge(tint)}/>` +
    at(0, -h - 2, 1, hall(tint, { width: width * 0.86, storeys: 2, ...rest })) +
    (name
      ? `<rect x="${n(-a * 1.2)}" y="${n(-h * 0.92)}" width="${n(a * 2.4)}" height="${n(a * 0.95)}" fill="${tint("#33201c")}" stroke="${tint("#d8a848")}" stroke-width="1"/><text y="${n(-h * 0.92 + a * 0.78)}" font-family="Ma Shan Zheng" font-size="${n(a * 0.9)}" text-anchor="middle" fill="${tint("#ffdf9a")}">${name}</text>`
      : "")
  );
}

/** An open pavilion on stilts. */
export const pavilion = (tint: Tint, lamps = false): string =>
  `<path d="M-40 0V18M-14 0V22M14 0V22M40 0V18" stroke="${darker(tint, "#6a4630")}" stroke-width="4"/>` +
  `<path d="M-52 -5H52V2H-52Z" fill="${tint("#b08058")}" ${edge(tint)}/>` +
  (lamps ? glow(0, -26, 44, "#ffc060", 0.7) : "") +
  `<path d="M-36 -5V-44M-13 -5V-44M13 -5V-44M36 -5V-44" stroke="${tint("#a8382a")}" stroke-width="4.500"/><path d="M-48 -16H-14M14 -16H48M-48 -5V-16M48 -5V-16M-30 -16v11M30 -16v11" stroke="${tint("#c8563a")}" stroke-width="2.200"/>` +
  at(0, -42, 1, roof(tint, 112, 25)) +
  `<path d="M-15 -66H15V-74H-15Z" fill="${tint("#a8382a")}" ${edge(tint, 1)}/>` +
  at(0, -73, 1, roof(tint, 58, 22)) +
  `<circle cy="-100" r="4" fill="${tint("#e3b355")}" ${edge(tint, 1)}/>`;

/** A hanging lantern, 20 high, from its upper end. */
export const lantern = (color = "#e0402a", size = 1): string =>
  at(
    0,
    0,
    size,
    `${glow(0, 11, 24, "#ffb050", 0.75)}<path d="M0 0V4M0 18V25" stroke="#ffd98a" stroke-width="1.200"/><ellipse cy="11" rx="8" ry="7.500" fill="${radial("#fff0b0", ["#ff9a48", 0.45], [color, 1])}" stroke="#5a1410" stroke-width="1"/>`,
  );

/** Lanterns on a cord that sags between two points. */
export function garland([x1, y1]: readonly [number, number], [x2, y2]: readonly [number, number], count: number, size = 0.7): string {
  const sag = Math.abs(x2 - x1) * 0.13;
  return (
    `<path d="M${n(x1)} ${n(y1)}Q${n((x1 + x2) / 2)} ${n((y1 + y2) / 2 + sag * 2)} ${n(x2)} ${n(y2)}" fill="none" stroke="#2a1410" stroke-width="1.200"/>` +
    many(count, (i) => {
      const k = (i + 0.5) / count;
      return at(x1 + (x2 - x1) * k, y1 + (y2 - y1) * k + 4 * sag * k * (1 - k), size, lantern(["#e0402a", "#e8862e", "#d83a58"][i % 3]));
    })
  );
}

/** A stall with a striped awning; `goods` are the colours on its table. */
export const stall = (tint: Tint, cloth: string, goods: readonly string[]): string =>
  `<path d="M-38 0V-50M38 0V-50" stroke="${tint("#6a4226")}" stroke-width="3.500"/>${glow(0, -24, 46, "#ffc468", 0.55)}` +
  `<path d="M-40 -18H40V0H-40Z" fill="${horizontal(lighter(tint, "#9a6236"), darker(tint, "#9a6236"))}" ${edge(tint)}/>` +
  goods
    .map((color, i) => `<circle cx="${n(-33 + (i * 66) / (goods.length - 1))}" cy="-21" r="5" fill="${tint(color)}" ${edge(tint, 1)}/>`)
    .join("") +
  many(
    6,
    (i) =>
      `<path d="M${n(-40 + i * 13.33)} -60L${n(-46 + i * 15.33)} -43a7.660 6 0 0 0 15.330 0L${n(-26.67 + i * 13.33)} -60Z" fill="${i % 2 ? tint("#f6e2b8") : tint(cloth)}" ${edge(tint, 1)}/>`,
  );

/** A soldier's tent. */
export const tent = (tint: Tint, cloth: string): string =>
  `<path d="M-44 0L-38 -24Q-14 -34 0 -56Q14 -34 38 -24L44 0Z" fill="${horizontal(lighter(tint, "#e6d2a6"), tint("#d0b684"), darker(tint, "#b09468"))}" ${edge(tint)}/><path d="M-39 -23Q0 -14 39 -23" fill="none" stroke="${tint(cloth)}" stroke-width="5"/><path d="M-13 0L0 -24L13 0Z" fill="${tint("#4a2a18")}"/><path d="M0 -56v-10l13 4l-13 5" fill="${tint(cloth)}" ${edge(tint, 1)}/>`;

/** A war flag on a pole. */
export const flag = (tint: Tint, cloth: string, height = 60, sign = ""): string =>
  `<path d="M0 0V${-height}" stroke="${tint("#5a3420")}" stroke-width="2.400"/><path d="M1 ${1 - height}q9 -4 17 0t15 -1l-4 ${n(height * 0.2)}l5 ${n(height * 0.2)}q-8 3 -16 0t-17 1Z" fill="${horizontal(lighter(tint, cloth, 0.1), darker(tint, cloth, 0.16))}" ${edge(tint, 1.2)}/>` +
  (sign
    ? `<text x="15" y="${n(-height * 0.68)}" font-family="Ma Shan Zheng" font-size="${n(height * 0.3)}" text-anchor="middle" fill="${tint("#ffe7b0")}">${sign}</text>`
    : "") +
  `<path d="M-2.500 ${-height}L0 ${-height - 8}L2.500 ${-height}Z" fill="${tint("#e3b355")}"/>`;

/** A beacon tower of rammed earth with its fire. */
export const beacon = (tint: Tint, earth = "#c08a58"): string =>
  `<path d="M-27 0L-19 -74H19L27 0Z" fill="${horizontal(lighter(tint, earth, 0.35), tint(earth), darker(tint, earth, 0.45))}" ${edge(tint)}/><path d="M-24 -20H24M-22 -38H22M-21 -56H21" stroke="${darker(tint, earth, 0.4)}" stroke-width="1.200" stroke-opacity=".6"/>` +
  `<path d="M-24 -74v-11h9v5h9v-5h12v5h9v-5h9v11Z" fill="${lighter(tint, earth, 0.1)}" ${edge(tint)}/><path d="M-5 0V-15a5 5 0 0 1 10 0V0Z" fill="${tint("#3a2018")}"/>` +
  `${glow(0, -92, 34, "#ff9a3a", 0.8)}<path d="M-9 -82Q-11 -94 -4 -100Q-3 -95 0 -108Q10 -96 9 -82Z" fill="#ff9a34"/><path d="M-4 -82Q-4 -90 1 -95Q5 -88 4 -82Z" fill="#fff0a8"/>`;

export const hut = (tint: Tint, straw = "#d0a452"): string =>
  `<path d="M-26 0V-20H26V0Z" fill="${horizontal(lighter(tint, "#d8bc90"), darker(tint, "#d8bc90"))}" ${edge(tint)}/><path d="M-6 0V-15H6V0ZM13 -14h7v6h-7Z" fill="${tint("#5a3420")}"/><path d="M-36 -16Q-22 -24 -16 -42H16Q22 -24 36 -16Q0 -11 -36 -16Z" fill="${horizontal(lighter(tint, straw, 0.3), mix(tint(straw), "#000000", 0.18))}" ${edge(tint)}/><path d="M-13 -38L-24 -18M-5 -40L-9 -16M5 -40L8 -16M13 -38L24 -18" stroke="${darker(tint, straw, 0.4)}" stroke-width="1" stroke-opacity=".6"/>`;

/** A stone lion on its plinth, 150 high, drawn finely enough to sit at the very front. */
export function lion(tint: Tint, stone = "#bfa284"): string {
  const [line, fine] = [edge(tint, 3), edge(tint, 2)];
  const round = (color = stone) => horizontal(lighter(tint, color, 0.4), [tint(color), 0.45], darker(tint, color, 0.42));
  const both = (draw: (side: number) => string) => draw(-1) + draw(1);
  const curls = many(13, (i) => {
    const angle = Math.PI * (0.86 + (i * 1.28) / 12);
    const [x, y] = [33 * Math.cos(angle), -100 + 31 * Math.sin(angle)];
    return `<circle cx="${n(x)}" cy="${n(y)}" r="9.500" fill="${round()}" ${fine}/><path d="M${n(x - 4)} ${n(y + 2)}a4.500 4.500 0 1 1 6 2" fill="none" stroke="${darker(tint, stone, 0.55)}" stroke-width="2"/>`;
  });
  return (
    `<path d="M-45 0V-9H-40V-25H-45V-33H45V-25H40V-9H45V0Z" fill="${round("#a88c74")}" ${line}/><path d="M-32 -13H32V-21H-32Z" fill="${darker(tint, "#a88c74", 0.25)}"/><path d="M-26 -17q6.500 -5 13 0t13 0t13 0t13 0" fill="none" stroke="${tint("#f0c860")}" stroke-width="2"/>` +
    both(
      (side) =>
        `<path d="M${side * 14} -33Q${side * 44} -32 ${side * 41} -52Q${side * 36} -70 ${side * 18} -70Z" fill="${round()}" ${line}/>`,
    ) +
    `<path d="M-25 -88Q-30 -50 -22 -33H22Q30 -50 25 -88Z" fill="${round()}" ${line}/>` +
    both(
      (side) =>
        `<path d="M${side * 4} -33V-62Q${side * 13} -70 ${side * 22} -62L${side * 24} -33Z" fill="${round()}" ${fine}/><path d="M${side * 10} -33v-5M${side * 17} -33v-5" stroke="${tint("#2a1410")}" stroke-width="2"/>`,
    ) +
    `<path d="M-25 -73Q0 -58 25 -73L24 -65Q0 -50 -24 -65Z" fill="${tint("#c8321e")}" ${fine}/><circle cy="-58" r="6.500" fill="${vertical("#ffe9a0", "#c88a30")}" ${fine}/><path d="M-4 -57H4M0 -57v4" stroke="${tint("#5a2c14")}" stroke-width="1.600"/>` +
    curls +
    `<path d="M-28 -102Q-28 -126 0 -127Q28 -126 28 -102Q28 -76 0 -74Q-28 -76 -28 -102Z" fill="${round()}" ${line}/>` +
    `<path d="M-17 -90Q0 -84 17 -90Q15 -77 0 -76Q-15 -77 -17 -90Z" fill="#6e1a14" ${fine}/><path d="M-13 -88.500l3 6l3 -5ZM13 -88.500l-3 6l-3 -5Z" fill="#fff6e0"/><path d="M-6 -78Q0 -83 6 -78Z" fill="#e0705a"/>` +
    both(
      (side) =>
        `<ellipse cx="${side * 12}" cy="-104" rx="6.500" ry="6" fill="#fff8e8" ${fine}/><circle cx="${side * 11 - 1}" cy="-103" r="3" fill="#2a1410"/><path d="M${side * 3} -106Q${side * 9} -120 ${side * 26} -119Q${side * 27} -111 ${side * 18} -111Q${side * 10} -111 ${side * 3} -106Z" fill="${lighter(tint, stone, 0.35)}" ${fine}/>`,
    ) +
    both(
      (side) =>
        `<circle cx="${side * 8}" cy="-91" r="8" fill="${lighter(tint, stone, 0.3)}" ${fine}/><path d="M${side * 6} -91h3M${side * 7} -88h3" stroke="${tint("#2a1410")}" stroke-width="1.500"/>`,
    ) +
    `<path d="M-10 -97Q-9 -102 0 -101Q9 -102 10 -97Q5 -92 0 -91Q-5 -92 -10 -97Z" fill="${tint("#5a2c28")}" ${fine}/>`
  );
}

/** Roofs of a town, one behind the other. */
export const roofs = (tint: Tint, foot: number, size: number, seed: number, lamps?: boolean): string =>
  many(17, (i) => {
    const x = (i - 8) * 86 * size + (scatter(i, seed) - 0.5) * 30;
    const tiles = ["#41606a", "#4a5a70", "#5c5a5a"][i % 3]!;
    return at(
      x,
      foot,
      size,
      hall(tint, {
        width: 84 + scatter(i, seed + 1) * 34,
        storeys: i % 4 === 1 ? 2 : 1,
        tiles,
        wall: ["#b5432c", "#c08a5c", "#a8563c"][i % 3]!,
        lamps,
      }),
    );
  });

/** Boards on beams that are let into a cliff. */
export function planks(tint: Tint, path: string): string {
  const points = spots(path) as [number, number][];
  return points
    .slice(1)
    .map(([x, y], i) => {
      const [x0, y0] = points[i]!;
      const beams = Math.round(Math.abs(x - x0) / 17);
      return (
        many(beams, (b) => {
          const [bx, by] = [x0 + ((x - x0) * (b + 0.5)) / beams, y0 + ((y - y0) * (b + 0.5)) / beams];
          return `<path d="M${n(bx)} ${n(by)}v20M${n(bx)} ${n(by - 17)}V${n(by)}" stroke="${tint("#6a4226")}" stroke-width="2.600"/>`;
        }) +
        `<path d="M${x0} ${y0 - 13}L${x} ${y - 13}" stroke="${tint("#8a5a34")}" stroke-width="2"/><path d="M${x0} ${y0}L${x} ${y}" stroke="${tint("#2a1410")}" stroke-width="8"/><path d="M${x0} ${y0 - 1}L${x} ${y - 1}" stroke="${lighter(tint, "#b07c48", 0.15)}" stroke-width="5"/>`
      );
    })
    .join("");
}
