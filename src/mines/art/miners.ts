import type { PartData } from "#engine/motion/skeleton_data";
import { atlas } from "#content/art/api";
import { mix, vertical, picture } from "#content/art/paint";
import { type DataSource, skeleton } from "#content/data";
import { swing } from "#content/figure";

const ATLAS = "ui/mine/atlas/miners";
const LINE = `stroke="#2f1a10" stroke-width="2" stroke-linejoin="round" stroke-linecap="round"`;
const SKIN = "#f3c493";

interface Dress {
  cloth: string;
  sash: string;
  hat: string;
  face: string;
}

const eyes = `<g fill="#2f1a10"><ellipse cx="25" cy="37" rx="2.2" ry="2.8"/><ellipse cx="39" cy="37" rx="2.2" ry="2.8"/></g>`;
const cheeks = `<g fill="#e5785a" opacity=".5"><circle cx="20" cy="43" r="3.5"/><circle cx="44" cy="43" r="3.5"/></g>`;

const DRESSES: Record<string, Dress> = {
  miner: {
    cloth: "#3f86a0",
    sash: "#f0d9a0",
    hat: `<path d="M2 27 Q20 17 32 2 Q44 17 62 27 Q32 36 2 27Z" fill="${vertical("#f7dc8e", "#cf9a44")}" ${LINE}/><path d="M32 4 L18 29 M32 4 V31 M32 4 L46 29" stroke="#96652f" fill="none"/>`,
    face: `${eyes}${cheeks}<path d="M27 44 Q32 51 37 44Z" fill="#8a2a1a"/>`,
  },
  robber: {
    cloth: "#4a3a52",
    sash: "#d6402c",
    hat: `<path d="M14 31 Q13 12 32 12 Q51 12 50 31 Q32 25 14 31Z M49 24 L61 16 L58 27 L62 35Z" fill="#c8351f" ${LINE}/><circle cx="32" cy="9" r="6" fill="#2f1a10"/>`,
    face: `${eyes}<path d="M20 32 L29 35 M44 32 L35 35" ${LINE}/><path d="M15 41 Q32 38 49 41 Q46 52 32 57 Q18 52 15 41Z" fill="#2c2434" ${LINE}/>`,
  },
  overseer: {
    cloth: "#a8351f",
    sash: "#e3b355",
    hat: `<path d="M15 30 V19 H22 V6 Q32 1 42 6 V19 H49 V30 Q32 25 15 30Z M15 22 H2 V27 H15 M49 22 H62 V27 H49" fill="#2c2434" ${LINE}/><circle cx="32" cy="21" r="3" fill="#7fd0a8"/>`,
    face: `${eyes}${cheeks}<path d="M32 43 Q26 42 22 48 M32 43 Q38 42 42 48 M32 50 V57" fill="none" ${LINE}/>`,
  },
};

const piecesOf = ({ cloth, sash, hat, face }: Dress) => ({
  head: picture(64, 60, `<ellipse cx="32" cy="36" rx="18" ry="17" fill="${SKIN}" ${LINE}/>${face}${hat}`),
  body: picture(
    48,
    46,
    `<path d="M12 3 H36 Q43 20 45 42 Q24 47 3 42 Q5 20 12 3Z" fill="${vertical(mix(cloth, "#ffffff", 0.15), mix(cloth, "#000000", 0.2))}" ${LINE}/><path d="M17 4 L25 17 M32 4 L18 28" stroke="#f6ead0" stroke-width="3.5"/><path d="M6 27 H42 V34 H5Z M27 34 l3 10 5 -2 -3 -8" fill="${sash}" ${LINE}/>`,
  ),
  arm: picture(
    18,
    34,
    `<path d="M3 7 Q9 -2 15 7 V20 H3Z" fill="${cloth}" ${LINE}/><circle cx="9" cy="25" r="6.5" fill="${SKIN}" ${LINE}/>`,
  ),
  leg: picture(
    20,
    28,
    `<path d="M3 2 H17 L15 20 H5Z" fill="#6a4c38" ${LINE}/><path d="M6 12 L14 15 M6 16 L14 18" stroke="#eadab4" stroke-width="2.5"/><ellipse cx="10" cy="22" rx="8" ry="4.5" fill="#d3a458" ${LINE}/>`,
  ),
});

/** A man seen from the front, 112 high, with a rope's end in his hands if he hauls. */
function man(who: string, hauls: boolean): DataSource {
  const pull = 0.9;
  const parts: PartData[] = [
    { name: "shadow", frame: "shadow", y: 2 },
    { name: "legL", frame: `${who}_leg`, x: -10, y: 26, ay: 0.95 },
    { name: "legR", frame: `${who}_leg`, x: 10, y: 26, ay: 0.95 },
    { name: "body", frame: `${who}_body`, y: 20, ay: 0.05 },
    ...(hauls ? [{ name: "rope", parent: "body", frame: who === "robber" ? "rope_held" : "rope_borne", y: 16 }] : []),
    { name: "armL", parent: "body", frame: `${who}_arm`, x: -17, y: 36, ay: 0.85, angle: hauls ? 34 : -16 },
    { name: "armR", parent: "body", frame: `${who}_arm`, x: 17, y: 36, ay: 0.85, angle: hauls ? -34 : 16 },
    { name: "head", parent: "body", frame: `${who}_head`, y: 38, ay: 0.14 },
  ];
  return skeleton(`ui/mine/figure/${who}${hauls ? "" : "_idle"}`, {
    atlas: { $asset: `atlas:${ATLAS}` },
    parts,
    animations: {
      wakuang: {
        duration: pull,
        parts: {
          body: { angle: swing(pull, 7), y: swing(pull, 2, { delay: 0.25, rest: -2 }) },
          head: { angle: swing(pull, -6, { delay: 0.1 }) },
          armL: { angle: swing(pull, 18), y: swing(pull, 3) },
          armR: { angle: swing(pull, 18), y: swing(pull, -3) },
          legL: { sy: swing(pull, 0.14, { rest: 0.88 }), angle: swing(pull, 5, { rest: -10 }) },
          legR: { sy: swing(pull, -0.14, { rest: 0.88 }), angle: swing(pull, 5, { rest: 10 }) },
        },
      },
      stand: {
        duration: 2.6,
        parts: {
          body: { sy: swing(2.6, 0.025, { rest: 1 }) },
          head: { angle: swing(2.6, 5, { delay: 0.2 }) },
          armL: { angle: swing(2.6, 5) },
          armR: { angle: swing(2.6, -5) },
        },
      },
    },
  });
}

const rope = (d: string) =>
  picture(
    60,
    70,
    `<g fill="none" stroke-linecap="round"><path d="${d}" stroke="#3a2210" stroke-width="8"/><path d="${d}" stroke="#e8c57c" stroke-width="5"/><path d="${d}" stroke="#9a6a30" stroke-width="5" stroke-dasharray="1.5 4" stroke-linecap="butt"/></g>`,
  );

export default [
  atlas(ATLAS, {
    ...Object.fromEntries(
      Object.entries(DRESSES).flatMap(([who, dress]) => Object.entries(piecesOf(dress)).map(([part, drawn]) => [`${who}_${part}`, drawn])),
    ),
    shadow: picture(70, 18, `<ellipse cx="35" cy="9" rx="33" ry="8" fill="#1c0d06" opacity=".35"/>`),
    rope_borne: rope("M44 8 Q40 26 30 34 Q20 44 14 56"),
    rope_held: rope("M30 66 V32 Q34 22 48 40"),
  }),
  man("miner", true),
  man("robber", true),
  man("miner", false),
  man("overseer", false),
];
