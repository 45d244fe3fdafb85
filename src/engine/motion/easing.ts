/** Maps the passed share of a step (0..1) to the share of the way. */
export type Easing = (t: number) => number;

/**
 * Four parabolas that meet at 1: at t = 1 / 2.75 the first gives 1 and the second 0.25 + 0.75.
 * Between the touches the value dips to 0.75, 0.9375 and 0.984375.
 */
function bounceOut(t: number): number {
  const n = 7.5625;
  const d = 2.75;
  if (t < 1 / d) return n * t * t;
  if (t < 2 / d) return n * (t - 1.5 / d) ** 2 + 0.75;
  if (t < 2.5 / d) return n * (t - 2.25 / d) ** 2 + 0.9375;
  return n * (t - 2.625 / d) ** 2 + 0.984375;
}

/** `**` is many times dearer. */
const fourth = (t: number): number => t * t * t * t;

const BACK = 1.70158;

export const easings = {
  linear: (t) => t,
  sineIn: (t) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t) => (1 - Math.cos(Math.PI * t)) / 2,
  quadIn: (t) => t * t,
  quadOut: (t) => t * (2 - t),
  quartIn: fourth,
  quartOut: (t) => 1 - fourth(1 - t),
  quartInOut: (t) => (t < 0.5 ? 8 * fourth(t) : 1 - 8 * fourth(1 - t)),
  // Leaves 0..1 on the way: at t = 0.5 it gives about -0.088, and `backOut` passes 1 likewise.
  backIn: (t) => t * t * ((BACK + 1) * t - BACK),
  backOut: (t) => 1 + (t - 1) ** 2 * ((BACK + 1) * (t - 1) + BACK),
  bounceIn: (t) => 1 - bounceOut(1 - t),
  bounceOut,
} satisfies Record<string, Easing>;

export type EasingName = keyof typeof easings;
