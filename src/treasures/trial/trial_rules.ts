import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import type { TrialInfo } from "./schema";

export const trialMisc = () => TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_MISC, 1)!;
export const chapterRow = (cid: number) => TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_CHAPTER, cid);

/** A level with its chapter; nothing before the first. */
export function levelOf(id: number) {
  const level = TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_LEVEL, id);
  const chapter = level && chapterRow(level.cid);
  return chapter ? { ...level, chapter } : undefined;
}

export function endsChapter(id: number): boolean {
  const level = levelOf(id);
  return !!level && level.lid === level.chapter.levels;
}

export function chapterStatus({ curLevel, nextLevel, isChapReward }: TrialInfo): RewardStatus {
  if (isChapReward) return RewardStatus.CLAIMED;
  return curLevel === nextLevel ? RewardStatus.CLAIMABLE : RewardStatus.UNMET;
}
