/** All that the effects of battles are made of: white shapes that take any colour, and a few painted things. */
import { atlas, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { star } from "#content/art/kit";
import { blur, horizontal, picture, radial, vertical } from "#content/art/paint";

export const SHAPES = "battle/effect/atlas/shapes";

const W = "#ffffff";
const INK = "#2a1710";
const times = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");
const disc = (x: number, y: number, r: number, fill: string): string => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
const path = (d: string, fill: string, more = ""): string => `<path d="${d}" fill="${fill}" ${more}/>`;
const line = (d: string, color: string, width: number, more = ""): string =>
  path(d, "none", `stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}`);
const hoop = (r: number, width: number, more = ""): string =>
  `<circle r="${r}" fill="none" stroke="${W}" stroke-width="${width}" ${more}/>`;
const inked = (width = 1.5): string => `stroke="${INK}" stroke-width="${width}" stroke-linejoin="round"`;
const turned = (degrees: number, svg: string): string => `<g transform="rotate(${degrees})">${svg}</g>`;
/** A square picture drawn around its middle. */
const round = (size: number, svg: string): Picture => picture(size, size, `<g transform="translate(${size / 2} ${size / 2})">${svg}</g>`);
const polar = (degrees: number, r: number): string =>
  `${(Math.cos((degrees * Math.PI) / 180) * r).toFixed(1)} ${(Math.sin((degrees * Math.PI) / 180) * r).toFixed(1)}`;
const soft = radial([W, 0, 1], [W, 0.35, 0.6], [W, 0.7, 0.16], [W, 1, 0]);

const spikes = (count: number, r: number): string =>
  path(`M${times(count * 2, (i) => `${polar((i * 180) / count + 17, r * (i % 2 ? 0.3 : i % 4 ? 0.68 : 1))} `)}Z`, W);

/** The eight trigrams in a double ring. */
const sigil =
  hoop(76, 3) +
  hoop(70, 1.2) +
  hoop(44, 2) +
  times(8, (i) =>
    turned(
      i * 45,
      times(3, (bar) => line((i >> bar) & 1 ? `M-11 ${-51 - bar * 6}h22` : `M-11 ${-51 - bar * 6}h8m6 0h8`, W, 3)),
    ),
  ) +
  times(2, (i) => turned(i * 45, line("M0 -44L44 0L0 44L-44 0Z", W, 1.4)));

function bolt(bends: number[]): Picture {
  const d = `M2 30${bends.map((y, i) => `L${((i + 1) * 236) / (bends.length + 1)} ${30 + y}`).join("")}L238 30`;
  return picture(240, 60, line(d, "#8a48ff", 15, `opacity=".7" filter="${blur(4)}"`) + line(d, "#a468ff", 8) + line(d, W, 3.4));
}

const FLAME = "M24 2C27 16 44 24 44 43C44 55 35 62 24 62C12 62 4 55 4 43C4 35 9 31 11 23C14 27 15 30 17 31C21 23 18 12 24 2Z";
const flame =
  path(FLAME, vertical("#ff8a20", "#e03c14")) +
  path(FLAME, "#ffb838", 'transform="translate(7.7 19) scale(.68)"') +
  path(FLAME, "#fff6c8", 'transform="translate(15.4 38) scale(.36)"');

const billows = (color: string, far: number, r: number): string =>
  disc(0, 0, far, color) +
  times(7, (i) => turned(i * 51.4 + far * 3, disc(far * (1 - (i % 3) * 0.06), 0, r * (1 - (i % 3) * 0.12), color)));

const CRYSTAL = "M0 -62L15 -40L12 0H-12L-15 -40Z";
const crystal = (x: number, lean: number, scale: number): string =>
  `<g transform="translate(${x} 58) rotate(${lean}) scale(${scale})">` +
  path(CRYSTAL, vertical("#f0fcff", "#6cc4f0"), 'stroke="#2f7fb8" stroke-width="2" stroke-linejoin="round"') +
  path("M0 -60L13 -40L10 -1H1Z", "#3f9ee0", 'opacity=".45"') +
  "</g>";

const sign = (symbol: string, color: string): Picture =>
  picture(
    32,
    32,
    `<circle cx="16" cy="16" r="14.5" fill="${color}" stroke="#ffe7b0" stroke-width="2"/>${icon(symbol, { x: 5.5, y: 5.5, size: 21, color: "#fff3d6" })}`,
  );

const white = {
  glow: round(96, disc(0, 0, 48, soft)),
  dot: round(20, disc(0, 0, 10, radial([W, 0, 1], [W, 0.6, 1], [W, 1, 0]))),
  spark: round(32, path("M0 -16Q2 -2 16 0Q2 2 0 16Q-2 2 -16 0Q-2 -2 0 -16Z", W)),
  star: round(112, spikes(10, 55)),
  ring: round(160, hoop(71, 8, `opacity=".6" filter="${blur(3)}"`) + hoop(71, 3.5)),
  wave: round(160, disc(0, 0, 79, radial([W, 0.45, 0], [W, 0.8, 0.4], [W, 0.94, 1], [W, 1, 0]))),
  rays: round(
    160,
    `<mask id="fade">${disc(0, 0, 80, radial([W, 0.28, 0], [W, 0.45, 1], [W, 1, 0]))}</mask><g mask="url(#fade)">${times(14, (i) => turned(i * 25.7, path(`M0 0L80 ${i % 2 ? -4 : -8}V${i % 2 ? 4 : 8}Z`, W)))}</g>`,
  ),
  sigil: round(160, sigil),
  swirl: round(
    128,
    times(3, (i) => turned(i * 120, path("M0 0C4 -34 44 -44 60 -10C50 -64 -14 -52 0 0Z", W))),
  ),
  /** Arcs about the middle of their pictures, open below. */
  crescent: round(
    240,
    path(
      "M-116 14C-112 -148 112 -148 116 14C88 -72 -88 -72 -116 14Z",
      vertical([W, 0, 1], [W, 0.5, 0.9], [W, 1, 0.25]),
      `filter="${blur(1.2)}"`,
    ),
  ),
  edge: round(240, path("M-92 -56C-44 -132 104 -128 115 8C92 -98 -30 -112 -92 -56Z", W)),
  cut: picture(140, 16, path("M0 8Q70 -7 140 8Q70 23 0 8Z", W)),
  lance: picture(
    60,
    200,
    path("M30 0Q36 36 58 66Q38 110 33 200H27Q22 110 2 66Q24 36 30 0Z", vertical([W, 0, 1], [W, 0.4, 0.9], [W, 1, 0])),
  ),
  pillar: picture(64, 200, path("M12 0H52L60 186Q32 204 4 186Z", vertical([W, 0, 0], [W, 0.7, 0.8], [W, 1, 1]), `filter="${blur(2.5)}"`)),
  trail: picture(120, 32, path("M0 16L102 1A15 15 0 1 1 102 31Z", horizontal([W, 0, 0], [W, 0.8, 0.9], [W, 1, 1]))),
  band: picture(
    240,
    28,
    `<rect x="1" width="238" height="28" rx="14" fill="${vertical([W, 0, 0], [W, 0.35, 0.85], [W, 0.65, 0.85], [W, 1, 0])}"/>`,
  ),
  ripple: picture(240, 28, line(`M2 14q14.7 -22 29.5 0${"t29.5 0".repeat(7)}`, W, 2.6)),
  links: picture(
    240,
    16,
    times(
      10,
      (i) =>
        `<rect x="${i * 23.5 + 1.5}" y="${i % 2 ? 6.5 : 2}" width="25" height="${i % 2 ? 3 : 12}" rx="6" fill="none" stroke="${W}" stroke-width="3"/>`,
    ),
  ),
  puff: round(64, billows("#d4d4d4", 20, 11) + `<g transform="translate(-2 -3)">${billows(W, 16, 10)}</g>`),
  bubble: round(
    144,
    disc(0, 0, 69, radial([W, 0.55, 0.05], [W, 0.88, 0.4], [W, 1, 0.85])) +
      hoop(69, 3) +
      line(`M${polar(200, 58)}A58 58 0 0 1 ${polar(250, 58)}`, W, 5),
  ),
  chevron: picture(28, 24, path("M14 2L26 14V22L14 12L2 22V14Z", W, 'stroke="#707070" stroke-width="1.5" stroke-linejoin="round"')),
  petal: picture(20, 12, path("M1 6Q10 -4 19 6Q10 16 1 6Z", W)),
};

const painted = {
  arrow: picture(
    52,
    14,
    line("M5 7H42", INK, 4) +
      line("M5 7H42", "#f0dcb0", 2) +
      path("M51 7L38 2L41 7L38 12Z", "#f4f6f8", inked(1.2)) +
      path("M1 2H9L15 7L9 12H1L5 7Z", "#d6402c", inked(1.1)),
  ),
  ball: round(26, `<circle r="11" fill="#3a3440" ${inked(2)}/>${disc(-3, -4, 3.4, "#8c8698")}`),
  flame: picture(48, 64, flame),
  blast: round(128, billows("#a8351f", 42, 20) + billows("#f0601c", 33, 19) + billows("#ffb838", 21, 16) + billows("#fff6c8", 8, 13)),
  bolt_a: bolt([-14, 12, -18, 6, -8, 18, -12, 10]),
  bolt_b: bolt([10, -16, 4, -10, 19, -6, 14, -17, 7]),
  ice: round(
    144,
    path(
      "M0 -66L52 -42L64 16L40 60H-40L-64 16L-52 -42Z",
      "#6cc8ff",
      'fill-opacity=".55" stroke="#f0fcff" stroke-width="3" stroke-linejoin="round"',
    ) +
      path("M0 -66L-52 -42L-64 16L-30 -24Z", W, 'opacity=".55"') +
      line("M18 -44L38 -30M26 -28L42 -16", W, 3) +
      crystal(-42, -18, 0.8) +
      crystal(44, 16, 0.9) +
      crystal(-16, -6, 0.5) +
      crystal(18, 8, 0.45),
  ),
  shard: picture(14, 26, path("M7 1L13 11L7 25L1 11Z", "#d8f4ff", 'stroke="#3f9ee0" stroke-width="1.4"')),
  stone: picture(16, 14, path("M2 5L8 1L15 4L13 12L4 13Z", "#cfc6b8", inked(1.4))),
  crack: round(
    200,
    times(9, (i) => turned(i * 40 + (i % 3) * 7, path(`M34 0L50 -9L62 1L${84 + (i % 3) * 7} -6L61 8L49 0Z`, "#3c2214"))),
  ),
  coin: round(
    20,
    `<circle r="8.6" fill="${vertical("#fff0b8", "#e3a53a")}" stroke="#7a4a14" stroke-width="1.6"/><rect x="-2.5" y="-2.5" width="5" height="5" fill="#7a4a14"/>`,
  ),
  plus: picture(
    24,
    24,
    path("M9 2H15V9H22V15H15V22H9V15H2V9H9Z", "#e4ffd0", 'stroke="#3fa83c" stroke-width="2.4" stroke-linejoin="round"'),
  ),
  dizzy: picture(28, 28, star(14, 15, 12, "#ffe04a", "#8a4a10", 2)),
  lamp: picture(28, 20, path("M2 2H26Q24 11 16 12V15H21V19H7V15H12V12Q4 11 2 2Z", vertical("#fff0b8", "#b8802c"), inked())),
  sign_disarm: sign("shattered-sword", "#8a5a2c"),
  sign_rebound: sign("shield-reflect", "#3f70b0"),
  sign_silence: sign("silence", "#7a46b0"),
  sign_blood: sign("heart-shield", "#b02c20"),
};

export type Shape = keyof typeof white | keyof typeof painted;

export default atlas(SHAPES, { ...white, ...painted });
