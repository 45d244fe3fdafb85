import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import type { HorsePassiveSkill, HorseRecord } from "./schema";

export const areHorsesOpen = (): boolean => !Tools.openLock(UnLockConfig.HORSE);

export const horseMisc = () => TableManager.Instance.getTable(TableConfig.INFO_HORSE_MISC, 1)!;
export const kindRow = (tmpId: number) => TableManager.Instance.getTable(TableConfig.INFO_HORSE, tmpId);
export const qualityRow = (quality: number) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_QUALITY, quality);
export const awakenRow = (stage: number) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_AWAKEN_LEVEL, stage);

/** The feed from this level to the next. */
export const gradeCost = (level: number, quality: number): number | undefined =>
  TableManager.Instance.getTable(TableConfig.INFO_HORSE_LEVEL, level)?.[`cost_${quality}`];

/** The qualities that horses have, ascending. */
export const horseQualities = (): number[] =>
  Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_HORSE_QUALITY) ?? {}).map(Number);

/** The quality of a horse's kind; its own may have risen since. */
export const kindQuality = ({ tmpId }: HorseRecord): number => kindRow(tmpId)?.quality ?? 0;

/** Screens draw nothing of a horse that the tables don't know. */
export const knownHorse = (horse: HorseRecord | undefined): HorseRecord | undefined =>
  horse && qualityRow(kindQuality(horse)) && qualityRow(horse.qua) ? horse : undefined;

/** Does the kind awaken at all? */
export const canAwaken = (horse: HorseRecord): boolean =>
  TableManager.Instance.getTable(TableConfig.INFO_HORSE_AWAKEN_MISC, 1)!.awaken_need_qua.includes(kindQuality(horse));

/** How many effect slots a horse shows, open or locked. */
export function effectSlotCount(horse: HorseRecord): number {
  const { initMaxHorseSkills, maxHorseSkills } = horseMisc();
  return canAwaken(horse) && !Tools.openLock(UnLockConfig.ZQJX) ? maxHorseSkills : initMaxHorseSkills;
}

/** Its open slots, then nothing for each locked one. */
export const effectSlots = (horse: HorseRecord, count = effectSlotCount(horse)): (HorsePassiveSkill | undefined)[] =>
  Array.from({ length: Math.max(count, horse.passiveSkills.length) }, (_, i) => horse.passiveSkills[i]);

/** The order of lists: the better kind, then the lower level, then the kind's id. */
export const byWorth = (a: HorseRecord, b: HorseRecord): number => kindQuality(b) - kindQuality(a) || a.lv - b.lv || a.tmpId - b.tmpId;

/** The feed for releasing a horse: its quality's amount and all that its levels have cost. */
export function refundOf({ lv, qua }: HorseRecord, quality = qua): number {
  let sum = qualityRow(quality)?.breakAmount ?? 0;
  for (let level = 1; level < lv; level++) {
    const cost = gradeCost(level, quality);
    if (cost === undefined) break;
    sum += cost;
  }
  return sum;
}

/** Effects by their uid as a number, open slots last. */
export const inUidOrder = (effects: readonly HorsePassiveSkill[]): HorsePassiveSkill[] =>
  effects.toSorted((a, b) => Number(!a.uid) - Number(!b.uid) || Number(a.uid) - Number(b.uid));
