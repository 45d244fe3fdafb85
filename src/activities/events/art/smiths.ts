/** The men at the anvil: the forge event's swordsmith and the horse event's farrier. */
import { atlas } from "#content/art/api";
import { contour, picture, radial, vertical } from "#content/art/paint";
import { type DataSource, skeleton } from "#content/data";
import { swing } from "#content/figure";
import type { Key } from "#engine/motion/keyframes";
import type { MovementData, PartData } from "#engine/motion/skeleton_data";
import { arm } from "#generals/art/figure/arms";
import { body } from "#generals/art/figure/body";
import { type Cut, cut } from "#generals/art/figure/cut";
import { frameOf } from "#generals/art/figure/frame";
import { head, headBack } from "#generals/art/figure/head";
import { legs } from "#generals/art/figure/legs";
import { ink, type Look } from "#generals/art/figure/look";
import { at, cloth, darker, lighted, shape, stroke } from "#generals/art/figure/strokes";
import { weapon } from "#generals/art/figure/weapons";

const ATLAS = "ui/weekly/atlas/smiths";
/** Units for one of the generals' figures; a smith is 260 high. */
const SCALE = 0.49;
const SOLES = 536;
const HOT = vertical("#fff3b0", "#ff7a2a");

interface Smith {
  look: Look;
  apron: string;
  /** What lies on the anvil. */
  work: string;
}

const MAN = { camp: 3, weapon: "hammer", dress: "armour", plate: "bare", cloak: "none" } as const;
const SMITHS: Record<string, Smith> = {
  smith: {
    look: { ...MAN, build: "broad", hat: "band", beard: "full", hair: "#e6dfd2", skin: "#dca878", accent: "#d6402c", mood: "kind" },
    apron: "#5a4030",
    work: `<path d="M4 24 h16 v-7 h6 v7 H92 l14 5 -14 5 H26 v6 h-6 v-6 H4Z" fill="${HOT}" stroke="#b83a10" stroke-width="2"/>`,
  },
  mafu: {
    look: { ...MAN, build: "strong", hat: "straw", beard: "goatee", skin: "#e0ac7c", accent: "#3f7a8a", mood: "calm" },
    apron: "#8a5a30",
    work: `<path d="M76 21 H48 a15 8 0 0 0 0 16 H76" fill="none" stroke="#b83a10" stroke-width="10" stroke-linecap="round"/><path d="M76 21 H48 a15 8 0 0 0 0 16 H76" fill="none" stroke="#ffd070" stroke-width="6" stroke-linecap="round"/>`,
  },
};

/** Joints in the figure's own units. */
const JOINTS = { legs: [0, SOLES], body: [0, 420], arm: [56, 232], head: [0, 198] } as const;

/** From the breast to the knees, with straps over bare shoulders. */
function apronOf({ look, apron }: Smith): string {
  const { shoulder: s, waist: w } = frameOf(look);
  return (
    shape(
      `M${-s + 12} 212 L${-s + 28} 206 L${-s * 0.42} 262 L${-s * 0.66} 268 Z M${s - 12} 212 L${s - 28} 206 L${s * 0.46} 262 L${s * 0.7} 268 Z`,
      cloth(darker(apron, 0.2)),
      2.8,
    ) +
    shape(
      `M${-s * 0.7} 258 C-20 268 26 268 ${s * 0.74} 258 C${s * 0.8} 290 ${w + 6} 312 ${w + 10} 336 L${w + 24} 436 C40 452 -30 452 ${-w - 20} 438 L${-w - 8} 336 C${-w - 4} 312 ${-s * 0.76} 290 ${-s * 0.7} 258 Z`,
      cloth(apron),
    ) +
    stroke(`M${-s * 0.6} 268 C-18 277 26 277 ${s * 0.64} 268 M${-w - 8} 428 C-30 441 40 441 ${w + 12} 427`, "#e3b878", 2.6, 0.8) +
    shape(`M${-w - 9} 322 C-24 334 28 334 ${w + 9} 322 L${w + 12} 342 C28 354 -24 354 ${-w - 11} 342 Z`, cloth(look.accent)) +
    shape("M-26 372 H34 V408 Q4 420 -26 408 Z", cloth(darker(apron, 0.25)), 2.6) +
    stroke("M-8 384 V360 M8 384 V354", "#c9d0d4", 6)
  );
}

/** What the far hand holds the iron with. */
const tongs = stroke("M-16 -4 L120 -14 M-16 6 L120 4", ink, 9) + stroke("M-16 -4 L120 -14 M-16 6 L120 4", "#8a949e", 4.4);

function partsOf(smith: Smith): Record<keyof typeof JOINTS, Cut> {
  const { look } = smith;
  const { trunk } = body(look);
  const far = arm(look, { x: -34, y: 316, reach: 1.1 }, "left");
  const near = arm(look, { x: 172, y: 240, turn: 90 }, "right");
  const top = at(0, frameOf(look).face, headBack(look, true) + head(look, true), { scale: 1.1 });
  const drawn = {
    legs: legs(look, "#3a2a24", "#5a4a40"),
    body:
      lighted(trunk) +
      lighted(apronOf(smith)) +
      lighted(`<g transform="scale(-1 1)">${far.behind}</g>`) +
      at(34, 316, tongs) +
      lighted(`<g transform="scale(-1 1)">${far.fingers}</g>`),
    arm: lighted(near.behind) + at(172, 240, lighted(weapon(look)), { turn: 90 }) + lighted(near.fingers),
    head: top,
  };
  return Object.fromEntries(
    Object.entries(drawn).map(([name, svg]) => [
      name,
      cut(`<g filter="${contour(2)}">${svg}</g>`, JOINTS[name as keyof typeof JOINTS], SCALE),
    ]),
  ) as Record<keyof typeof JOINTS, Cut>;
}
const cuts = Object.fromEntries(Object.entries(SMITHS).map(([who, smith]) => [who, partsOf(smith)]));

const hot = (work: string) =>
  picture(110, 56, `<ellipse cx="58" cy="28" rx="52" ry="27" fill="${radial(["#ffb050", 0, 0.7], ["#ffb050", 1, 0])}"/>${work}`);

const anvil = lighted(
  shape("M28 52 H98 L104 100 H22Z", vertical("#b07a40", "#5a3416")) +
    stroke("M26 76 H101", "#3c2a22", 5) +
    shape("M10 6 H96 Q116 6 126 10 Q112 26 88 28 Q80 38 92 52 H34 Q46 38 36 28 H10Z", vertical("#a4abb4", "#3c3f48")) +
    stroke("M15 10 H96", "#e4e8ee", 3),
);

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
      arm: { angle: beat(0, 34, -36) },
      body: { angle: beat(0, 6, -7) },
      head: { angle: beat(0, 5, -6) },
      sparks: { opacity: flash(0, 1, 0), sx: spread, sy: spread },
    },
  };
}

/** Looks to the right, at an anvil 116 away. */
function smith(who: string, animations: Record<string, MovementData>): DataSource {
  const part = (name: keyof typeof JOINTS, [fromX, fromY]: readonly [number, number] = [0, SOLES]): PartData => {
    const [[x, y], { ax, ay }] = [JOINTS[name], cuts[who]![name]];
    return { name, frame: `${who}_${name}`, x: (x - fromX) * SCALE, y: (fromY - y) * SCALE, ax, ay };
  };
  const parts: PartData[] = [
    { name: "shadow", frame: "shadow", x: 56, y: 2 },
    part("legs"),
    { name: "anvil", frame: "anvil", x: 116, ay: 0.02 },
    { name: "work", frame: `${who}_work`, x: 116, y: 104 },
    part("body"),
    { ...part("head", JOINTS.body), parent: "body" },
    { ...part("arm", JOINTS.body), parent: "body", angle: 28 },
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
      Object.entries(cuts).flatMap(([who, parts]) => Object.entries(parts).map(([name, { frame }]) => [`${who}_${name}`, frame])),
    ),
    ...Object.fromEntries(Object.entries(SMITHS).map(([who, { work }]) => [`${who}_work`, hot(work)])),
    anvil: picture(130, 104, anvil),
    shadow: picture(260, 30, `<ellipse cx="130" cy="15" rx="126" ry="13" fill="#1c0d06" opacity=".35"/>`),
    sparks: picture(180, 100, `<circle cx="90" cy="76" r="24" fill="${radial(["#fff6d8", 0], ["#ffb050", 1, 0])}"/>${sparks}`),
  }),
  smith("smith", { work: blows(1, 1.1) }),
  smith("mafu", { mafu_stand: stand, mafu_working: blows(3, 0.5) }),
];
