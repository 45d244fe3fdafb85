/** Whole-screen pictures. They are 1624 high; what matters lies in the middle 1340. */
import { image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { picture, shadow, vertical } from "#content/art/paint";
import { gold, lacquer, sky } from "#content/art/palette";
import { banner, birds, cloud, gate, haze, mist, pagoda, range, sun } from "#content/art/scenery";

const [width, height] = [750, 1624];

function evening(): Picture {
  const svg = [
    `<rect width="${width}" height="${height}" fill="${vertical([sky[0], 0.06], ["#dfa468", 0.25], [sky[1], 0.42], ["#8a4530", 0.62], [sky[2], 1])}"/>`,
    sun(560, 392, 70),
    cloud(40, 300, 210, "#fff0cc", 0.34),
    cloud(470, 470, 250, "#fff0cc", 0.3),
    cloud(250, 384, 150, "#fff0cc", 0.22),
    birds(250, 286, 5, "#8a4a30"),
    range(
      [
        { x: 60, height: 190, reach: 210 },
        { x: 360, height: 285, reach: 260 },
        { x: 640, height: 235, reach: 240 },
      ],
      { width, base: 790, bottom: height, fill: vertical("#c07a52", "#a65f42"), rough: 3 },
    ),
    mist(width, 640, 190, "#f0b67c", 0.5),
    range(
      [
        { x: -30, height: 150, reach: 260 },
        { x: 250, height: 120, reach: 200 },
        { x: 560, height: 190, reach: 250 },
        { x: 790, height: 160, reach: 170 },
      ],
      { width, base: 830, bottom: height, fill: vertical("#9d573d", "#834433"), rough: 4, seed: 3 },
    ),
    pagoda(176, 808, 168, 5, "#6f3a2a"),
    gate(572, 818, 246, "#6a3527"),
    mist(width, 730, 150, "#dd9666", 0.42),
    range(
      [
        { x: 120, height: 66, reach: 300 },
        { x: 730, height: 74, reach: 330 },
      ],
      { width, base: 850, bottom: height, fill: vertical("#7f4030", ["#5f2c22", 0.5], "#43201a"), rough: 4, seed: 6 },
    ),
    range([{ x: 380, height: 60, reach: 420 }], {
      width,
      base: 1080,
      bottom: height,
      fill: vertical("#6a3226", "#371914"),
      rough: 5,
      seed: 9,
    }),
  ];
  return picture(width, height, svg.join(""));
}

/** Night over the same land: full-screen windows and whatever needs calm behind it. */
function night(): Picture {
  const svg = [
    `<rect width="${width}" height="${height}" fill="${vertical("#453b2a", ["#3a2a20", 0.35], ["#2a1713", 0.6], "#190c0a")}"/>`,
    `<g opacity="0.32">${sun(560, 350, 44, "#cfae74")}</g>`,
    range(
      [
        { x: 90, height: 170, reach: 240 },
        { x: 420, height: 260, reach: 290 },
        { x: 720, height: 200, reach: 220 },
      ],
      { width, base: 760, bottom: height, fill: vertical("#3d2b20", "#26150f"), rough: 3 },
    ),
    mist(width, 640, 180, "#6a4a34", 0.3),
    range(
      [
        { x: 40, height: 110, reach: 300 },
        { x: 640, height: 140, reach: 320 },
      ],
      { width, base: 850, bottom: height, fill: vertical("#2c1a14", "#160a08"), rough: 4, seed: 4 },
    ),
  ];
  return picture(width, height, svg.join(""));
}

/** Spears and banners of an army behind a ridge. */
function army(base: (x: number) => number): string {
  const parts: string[] = [];
  for (let i = 0; i < 62; i++) {
    const x = i * 12.4 + (i % 3) * 3;
    if (Math.abs(x - 375) < 105) continue; // room for the rider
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
    `<g>${icon("cavalry", { x: 300, y: 832, size: 150, color: "#1e0b09" })}</g>`,
    haze(375, 305, 290, 70, "#fff3cf", 0.55),
    title("群雄逐鹿", 362, 350, 150),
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

export default [
  image("main_scene/ui/bg_sky", evening()),
  image("main_scene/ui/bg_dark", night()),
  image("main_scene/ui/bg_login", login()),
];
