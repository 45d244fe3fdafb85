/** The thresholds of damage that bring rewards, for client and server. */
import type { Int64Pair } from "#core/data/records";
import { getInt64 } from "#core/text/number_text";
import { type BossStep, stepsAround } from "#battle/boss_steps";

export const thresholdsOf = (rows: Record<string, { needDamage: Int64Pair }>): BossStep[] =>
  Object.entries(rows)
    .map(([id, { needDamage }]): BossStep => [Number(id), getInt64(needDamage)])
    .sort((a, b) => a[1] - b[1]);

/** The step in which a damage lies: its rewards and the next one's, where it begins, and its size. */
export function stepAt(damage: number, thresholds: BossStep[], misc: { stepOverStep: number; stepOverReward: number }) {
  const { reached, next } = stepsAround(thresholds, damage);
  const [rewards, from] = reached;
  if (next) return { rewards, nextRewards: next[0], from, size: next[1] - from };
  const { stepOverStep: size, stepOverReward: gain } = misc;
  const beyond = Math.floor((damage - from) / size);
  return { rewards: rewards + beyond * gain, nextRewards: rewards + (beyond + 1) * gain, from: from + beyond * size, size };
}
