/** What a place lies in: rock, hills, sand, fields, water, and the weather above them. */
import { between, mix, radial } from "../paint";
import { many, scatter } from "../placing";
import { darker, lighter, n, REACH, type Scene, type Tint } from "./light";
import { spots } from "./spots";

type Point = readonly [number, number];
const line = (points: readonly Point[]): string => points.map(([x, y]) => `${n(x)} ${n(y)}`).join("L");

interface Rock {
  color: string;
  /** From a broad mountain (0) to a pillar of stone (1). */
  steep?: number;
  snow?: boolean;
}

/** One mountain that stands on y = `foot`, its left side in the light. */
export function peak(tint: Tint, [x, foot, height, reach]: readonly number[], { color, steep = 0, snow }: Rock): string {
  const seed = x! * 0.37 + height!;
  const steps = 12;
  const side = (way: number): Point[] =>
    Array.from({ length: steps + 1 }, (_, i) => {
      const k = i / steps;
      const broad = (1 - k) ** 1.15;
      const pillar = 0.62 * (1 - k ** 3.2) ** 0.6 + 0.38 * (1 - k) ** 4;
      const rough = (scatter(i, seed + way) - 0.5) * 0.13 * Math.sin(k * Math.PI);
      return [x! + way * reach! * (broad + (pillar - broad) * steep + rough), foot! - k * height!];
    });
  const [left, right] = [side(-1), side(1).reverse()];
  const seam: Point[] = left
    .map(([, y], i): Point => [x! + reach! * (1 - i / steps) * (0.1 + 0.42 * (scatter(i, seed) - 0.62)), y])
    .reverse();
  const capped = Math.round(steps * 0.55);
  const cap = [...left.slice(capped), ...right.slice(0, steps - capped + 1)];
  const ragged = many(5, (i) => {
    const share = i / 5 + 0.1;
    const [a, b] = [cap[0]!, cap.at(-1)!];
    return `L${n(b[0] + (a[0] - b[0]) * share)} ${n(a[1] + (i % 2 ? -0.05 : 0.13) * height!)}`;
  });
  const fade = (top: string, share: number) => between(foot! - height!, foot!, top, [tint(mix(color, "#ffffff", 0.1)), share], tint(color));
  return (
    `<path d="M${line([...left, ...right])}Z" fill="${fade(darker(tint, color, 0.22), 0.9)}"/>` +
    `<path d="M${line([...left, ...seam])}Z" fill="${between(foot! - height!, foot!, [lighter(tint, color, 0.45), 0, 0.9], [lighter(tint, color, 0.3), 1, 0])}"/>` +
    (snow
      ? `<path d="M${line(cap)}${ragged}Z" fill="${tint("#c3d3e2")}"/><path d="M${line([...left.slice(capped), ...seam.slice(0, steps - capped + 1)])}Z" fill="${tint("#ffffff")}"/>`
      : "")
  );
}

/** Mountains side by side: "x foot height half-the-width, ...". */
export const peaks = (tint: Tint, rock: Rock, places: string): string =>
  spots(places)
    .map((one) => peak(tint, one, rock))
    .join("");

/** Rolling land from y = `top` down; `swell` is how high it rolls. */
export function land(tint: Tint, top: number, color: string, { swell = 6, seed = 1, depth = 60, sand = false } = {}): string {
  const step = 40;
  const at = (x: number): number => top - swell * (Math.sin(x * 0.011 + seed * 2.1) + 0.5 * Math.sin(x * 0.027 + seed * 5.3));
  const ridge = Array.from({ length: (2 * REACH) / step + 1 }, (_, i): Point => [i * step - REACH, at(i * step - REACH)]);
  const body = `M${line(ridge)}V1500H${-REACH}Z`;
  return (
    `<path d="${body}" fill="${between(top - swell, top + depth, lighter(tint, color), [tint(color), 0.35], darker(tint, color, sand ? 0.2 : 0.42))}"/>` +
    `<path d="M${line(ridge)}" fill="none" stroke="${lighter(tint, color, 0.5)}" stroke-width="1.2" stroke-opacity=".7"/>`
  );
}

/** Water from y = `top` on, with the sky's light on its ripples. */
export function water(scene: Scene, top: number, color: string, glitter = 0): string {
  const { bright, air } = scene.light;
  const near = scene.plane(0.05);
  return (
    `<rect x="${-REACH}" y="${top}" width="${2 * REACH}" height="1500" fill="${between(top, top + 70, mix(air, bright, 0.3), [mix(air, near(color), 0.6), 0.3], near(mix(color, "#0a1420", 0.25)))}"/>` +
    many(110, (i) => {
      const k = scatter(i, 2) ** 1.4;
      const [x, y, w] = [(scatter(i, 1) - 0.5) * 1300, top + 2 + k * 90, 8 + k * 34];
      return `<path d="M${n(x)} ${n(y)}q${n(w / 4)} -1.500 ${n(w / 2)} 0t${n(w / 2)} 0" fill="none" stroke="${i % 3 ? bright : near(mix(color, "#000000", 0.3))}" stroke-width="${n(0.6 + k)}" stroke-opacity="${i % 3 ? 0.42 : 0.3}"/>`;
    }) +
    (glitter
      ? many(26, (i) => {
          const w = 5 + scatter(i, 5) * 16 + i;
          return `<rect x="${n(glitter - w / 2 + (scatter(i, 6) - 0.5) * 14)}" y="${n(top + 1 + i * 2.4)}" width="${n(w)}" height="1.300" rx=".7" fill="${bright}" fill-opacity=".75"/>`;
        })
      : "")
  );
}

/** Long banks of cloud: "x y width, ...". */
export function clouds(scene: Scene, places: string): string {
  const { bright, air } = scene.light;
  return (
    spots(places)
      // Of one that stands higher, only a bar would show.
      .filter(([, y = 0, width = 100]) => y > scene.top + width * 0.09)
      .map(([x = 0, y = 0, width = 100]) => {
        const h = width * 0.09;
        const puffs = spots("0.2 0.5 1, 0.36 0 1.5, 0.52 -0.3 1.8, 0.7 0.2 1.3, 0.84 0.6 0.8").map(
          ([along, up, size]) => `<circle cx="${n(x + width * along!)}" cy="${n(y + h * up!)}" r="${n(h * size!)}"/>`,
        );
        const fill = between(y - h * 2, y + h * 1.6, mix(bright, "#ffffff", 0.3), [mix(air, bright, 0.4), 0.8], air);
        return `<g fill="${fill}">${puffs.join("")}<rect x="${n(x)}" y="${n(y + h * 0.3)}" width="${n(width)}" height="${n(h * 1.3)}" rx="${n(h * 0.65)}"/></g>`;
      })
      .join("")
  );
}

/** A sea of clouds, seen from above. */
export function cloudSea(scene: Scene, foot: number, size: number, seed: number): string {
  const { bright, air, dark } = scene.light;
  const puffs = many(Math.round((2 * REACH) / size / 1.1), (i) => {
    const r = size * (0.6 + scatter(i, seed) * 0.75);
    return `<circle cx="${n((i + 0.5) * size * 1.1 - REACH)}" cy="${n(foot + size * 0.7 * scatter(i, seed + 1))}" r="${n(r)}"/>`;
  });
  return `<g fill="${between(foot - size * 1.1, foot + size * 1.8, mix(bright, "#ffffff", 0.5), [mix(air, bright, 0.35), 0.5], mix(air, dark, 0.16))}">${puffs}<rect x="${-REACH}" y="${n(foot + size * 0.6)}" width="${2 * REACH}" height="1500"/></g>`;
}

/** Things in the air, from y = `top` to `foot`; `gap` is how far apart they are. */
function drift(gap: number, top: number, foot: number, draw: (x: number, y: number, i: number) => string): string {
  return many(Math.round((2 * REACH * (foot - top)) / gap ** 2), (i) =>
    draw((scatter(i, gap) - 0.5) * 2 * REACH, top + scatter(i, gap + 1) * (foot - top), i),
  );
}

const dots = (gap: number, size: number, colors: readonly string[]) => (top: number, foot: number) =>
  drift(
    gap,
    top,
    foot,
    (x, y, i) => `<circle cx="${n(x)}" cy="${n(y)}" r="${n(size * (0.6 + (i % 5) * 0.3))}" fill="${colors[i % colors.length]}"/>`,
  );

export const weather = {
  snow: dots(38, 1.1, ["#ffffff"]),
  embers: dots(46, 1, ["#ffd070", "#ff7a34"]),
  stars: dots(36, 0.7, ["#eaf2ff", "#8ea4d8", "#c4d2f4"]),
  rain: (top: number, foot: number): string =>
    `<path d="${drift(30, top, foot, (x, y, i) => `M${n(x)} ${n(y)}l${n(-3 - (i % 3))} ${n(11 + (i % 3) * 4)}`)}" stroke="#eef8f4" stroke-width=".8" stroke-opacity=".42"/>`,
  petals: (top: number, foot: number): string =>
    drift(
      54,
      top,
      foot,
      (x, y, i) =>
        `<path d="M0 0q3 -3 6 0q-3 3.500 -6 0Z" transform="translate(${n(x)} ${n(y)}) rotate(${i * 47}) scale(${n(0.5 + (i % 4) * 0.22)})" fill="${i % 3 ? "#ff9fb4" : "#fff0f2"}"/>`,
    ),
};

/** Smoke that leans with the wind. */
export function smoke(x: number, y: number, height: number, color: string, opacity = 0.6): string {
  return many(16, (i) => {
    const k = i / 15;
    const fill = radial([color, 0, opacity * (1 - k * 0.85)], [color, 0.55, opacity * 0.7 * (1 - k * 0.85)], [color, 1, 0]);
    return `<circle cx="${n(x + k * k * height * 0.6 + Math.sin(i * 2.3) * height * 0.06 * k)}" cy="${n(y - k * height)}" r="${n(height * (0.05 + k * 0.17))}" fill="${fill}"/>`;
  });
}

export const glow = (x: number, y: number, r: number, color = "#ffb84a", opacity = 0.6): string =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${radial([color, 0, opacity], [color, 0.4, opacity * 0.45], [color, 1, 0])}"/>`;
