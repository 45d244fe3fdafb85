/** The eight formations by moonlight, and the marks of the records. */
import { brazier, pine, rock } from "#battle/objects/art/kit/props";
import { box, centred, each, flag, glow, GOLD, oval, RED, ring, times } from "#battle/objects/art/kit/shapes";
import { atlas, image, type Picture } from "#content/art/api";
import { lettering, rect } from "#content/art/kit";
import { picture } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { cloth, disc, metal, shape } from "#generals/art/figure/strokes";
import { framedScene } from "../../art/framed_scene";

const [WIDTH, MIDDLE, GROUND] = [710, 355, 210];

/** Three lines, whole or broken by the bits of the number, at one of the eight directions. */
const trigram = (i: number): string =>
  `<g transform="rotate(${i * 45})">${times(3, (line) => `<path d="M-30 ${112 + line * 22}h60" stroke="#ffe7b0" stroke-width="13"${(i >> line) & 1 ? ` stroke-dasharray="24 12"` : ""}/>`)}</g>`;

const taiji = `<circle r="72" fill="#f0e2c0"/><path d="M0 -72A72 72 0 0 1 0 72A36 36 0 0 1 0 0A36 36 0 0 0 0 -72Z" fill="#1c2434"/><circle cy="36" r="11" fill="#f0e2c0"/><circle cy="-36" r="11" fill="#1c2434"/>`;

function formations(): string {
  return [
    glow(MIDDLE, 258, 150, "#ffd98a", 0.3) + oval(MIDDLE, 264, 196, 50, "#2a3448") + ring(MIDDLE, 264, 196, 50, GOLD, 3),
    `<g transform="translate(${MIDDLE} 264) scale(1.08 0.27)">${taiji}${times(8, trigram)}</g>`,
    each([-1, 1], (side) => pine(MIDDLE + side * 226, 222, 0.8, "#22382e") + rock(MIDDLE + side * 220, 300, 1.6, "#7c8698")),
    each([..."天地风云"], (sign, i) =>
      flag(MIDDLE + [-180, -100, 100, 180][i]!, i % 3 ? 220 : 244, 92, i % 3 ? "#34508a" : RED, { sign, wind: i < 2 ? -1 : 1 }),
    ),
    each([-1, 1], (side) => brazier(MIDDLE + side * 190, 330)),
  ].join("");
}

const mark = (text: string, color: string): Picture =>
  picture(
    180,
    38,
    rect({ x: 1, y: 1, w: 178, h: 36, r: 18 }, `fill="${cloth(color)}" stroke="${GOLD}" stroke-width="2"`) +
      lettering(text, { x: 90, y: 28, size: 26, fill: "#fff3d6" }),
  );

const chest = centred(
  92,
  80,
  box(-38, -4, 76, 38, cloth("#8a2a18"), 2.4, 4),
  shape("M-40 -2V-14Q-38 -34 -20 -34H20Q38 -34 40 -14V-2Z", cloth(RED), 2.4),
  each([-28, 18], (x) => box(x, -33, 10, 67, metal)),
  box(-41, -7, 82, 8, metal) + disc(0, 2, 11, metal, 2) + box(-2, -2, 4, 10, "#2a1710", 0),
);

export default [
  image(
    "ui/trial/bg_trial",
    framedScene(
      WIDTH,
      1220,
      formations(),
      360,
      place("pass", { width: WIDTH, height: 400, horizon: GROUND / 400, size: 1.5, light: "night" }),
    ),
  ),
  atlas("ui/trial/atlas/trial", {
    bg_bfsl_mark01: mark("最先通关", "#9c2c18"),
    bg_bfsl_mark02: mark("最低战力", "#34508a"),
    img_box: chest,
  }),
];
