/** The growth of the seals, for client and server; `steps` is the table of the steps. */
import type { SealDevInfo } from "./schema";
import type { PrintMiscRow, PrintStepRow } from "./tables/print";

type Steps = Readonly<Record<string, PrintStepRow | undefined>>;

/** The level is its step's last. */
export const isStepDue = ({ step, level }: SealDevInfo, steps: Steps): boolean => level >= (steps[step]?.maxLevel ?? 0);

export const nextState = (dev: SealDevInfo, steps: Steps): SealDevInfo =>
  isStepDue(dev, steps) ? { step: dev.step + 1, level: 1, exp: 0 } : { step: dev.step, level: dev.level + 1, exp: 0 };

/** With the levels of all lower steps. */
export const totalLevel = ({ step, level }: SealDevInfo, steps: Steps): number =>
  Object.entries(steps).reduce((sum, [lower, row]) => sum + (Number(lower) < step ? row!.maxLevel : 0), level);

export const openRuneSlots = (step: number, { runeNum }: PrintMiscRow): number =>
  Math.max(0, ...Object.entries(runeNum).map(([from, slots]) => (Number(from) <= step ? slots : 0)));

/** What so many engravings add to a base attribute, in percent: the first goes to attribute 0, the second to 1, and so on. */
export function engravingBonus(index: number, times: number, { runeTimesMax, runeTimesAttrVal }: PrintMiscRow): number {
  const half = Math.min(times, runeTimesMax) / 2;
  return (runeTimesAttrVal[index]! * (index ? Math.floor(half) : Math.ceil(half))) / 100;
}
