/** A horse seen from its right side: 225 high at the withers, standing on y 0, and the poses it takes. */
import { type Curve, type Joint, onBone, type Point, xy } from "./geometry";

/** The turn of each of a leg's bones from where it is at rest, from the top down; a positive one swings it back. */
type Bend = readonly number[];

export interface Pose {
  /** Of the whole body; a negative one lifts the forehand. */
  tilt: number;
  head: Joint;
  /** The near leg, then the far one. */
  fore: [Bend, Bend];
  hind: [Bend, Bend];
  /** 0 lets mane and tail hang, 1 streams them out. */
  wind: number;
}

export const POSES = {
  stand: {
    tilt: 0,
    head: { at: [143, -298], angle: 50 },
    fore: [
      [-2, -1, 0],
      [9, 9, 2],
    ],
    hind: [
      [6, 7, 5, 0],
      [-10, -14, -8, 0],
    ],
    wind: 0.1,
  },
  walk: {
    tilt: 0,
    head: { at: [156, -280], angle: 52 },
    fore: [
      [12, 14, 4],
      [-32, 22, 48],
    ],
    hind: [
      [-12, -14, -12, 0],
      [12, 16, 12, 22],
    ],
    wind: 0.3,
  },
  prance: {
    tilt: -3,
    head: { at: [138, -304], angle: 68 },
    fore: [
      [-76, 22, 72],
      [4, 4, 3],
    ],
    hind: [
      [8, 12, 8, 3],
      [-22, -6, -30, 28],
    ],
    wind: 0.65,
  },
  trot: {
    tilt: -2,
    head: { at: [146, -298], angle: 52 },
    fore: [
      [22, 26, 22],
      [-68, -6, 42],
    ],
    hind: [
      [-20, -18, -26, 0],
      [18, 30, 26, 62],
    ],
    wind: 0.8,
  },
  gallop: {
    tilt: -9,
    head: { at: [162, -272], angle: 48 },
    fore: [
      [-66, 38, 92],
      [-70, -38, 6],
    ],
    hind: [
      [24, 36, 48, 92],
      [4, 16, 18, 24],
    ],
    wind: 1,
  },
  rear: {
    tilt: -33,
    head: { at: [148, -288], angle: 76 },
    fore: [
      [-52, 52, 104],
      [-84, -6, 48],
    ],
    hind: [
      [10, 34, 4, 33],
      [-8, 22, -12, 33],
    ],
    wind: 0.9,
  },
} satisfies Record<string, Pose>;

export const TRUNK =
  "M48 -226 C25 -221 10 -207 -15 -207 C-40 -207 -55 -221 -78 -220 C-108 -218 -128 -200 -127 -174 C-126 -152 -110 -138 -90 -135 L-55 -141 C-40 -127 -15 -117 15 -117 C40 -117 62 -119 78 -125 C100 -132 111 -150 107 -172 C102 -195 80 -220 48 -226Z";

/** It begins at the poll and points along x. */
export const HEAD =
  "M-7 3 C1 -6 16 -8 28 -6 C44 -3 58 3 74 3 C84 2 91 7 92 15 C93 21 91 25 87 26 C87 31 83 33 78 32 C74 36 69 34 66 31 C58 31 52 33 46 37 C40 47 22 51 10 43 C0 36 -9 17 -7 3Z";
export const EAR = "M3 8 C-8 8 -17 -2 -20 -17 C-8 -16 3 -10 9 -1Z";
export const HOOF = "M-3.500 15 Q6 11 14.500 10.500 L22 26 Q9 28.500 -3 26 Q-5 20 -3.500 15Z";

/** A bone's outline, and where the next one hangs from it. */
type Bone = readonly [outline: string, next: Point];

const PASTERN: Bone = ["M-7 0 C-3 7 -1 10 -3 16 L14.500 12 C11 6 7 2 6 -5Z", [9, 27]];
const FORELEG: Bone[] = [
  ["M-20 -18 C-25 2 -13 30 -8 53 C-7 59 -10 63 -8 70 Q0 77 8 70 C11 64 8.500 58 8.500 53 C11 36 22 12 20 -16 Q0 -34 -20 -18Z", [0, 66]],
  [
    "M-8 -4 Q0 -11 9 -3 C9.500 5 6 9 5.300 16 L5 34 C5.400 39 8 42 7.500 47 Q2 55 -6.500 52 C-11 48 -7.500 41 -6.400 35 L-6 16 C-6.500 10 -9.500 5 -8 -4Z",
    [0, 47],
  ],
  PASTERN,
];
const HINDLEG: Bone[] = [
  ["M-37 -8 C-41 15 -30 36 -22 56 L14 66 C27 58 39 44 39 24 C39 -10 20 -35 -4 -35 C-22 -35 -34 -22 -37 -8Z", [2, 50]],
  ["M-26 -10 C-19 8 -21 24 -30 35 C-35 39 -40 42 -38 49 L-32 60 L-16 57 C-14 47 -9 40 -1 32 C11 22 23 9 27 -10 Q0 -30 -26 -10Z", [-26, 50]],
  [
    "M-10 -6 Q0 -12 10 -2 C10.500 6 6.500 12 5.800 20 L5.300 41 C5.700 46 8 49 7.500 54 Q2 62 -6.500 59 C-11 55 -7.500 48 -6.500 42 L-7 20 C-7.500 12 -11 4 -10 -6Z",
    [0, 53],
  ],
  PASTERN,
];

export type Limb = (Joint & { outline: string })[];

function limb(bones: Bone[], from: Point, bend: Bend): Limb {
  let at = from;
  return bones.map(([outline, next], i) => {
    const bone = { at, angle: bend[i]!, outline };
    at = onBone(bone, next);
    return bone;
  });
}

export interface Body {
  pose: Pose;
  /** Foreleg and hind leg of each side. */
  near: [Limb, Limb];
  far: [Limb, Limb];
  neck: string;
  /** The top of the neck, from the withers to the poll. */
  crest: Curve;
}

export function bodyIn(pose: Pose): Body {
  const { head, fore, hind } = pose;
  const poll = onBone(head, [-2, 0]);
  const throat = onBone(head, [14, 38]);
  const crest: Curve = [[28, -219], [56, -238], [poll[0] - 66, poll[1] - 14], poll];
  const neck = `M${xy(crest[0])} C${crest.slice(1).map(xy).join(" ")} L${xy(onBone(head, [24, 20]))} L${xy(throat)} C${xy([throat[0] - 8, throat[1] + 22])} 116 -200 106 -160 L50 -160Z`;
  return {
    pose,
    near: [limb(FORELEG, [68, -140], fore[0]), limb(HINDLEG, [-88, -180], hind[0])],
    far: [limb(FORELEG, [76, -141], fore[1]), limb(HINDLEG, [-82, -180], hind[1])],
    neck,
    crest,
  };
}
