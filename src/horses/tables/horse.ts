import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { horseItem, horses } from "#items/tables/catalogue/mounts";
import { battleSkillOf } from "./skills";

/** A kind of horse. */
export interface HorseRow {
  name: string;
  /** 2 普通, 3 精英, 4 卓越, 5 传说. */
  quality: number;
  /** The whole figure, for `UrlConfig.getHorseIcon`. */
  icon: string;
  /** The item that stands for it; its picture is the horse's. */
  itemId: number;
  skillList: string[];
  /** With a "%s" for each of the skill's values. */
  skillDesc: string;
}

export interface HorseQualityRow {
  name: string;
  /** Of taming an offer. */
  pickCost: RewardMap;
  /** The feed for releasing a horse of level 1. */
  breakAmount: number;
  /** Frames of the horse atlas. */
  catchQuaBg: string;
  quaName: string;
  /** A frame of the quality atlas. */
  skillQuaBg: string;
  /** Hundredths of a percent. */
  normalPickWeight: number;
  premiumPickWeight: number;
  hookIncome: number;
  /** Attack and health at level 1, and what each star adds, in hundredths of a percent. */
  baseAtt: number;
  baseAttUp: number;
}

/** By the kind's quality: the feed from this level to the next. The last level has none. */
export type HorseLevelRow = Partial<Record<`cost_${number}`, number>>;

export interface HorseMiscRow {
  initSlotCnt: number;
  maxSlotCnt: number;
  /** One entry: the bag slots of a purchase, and its cost. */
  slotUpCfg: Record<number, RewardMap>;
  extraSlotCost: Record<number, RewardMap>;
  maxLv: number;
  upGradeCostItemId: number;
  maxHorseStars: number;
  /** Horses of a higher quality are neither released nor fed to another. */
  maxQuaCanFree: number;
  maxQuaOneKey: number;
  breakItemId: number;
  /** For a legendary horse, and again for each of its stars. */
  exBreakReward: RewardMap;
  initMaxHorseSkills: number;
  maxHorseSkills: number;
  /** Stars. */
  washNeed: number;
  washCost: RewardMap;
  /** By the number of locked effects. */
  lockCost: Record<number, RewardMap>;
  refreshCost: RewardMap;
  maxADRefresh: number;
  safeTriggerTimes: number;
  wishTriggerTimes: number;
  /** From each level of the horse on: the level of its battle skill. */
  lvSkillLvMap: Record<number, number>;
  retrieveRate: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    horse: HorseRow;
    horse_quality: HorseQualityRow;
    horse_level: HorseLevelRow;
    horse_misc: HorseMiscRow;
  }
}

const MAX_LV = 200;
const [INGOT, FEED, LASSO] = [101000, 106000, 106001];

const QUALITIES = [
  { id: 2, name: "普通", lassos: 30, breakAmount: 50, weights: [7000, 3500], feed: 10, baseAtt: 400 },
  { id: 3, name: "精英", lassos: 80, breakAmount: 100, weights: [2000, 3500], feed: 15, baseAtt: 600 },
  { id: 4, name: "卓越", lassos: 150, breakAmount: 200, weights: [950, 2800], feed: 20, baseAtt: 800 },
  { id: 5, name: "传说", lassos: 300, breakAmount: 500, weights: [50, 200], feed: 30, baseAtt: 1000 },
  { id: 8, name: "无双", lassos: 0, breakAmount: 500, weights: [0, 0], feed: 30, baseAtt: 1500 },
];

export const misc: HorseMiscRow = {
  initSlotCnt: 12,
  maxSlotCnt: 100,
  slotUpCfg: { 5: { [INGOT]: 3000 } },
  extraSlotCost: Object.fromEntries(Array.from({ length: 18 }, (_, i) => [i + 1, { [INGOT]: 3000 }])),
  maxLv: MAX_LV,
  upGradeCostItemId: FEED,
  maxHorseStars: 40,
  maxQuaCanFree: 5,
  maxQuaOneKey: 5,
  breakItemId: FEED,
  exBreakReward: { 103019: 10 },
  initMaxHorseSkills: 4,
  maxHorseSkills: 8,
  washNeed: 5,
  washCost: { 103020: 10 },
  lockCost: Object.fromEntries([10, 30, 60, 125, 250, 375, 500].map((amount, i) => [i + 1, { 103021: amount }])),
  refreshCost: { [LASSO]: 10 },
  maxADRefresh: 3,
  safeTriggerTimes: 20,
  wishTriggerTimes: 3,
  lvSkillLvMap: Object.fromEntries(Array.from({ length: 11 }, (_, i) => [Math.max(1, i * 20), i + 1])),
  retrieveRate: 10000,
};

export default [
  table<HorseRow>(
    "horse",
    horses.map(({ id, name, quality }) => ({ id, name, quality, icon: `horse_${id}`, itemId: horseItem(id), ...battleSkillOf(id) })),
  ),
  table<HorseQualityRow>(
    "horse_quality",
    QUALITIES.map(({ id, name, lassos, breakAmount, weights, baseAtt }, i) => ({
      id,
      name,
      pickCost: (lassos ? { [LASSO]: lassos } : {}) as RewardMap,
      breakAmount,
      catchQuaBg: `frame_horse_catch${id}`,
      quaName: `text_horse_qua${id}`,
      skillQuaBg: `bg_round_lv${id}`,
      normalPickWeight: weights[0]!,
      premiumPickWeight: weights[1]!,
      hookIncome: i + 1,
      baseAtt,
      baseAttUp: baseAtt / 10,
    })),
  ),
  table<HorseLevelRow>(
    "horse_level",
    Object.fromEntries(
      Array.from({ length: MAX_LV }, (_, i) => [
        i + 1,
        i + 1 < MAX_LV ? Object.fromEntries(QUALITIES.map(({ id, feed }) => [`cost_${id}`, feed * (i + 1)])) : {},
      ]),
    ),
  ),
  table<HorseMiscRow>("horse_misc", { 1: misc }),
];
