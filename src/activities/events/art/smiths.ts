/** The men at the anvil: the forge event's swordsmith and the horse event's farrier. */
import { atlas } from "#content/art/api";
import { mix, picture, radial, vertical } from "#content/art/paint";
import { type DataSource, skeleton } from "#content/data";
import { swing } from "#content/figure";
import type { Key } from "#engine/motion/keyframes";
import type { MovementData, PartData } from "#engine/motion/skeleton_data";

const ATLAS = "ui/weekly/atlas/smiths";
const LINE = `stroke="#2f1a10" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"`;
const SKIN = "#eeb884";
const IRON = vertical("#8e949c", "#3c3f48");
const HOT = vertical("#fff3b0", "#ff7a2a");

interface Dress {
  cloth: string;
  apron: string;
  hat: string;
  beard: string;
  /** What lies on the anvil. */
  work: string;
}

const DRESSES: Record<string, Dress> = {
  smith: {
    cloth: "#8a2c1a",
    apron: "#4a3428",
    hat: `<circle cx="48" cy="16" r="13" fill="#cfc8bc" ${LINE}/><path d="M22 54 Q20 24 54 24 Q86 24 88 52 Q54 42 22 54Z" fill="#cfc8bc" ${LINE}/><path d="M21 46 Q54 34 88 44 V55 Q54 45 21 58 L4 70 L8 52Z" fill="#d6402c" ${LINE}/>`,
    beard: `<path d="M36 80 Q60 76 84 78 Q82 104 62 116 Q40 104 36 80Z" fill="#ece6da" ${LINE}/><path d="M56 87 q7 5 14 0" fill="none" ${LINE}/>`,
    work: `<path d="M4 24 h16 v-7 h6 v7 H92 l14 5 -14 5 H26 v6 h-6 v-6 H4Z" fill="${HOT}" stroke="#b83a10" stroke-width="2"/>`,
  },
  mafu: {
    cloth: "#3f7a8a",
    apron: "#8a5a30",
    hat: `<path d="M2 52 Q34 36 54 8 Q74 36 108 52 Q54 64 2 52Z" fill="${vertical("#f7dc8e", "#cf9a44")}" ${LINE}/><path d="M54 11 L30 55 M54 11 V57 M54 11 L78 55" stroke="#96652f" stroke-width="1.5" fill="none"/>`,
    beard: `<path d="M63 80 Q52 78 44 89 Q56 88 63 83 Q70 88 82 89 Q74 78 63 80Z M58 96 h10 l-5 14Z" fill="#2f1a10"/>`,
    work: `<path d="M76 21 H48 a15 8 0 0 0 0 16 H76" fill="none" stroke="#b83a10" stroke-width="10" stroke-linecap="round"/><path d="M76 21 H48 a15 8 0 0 0 0 16 H76" fill="none" stroke="#ffd070" stroke-width="6" stroke-linecap="round"/>`,
  },
};

const piecesOf = ({ cloth, apron, hat, beard, work }: Dress) => ({
  head: picture(
    110,
    120,
    `<ellipse cx="55" cy="68" rx="32" ry="30" fill="${SKIN}" ${LINE}/><g fill="#2f1a10"><ellipse cx="52" cy="69" rx="3.2" ry="4"/><ellipse cx="74" cy="69" rx="3.2" ry="4"/></g><circle cx="40" cy="78" r="6" fill="#e5785a" opacity=".45"/>${beard}${hat}`,
  ),
  body: picture(
    110,
    116,
    `<path d="M28 6 H78 Q98 40 102 106 Q55 116 8 106 Q10 40 28 6Z" fill="${vertical(mix(cloth, "#ffffff", 0.15), mix(cloth, "#000000", 0.25))}" ${LINE}/><path d="M44 8 L42 34 M76 8 L80 34" stroke="${apron}" stroke-width="6"/><path d="M40 32 H84 L96 108 Q64 116 32 110Z" fill="${apron}" ${LINE}/><path d="M13 64 H97 V76 H11Z" fill="#e3b355" ${LINE}/>`,
  ),
  arm: picture(
    150,
    70,
    `<path d="M66 31 H134 V39 H66Z" fill="#a9733c" ${LINE}/><path d="M120 12 H146 V62 H120Z" fill="${IRON}" ${LINE}/><path d="M40 24 L80 27 V44 L40 48Z" fill="${SKIN}" ${LINE}/><path d="M16 19 Q-4 35 16 52 H48 V20Z" fill="${cloth}" ${LINE}/><circle cx="84" cy="35" r="12" fill="${SKIN}" ${LINE}/>`,
  ),
  work: picture(110, 56, `<ellipse cx="58" cy="28" rx="52" ry="27" fill="${radial(["#ffb050", 0, 0.7], ["#ffb050", 1, 0])}"/>${work}`),
});

const leg = (x: number): string =>
  `<path d="M${x} 4 h36 l-6 48 h-24Z" fill="#4c3a30" ${LINE}/><path d="M${x + 7} 30 l22 6 M${x + 8} 40 l20 5" stroke="#eadab4" stroke-width="4"/><path d="M${x + 4} 52 h26 q14 4 14 12 h-40Z" fill="#2c2434" ${LINE}/>`;

const sparks = Array.from({ length: 11 }, (_, i) => {
  const [angle, far] = [(Math.PI * (i + 0.5)) / 11, 52 + (i % 3) * 16];
  const at = (r: number) => `${(90 + r * Math.cos(angle)).toFixed(1)} ${(92 - r * Math.sin(angle)).toFixed(1)}`;
  return `<path d="M${at(far * 0.5)} L${at(far)}" stroke="${i % 2 ? "#fff3b0" : "#ffa23a"}" stroke-width="4" stroke-linecap="round"/>`;
}).join("");

/** So many blows of the hammer. */
function blows(count: number, seconds: number): MovementData {
  const each = (keys: Key[]): Key[] =>
    Array.from({ length: count }).flatMap((_, i) => keys.slice(i ? 1 : 0).map(([at, ...rest]): Key => [(i + at) * seconds, ...rest]));
  const beat = (rest: number, raised: number, struck: number): Key[] =>
    each([
      [0, rest, "sineOut"],
      [0.45, raised, "quartIn"],
      [0.62, struck, "sineOut"],
      [1, rest, "sineOut"],
    ]);
  const flash = (dark: number, lit: number, gone: number): Key[] =>
    each([
      [0, dark, "hold"],
      [0.62, lit],
      [1, gone, "hold"],
    ]);
  const spread = flash(0.4, 0.5, 1.3);
  return {
    duration: count * seconds,
    parts: {
      arm: { angle: beat(0, 30, -22) },
      body: { angle: beat(0, 6, -7) },
      head: { angle: beat(0, 5, -6) },
      sparks: { opacity: flash(0, 1, 0), sx: spread, sy: spread },
    },
  };
}

/** 260 high, looking to the right at an anvil 116 away. */
function smith(who: string, animations: Record<string, MovementData>): DataSource {
  const parts: PartData[] = [
    { name: "shadow", frame: "shadow", x: 56, y: 2 },
    { name: "legs", frame: "legs", ay: 0.03 },
    { name: "anvil", frame: "anvil", x: 116, ay: 0.02 },
    { name: "work", frame: `${who}_work`, x: 116, y: 104 },
    { name: "body", frame: `${who}_body`, y: 50, ay: 0.05 },
    { name: "arm", parent: "body", frame: `${who}_arm`, x: -6, y: 80, ax: 0.1, angle: 28 },
    { name: "head", parent: "body", frame: `${who}_head`, x: 2, y: 102, ay: 0.2 },
    { name: "sparks", frame: "sparks", x: 116, y: 106, ay: 0.08 },
  ];
  return skeleton(`ui/weekly/figure/${who}`, { atlas: { $asset: `atlas:${ATLAS}` }, parts, animations });
}

const stand: MovementData = {
  duration: 2.6,
  parts: {
    body: { sy: swing(2.6, 0.02, { rest: 1 }) },
    head: { angle: swing(2.6, 3, { delay: 0.2 }) },
    arm: { angle: swing(2.6, 4, { rest: -6 }) },
    work: { opacity: swing(2.6, 0.12, { rest: 0.88 }) },
    sparks: { opacity: [[0, 0]] },
  },
};

export default [
  atlas(ATLAS, {
    ...Object.fromEntries(
      Object.entries(DRESSES).flatMap(([who, dress]) => Object.entries(piecesOf(dress)).map(([part, drawn]) => [`${who}_${part}`, drawn])),
    ),
    legs: picture(104, 68, leg(8) + leg(54)),
    anvil: picture(
      130,
      104,
      `<path d="M28 52 H98 L104 100 H22Z" fill="${vertical("#a9733c", "#5a3416")}" ${LINE}/><path d="M26 76 H101" stroke="#3c2a22" stroke-width="5"/><path d="M10 6 H96 Q116 6 126 10 Q112 26 88 28 Q80 38 92 52 H34 Q46 38 36 28 H10Z" fill="${IRON}" ${LINE}/><path d="M14 10 H96" stroke="#d4d8de" stroke-width="3"/>`,
    ),
    shadow: picture(260, 30, `<ellipse cx="130" cy="15" rx="126" ry="13" fill="#1c0d06" opacity=".35"/>`),
    sparks: picture(180, 100, `<circle cx="90" cy="76" r="24" fill="${radial(["#fff6d8", 0], ["#ffb050", 1, 0])}"/>${sparks}`),
  }),
  smith("smith", { work: blows(1, 1.1) }),
  smith("mafu", { mafu_stand: stand, mafu_working: blows(3, 0.5) }),
];
