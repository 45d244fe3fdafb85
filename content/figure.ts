import type { Key } from "#engine/motion/keyframes";
import type { MovementData, PartData, PartKeys } from "#engine/motion/skeleton_data";
import { type DataSource, skeleton } from "./data";
import { pictureOf } from "./pictures";

/**
 * What a figure that looks to the right can consist of; `weapon` and `shield` are the arms that hold them, or nothing.
 * Only the body is needed: what is missing doesn't move.
 */
const limbs = ["cape", "shield", "backLeg", "frontLeg", "body", "head", "plume", "weapon"] as const;
export type Limb = (typeof limbs)[number];

/** Legs stand on their own; everything else moves with the body. */
const carriers: Partial<Record<Limb, Limb | "hip">> = { backLeg: "hip", frontLeg: "hip", body: "hip", plume: "head" };

export interface LimbPicture {
  /** By default the limb's own name. */
  frame?: string;
  /** The joint it turns on, in units from the point between the feet; y upwards. */
  joint: [x: number, y: number];
  /** Where that joint lies in the picture, from its lower left corner. */
  at: [x: number, y: number];
}

export interface FigureOptions {
  /** Its pictures, sized in design units. */
  atlas: string;
  limbs: Partial<Record<Limb, LimbPicture>> & { body: LimbPicture };
  /** 1 is a soldier; heavier ones move more slowly. */
  weight?: number;
  skins?: Record<string, Record<string, string>>;
  /** Further animations, or other ones in place of those that every figure has. */
  animations?: Record<string, MovementData>;
}

/** A lively figure: stand, run, attack, jump, win and die come by themselves, `skeleton` data for the component `Skeleton`. */
export function figure(path: string, { atlas, limbs: given, weight = 1, skins, animations }: FigureOptions): DataSource {
  const names = limbs.filter((name) => given[name]);
  // The order of the list decides who carries whom, z what lies in front.
  const carriedFirst = names.toSorted(
    (a, b) => Number(b === "body") - Number(a === "body") || Number(a === "plume") - Number(b === "plume"),
  );
  const hip = given.body.joint;
  const parts: PartData[] = [{ name: "hip", x: hip[0], y: hip[1] }];
  for (const name of carriedFirst) {
    const { frame = name, joint, at } = given[name]!;
    const parent = carriers[name] ?? "body";
    const carrier = given[parent as Limb]?.joint ?? hip;
    const picture = pictureOf(`${atlas}:${frame}`);
    if (!picture) throw new Error(`Figure "${path}" has no picture "${atlas}:${frame}" for its ${name}`);
    parts.push({
      name,
      frame,
      parent: given[parent as Limb] ? parent : "hip",
      x: joint[0] - carrier[0],
      y: joint[1] - carrier[1],
      ax: at[0] / picture.width,
      ay: at[1] / picture.height,
      z: limbs.indexOf(name),
    });
  }
  const height = (given.head?.joint[1] ?? hip[1] * 2) * 1.2;
  return skeleton(path, {
    atlas: { $asset: `atlas:${atlas}` },
    parts,
    skins,
    animations: { ...movements(height, hip[1], weight), ...animations },
  });
}

/** There and back in a cycle, smoothly; `delay` (0 to 1 of the cycle) lets a limb follow the body. */
export function swing(seconds: number, size: number, { delay = 0, rest = 0 } = {}): Key[] {
  const steps = 12;
  return Array.from({ length: steps + 1 }, (_, i) => [
    (i * seconds) / steps,
    Number((rest + size * Math.sin((i / steps - delay) * 2 * Math.PI)).toFixed(3)),
  ]);
}

/** What every figure of this height, with its hip this high, can do; angles below 0 lean forwards. */
export function movements(height: number, hip: number, weight = 1): Record<string, MovementData> {
  const h = height;
  const timed = (duration: number, parts: Partial<Record<Limb | "hip", PartKeys>>): MovementData => ({ duration, parts });
  const breath = 2.2 * weight;
  const stride = 0.56 * weight;
  const blow = 0.6 * weight;
  const leap = 0.8 * weight;
  const fall = 0.8 * weight;
  const cheer = 0.9 * weight;
  return {
    stand: timed(breath, {
      body: { angle: swing(breath, 0.7), sy: swing(breath, 0.009, { rest: 1 }) },
      head: { angle: swing(breath, 1.6, { delay: 0.15 }), y: swing(breath, h * 0.003, { delay: 0.05 }) },
      weapon: { angle: swing(breath, 2.6, { delay: 0.2 }) },
      shield: { angle: swing(breath, -1.8, { delay: 0.2 }) },
      cape: { angle: swing(breath, 2.4, { delay: 0.3 }), sx: swing(breath, 0.03, { delay: 0.3, rest: 1 }) },
      plume: { angle: swing(breath, 4, { delay: 0.3 }) },
    }),
    run: timed(stride, {
      hip: {
        y: swing(stride / 2, h * 0.018).concat(
          swing(stride / 2, h * 0.018)
            .slice(1)
            .map(([t, v]): Key => [t + stride / 2, v]),
        ),
      },
      body: { angle: swing(stride, 2, { rest: -9 }) },
      head: { angle: swing(stride, 2, { rest: 6, delay: 0.2 }) },
      frontLeg: { angle: swing(stride, 36) },
      backLeg: { angle: swing(stride, -36) },
      weapon: { angle: swing(stride, -18, { rest: 8 }) },
      shield: { angle: swing(stride, 18) },
      cape: { angle: swing(stride, 7, { rest: -16, delay: 0.2 }) },
      plume: { angle: swing(stride, 8, { rest: 14, delay: 0.2 }) },
    }),
    attack: timed(blow, {
      hip: {
        x: [
          [0, 0, "sineOut"],
          [blow * 0.35, -h * 0.04, "quartIn"],
          [blow * 0.5, h * 0.09, "sineOut"],
          [blow, 0],
        ],
      },
      body: {
        angle: [
          [0, 0, "sineOut"],
          [blow * 0.35, 9, "quartIn"],
          [blow * 0.5, -15, "sineInOut"],
          [blow, 0],
        ],
      },
      head: {
        angle: [
          [0, 0],
          [blow * 0.35, -5],
          [blow * 0.5, 8],
          [blow, 0],
        ],
      },
      weapon: {
        angle: [
          [0, 0, "sineOut"],
          [blow * 0.35, 48, "quartIn"],
          [blow * 0.5, -62, "sineOut"],
          [blow * 0.65, -54, "sineInOut"],
          [blow, 0],
        ],
      },
      shield: {
        angle: [
          [0, 0],
          [blow * 0.5, 24],
          [blow, 0],
        ],
      },
      frontLeg: {
        angle: [
          [0, 0],
          [blow * 0.5, 24],
          [blow, 0],
        ],
      },
      backLeg: {
        angle: [
          [0, 0],
          [blow * 0.5, -20],
          [blow, 0],
        ],
      },
      cape: {
        angle: [
          [0, 0],
          [blow * 0.6, -18],
          [blow, 0],
        ],
      },
    }),
    jump: timed(leap, {
      hip: {
        y: [
          [0, 0, "sineOut"],
          [leap * 0.2, -h * 0.06, "quadOut"],
          [leap * 0.5, h * 0.24, "quadIn"],
          [leap * 0.8, -h * 0.04, "sineOut"],
          [leap, 0],
        ],
        sy: [
          [0, 1],
          [leap * 0.2, 0.9],
          [leap * 0.35, 1.06],
          [leap * 0.7, 1.03],
          [leap * 0.8, 0.9],
          [leap, 1],
        ],
        sx: [
          [0, 1],
          [leap * 0.2, 1.06],
          [leap * 0.35, 0.97],
          [leap * 0.7, 0.98],
          [leap * 0.8, 1.06],
          [leap, 1],
        ],
      },
      weapon: {
        angle: [
          [0, 0],
          [leap * 0.45, 34],
          [leap, 0],
        ],
      },
      shield: {
        angle: [
          [0, 0],
          [leap * 0.45, -30],
          [leap, 0],
        ],
      },
      frontLeg: {
        angle: [
          [0, 0],
          [leap * 0.45, 26],
          [leap * 0.8, 0],
        ],
      },
      backLeg: {
        angle: [
          [0, 0],
          [leap * 0.45, -18],
          [leap * 0.8, 0],
        ],
      },
      cape: {
        angle: [
          [0, 0],
          [leap * 0.3, 8],
          [leap * 0.65, -22],
          [leap, 0],
        ],
      },
    }),
    win: timed(cheer, {
      hip: {
        y: [
          [0, 0, "quadOut"],
          [cheer * 0.3, h * 0.07, "quadIn"],
          [cheer * 0.6, 0],
          [cheer, 0],
        ],
      },
      body: { angle: swing(cheer, 2) },
      head: { angle: swing(cheer, 4, { rest: 5 }) },
      weapon: { angle: swing(cheer, 6, { rest: 14 }), y: swing(cheer, h * 0.02, { rest: h * 0.07 }) },
      shield: { angle: swing(cheer, 8, { rest: -30 }) },
      cape: { angle: swing(cheer, 6, { delay: 0.2 }) },
    }),
    die: timed(fall, {
      hip: {
        angle: [
          [0, 0, "quadIn"],
          [fall * 0.5, 84, "bounceOut"],
          [fall * 0.75, 88],
        ],
        // It comes to lie on the ground, not at the height of its hip.
        y: [
          [0, 0, "quadIn"],
          [fall * 0.5, h * 0.12 - hip],
        ],
        x: [
          [0, 0, "sineOut"],
          [fall * 0.5, -h * 0.12],
        ],
      },
      head: {
        angle: [
          [0, 0],
          [fall * 0.4, -20],
          [fall * 0.75, 12],
        ],
      },
      weapon: {
        angle: [
          [0, 0],
          [fall * 0.5, 70],
        ],
      },
      shield: {
        angle: [
          [0, 0],
          [fall * 0.5, -40],
        ],
      },
      frontLeg: {
        angle: [
          [0, 0],
          [fall * 0.5, 16],
        ],
      },
    }),
  };
}
