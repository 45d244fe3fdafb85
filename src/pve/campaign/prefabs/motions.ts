/** The cart with its four loads, its lights, and the scroll of the interlude. */
import { skeleton } from "#content/data";
import { effect, sparks } from "#content/effect";
import { swing } from "#content/figure";
import type { MovementData } from "#engine/motion/skeleton_data";

/**
 * One round is four strides of 2.8 / 4 = 0.7 and one turn of the wheel. `trot` shifts copy n of a
 * swing by n * 0.7 and drops the first key of copies 1 to 3.
 */
const ROUND = 2.8;
const STRIDE = ROUND / 4;

/** A swing for each stride of a round. */
const trot = (size: number, delay = 0) =>
  [0, 1, 2, 3].flatMap((n) =>
    swing(STRIDE, size, { delay })
      .slice(n && 1)
      .map(([at, value]): [number, number] => [at + n * STRIDE, value]),
  );

/**
 * Each leg's x, measured from the horse, and its delay. The index makes the part's name, `leg0` to
 * `leg3`, in both the movement and the skeleton. Legs 0 and 3 share one delay and legs 1 and 2 the
 * other, so they step in pairs.
 */
const legs = [
  [-30, 0.5],
  [30, 0],
  [-36, 0],
  [24, 0.5],
] as const;

/**
 * All three loads are in the skeleton, and opacity picks one: `driving(2)` gives `load2` 255 and
 * the others 0, while `driving(0)` hides all three. The wheel ends on a full turn, so the loop
 * closes without a jump.
 */
const driving = (load: number): MovementData => ({
  duration: ROUND,
  parts: {
    ...Object.fromEntries(legs.map(([, delay], i) => [`leg${i}`, { angle: trot(24, delay) }])),
    ...Object.fromEntries([1, 2, 3].map((n) => [`load${n}`, { opacity: [[0, n === load ? 255 : 0]], y: trot(1.2, 0.4) }])),
    horse: { y: trot(2, 0.25), angle: trot(1.5) },
    tail: { angle: trot(9, 0.3) },
    wagon: { angle: trot(0.8, 0.2) },
    wheel: {
      angle: [
        [0, 0],
        [ROUND, -360],
      ],
    },
  },
});

/**
 * Animation numbers run one ahead of the loads. With a share of 0.3, `updateCart` finds level 1
 * and plays `mache3`, which is `driving(2)` and shows `load2`.
 */
const cart = skeleton("spine/pass/mache", {
  atlas: { $asset: "atlas:ui/pass/atlas/cart" },
  parts: [
    { name: "shadow", frame: "shadow", x: 80, z: 0 },
    { name: "horse", frame: "horse", x: 176, y: 66, z: 3 },
    { name: "tail", frame: "tail", parent: "horse", x: -46, y: 12, z: 2 },
    ...legs.map(([x], i) => ({ name: `leg${i}`, frame: "leg", parent: "horse", x, y: -14, z: 1 })),
    { name: "wagon", frame: "wagon", y: 62, z: 5 },
    ...[1, 2, 3].map((n) => ({ name: `load${n}`, frame: `load${n}`, parent: "wagon", y: 12, ay: 0, z: 4 })),
    { name: "wheel", frame: "wheel", x: -8, y: 41, z: 6 },
  ],
  animations: { mache1: driving(0), mache2: driving(1), mache3: driving(2), mache4: driving(3) },
});

/**
 * Shared by the sheet and both rollers, with the same easing, so that the paper's edges keep up
 * with the rollers.
 */
const UNROLLING = 0.6;
const roller = (x: number): MovementData["parts"][string] => ({
  x: [
    [0, 0, "quartOut"],
    [UNROLLING, x],
  ],
});

const interlude = skeleton("spine/pass/interlude", {
  atlas: { $asset: "atlas:ui/pass/atlas/interlude" },
  parts: [
    { name: "sheet", frame: "sheet" },
    { name: "left", frame: "roller", x: -18 },
    { name: "right", frame: "roller", x: 18 },
  ],
  animations: {
    interlude: {
      duration: UNROLLING,
      parts: {
        sheet: {
          sx: [
            [0, 0.05, "quartOut"],
            [UNROLLING, 1],
          ],
        },
        left: roller(-296),
        right: roller(296),
      },
    },
  },
});

/**
 * The level sets number and reach: 3 sparks reaching 70 at level 1, 9 reaching 110 at level 3.
 * `updateCart` builds the same names, so they must change together.
 */
const glitter = (level: number) =>
  effect(`tx_ui_guaji_${level}`, {
    seconds: 1.6,
    layers: [sparks({ count: 3 * level, color: "#fff6d0", reach: 50 + 20 * level, seconds: 1.4, size: 0.6 })],
  });

export default [
  cart,
  interlude,
  ...[1, 2, 3].map(glitter),
  effect("tx_ui_guaji_shiqu", { seconds: 0.5, layers: [sparks({ count: 7, color: "#ffe070", reach: 46, seconds: 0.4 })] }),
];
