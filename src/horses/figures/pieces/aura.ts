/** What a legendary horse stirs up, in the picture's own square of 440. */
import { mix, radial, vertical } from "#content/art/paint";
import { line, many, scatter } from "./geometry";
import { lock } from "./hair";
import type { Look } from "./looks";

const put = (x: number, y: number, size: number, svg: string): string =>
  `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) scale(${size.toFixed(2)})">${svg}</g>`;

const cloud = (color: string): string =>
  `<path d="M-62 4 Q-44 2 -36 -4 C-44 -20 -22 -30 -14 -19 C-12 -40 22 -38 21 -18 C38 -26 48 -6 36 2 Q24 12 -6 9 Q-36 12 -62 4Z" fill="${vertical(mix(color, "#ffffff", 0.5), color)}" stroke="${mix(color, "#30203a", 0.45)}" stroke-width="1.6"/>` +
  line("M-14 -19 C-16 -4 8 0 9 -13 C9 -21 -2 -21 -2 -14 M21 -18 C16 -6 28 -2 31 -9", mix(color, "#30203a", 0.35), 1.6);

const wave = (color: string): string =>
  `<path d="M-46 8 C-22 4 -22 -34 8 -34 C26 -34 32 -16 20 -12 C20 -22 4 -20 6 -8 Q10 6 40 8 Q0 16 -46 8Z" fill="${vertical("#ffffff", color, mix(color, "#10305a", 0.5))}" stroke="${mix(color, "#10305a", 0.6)}" stroke-width="1.5"/>` +
  line("M-26 5 C-14 -4 -14 -26 6 -27 M-12 6 Q-8 -2 -7 -12", "#ffffff", 1.5);

const twinkle = (color: string): string =>
  `<circle r="13" fill="${radial([color, 0, 0.7], [color, 1, 0])}"/><path d="M0 -12 Q1 -1 12 0 Q1 1 0 12 Q-1 1 -12 0 Q-1 -1 0 -12Z" fill="${mix(color, "#ffffff", 0.5)}"/>`;

export function aura([kind, color]: NonNullable<Look["aura"]>, ground: number): string {
  const glow = `<circle cx="220" cy="228" r="208" fill="${radial([color, 0, 0.42], [color, 0.6, 0.2], [color, 1, 0])}"/>`;
  const row = (draw: string): string => many(5, (i, t) => put(88 + t * 272, ground - 8 - (i % 2) * 16, 1.15 - (i % 2) * 0.25, draw));
  const twinkles = many(14, (i) => put(30 + scatter(i, 1) * 380, 50 + scatter(i, 2) * 350, 0.5 + scatter(i, 3) * 0.8, twinkle(color)));
  const flame = (i: number, t: number): string => {
    const length = 40 + Math.sin(t * Math.PI) * 44 + (i % 2) * 36 + scatter(i, 4) * 20;
    const [outline] = lock({ from: [78 + t * 280, ground - 2 + scatter(i, 5) * 6], angles: [262, 250], length, width: 30, wave: 64 });
    return `<path d="${outline}" fill="${vertical([color, 0, 0.9], [mix(color, "#fff4c0", 0.55), 0.75, 0.85], [color, 1, 0])}"/>`;
  };
  const bolt = `<path d="M6 -44 L-14 2 L-2 0 L-10 44 L16 -10 L3 -7Z" fill="${color}" stroke="${mix(color, "#402000", 0.5)}" stroke-width="1.2"/>`;
  const drawn = {
    flames: many(11, flame),
    clouds: row(cloud(color)) + put(84, 110, 0.8, cloud(color)),
    waves: row(wave(color)),
    sparks: twinkles,
    bolts: twinkles + put(64, 120, 1, bolt) + put(388, 340, 0.9, bolt) + put(128, 66, 0.65, bolt),
  };
  return glow + drawn[kind];
}
