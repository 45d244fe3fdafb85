/** The men of the mines, 112 high. */
import { atlas } from "#content/art/api";
import { picture } from "#content/art/paint";
import { type DataSource, skeleton } from "#content/data";
import { swing } from "#content/figure";
import type { PartData } from "#engine/motion/skeleton_data";
import { type Cut, cut } from "#generals/art/figure/cut";
import { type SmallLook, smallParts } from "#generals/art/figure/small";

const ATLAS = "ui/mine/atlas/miners";
/** Units for one of the generals' figures. */
const SCALE = 0.42;

const MAN = { camp: 1, weapon: "club", dress: "robe", build: "strong" } as const;
const LOOKS: Record<string, SmallLook> = {
  miner: { ...MAN, hat: "straw", beard: "none", skin: "#e8b486", cloth: "#3f86a0", accent: "#f0d9a0", mood: "kind" },
  robber: { ...MAN, hat: "band", beard: "none", skin: "#dca878", cloth: "#4a3a52", accent: "#d6402c", mood: "fierce", mark: "veil" },
  overseer: { ...MAN, hat: "minister", beard: "moustache", cloth: "#a8351f", accent: "#e3b355", mood: "sly" },
};

/** The joint of each part, around which it is drawn. */
const JOINTS = { head: [0, 44], body: [0, 0], arm: [0, 0], leg: [0, 0] } as const;
type Part = keyof typeof JOINTS;

const partsOf = (look: SmallLook): Record<Part, Cut> => {
  const { head, body, arm, leg } = smallParts(look);
  const cutOut = (name: Part, svg: string) => cut(svg, JOINTS[name], SCALE);
  return { head: cutOut("head", head), body: cutOut("body", body), arm: cutOut("arm", arm), leg: cutOut("leg", leg) };
};
const cuts = Object.fromEntries(Object.entries(LOOKS).map(([who, look]) => [who, partsOf(look)]));

/** Seen from the front, with a rope's end in his hands if he hauls. */
function man(who: string, hauls: boolean): DataSource {
  const pull = 0.9;
  const part = (name: Part): Omit<PartData, "name"> => {
    const { ax, ay } = cuts[who]![name];
    return { frame: `${who}_${name}`, ax, ay };
  };
  const parts: PartData[] = [
    { name: "shadow", frame: "shadow", y: 2 },
    { name: "legL", ...part("leg"), x: -11 },
    { name: "legR", ...part("leg"), x: 10 },
    { name: "body", ...part("body"), y: 18 },
    ...(hauls ? [{ name: "rope", parent: "body", frame: who === "robber" ? "rope_held" : "rope_borne", y: 16 }] : []),
    { name: "head", parent: "body", ...part("head"), y: 42 },
    { name: "armL", parent: "body", ...part("arm"), x: -17, y: 36, angle: hauls ? 34 : -16 },
    { name: "armR", parent: "body", ...part("arm"), x: 17, y: 36, angle: hauls ? -34 : 16 },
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
      Object.entries(cuts).flatMap(([who, parts]) => Object.entries(parts).map(([name, { frame }]) => [`${who}_${name}`, frame])),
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
