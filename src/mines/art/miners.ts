/** The men of the mines: 112 high, with large heads and hands, so that they stay clear on a small raft. */
import { atlas } from "#content/art/api";
import { contour, picture } from "#content/art/paint";
import { type DataSource, skeleton } from "#content/data";
import { swing } from "#content/figure";
import type { PartData } from "#engine/motion/skeleton_data";
import { fist } from "#generals/art/figure/arms";
import { type Cut, cut } from "#generals/art/figure/cut";
import { head, headBack } from "#generals/art/figure/head";
import { type Look, skinOf } from "#generals/art/figure/look";
import { at, cloth, darker, lighted, limb, shape, stroke } from "#generals/art/figure/strokes";

const ATLAS = "ui/mine/atlas/miners";
/** Units for one of the generals' figures. */
const SCALE = 0.42;

const MAN = { camp: 1, weapon: "club", dress: "robe", build: "strong" } as const;
const LOOKS: Record<string, Look & { cloth: string }> = {
  miner: { ...MAN, hat: "straw", beard: "none", skin: "#e8b486", cloth: "#3f86a0", accent: "#f0d9a0", mood: "kind" },
  robber: { ...MAN, hat: "band", beard: "none", skin: "#dca878", cloth: "#4a3a52", accent: "#d6402c", mood: "fierce", mark: "veil" },
  overseer: { ...MAN, hat: "minister", beard: "moustache", cloth: "#a8351f", accent: "#e3b355", mood: "sly" },
};

/** A short jacket, its limbs and the head, each around the joint it turns on. */
function partsOf(look: Look & { cloth: string }): Record<"head" | "body" | "arm" | "leg", Cut> {
  const { palm, fingers } = fist(look);
  const jacket =
    shape(
      "M-34 -104 C-14 -114 14 -114 34 -104 C46 -70 52 -36 56 -2 C30 10 -30 10 -56 -2 C-52 -36 -46 -70 -34 -104 Z",
      cloth(look.cloth),
      4,
    ) +
    shape("M-20 -108 L4 -68 L26 -106 L34 -102 L-8 -34 L-18 -38 L-2 -60 L-30 -103 Z", "#f6ead0", 3) +
    shape("M-50 -42 C-20 -32 24 -32 50 -42 L53 -22 C26 -12 -22 -12 -53 -22 Z", cloth(look.accent), 3.4) +
    shape("M12 -28 L32 -30 L40 2 L24 8 Z", cloth(look.accent), 3) +
    stroke("M-38 -14 L-42 0 M-6 -10 V5", darker(look.cloth, 0.5), 3, 0.6);
  const arm =
    shape(limb([0, 34, 11], [0, 52, 10], [0, 62, 10]), cloth(skinOf(look)), 3.6) +
    shape("M-17 0 C-16 -18 16 -18 17 0 L20 40 C8 47 -8 47 -20 40 Z", cloth(look.cloth), 4) +
    stroke("M-18 36 C-8 42 8 42 18 36", look.accent, 5) +
    at(0, 66, palm + fingers, { turn: 90, scale: 0.95 });
  const leg =
    shape("M-17 -64 H17 L13 -12 H-13 Z", cloth("#6a4c38"), 4) +
    stroke("M-13 -34 L13 -28 M-12 -22 L12 -16", "#eadab4", 5) +
    shape("M-18 -14 C-8 -18 10 -18 20 -10 C30 -6 30 2 26 4 H-18 Z", cloth("#d3a458"), 3.6);
  const drawn = {
    head: [headBack(look) + head(look), [0, 44]],
    body: [jacket, [0, 0]],
    arm: [arm, [0, 0]],
    leg: [leg, [0, 0]],
  } as const;
  const inked = (svg: string) => `<g filter="${contour(1.4)}">${lighted(svg)}</g>`;
  return Object.fromEntries(Object.entries(drawn).map(([name, [svg, joint]]) => [name, cut(inked(svg), joint, SCALE)])) as ReturnType<
    typeof partsOf
  >;
}
const cuts = Object.fromEntries(Object.entries(LOOKS).map(([who, look]) => [who, partsOf(look)]));

/** Seen from the front, with a rope's end in his hands if he hauls. */
function man(who: string, hauls: boolean): DataSource {
  const pull = 0.9;
  const part = (name: keyof ReturnType<typeof partsOf>): Omit<PartData, "name"> => {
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
