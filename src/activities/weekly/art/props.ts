/** The people and things of the weekly games' scenes. Each stands on (0, 0). */
import { lettering } from "#content/art/kit";
import { horizontal, mix, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { size, standing } from "#generals/art/figure/figure";
import type { Look } from "#generals/art/figure/look";
import { at } from "#generals/art/figure/strokes";
import { EDGE, many } from "../../art/event_scenery";

const shaded = (color: string): string => vertical(mix(color, "#ffffff", 0.15), mix(color, "#000000", 0.25));

/** 220 high without his hat. */
function person(look: Omit<Look, "camp">): string {
  const scale = 0.46;
  return at((-size.width / 2 - 6) * scale, -570 * scale, standing({ camp: 3, ...look }).svg, { scale });
}

export const scholar = (): string =>
  person({ weapon: "feather", dress: "robe", hat: "scholar", beard: "scholar", accent: "#3f7a68", cloth: "#e8e4d4", mood: "kind" });

export const digger = (): string =>
  person({
    weapon: "spade",
    dress: "armour",
    plate: "leather",
    hat: "straw",
    beard: "moustache",
    skin: "#dca878",
    accent: "#d6402c",
    cloth: "#9a6a3a",
    under: "#5c6a4a",
  });

export const commander = (): string =>
  person({
    weapon: "pennant",
    dress: "armour",
    plate: "beast",
    hat: "helmet",
    beard: "moustache",
    accent: "#d6402c",
    cloth: "#c08a34",
    under: "#8a2c1a",
    cloak: "none",
  });

/** A thatched cottage: 130 wide. */
export const cottage = (): string =>
  `<path d="M-48 0 V-50 H48 V0Z" fill="#f3e2b8" ${EDGE}/><path d="M-34 0 V-36 h24 V0Z" fill="#5a3416"/><circle cx="22" cy="-26" r="12" fill="#ffcf7a" ${EDGE}/><path d="M10 -26 h24 M22 -38 v24" stroke="#5a3416" stroke-width="2"/>` +
  `<path d="M-66 -42 Q-44 -64 -34 -90 H34 Q44 -64 66 -42 Q0 -50 -66 -42Z" fill="${vertical("#e9c878", "#a8762e")}" ${EDGE}/>` +
  many(7, (i) => `<path d="M${(i - 3) * 9} -86 L${(i - 3) * 16} -50" stroke="#7a5420" stroke-opacity=".6" stroke-width="1.5"/>`);

/** A few canes, 150 high. */
export const bamboo = (color = "#2f6a4a"): string =>
  many(4, (i) => {
    const leaves = many(5, (j) => {
      const turn = (j + i) % 2 ? 25 : 155;
      return `<path transform="translate(0 ${-70 - j * 18}) rotate(${turn})" d="M0 0 q14 -7 32 0 q-16 5 -32 0Z M0 0 q12 -16 28 -16 q-10 12 -28 16Z"/>`;
    });
    return `<g transform="translate(${i * 13 - 20} 0) rotate(${i * 5 - 7}) scale(${1 - (i % 2) * 0.2})" fill="${color}"><path d="M0 0 V-150" stroke="${color}" stroke-width="4" stroke-dasharray="24 2"/>${leaves}</g>`;
  });

/** A bronze cauldron: 160 wide, 170 high. */
export function cauldron(): string {
  const bronze = horizontal("#3f7a68", ["#a9d0b0", 0.3], ["#1c4236", 1]);
  const spiral = (x: number) => `<path d="M${x} -86 v-22 h22 v17 h-12 v-8" fill="none" stroke="#f3d58a" stroke-width="3"/>`;
  return (
    `<path d="M-58 -60 L-62 0 h18 L-30 -50Z M58 -60 L62 0 h-18 L30 -50Z M-11 -46 L-8 8 h16 L11 -46Z" fill="#2c5a4a" ${EDGE}/>` +
    `<path d="M-66 -128 v-42 h34 v42 h-10 v-31 h-14 v31Z M66 -128 v-42 h-34 v42 h10 v-31 h14 v31Z" fill="#4f8a76" ${EDGE}/>` +
    `<path d="M-70 -124 Q-88 -40 0 -38 Q88 -40 70 -124Z" fill="${bronze}" ${EDGE}/><path d="M-82 -136 H82 L76 -120 H-76Z" fill="${vertical(...gold)}" ${EDGE}/>` +
    many(4, (i) => spiral(i * 32 - 59)) +
    `<path d="M-70 -78 H70" stroke="#f3d58a" stroke-width="3"/>${many(5, (i) => `<circle cx="${i * 22 - 44}" cy="-65" r="4" fill="#f3d58a"/>`)}`
  );
}

/** A war flag with a word: 190 high, flying to the right. */
export const warFlag = (cloth: string, word: string): string =>
  `<path d="M-2.5 0 V-176 L0 -192 L2.5 -176 V0Z" fill="#e3b355" ${EDGE}/>` +
  `<path d="M3 -172 Q44 -182 88 -166 l-10 12 l12 12 l-12 12 l12 12 l-12 12 l10 14 Q44 -106 3 -96Z" fill="${shaded(cloth)}" ${EDGE}/>` +
  lettering(word, { x: 42, y: -120, size: 52, fill: "#ffe7b0" });
