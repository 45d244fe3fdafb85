/** The first picture of the game, 1624 high: three men swear to be brothers among blossoming peach trees. */
import { images } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { horizontal, picture, shadow, vertical } from "#content/art/paint";
import { gold, lacquer } from "#content/art/palette";
import { hall } from "#content/art/places/houses";
import { clouds, glow, land, peaks, weather } from "#content/art/places/land";
import { lights, sceneIn } from "#content/art/places/light";
import { branch, reeds, tree } from "#content/art/places/plants";
import { at, many, scatter } from "#content/art/placing";
import { everyone } from "#generals/art/generals";
import { size, standing } from "#generals/art/figure/figure";

const [width, height] = [750, 1624];
const EDGE = `stroke="#2a1410" stroke-width="3" stroke-linejoin="round"`;

/** The low table of the oath: incense between three cups of wine. */
const altar =
  glow(0, -34, 70, "#ffc070", 0.5) +
  `<path d="M-84 -12L-70 -30H70L84 -12Z" fill="${horizontal("#e0643c", "#96281c")}" ${EDGE}/><path d="M-84 -12H84V0H-84ZM-74 0v22h15V0ZM59 0v22h15V0Z" fill="${vertical("#a83a24", "#5a1a14")}" ${EDGE}/><path d="M-80 -6H80" stroke="#f0c060" stroke-width="2.500"/>` +
  `<path d="M-3 -44V-78M4 -44V-82M11 -44V-76" stroke="#b8402a" stroke-width="2.500"/><path d="M-18 -46H26L20 -24H-12Z" fill="${horizontal("#f0c860", "#a86a24")}" ${EDGE}/>${[-50, 44, 62].map((x) => `<path d="M${x - 9} -32H${x + 9}L${x + 5} -20H${x - 5}Z" fill="#f4e6c8" ${EDGE}/>`).join("")}`;

/** One of the brothers, on the grass before the trees. */
function hero({ who, x, foot, scale }: { who: string; x: number; foot: number; scale: number }): string {
  const [left, top] = [x - (size.width / 2 + 6) * scale, foot - 570 * scale];
  return `<g transform="translate(${left} ${top}) scale(${scale})">${standing(everyone[who]!).svg}</g>`;
}

/** The orchard behind the brothers; its ground begins at y = 0. */
function orchard(): string {
  const scene = sceneIn(lights.spring);
  const pinks = ["#f08aa4", "#f6a8b8", "#e87898"];
  const trees = (distance: number, foot: number, size: number, fine: number, xs: readonly number[]) =>
    xs.map((x, i) => at(x, foot, size, tree(scene.plane(distance), pinks[i % 3]!, i + fine, "#fff2f4", fine))).join("");
  const near = scene.plane(0);
  return [
    clouds(scene, "-170 -150 130, 30 -176 150, 60 -116 90"),
    peaks(scene.plane(0.82), { color: "#7a94b0" }, "-120 0 96 100, -10 0 66 90, 110 0 112 100"),
    scene.mist(2, 60, 0.8),
    land(scene.plane(0.6), -16, "#9ab87a", { swell: 5, seed: 2 }),
    trees(0.6, -12, 0.5, 1, [-146, -118, -88, -58, -26, 8, 36, 66, 98, 128, 152]),
    scene.mist(2, 34, 0.6),
    at(-34, 4, 0.9, hall(scene.plane(0.34), { width: 96 })),
    land(scene.plane(0.24), 2, "#8eb062", { swell: 3, seed: 4 }),
    trees(0.28, 10, 1.02, 2, [-112, 52, 116]),
    land(near, 24, "#7c9c54", { swell: 3, seed: 7, depth: 90 }),
    trees(0.04, 40, 1.8, 3, [-146, 150]),
    weather.petals(-200, 120),
  ].join("");
}

function login(): Picture {
  const near = sceneIn(lights.spring).plane(0);
  const svg = [
    `<rect width="${width}" height="920" fill="${vertical(...lights.spring.sky)}"/>`,
    at(375, 900, 2.5, orchard()),
    `<rect y="960" width="${width}" height="664" fill="${vertical(["#24301c", 0, 0], ["#1c2a1c", 0.4, 0.8], ["#101a12", 1, 0.96])}"/>`,
    many(40, (i) => at(scatter(i, 1) * width, 1150 + scatter(i, 2) * 440, 0.7 + scatter(i, 3) * 0.5, reeds(near, "#30482c", 26, i))),
    many(90, (i) => {
      const [x, y] = [scatter(i, 5) * width, 1090 + scatter(i, 6) ** 1.6 * 420];
      return `<ellipse cx="${x.toFixed()}" cy="${y.toFixed()}" rx="${4 + (i % 3)}" ry="${2 + (i % 2)}" fill="${i % 3 ? "#f08aa4" : "#fbd0d8"}" fill-opacity="${(0.75 - (y - 1090) / 800).toFixed(2)}"/>`;
    }),
    ...[
      { who: "zhangfei", x: 168, foot: 1124, scale: 0.74 },
      { who: "liubei", x: 582, foot: 1124, scale: 0.74 },
      { who: "guanyu", x: 375, foot: 1160, scale: 0.84 },
    ].map(hero),
    at(375, 1212, 1, altar),
    at(-16, 452, 2, branch(near)),
    `<g transform="translate(768 486) scale(-1.6 1.6)">${branch(near)}</g>`,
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
