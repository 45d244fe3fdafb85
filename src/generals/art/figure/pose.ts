/** How figures stand, and where their hands are. */
import type { Look, Pose } from "./look";

/** A hand, as if it were the one at the right of the picture: x grows away from the body. */
export interface Hand {
  x: number;
  y: number;
  /** What it holds leans outwards by so many degrees. */
  turn?: number;
  /** How far the weapon is pushed down through the hand. */
  slide?: number;
  /** An empty hand with its fingers stretched. */
  open?: boolean;
  /** Where the elbow is, when it is held up. */
  elbow?: readonly [x: number, y: number];
  /** Below 1 the arm points towards the viewer, and looks shorter. */
  reach?: number;
}

export interface Stance {
  right: Hand;
  left: Hand;
  /** The head leans by so many degrees, and the whole figure. */
  tilt: number;
  lean?: number;
  /** The trunk turns above the hips by so many degrees. */
  sway?: number;
  /** How much farther apart the feet stand. */
  stride?: number;
  /** The wind takes the cloak. */
  windy?: boolean;
  /** Arms that lie over the beard and the head, the last one on top. */
  front?: readonly ("left" | "right")[];
}

const hip: Hand = { x: 56, y: 312, reach: 0.92 };

const stances: Record<Pose, Stance> = {
  // A long weapon stands on the ground, an arm's length away.
  planted: { right: { x: 122, y: 280, turn: 4 }, left: hip, tilt: 1, sway: -3, stride: 10 },
  // Both hands on the shaft, the blade at the upper right.
  across: {
    right: { x: 52, y: 266, turn: 34, slide: 84 },
    left: { x: 7, y: 352, turn: -34 },
    tilt: -1,
    lean: 4,
    sway: 4,
    stride: 20,
    windy: true,
    front: ["right", "left"],
  },
  // Ready to run: the shaft slants across the leg.
  carried: { right: { x: 90, y: 306, turn: 16, slide: 8 }, left: hip, tilt: 0, lean: 2, sway: 3, stride: 14, windy: true },
  raised: { right: { x: 106, y: 262, turn: 13 }, left: { x: 106, y: 322 }, tilt: 3, lean: 1, sway: -3, stride: 16 },
  // One hand takes an arrow from the quiver behind the shoulder.
  archer: { right: { x: 114, y: 292, turn: 9 }, left: { x: 92, y: 152, turn: 26 }, tilt: 5, sway: -4, stride: 12, windy: true },
  // The arrow lies below the chin.
  drawing: {
    right: { x: 134, y: 226, turn: 0, elbow: [98, 236] },
    left: { x: -4, y: 226, elbow: [108, 216] },
    tilt: 2,
    stride: 16,
    front: ["right", "left"],
  },
  // Both hands on the pommel of a sword that stands on the ground.
  resting: {
    right: { x: 12, y: 316, turn: 180, reach: 0.95 },
    left: { x: 0, y: 298, turn: -70, reach: 0.95, open: true },
    tilt: 2,
    stride: 8,
    front: ["right", "left"],
  },
  // A tablet in both hands, as before the throne.
  court: { right: { x: 16, y: 278, turn: -3, reach: 0.9 }, left: { x: 4, y: 296, reach: 0.9 }, tilt: 3, front: ["right", "left"] },
  counsel: { right: { x: 66, y: 290, turn: 20, reach: 0.86 }, left: { x: 24, y: 322, reach: 0.95 }, tilt: -4, sway: 2, front: ["right"] },
  // One hand strokes a long beard.
  beard: {
    right: { x: 122, y: 280, turn: 4 },
    left: { x: 8, y: 268, turn: -52, reach: 0.9, open: true },
    tilt: 0,
    sway: -3,
    stride: 8,
    front: ["left"],
  },
  grace: {
    right: { x: 82, y: 262, turn: 10, reach: 0.82 },
    left: { x: 16, y: 302, turn: -8, reach: 0.86, open: true },
    tilt: 7,
    sway: -3,
    front: ["right"],
  },
  // A turn with the fan held high.
  dance: {
    right: { x: 100, y: 178, turn: 20, elbow: [96, 236] },
    left: { x: 88, y: 292, turn: 62, open: true, reach: 0.9 },
    tilt: -6,
    sway: 4,
  },
};

const usual: Record<Look["weapon"], Pose> = {
  spear: "carried",
  glaive: "planted",
  halberd: "planted",
  snake: "across",
  trident: "planted",
  axe: "planted",
  short_halberd: "raised",
  mace: "raised",
  sabre: "raised",
  sword: "raised",
  club: "raised",
  bow: "archer",
  crossbow: "raised",
  feather: "counsel",
  round_fan: "grace",
  staff: "planted",
  scroll: "counsel",
  lantern: "raised",
  hammer: "raised",
  spade: "planted",
  pennant: "raised",
};

/** How far right of the feet the middle of man and weapon lies. */
const middles: Record<Pose, number> = {
  planted: 23,
  across: 52,
  carried: 40,
  raised: 28,
  archer: -12,
  drawing: 28,
  resting: 0,
  court: 2,
  counsel: 30,
  beard: 24,
  grace: 1,
  dance: 10,
};

const poseOf = ({ pose, weapon }: Pick<Look, "pose" | "weapon">): Pose => pose ?? usual[weapon];

/** What the other hand holds moves the middle back, a broad blade moves it on. */
export function middleOf(look: Pick<Look, "pose" | "weapon" | "other">): number {
  if (look.weapon === "axe") return 28;
  if (look.weapon === "halberd") return 7;
  const pose = poseOf(look);
  return middles[pose] - (look.other && !["archer", "drawing"].includes(pose) ? 24 : 0);
}

export function stanceOf(look: Look): Stance {
  const pose = poseOf(look);
  const stance = stances[pose];
  // Only who has something in the other hand holds it away from the body.
  if (pose === "raised" && !look.other) return { ...stance, left: hip };
  // Two halberds need room of their own.
  if (pose === "raised" && look.other === "halberd")
    return { ...stance, right: { ...stance.right, x: 96 }, left: { ...stance.left, x: 94 } };
  if (look.other && !["raised", "archer", "drawing"].includes(pose)) return { ...stance, left: { x: 100, y: 322 } };
  return stance;
}
