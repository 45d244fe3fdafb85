/*
 * Decides which portrait frames suit a class and which are unlocked by a star count.
 */
import type { GeneralHeadRow } from "./tables/general_head";

/**
 * Class 0 on a frame fits every general.
 */
export const fitsClass = (frame: GeneralHeadRow, fightType: number): boolean => !frame.fightType || frame.fightType === fightType;

/**
 * A frame without an unlock condition needs 0 stars.
 */
export const isUnlockedAt = (frame: GeneralHeadRow, star: number): boolean => star >= (frame.unlock?.star ?? 0);
