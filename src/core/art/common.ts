/** The shared interface parts, used by every screen. */
import { atlas, image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import {
  badge,
  bar,
  barGroove,
  fadingLine,
  generalCard,
  inkFrame,
  itemFrame,
  lacquerPlate,
  mainButton,
  panel,
  paper,
  raisedPlate,
  rect,
  redButton,
  redDot,
  roundButton,
  secondButton,
  signButton,
  star,
  tab,
  titlePlate,
} from "#content/art/kit";
import { between, blur, horizontal, picture, radial, shadow, vertical } from "#content/art/paint";
import { cream, gold, ink, lacquer, rainbow } from "#content/art/palette";

/** One picture per quality: `item_frame_1` ... */
function ranks(prefix: string, last: number, draw: (quality: number) => Picture, first = 0): Record<string, Picture> {
  return Object.fromEntries(Array.from({ length: last - first + 1 }, (_, i) => [`${prefix}${first + i}`, draw(first + i)]));
}

const plain = picture(8, 8, `<rect width="8" height="8" fill="#fff"/>`, 2);

/** The ink bars at the upper and lower edge of the screen, with their gold line towards the middle. */
function edgeBar(top: boolean): Picture {
  const y = top ? 90 : 2;
  const svg =
    `<rect width="32" height="96" fill="${top ? vertical("#4d3a2c", "#36251c") : vertical("#3a2820", "#1c110d")}"/>` +
    `<rect y="${y - 1.5}" width="32" height="7" fill="#170d08" fill-opacity="0.55"/>` +
    `<rect y="${y}" width="32" height="4" fill="${vertical("#f7d88e", "#b97d30")}"/>`;
  return picture(32, 96, svg, { left: 4, right: 4, top: top ? 4 : 10, bottom: top ? 10 : 4 });
}

/** A gold arrow head, pointing right before it is turned. */
function arrow(turn: number): Picture {
  const svg = `<path d="M15 7 L36 24 L15 41 L21 24 Z" transform="rotate(${turn} 24 24)" fill="${cream}" stroke="#5a2d12" stroke-width="3" stroke-linejoin="round"/>`;
  return picture(48, 48, `<g filter="${shadow({ y: 2, blur: 1.5 })}">${svg}</g>`);
}

const tickPath = "M10 25 L20 35 L39 12";
const tick = picture(
  48,
  48,
  `<path d="${tickPath}" fill="none" stroke="#5a1208" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>` +
    `<path d="${tickPath}" fill="none" stroke="#d8432a" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`,
);

/** A speech bubble; the tail sits at the lower left and is never stretched. */
const bubble = picture(
  96,
  72,
  `<path d="M16 4 H80 A12 12 0 0 1 92 16 V46 A12 12 0 0 1 80 58 H38 L24 69 L26 58 H16 A12 12 0 0 1 4 46 V16 A12 12 0 0 1 16 4 Z" ` +
    `fill="${between(16, 44, "#fff8e6", "#f0dfb8")}" stroke="#8a5a2c" stroke-width="2.5" stroke-linejoin="round"/>`,
  { left: 44, top: 18, right: 18, bottom: 28 },
);

const starShape = (fill: string, edge: string) => picture(36, 36, star(18, 19, 15.5, fill, edge, 2.5));

/** A framed strip that fades out on both sides: toasts, section titles. */
function strip(color: string, opacity: number, line: string): Picture {
  // Eased, so that no edge shows where the fading begins.
  const fade = (c: string, o: number) =>
    horizontal(
      [c, 0, 0],
      [c, 0.1, o * 0.25],
      [c, 0.2, o * 0.75],
      [c, 0.31, o],
      [c, 0.69, o],
      [c, 0.8, o * 0.75],
      [c, 0.9, o * 0.25],
      [c, 1, 0],
    );
  const svg =
    `<rect width="360" height="60" fill="${fade(color, opacity)}"/>` +
    (line && `<rect width="360" height="2" fill="${fade(line, 0.9)}"/><rect y="58" width="360" height="2" fill="${fade(line, 0.9)}"/>`);
  return picture(360, 60, svg, { left: 120, right: 120, top: 4, bottom: 4 });
}

/** Who has chosen no head; it is fetched by its address, as the heads of platforms are. */
const defaultHead = picture(
  100,
  100,
  `<rect width="100" height="100" fill="${vertical(...lacquer)}"/>${icon("general-helmet", { x: 16, y: 16, size: 68, color: cream })}`,
);

const parts: Record<string, Picture> = {
  white: plain,
  btn_main: mainButton(),
  btn_second: secondButton(),
  btn_red: redButton(),
  btn_main_small: mainButton(140, 64),
  btn_second_small: secondButton(140, 64),
  btn_red_small: redButton(140, 64),
  btn_round: roundButton(76),
  btn_round_big: roundButton(104),
  btn_round_dark: roundButton(64, "", ink),
  btn_close: signButton("M32 32 L68 68 M68 32 L32 68"),
  btn_back: signButton("M58 26 L34 50 L58 74", 68),
  btn_plus: signButton("M50 28 V72 M28 50 H72", 52),
  btn_minus: signButton("M28 50 H72", 52),
  btn_help: signButton("M36 40 Q37 25 50 25 Q64 26 64 39 Q63 48 50 54 V60 M50 75 V75.2", 52),
  btn_odds: roundButton(52, "dice-six-faces-five"),
  frame_popup: inkFrame("paper"),
  frame_dark: inkFrame("dark"),
  frame_line: inkFrame("none"),
  frame_inner: panel("#fff8e6", "#c9a970", { opacity: 0.55 }),
  frame_shade: panel("#120a07", "#000", { opacity: 0.5, line: 0 }),
  frame_tip: panel("#2a1b14", "#c8964a", { radius: 12, line: 3 }),
  frame_select: picture(
    122,
    122,
    `<rect x="7" y="7" width="108" height="108" rx="13" fill="none" stroke="#ffd25e" stroke-width="9" stroke-opacity="0.6" ` +
      `filter="${blur(2.6)}"/><rect x="6" y="6" width="110" height="110" rx="13" fill="none" stroke="#fff3b0" stroke-width="4"/>`,
    28,
  ),
  plate_title: titlePlate(),
  plate_name: lacquerPlate(),
  plate_section: strip("#a8351f", 0.9, "#f0c26a"),
  paper: paper(),
  toast_bg: strip("#140a08", 0.95, "#c8964a"),
  bubble,
  tab_on: tab(true),
  tab_off: tab(false),
  tab_plain: raisedPlate("#fffefa", "#fff8e8", "#a97c44"),
  bar_top: edgeBar(true),
  bar_bottom: edgeBar(false),
  bar_bg: barGroove(),
  bar_fill: bar(["#ffe08a", "#f0a83a", "#c06f20"]),
  // White figures lie on these.
  bar_fill_gold: bar(["#d99a3c", "#a4661c", "#7c4512"]),
  bar_fill_green: bar(["#74b052", "#3f7f34", "#2a5f28"]),
  bar_fill_red: bar(["#e8674c", "#b0301f", "#7c180e"]),
  bar_fill_blue: bar(["#6aa8de", "#2f6aa6", "#1f4b7c"]),
  res_bg: picture(64, 38, rect({ x: 0, y: 0, w: 64, h: 38, r: 19 }, `fill="#1a0f0a" fill-opacity="0.66"`), {
    left: 20,
    right: 20,
    top: 18,
    bottom: 18,
  }),
  input_field: panel("#fffaf0", "#a98856", { radius: 10, line: 2.5 }),
  slider_handle: roundButton(40, "", gold),
  switch_bg: barGroove(44),
  switch_bar: roundButton(44),
  red_dot: redDot(),
  badge: badge(),
  lock: picture(44, 44, `<g filter="${shadow({ y: 1.5, blur: 1.2, opacity: 0.7 })}">${icon("padlock", { x: 2, y: 2, size: 40 })}</g>`),
  tick,
  tick_box: panel("#fffaf0", "#8a5a2c", { size: 44, radius: 8, line: 3 }),
  arrow_right: arrow(0),
  arrow_down: arrow(90),
  arrow_left: arrow(180),
  arrow_up: arrow(270),
  line: picture(64, 2, `<rect width="64" height="2" fill="#b99a63"/>`, { left: 4, right: 4, top: 0, bottom: 0 }),
  line_v: picture(2, 64, `<rect width="2" height="64" fill="#b99a63"/>`, { left: 0, right: 0, top: 4, bottom: 4 }),
  line_gold: fadingLine("#e3b355", 320, 4),
  shadow: picture(
    120,
    36,
    `<ellipse cx="60" cy="18" rx="60" ry="18" fill="${radial(["#140a08", 0, 0.62], ["#140a08", 0.5, 0.4], ["#140a08", 1, 0])}"/>`,
  ),
  glow: picture(
    200,
    200,
    `<circle cx="100" cy="100" r="100" fill="${radial(["#fff2b8", 0, 0.95], ["#ffd25e", 0.35, 0.5], ["#ff9a30", 1, 0])}"/>`,
  ),
  icon_common_star02: starShape("#ffffff", "#4a2c16"),
  icon_common_star04: starShape(vertical(...rainbow), "#fff3d6"),
  star_off: starShape("#5d4a3c", "#33241b"),
  ...ranks("item_frame_", 13, itemFrame),
  ...ranks("general_frame_", 13, generalCard),
};

export default [
  atlas("common/atlas/common", parts),
  // The dialog mask is tinted by code.
  image("main_scene/ui/img_common_zz01", plain),
  image("heads/user_default", defaultHead, { png: true }),
];
