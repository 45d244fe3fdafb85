/** How the damage of one fight turns into boxes: by steps, and beyond the last step by bands of equal steps. */
import { type BossStep, stepsAround } from "#battle/boss_steps";
import { getInt64 } from "#core/text/number_text";
import type { LegionBossOverflowRow, LegionBossStepRow } from "./tables/legion_boss";

export type OverflowBand = LegionBossOverflowRow & { start: number };

/** The boxes reached and those of the next step; the damage at which the present step began, and its size. */
export interface BoxStep {
  boxes: number;
  nextBoxes: number;
  from: number;
  size: number;
}

export const stepsOf = (rows: Readonly<Record<string, LegionBossStepRow>>): BossStep[] =>
  Object.entries(rows)
    .map(([id, row]): BossStep => [Number(id), getInt64(row.needDamage)])
    .sort((a, b) => a[1] - b[1]);

export const bandsOf = (rows: Readonly<Record<string, LegionBossOverflowRow>>): OverflowBand[] =>
  Object.entries(rows)
    .map(([start, row]) => ({ start: Number(start), ...row }))
    .sort((a, b) => a.start - b.start);

export function boxStepAt(damage: number, steps: readonly BossStep[], bands: readonly OverflowBand[]): BoxStep {
  const first = bands[0]!;
  // Where the first band begins there is a box, too.
  const beyond: BossStep = [steps.at(-1)![0] + first.stepOverReward, first.start];
  if (damage < first.start) {
    const { reached, next = beyond } = stepsAround(steps, damage);
    return { boxes: reached[0], nextBoxes: next[0], from: reached[1], size: next[1] - reached[1] };
  }
  let [boxes] = beyond;
  for (let i = 0; ; i++) {
    const [{ start, stepOverStep: size, stepOverReward }, following] = [bands[i]!, bands[i + 1]];
    const whole = Math.floor((Math.min(damage, following?.start ?? damage) - start) / size);
    boxes += whole * stepOverReward;
    if (following && damage >= following.start) continue;
    const from = start + whole * size;
    const gain = following && from + size > following.start ? following.stepOverReward : stepOverReward;
    return { boxes, nextBoxes: boxes + gain, from, size };
  }
}
