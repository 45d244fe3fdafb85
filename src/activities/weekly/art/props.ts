/** The people and things of the weekly games' scenes. Each stands on (0, 0). */
import { lettering } from "#content/art/kit";
import { horizontal, mix, vertical } from "#content/art/paint";
import { gold } from "#content/art/palette";
import { EDGE, many } from "../../art/event_scenery";

const SKIN = "#eeb884";
const HAIR = "#2f1a10";
const shaded = (color: string): string => vertical(mix(color, "#ffffff", 0.15), mix(color, "#000000", 0.25));

interface Dress {
  robe: string;
  sash: string;
  hat: string;
  /** Drawn around the hand. */
  held: string;
}

/** 220 high, looking to the right. */
const person = ({ robe, sash, hat, held }: Dress): string =>
  `<ellipse rx="58" ry="10" fill="#1c0d06" opacity=".35"/><path d="M-28 0 v-12 h22 v12Z M6 0 v-12 h18 q10 4 10 12Z" fill="#2c2434" ${EDGE}/>` +
  `<path d="M-24 -126 H24 Q40 -80 46 -12 Q0 -2 -46 -12 Q-40 -80 -24 -126Z" fill="${shaded(robe)}" ${EDGE}/>` +
  `<path d="M-14 -126 L12 -90 M16 -126 L2 -104 M8 -76 L4 -30 M16 -76 L20 -36" fill="none" stroke="${sash}" stroke-width="7"/><path d="M-36 -86 H36 L38 -73 H-38Z" fill="${sash}" ${EDGE}/>` +
  `<g transform="translate(52 -86)">${held}<circle r="10" fill="${SKIN}" ${EDGE}/></g>` +
  `<path d="M-18 -116 Q-34 -84 -10 -62 Q16 -44 40 -52 L46 -96 Q14 -92 4 -114Z" fill="${shaded(robe)}" ${EDGE}/><path d="M43 -94 L37 -54" stroke="${sash}" stroke-width="5"/>` +
  `<ellipse cx="2" cy="-152" rx="32" ry="30" fill="${SKIN}" ${EDGE}/><circle cx="-12" cy="-142" r="6" fill="#e5785a" opacity=".45"/>` +
  `<g fill="${HAIR}"><ellipse cy="-151" rx="3.2" ry="4"/><ellipse cx="21" cy="-151" rx="3.2" ry="4"/><path d="M11 -141 Q0 -143 -7 -132 Q4 -133 11 -138 Q18 -133 29 -132 Q22 -143 11 -141Z M5 -126 h12 l-6 22Z"/></g>${hat}`;

export const scholar = (): string =>
  person({
    robe: "#e8e4d4",
    sash: "#3f7a68",
    hat: `<path d="M-30 -148 Q-36 -184 2 -184 Q34 -184 34 -162 Q4 -172 -18 -162Z" fill="${HAIR}"/><path d="M-22 -176 L-24 -212 Q2 -222 26 -210 L26 -176 Q2 -184 -22 -176Z M-22 -196 Q-52 -180 -48 -136 L-38 -140 Q-40 -170 -22 -182Z" fill="${shaded("#3f7a68")}" ${EDGE}/><path d="M-8 -214 v32 M10 -214 v32" stroke="#dfe6b0" stroke-width="2"/>`,
    held: `<g transform="rotate(22)"><path d="M0 -8 Q-36 -34 -20 -62 Q0 -82 20 -62 Q36 -34 0 -8Z" fill="#fffaf0" ${EDGE}/><path d="M0 10 V-66 M0 -12 L-14 -58 M0 -12 L14 -58" stroke="#a8946c" stroke-width="2"/></g>`,
  });

export const digger = (): string =>
  person({
    robe: "#8a5a30",
    sash: "#d6402c",
    hat: `<path d="M-54 -166 Q-20 -182 2 -212 Q24 -182 58 -166 Q2 -154 -54 -166Z" fill="${vertical("#f7dc8e", "#cf9a44")}" ${EDGE}/><path d="M2 -208 L-24 -163 M2 -208 V-161 M2 -208 L28 -163" stroke="#96652f" stroke-width="1.5"/>`,
    held: `<g transform="rotate(-16)"><path d="M-4 -96 h8 V48 h-8Z" fill="#b98448" ${EDGE}/><path d="M-14 44 h28 v38 q-14 20 -28 0Z" fill="${horizontal("#d4d8de", "#5c626c")}" ${EDGE}/></g>`,
  });

export const commander = (): string =>
  person({
    robe: "#a8351f",
    sash: "#e3b355",
    hat: `<path d="M2 -200 Q-12 -236 -46 -214 Q-22 -216 -10 -194Z" fill="#d6402c" ${EDGE}/><path d="M-38 -130 Q-42 -194 2 -194 Q38 -194 37 -163 Q6 -172 -16 -163 L-20 -128Z" fill="${vertical(...gold)}" ${EDGE}/><path d="M-4 -192 l6 -16 l6 16Z" fill="#e3b355" ${EDGE}/><circle cx="10" cy="-178" r="5" fill="#d6402c"/>`,
    held: `<g transform="rotate(28)"><path d="M0 12 V-84" stroke="#2a1408" stroke-width="4"/><path d="M0 -84 L44 -64 L0 -44Z" fill="#f7cf74" ${EDGE}/></g>`,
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
