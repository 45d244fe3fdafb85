/** Bubbles, and the faces that players send. */
import { atlas, type Picture } from "#content/art/api";
import { picture, radial } from "#content/art/paint";

/** The tail points to the head, at the upper corner, and is never stretched. */
function bubble(fill: string, edge: string, own: boolean): Picture {
  const shape = "M22 2 H66 A12 12 0 0 1 78 14 V38 A12 12 0 0 1 66 50 H22 A12 12 0 0 1 10 38 V26 L2 17 L10 14 A12 12 0 0 1 22 2 Z";
  const mirror = own ? `transform="translate(80 0) scale(-1 1)"` : "";
  const svg = `<path d="${shape}" ${mirror} fill="${fill}" stroke="${edge}" stroke-width="2" stroke-linejoin="round"/>`;
  return picture(80, 52, svg, { left: 26, right: 26, top: 30, bottom: 16 });
}

const DARK = "#4a2410";
const stroke = (d: string, color = DARK, width = 3.5): string =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const shape = (d: string, fill: string): string =>
  `<path d="${d}" fill="${fill}" stroke="${DARK}" stroke-width="1.5" stroke-linejoin="round"/>`;
const oval = (x: number, y: number, rx: number, ry = rx, fill = DARK): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;
/** The left half, and its mirror image. */
const both = (svg: string): string => `${svg}<g transform="translate(88 0) scale(-1 1)">${svg}</g>`;

const eyes = both(oval(31, 47, 3.6, 4.6));
const glad = both(stroke("M24 49 Q31 40 38 49"));
const smile = stroke("M32 62 Q44 73 56 62");
const laugh = shape("M28 58 H60 Q58 77 44 77 Q30 77 28 58 Z", "#8c1c10") + oval(44, 72, 8, 4, "#f08a78");

/** In the order of their ids: what is drawn on the face, and its colour where it isn't the usual one. */
const faces: [features: string, skin?: string][] = [
  [eyes + both(stroke("M24 38 Q30 33 37 37", DARK, 2.5)) + oval(44, 66, 6, 8)],
  [both(stroke("M24 47 H38")) + stroke("M34 66 H54") + shape("M72 36 Q82 52 72 54 Q62 52 72 36 Z", "#8fd0f6")],
  [both(stroke("M23 44 H38")) + oval(35, 48, 3.4) + oval(62, 48, 3.4) + stroke("M35 68 Q48 60 57 65")],
  [glad + laugh],
  [oval(31, 47, 3.6, 4.6) + stroke("M64 43 L52 48 L64 51") + smile + stroke("M62 72 L69 80 L83 62", "#3c8a34", 6)],
  [both(oval(30, 47, 9, 10, "#fff") + oval(31, 47, 2.6)) + shape("M35 62 H53 V78 H35 Z", "#8c1c10"), "#c9c6d8"],
  [both(stroke("M31 47 q3 -1 2 3 q-5 4 -8 -2 q0 -9 9 -8 q7 3 5 10", DARK, 2.4)) + stroke("M30 67 q5 -6 9 0 t9 0 t9 0")],
  [both(stroke("M24 42 L36 47 L24 52")) + oval(44, 64, 11, 6) + shape("M36 64 H52 L55 85 Q44 80 33 85 Z", "#8fc05a"), "#b9c96a"],
  [both(shape("M30 56 C14 45 24 35 30 43 C36 35 46 45 30 56 Z", "#e0342c")) + smile],
  [glad + smile + both(oval(22, 59, 6, 4, "#f08a68"))],
  [both(stroke("M29 50 V76", "#6fbcf0", 8) + stroke("M23 48 Q31 45 38 45")) + shape("M35 72 Q44 54 53 72 Z", "#8c1c10")],
  [eyes + both(stroke("M22 38 L39 45", DARK, 4.5)) + stroke("M32 70 Q44 59 56 70"), "#e8603a"],
];

/** A soldier's round face under a topknot. */
function face([features, skin = "#f2b64a"]: (typeof faces)[number]): Picture {
  const head = `<circle cx="44" cy="50" r="34" fill="${radial(["#ffeeb0", 0], [skin, 0.85])}" stroke="${DARK}" stroke-width="2.5"/>`;
  const hair =
    oval(44, 10, 10, 9, "#2a1710") +
    shape("M14 34 Q24 14 44 15 Q64 14 74 34 Q44 22 14 34 Z", "#2a1710") +
    stroke("M35 16 H53", "#c8452a", 5);
  return picture(88, 88, head + hair + features);
}

export default [
  atlas("ui/social/atlas/social", { bubble_self: bubble("#d9ecc0", "#6f9a58", true), bubble_other: bubble("#fffaf0", "#b99a63", false) }),
  atlas("ui/main/atlas/main", Object.fromEntries(faces.map((one, i) => [`img_chat_bq${`${i + 1}`.padStart(2, "0")}`, face(one)]))),
];
