import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { HorsePto } from "./horse_pto";
import type { HorsePassiveSkill, HorseRecord } from "./schema";

export const qualityRow = (quality: number) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_QUALITY, quality);
export const awakenRow = (stage: number) => TableManager.Instance.getTable(TableConfig.INFO_HORSE_AWAKEN_LEVEL, stage);

/** The qualities that horses have, ascending. */
export const horseQualities = (): number[] =>
  Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_HORSE_QUALITY) ?? {}).map(Number);

/** The quality of a horse's kind; its own may have risen since. */
export const kindQuality = ({ tmpId }: HorseRecord): number => HorsePto.getHorseTmp(tmpId)?.quality ?? 0;

/** Does the kind awaken at all? */
export const canAwaken = (horse: HorseRecord): boolean =>
  TableManager.Instance.getTable(TableConfig.INFO_HORSE_AWAKEN_MISC, 1)!.awaken_need_qua.includes(kindQuality(horse));

/** How many effect slots a horse shows, open or locked. */
export function effectSlotCount(horse: HorseRecord): number {
  const { initMaxHorseSkills, maxHorseSkills } = HorsePto.getMisc();
  return canAwaken(horse) && !Tools.openLock(UnLockConfig.ZQJX) ? maxHorseSkills : initMaxHorseSkills;
}

/** Its open slots, then nothing for each locked one. */
export const effectSlots = (horse: HorseRecord, count = effectSlotCount(horse)): (HorsePassiveSkill | undefined)[] =>
  Array.from({ length: Math.max(count, horse.passiveSkills.length) }, (_, i) => horse.passiveSkills[i]);

/** The order of lists: the better kind, then the lower level, then the kind's id. */
export const byWorth = (a: HorseRecord, b: HorseRecord): number => kindQuality(b) - kindQuality(a) || a.lv - b.lv || a.tmpId - b.tmpId;

/** The same with the team's horses in front. */
export const byTeam = (a: HorseRecord, b: HorseRecord): number =>
  Number(HorsePto.formationMap.has(b.hid)) - Number(HorsePto.formationMap.has(a.hid)) || byWorth(a, b);

/** The feed for releasing a horse: its quality's amount and all that its levels have cost. */
export function refundOf({ lv, qua }: HorseRecord, quality = qua): number {
  let sum = qualityRow(quality)?.breakAmount ?? 0;
  for (let level = 1; level < lv; level++) {
    const cost = HorsePto.getGradeCost(level, quality);
    if (cost === undefined) break;
    sum += cost;
  }
  return sum;
}

/** Effects by their uid as a number, open slots last. */
export const inUidOrder = (effects: readonly HorsePassiveSkill[]): HorsePassiveSkill[] =>
  effects.toSorted((a, b) => Number(!a.uid) - Number(!b.uid) || Number(a.uid) - Number(b.uid));
