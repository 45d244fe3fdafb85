/** The first picture of the game, 1624 high: three sworn brothers before their army and the city. */
import { images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { picture, shadow, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { banner, birds, cloud, gate, haze, mist, pagoda, range, sun } from "#content/art/scenery";
import { everyone } from "#generals/art/generals";
import { size, standing } from "#generals/art/figure/figure";

const [width, height] = [750, 1624];

/** Spears and banners of an army behind a ridge. */
function army(base: (x: number) => number): string {
  const parts: string[] = [];
  for (let i = 0; i < 62; i++) {
    const x = i * 12.4 + (i % 3) * 3;
    const length = 46 + ((i * 37) % 23);
    parts.push(
      `<path d="M${x} ${base(x) + 24} V${base(x) - length} l-3 -2 l3 -13 l3 13 l-3 2" stroke="#2a1210" stroke-width="1.8" fill="#2a1210"/>`,
    );
  }
  for (const [i, x] of [36, 128, 214, 536, 622, 714].entries()) {
    parts.push(banner(x, base(x) + 24, 150 + (i % 3) * 22, vertical(...lacquer), "#2a1210", i < 3 ? 1 : -1));
  }
  return parts.join("");
}

/** The way down from the city, and the grass beside it. */
function road(): string {
  const tufts = Array.from({ length: 46 }, (_, i) => {
    const [x, y] = [(i * 173) % 760, 1050 + ((i * 97) % 500)];
    return Math.abs(x - 375) < 130 + (y - 1050) * 0.3 ? "" : `<path d="M${x} ${y}l-7 -15l8 9l3 -17l5 17l9 -8l-7 14Z"/>`;
  });
  return (
    `<path d="M330 985Q300 1120 230 1260T120 1624H640Q600 1420 524 1260T420 985Z" fill="${vertical(["#a85c3a", 0, 0.55], ["#6a3020", 0.5, 0.4], ["#3a1712", 1, 0.25])}"/>` +
    `<g fill="#7a3a28" opacity="0.5">${tufts.join("")}</g>`
  );
}

/** A general on the ridge, in the evening light. */
function hero({ who, x, foot, scale }: { who: string; x: number; foot: number; scale: number }): string {
  const [left, top] = [x - (size.width / 2 + 6) * scale, foot - 570 * scale];
  return `<g transform="translate(${left} ${top}) scale(${scale})">${standing(everyone[who]!, false).svg}</g>`;
}

function login(): Picture {
  const ridge = (x: number) => 1010 - 60 * Math.exp(-(((x - 375) / 190) ** 2));
  const svg = [
    `<rect width="${width}" height="${height}" fill="${vertical(["#f2cf92", 0.08], ["#e0a266", 0.26], ["#c06f47", 0.44], ["#7a3526", 0.62], ["#32130f", 1])}"/>`,
    sun(375, 560, 150),
    cloud(20, 470, 240, "#fff0cc", 0.4),
    cloud(520, 520, 230, "#fff0cc", 0.4),
    cloud(-60, 620, 220, "#fff0cc", 0.28),
    cloud(590, 650, 220, "#fff0cc", 0.28),
    birds(86, 428, 5, "#7a3d28"),
    range(
      [
        { x: 20, height: 330, reach: 230 },
        { x: 170, height: 190, reach: 170 },
        { x: 590, height: 230, reach: 190 },
        { x: 740, height: 370, reach: 240 },
      ],
      { width, base: 880, bottom: height, fill: vertical("#bd7450", "#a05a40"), rough: 4, seed: 2 },
    ),
    mist(width, 690, 220, "#f3b97e", 0.6),
    pagoda(92, 880, 128, 6, "#74392a"),
    pagoda(664, 880, 128, 6, "#74392a"),
    gate(375, 905, 430, "#5f2b20"),
    mist(width, 800, 160, "#d98a5a", 0.5),
    army(ridge),
    range([{ x: 375, height: 70, reach: 420 }], {
      width,
      base: 1035,
      bottom: height,
      fill: vertical("#3a1713", ["#29100d", 0.4], "#170907"),
      rough: 4,
      seed: 5,
    }),
    road(),
    ...[
      { who: "zhangfei", x: 168, foot: 1124, scale: 0.74 },
      { who: "liubei", x: 582, foot: 1124, scale: 0.74 },
      { who: "guanyu", x: 375, foot: 1160, scale: 0.84 },
    ].map(hero),
    haze(375, 305, 290, 70, "#fff3cf", 0.55),
  ];
  return picture(width, height, svg.join(""));
}

/** The game's name: ink brush strokes with a gold body, and a small seal. */
function title(text: string, x: number, y: number, size: number): string {
  const seal =
    `<g transform="translate(${x + size * 1.98} ${y + 18}) rotate(-3)">` +
    `<rect width="46" height="82" rx="7" fill="${vertical(...lacquer)}"/><rect x="3.5" y="3.5" width="39" height="75" rx="4" fill="none" stroke="#ffdf9a" stroke-width="1.6"/>` +
    `${lettering("三", { x: 23, y: 36, size: 32, fill: "#ffe7b0" })}${lettering("国", { x: 23, y: 70, size: 32, fill: "#ffe7b0" })}</g>`;
  return (
    `<g filter="${shadow({ y: 7, blur: 5, opacity: 0.5 })}">${lettering(text, { x, y, size, fill: "#3a1009", edge: "#3a1009", line: 17 })}</g>` +
    lettering(text, { x, y, size, fill: vertical("#fff6cf", ["#f6cf74", 0.45], ["#d08a34", 0.78], gold[2]), edge: "#8c2416", line: 8 }) +
    seal
  );
}

export default images("main_scene/ui", {
  bg_login: login(),
  // Apart, since lettering is kept finer than landscapes.
  img_title: picture(750, 290, title("群雄逐鹿", 362, 160, 150)),
});
