/** Whole-screen pictures. They are 1624 high; what matters lies in the middle 1340. */
import { image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { sky } from "#content/art/palette";
import { birds, cloud, gate, mist, pagoda, range, sun } from "#content/art/scenery";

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

export default [image("main_scene/ui/bg_sky", evening()), image("main_scene/ui/bg_dark", night())];
