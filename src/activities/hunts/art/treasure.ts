/** A dig by night, before the burnt walls of the old capital. */
import { atlas, images, type Picture } from "#content/art/api";
import { picture, radial, vertical } from "#content/art/paint";
import { gate, hall, wall } from "#content/art/places/houses";
import { peaks, smoke, weather } from "#content/art/places/land";
import { lights, sceneIn } from "#content/art/places/light";
import { behindWindow } from "#content/art/places/place";
import { at } from "#content/art/placing";
import { gold, lacquer } from "#content/art/palette";
import { EDGE, framed, glow, hangingLantern, many, pillar, placed } from "../../art/event_scenery";
import { cauldron, digger } from "../../weekly/art/props";

const [W, H] = [620, 656];
const BRASS = `fill="${vertical(...gold)}" ${EDGE}`;
const WOOD = `fill="${vertical("#d04a2a", lacquer[1])}" ${EDGE}`;

/** The two halves of a coffer, 240 wide; the lid rests at a height of 130. */
const COFFER =
  `<path d="M-104 -126 q22 -26 48 -12 q22 -24 52 -8 q34 -20 56 6 q30 -8 52 14Z" ${BRASS}/><path d="M-116 -128 H116 L108 -10 H-108Z" ${WOOD}/>` +
  `<path d="M-82 -128 h22 V-10 h-22Z M60 -128 h22 V-10 h-22Z" ${BRASS}/><path d="M-120 -130 H120 v16 H-120Z M-114 -18 H114 V-2 H-114Z" ${BRASS}/><circle cy="-96" r="26" ${BRASS}/><path d="M-8 -104 h16 v16 h-16Z" fill="#3a1408"/>`;
const LID = `<path d="M-118 0 V-30 Q-118 -76 -70 -76 H70 Q118 -76 118 -30 V0Z" ${WOOD}/><path d="M-82 0 V-74 l22 -2 V0Z M82 0 V-74 l-22 -2 V0Z" ${BRASS}/><path d="M-121 -12 H121 V2 H-121Z" ${BRASS}/>`;

const coin = (x: number, y: number): string =>
  `<ellipse cx="${x}" cy="${y}" rx="12" ry="8" fill="#f3cd72" stroke="#6a4016" stroke-width="2"/><path d="M${x - 3} ${y - 2} h6 v4 h-6Z" fill="#6a4016"/>`;
const jadeDisc = `<path d="M-30 0 a30 30 0 1 0 60 0 a30 30 0 1 0 -60 0 M-9 0 a9 9 0 1 0 18 0 a9 9 0 1 0 -18 0" fill-rule="evenodd" fill="${vertical("#d8f0d0", "#5fae8c")}" ${EDGE}/><circle r="20" fill="none" stroke="#2c6a50" stroke-width="2.5" stroke-dasharray="2 6" stroke-linecap="round"/>`;
const jar = `<path d="M-18 0 Q-44 -40 -14 -62 L-18 -76 H18 L14 -62 Q44 -40 18 0Z" fill="${vertical("#b9784a", "#5a3020")}" ${EDGE}/><path d="M-28 -40 l9 8 l9 -8 l10 8 l10 -8 l9 8 l9 -8" fill="none" stroke="#2a1408" stroke-width="2.5"/>`;

/** What the fire has left of the capital, in the moonlight. */
const night = sceneIn(lights.night, -176);
const [far, near] = [night.plane(0.55), night.plane(0.3)];
const capital =
  `<rect width="${W}" height="${H}" fill="${vertical(...lights.night.sky)}"/>` +
  at(
    W / 2,
    336,
    1.9,
    weather.stars(-170, -30) +
      night.orb(66, -112, 13) +
      peaks(night.plane(0.8), { color: "#5a6a92" }, "-150 0 66 120, -20 0 54 110, 130 0 78 130") +
      night.mist(2, 50, 0.6) +
      at(126, 0, 0.6, hall(far, { width: 74, storeys: 5, taper: 0.86 })) +
      at(-136, 0, 0.6, hall(far, { width: 90, storeys: 2 })) +
      night.mist(4, 30, 0.6) +
      wall(near, -220, -98, 30) +
      wall(near, 8, 74, 30) +
      wall(near, 92, 130, 20) +
      at(-46, 2, 1, gate(near, 100, "")) +
      smoke(96, -16, 90, "#1a1c34", 0.5) +
      smoke(-108, -30, 70, "#1a1c34", 0.4),
  );

function dig(): Picture {
  const rays = many(
    9,
    (i) => `<path transform="rotate(${i * 16 - 64})" d="M0 0 L-20 -330 H20Z" fill="${vertical(["#ffe9a8", 0, 0], ["#ffe9a8", 1, 0.55])}"/>`,
  );
  const stump = (x: number, top: number, foot: number) =>
    pillar(x, top, foot, 34, "#6a3428") +
    `<path d="M${x - 17} ${top + 1} l6 -20 l9 12 l10 -18 l9 26Z" fill="#2a1a18" ${EDGE}/><path d="M${x - 28} ${foot} h56 l6 14 h-68Z" fill="#7a7488" ${EDGE}/>`;
  const svg = [
    `<path d="M0 332 Q300 312 620 336 V${H} H0Z" fill="${vertical("#5c4450", "#6a4630", "#2e1c14")}"/>`,
    many(22, (i) => `<path d="M${(i * 149) % W} ${360 + ((i * 67) % 280)} q8 -12 20 -8 l6 8Z" fill="#2e1c14" opacity=".4"/>`),
    stump(44, 330, 410) + stump(500, 340, 384),
    `<ellipse cx="320" cy="500" rx="196" ry="76" fill="#8a5e3a" ${EDGE}/><ellipse cx="320" cy="500" rx="164" ry="56" fill="${radial(["#ffc860", 0], ["#6a3414", 0.7], ["#1c0d06", 1])}"/>`,
    placed(320, 490, 1, rays) + glow(320, 440, 190, "#ffc860", 0.55),
    `<g transform="translate(314 524) rotate(-7)">${cauldron()}</g>`,
    `<path d="M132 516 Q200 548 270 524 Q330 508 390 530 Q450 540 508 516 Q470 578 320 578 Q170 578 132 516Z" fill="${vertical("#a8764a", "#6a4428")}"/>`,
    placed(218, 516, 1, jadeDisc) + many(9, (i) => coin(256 + i * 19, 548 + ((i * 11) % 24))),
    `<path d="M586 560 V376 H536" fill="none" stroke="#2a1408" stroke-width="7"/>${placed(542, 376, 1.1, hangingLantern())}`,
    placed(506, 610, 0.56, COFFER + placed(0, -130, 1, LID)) + placed(412, 620, 0.8, jar),
    placed(84, 622, 1.15, digger()),
  ];
  return framed(W, H, svg.join(""), 3, capital);
}

export default [
  ...images("ui/weekly_act", { bg_treasure: behindWindow("stars"), bg_treasure_dig: dig() }),
  atlas("ui/weekly_act/atlas/hunts", {
    coffer: picture(250, 160, placed(125, 158, 1, COFFER)),
    coffer_lid: picture(250, 86, placed(125, 80, 1, LID)),
  }),
];
