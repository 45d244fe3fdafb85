/** The smithy in which weapons are kept and refined. */
import { atlas, images } from "#content/art/api";
import { icon } from "#content/art/icons";
import { roundButton } from "#content/art/kit";
import { picture, vertical } from "#content/art/paint";
import { haze } from "#content/art/scenery";

const box = (x: number, y: number, w: number, h: number, fill: string): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${fill}"/>`;
const times = (count: number, draw: (i: number) => string): string => Array.from({ length: count }, (_, i) => draw(i)).join("");

/** A hall with a round window on the evening, pillars, lanterns and pole arms along the wall. */
function smithy() {
  const bricks = times(16, (row) =>
    times(8, (i) => box(i * 110 - (row % 2) * 55, 130 + row * 42, 106, 38, row % 3 === i % 3 ? "#4a3026" : "#40291f")),
  );
  const ring = `cx="375" cy="540" r="190"`;
  const view =
    box(180, 345, 390, 390, vertical("#f0c98a", "#c9814f", "#7a3a26")) +
    `<path d="M180 640 260 540 330 610 420 500 500 600 570 560V735H180Z" fill="#6a3524" opacity="0.7"/>`;
  const side = (x: number, mirror: boolean): string =>
    box(x - 22, 0, 44, 810, vertical("#5e140d", "#a8351f", "#4a100a")) +
    box(x - 30, 780, 60, 34, "#8a7a68") +
    icon("halberd", { x: x + (mirror ? -190 : 10), y: 620, size: 180, turn: mirror ? 30 : -30, mirror, color: "#1c120e", opacity: 0.8 }) +
    haze(x + (mirror ? -80 : 80), 400, 70, 70, "#ffb050", 0.45) +
    icon("asian-lantern", { x: x + (mirror ? -125 : 35), y: 345, size: 90, color: "#f0803c" });
  return picture(
    750,
    1624,
    box(0, 0, 750, 1624, "#24160f") +
      bricks +
      `<clipPath id="window"><circle ${ring}/></clipPath><g clip-path="url(#window)">${view}</g><circle ${ring} fill="none" stroke="#2a1710" stroke-width="18"/><circle ${ring} fill="none" stroke="#a8702a" stroke-width="4"/>` +
      box(0, 800, 750, 824, vertical("#4a3020", "#1c120e")) +
      box(0, 322, 750, 26, "#5e140d") +
      side(30, false) +
      side(720, true),
  );
}

/** A stand with three places. */
const rack = () =>
  picture(
    620,
    250,
    times(2, (i) => box(20 + i * 556, 10, 24, 230, "#5e2a14") + box(i * 556, 232, 64, 18, "#3a1a0c")) +
      times(2, (i) => box(0, 24 + i * 166, 620, 20, vertical("#b9702a", "#6a3414")) + box(0, 24 + i * 166, 620, 3, "#e3b355")),
  );

const anvil = () =>
  picture(
    260,
    230,
    haze(130, 115, 62, 54, "#ffb040", 0.7) + icon("anvil-impact", { x: 25, y: 14, size: 210, color: vertical("#3c2a22", "#140c08") }),
  );

const PREFIXES = [
  ["spiked-dragon-head", "#3f8f7a"],
  ["tiger-head", "#8a8478"],
  ["eagle-emblem", "#c0402a"],
  ["turtle", "#3a5a8a"],
] as const;

export default [
  ...images("ui/magic", { bg_smithy: smithy(), img_rack: rack(), img_anvil: anvil() }),
  atlas(
    "ui/magic/atlas/magic",
    Object.fromEntries(PREFIXES.map(([sign, color], i) => [`icon_prefix_${i + 1}`, roundButton(76, sign, [color, "#1c120e"])])),
  ),
];
