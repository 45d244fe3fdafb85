/** The damage that earns a number of rewards. */
export type BossStep = readonly [rewards: number, damage: number];

/** Where a damage lies among a boss's rising steps: the last one reached, or none at no damage, and the next, if there is one. */
export function stepsAround(steps: readonly BossStep[], damage: number): { reached: BossStep; next?: BossStep } {
  return { reached: steps.findLast(([, need]) => need <= damage) ?? [0, 0], next: steps.find(([, need]) => need > damage) };
}
