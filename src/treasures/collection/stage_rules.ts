import type { TreasureQualityRow } from "./tables/treasure";

/** What has happened to a treasure, or can happen next. */
export enum Raise {
  COMPOSE = 0,
  GRADE = 1,
  STAGE = 2,
  /** It stands at the cap. */
  NONE = 3,
}

export interface TreasureRaised {
  tid: number;
  type: Raise;
}

/** By row of the attribute table, in hundredths of a percent. */
export type TreasureAttrs = Record<string, number>;

function sumOf(steps: Record<string, number>, from: number, to: number): number {
  const counted = Object.entries(steps).filter(([stage]) => Number(stage) >= from && Number(stage) < to);
  return counted.reduce((sum, [, step]) => sum + Math.max(0, step), 0);
}

/** The attributes at a stage, in percent of their base values. */
export const percentAt = (rules: TreasureQualityRow, stage: number): number => 100 + sumOf(rules.spAttrUpRate, 0, stage);

/** The fragments that lead from one stage to another. */
export const fragmentsBetween = (rules: TreasureQualityRow, from: number, to: number): number => sumOf(rules.upStarCost, from, to);
