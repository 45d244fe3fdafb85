import type { RewardMap } from "#core/data/records";
import type { DefenceWarProp } from "./schema";
import type { ChapterRow, PropLockRow, WaveRow } from "./tables/defence_war";

/** The class of generals that an addition strengthens. */
export enum AdditionType {
  All = 0,
  Sheild = 1,
  Sword = 2,
  Bow = 3,
  Fan = 4,
}

export const AdditionTypeName: Record<AdditionType, string> = {
  [AdditionType.All]: " 通用",
  [AdditionType.Sheild]: " 盾类",
  [AdditionType.Sword]: " 剑类",
  [AdditionType.Bow]: " 弓类",
  [AdditionType.Fan]: " 扇类",
};

export enum LayerType {
  NOREMAL = 1,
  BOSS = 2,
}

export enum FightBtnStatus {
  Fight = 1,
  FastFight = 2,
  SelProp = 3,
  PassAll = 4,
}

export const FightBtnStatusLabel: Record<FightBtnStatus, string> = {
  [FightBtnStatus.Fight]: "挑战",
  [FightBtnStatus.FastFight]: "快速挑战",
  [FightBtnStatus.SelProp]: "选择加成",
  [FightBtnStatus.PassAll]: "已通关",
};

export const MAX_PROP_COUNT = 8;

/** Taking the same addition again raises it, and needs no slot. */
export const isSameAddition = (a: DefenceWarProp, b: DefenceWarProp): boolean => a.id === b.id && a.type === b.type && a.qua === b.qua;

/** How many slots are open in a chapter. */
export const slotsAt = (chapter: number, locks: Readonly<Record<string, PropLockRow>> = {}): number =>
  Object.values(locks).filter(({ unlock_chapter }) => unlock_chapter <= chapter).length;

export function rewardOfWave({ layerType }: WaveRow, chapter: ChapterRow, passedBefore: boolean): RewardMap {
  if (layerType === LayerType.BOSS) return (passedBefore ? chapter.bossPassReward : chapter.bossFirstPassReward) ?? {};
  return passedBefore ? chapter.passReward : chapter.firstPassReward;
}
