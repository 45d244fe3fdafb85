/** What grows in a place. Everything stands on (0, 0). */
import { horizontal, mix } from "../paint";
import { at, many, scatter } from "../placing";
import { darker, edge, lighter, n, type Tint } from "./light";

/** A crown of round tufts, the light on its upper left. */
function crown(
  tint: Tint,
  color: string,
  tufts: readonly (readonly [x: number, y: number, r: number])[],
  bright = 0.4,
  line = 2.4,
): string {
  const round = (grow: number, dx: number, dy: number) =>
    tufts.map(([x, y, r]) => `<circle cx="${n(x + dx * r)}" cy="${n(y + dy * r)}" r="${n(r * grow)}"/>`).join("");
  return (
    `<g fill="${darker(tint, color, 0.28)}" ${edge(tint, line)}>${round(1, 0, 0)}</g><g fill="${darker(tint, color, 0.28)}">${round(1, 0, 0)}</g>` +
    `<g fill="${tint(color)}">${round(0.82, -0.1, -0.14)}</g><g fill="${lighter(tint, color, bright)}">${round(0.44, -0.3, -0.36)}</g>`
  );
}

/** A blossoming or leafy tree, 90 high. With `fine` above 1 it can stand large at the front. */
export function tree(tint: Tint, color: string, seed = 1, blossom = "", fine = 1): string {
  const lean = (scatter(seed, 1) - 0.5) * 18;
  const count = 8 * fine;
  const tufts = Array.from({ length: count }, (_, i): [number, number, number] => {
    const far = Math.sqrt((i + 0.6) / count);
    return [
      lean + Math.cos(i * 2.4 + seed) * far * 38,
      -64 + Math.sin(i * 2.4 + seed) * far * 22,
      (13 + scatter(i, seed) * 6) / fine ** 0.42,
    ];
  });
  // The outermost tufts lie below the others.
  tufts.reverse();
  return (
    `<path d="M-6 0Q-2 -18 ${n(lean * 0.5 - 4)} -40L${n(lean - 20)} -58L${n(lean * 0.6)} -46L${n(lean + 4)} -64L${n(lean * 0.7 + 6)} -44L${n(lean + 24)} -58L${n(lean * 0.5 + 5)} -36Q3 -16 8 0Z" fill="${horizontal(lighter(tint, "#6a4032"), darker(tint, "#6a4032"))}" ${edge(tint, 1.4 / fine ** 0.6)}/>` +
    crown(tint, color, tufts, fine > 1 ? 0.26 : 0.4, 2.4 / fine ** 0.6) +
    (blossom
      ? many(34 * fine * fine, (i) => {
          // White above and to the left, red where the shade lies.
          const [x, y, r] = tufts[(i * 7) % count]!;
          const [dx, dy] = [(scatter(i, seed + 2) - 0.5) * 1.7, (scatter(i, seed + 3) - 0.5) * 1.7];
          const fill = dx + dy > 0.25 ? darker(tint, mix(color, "#c02050", 0.4), 0.05) : tint(blossom);
          return `<circle cx="${n(x + dx * r)}" cy="${n(y + dy * r)}" r="${n((1.1 + (i % 3) * 0.6) / fine ** 0.7)}" fill="${fill}"/>`;
        })
      : "")
  );
}

/** Five petals; it is 12 wide. */
const flower = (tint: Tint, color: string): string =>
  `<g fill="${tint(color)}" ${edge(tint, 0.9)}>${many(5, (i) => `<circle cx="${n(3.3 * Math.sin(i * 1.257))}" cy="${n(-3.3 * Math.cos(i * 1.257))}" r="2.700"/>`)}</g><circle r="2.300" fill="${tint("#fff4f0")}"/><circle r="1.200" fill="${tint("#c83a5a")}"/>`;

/** A blossoming branch at the very front that reaches 150 to the right and hangs a little. */
export const branch = (tint: Tint, color = "#f7a0b6"): string => {
  const along = (k: number): [number, number] => [k * 150, 26 * Math.sin(k * 2.6) - 6 * k];
  const bough = Array.from({ length: 13 }, (_, i) => along(i / 12));
  const under = bough.map(([x, y], i) => `${n(x)} ${n(y + 7 * (1 - i / 12.5))}`).reverse();
  const twigs = [0.22, 0.4, 0.56, 0.72, 0.86].map((k, i) => {
    const [x, y] = along(k);
    const [dx, dy] = [24 - i * 2, i % 2 ? -19 : 22];
    return { x, y, dx, dy };
  });
  const bark = horizontal(darker(tint, "#6a4032"), lighter(tint, "#7a4a38", 0.12));
  return (
    `<path d="${twigs.map(({ x, y, dx, dy }) => `M${n(x)} ${n(y + 2)}q${n(dx * 0.6)} ${n(dy * 0.2)} ${dx} ${dy}`).join("")}" fill="none" stroke="${tint("#4a2a24")}" stroke-width="2.600" stroke-linecap="round"/>` +
    `<path d="M${bough.map(([x, y]) => `${n(x)} ${n(y)}`).join("L")}L${under.join("L")}Z" fill="${bark}" ${edge(tint, 1.3)}/>` +
    many(34, (i) => {
      const { x, y, dx, dy } = twigs[i % 5]!;
      const k = 0.3 + scatter(i, 4) * 0.9;
      const [px, py] = i % 3 ? [x + dx * k, y + dy * k] : along(0.15 + scatter(i, 5) * 0.87);
      const place = `translate(${n(px + (scatter(i, 6) - 0.5) * 13)} ${n(py + (scatter(i, 7) - 0.5) * 13)}) rotate(${i * 31}) scale(${n(0.75 + scatter(i, 8) * 0.5)})`;
      return `<g transform="${place}">${i % 6 === 5 ? `<circle r="2.600" fill="${tint("#e86a88")}" ${edge(tint, 0.9)}/>` : flower(tint, i % 2 ? color : "#fbc0ce")}</g>`;
    })
  );
};

/** A pine with flat storeys of needles, 90 high. */
export const pine = (tint: Tint, color = "#3d6a50", snow = false): string =>
  `<path d="M-4 0Q2 -30 -2 -80H2Q7 -30 5 0Z" fill="${tint("#5e3c2c")}" ${edge(tint)}/>` +
  [
    [-4, -22, 34],
    [6, -38, 28],
    [-3, -56, 23],
    [2, -74, 15],
  ]
    .map(
      ([x, y, w]) =>
        `<path d="M${x! - w!} ${y}Q${x! - w! * 0.8} ${y! - 9} ${x! - w! * 0.4} ${y! - 10}Q${x!} ${y! - 24} ${x! + w! * 0.4} ${y! - 10}Q${x! + w! * 0.9} ${y! - 8} ${x! + w!} ${y! + 1}Q${x!} ${y! + 7} ${x! - w!} ${y}Z" fill="${horizontal(lighter(tint, color, 0.25), darker(tint, color, 0.35))}" ${edge(tint)}/>` +
        (snow
          ? `<path d="M${x! - w! * 0.94} ${y! - 2}Q${x! - w! * 0.8} ${y! - 10} ${x! - w! * 0.4} ${y! - 11}Q${x!} ${y! - 25} ${x! + w! * 0.4} ${y! - 11}Q${x! + w! * 0.8} ${y! - 9} ${x! + w! * 0.9} ${y! - 3}Q${x! + w! * 0.4} ${y! - 7} ${x! + w! * 0.2} ${y! - 3}Q${x! - w! * 0.2} ${y! - 9} ${x! - w! * 0.94} ${y! - 2}Z" fill="${tint("#ffffff")}"/>`
          : ""),
    )
    .join("");

/** A stalk of bamboo that leaves the picture above. */
export function bamboo(tint: Tint, width: number, seed: number, height = 260, color = "#6fa04a"): string {
  const joint = width * 4.6;
  const lean = (scatter(seed, 4) - 0.5) * 0.1;
  const leaf = (x: number, y: number, angle: number, size: number) =>
    `<path d="M0 0Q${n(size * 0.4)} ${n(-size * 0.13)} ${n(size)} 0Q${n(size * 0.4)} ${n(size * 0.17)} 0 0Z" transform="translate(${n(x)} ${n(y)}) rotate(${n(angle)})"/>`;
  const leaves = many(12, (i) => {
    const y = -height * (0.22 + 0.75 * scatter(i, seed));
    const side = i % 2 ? 1 : -1;
    return many(3, (j) =>
      leaf(lean * -y + side * width * 0.5, y, side > 0 ? 8 + j * 24 : 172 - j * 24, width * (2 + scatter(i + j, seed) * 1.5)),
    );
  });
  return (
    `<g transform="skewX(${n(-lean * 57)})"><rect x="${n(-width / 2)}" y="${-height}" width="${n(width)}" height="${height + 6}" fill="${horizontal(lighter(tint, color, 0.5), [tint(color), 0.45], darker(tint, color, 0.45))}" ${width > 5 ? edge(tint, 1.2) : ""}/>` +
    `<path d="${many(Math.floor(height / joint), (i) => `M${n(-width * 0.58)} ${n(-joint * (i + 0.4 + scatter(seed, 2) * 0.5))}h${n(width * 1.16)}`)}" stroke="${darker(tint, color, 0.5)}" stroke-width="${n(Math.max(1, width * 0.16))}"/></g>` +
    `<g fill="${darker(tint, color, 0.12)}" ${width > 5 ? edge(tint, 0.8) : ""}>${leaves}</g>`
  );
}

/** Reeds or grass at the very front. */
export const reeds = (tint: Tint, color = "#5a7040", height = 34, seed = 1, plume = ""): string =>
  many(11, (i) => {
    const [x, h, bend] = [
      (i - 5) * 4 + scatter(i, seed) * 4,
      height * (0.55 + scatter(i, seed + 1) * 0.5),
      (scatter(i, seed + 2) - 0.3) * 16,
    ];
    return (
      `<path d="M${n(x - 1.4)} 2Q${n(x)} ${n(-h * 0.6)} ${n(x + bend)} ${n(-h)}Q${n(x + 2.4)} ${n(-h * 0.5)} ${n(x + 1.6)} 2Z" fill="${i % 2 ? tint(color) : darker(tint, color, 0.25)}"/>` +
      (plume && i % 3 === 0
        ? `<ellipse cx="${n(x + bend)}" cy="${n(-h)}" rx="1.900" ry="6" transform="rotate(${n(bend)} ${n(x + bend)} ${n(-h)})" fill="${tint(plume)}"/>`
        : "")
    );
  });

export const palm = (tint: Tint, seed = 1, color = "#4c8a4a"): string => {
  const lean = (scatter(seed, 1) - 0.4) * 34;
  const leaves = many(9, (i) => {
    const angle = -200 + i * 27.5;
    return `<g transform="translate(${n(lean)} -78) rotate(${n(angle)})"><path d="M0 0Q20 -13 42 4Q20 -2 0 4Z" fill="${i % 2 ? tint(color) : lighter(tint, color, 0.25)}" ${edge(tint, 1)}/></g>`;
  });
  return `<path d="M-4 0Q${n(lean * 0.2)} -40 ${n(lean - 2)} -78h5Q${n(lean * 0.3 + 6)} -40 5 0Z" fill="${horizontal(lighter(tint, "#8a6440"), darker(tint, "#8a6440"))}" ${edge(tint)}/>${leaves}`;
};

/** Lotus leaves on water, some with a flower. */
export const lotus = (tint: Tint, seed = 1): string =>
  many(7, (i) => {
    const [x, y, r] = [(scatter(i, seed) - 0.5) * 96, (scatter(i, seed + 1) - 0.5) * 17, 8 + scatter(i, seed + 2) * 7];
    return (
      `<path d="M${n(x)} ${n(y)}L${n(x + r)} ${n(y - r * 0.12)}A${n(r)} ${n(r * 0.36)} 0 1 0 ${n(x + r * 0.9)} ${n(y + r * 0.16)}Z" fill="${i % 2 ? tint("#5c9a66") : tint("#7cb070")}" ${edge(tint, 1)}/>` +
      (i % 3 === 1
        ? at(
            x - r * 0.3,
            y - 3,
            1,
            `<path d="M0 0Q-9 -4 -8 -12Q-3 -10 0 -3Q3 -10 8 -12Q9 -4 0 0Z" fill="${tint("#f08aa8")}" ${edge(tint, 0.9)}/><path d="M0 0Q-5 -8 0 -16Q5 -8 0 0Z" fill="${tint("#ffc4d4")}" ${edge(tint, 0.9)}/>`,
          )
        : "")
    );
  });
