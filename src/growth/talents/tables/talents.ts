/*
 * Builds the tables of the talents: global numbers, the talents themselves, experience for each
 * layer, odds of the qualities, attributes, suit skills and the texts for both. Most rows are
 * computed from short lists, where the place in the list decides ids, classes, slots and icons.
 * The declaration merged into `TableRows` gives lookups by table name their row types. The
 * attribute list feeds both `talent_props` and `buff_desc`, and the suit list feeds both
 * `talent_suit_skill` and `buff_desc`, so their ids stay in step.
 */
import { table } from "#content/table";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { FIGHT_TYPES, type QualityWeights } from "../talent_rules";

export interface TalentMiscRow {
  /** The item of which one is spent for each talent. */
  actTalentCost: number;
  maxLv: number;
  maxScore: number;
  /** The talent's level that opens each of its attributes. */
  propSlotOpen: Record<string, number>;
  /** The layer that allows so many talents at once. */
  selectOpenCnt: Record<string, number>;
  /**
   * Spending `amount` of the item raises the potential by `score` points.
   */
  upScoreCost: { amount: number; itemId: number; score: number };
}

export interface TalentRow {
  fightType: number;
  /** Its slot, from 1. */
  index: number;
  icon: string;
  name: string;
}

export interface TalentSuitRow {
  name: string;
  activeQuality: number;
  /** By class: a buff description with its interval in seconds and its factor for each level. */
  buffArgs: Record<string, Record<string, number[]>>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    talent_misc: TalentMiscRow;
    talent_infomation: TalentRow;
    talent_upgrade: { costExp?: number };
    talent_props: { sort: number; useFightType: number[] };
    talent_suit_skill: TalentSuitRow;
  }
}

/**
 * Three names for each class in turn, so the place sets everything else: the name at place 4 gets
 * id 250005, class 2, slot 2 and the icon ending in 05. A name put in the middle would shift all
 * that follow.
 */
const NAMES = "悍勇 陷阵 统帅 骁武 英魂 强击 迅捷 洞察 锐利 谋略 神策 帷幄".split(" ");

/** In the order in which the classes show them; attack and health are plain numbers. */
export const talentAttributes = {
  TFXM1007: "攻击",
  TFXM1008: "血量",
  TFXM1005: "暴击",
  TFXM1006: "暴击抵抗",
  TFXM1003: "伤害强化",
  TFXM1004: "伤害弱化",
};

/**
 * The order gives the class, from 1. The number is the factor that is multiplied by the summed
 * levels of a class's talents.
 */
const SUITS = {
  TF_DUN: [10, "每隔%s秒，为自己套上相当于最大血量%s%的护盾。"],
  TF_JIAN: [170, "每隔%s秒，斩出一道剑气，对身前的敌人造成攻击%s%的伤害。"],
  TF_GONG: [100, "每隔%s秒，射出一阵箭雨，对范围内的敌人造成攻击%s%的伤害。"],
  TF_SHAN: [10, "每隔%s秒，为全体武将回复相当于自身攻击%s%的血量。"],
} as const;

/**
 * Names the chances from the quality `first` upward: `weights(1, 9950, 50)` gives weight1 9950 and
 * weight2 50. Each row below adds up to 10000, so a weight divided by 100 is a percentage.
 */
const weights = (first: number, ...chances: number[]): QualityWeights =>
  Object.fromEntries(chances.map((chance, i) => [`weight${first + i}`, chance]));
const from = (first: number): QualityWeights => weights(first, 1500, 4800, 2300, 1000, 400);

/**
 * The place of a block gives the number of its table, from `talent_quality_1`, and the keys inside
 * are values of the potential.
 */
const qualities: Record<number, QualityWeights>[] = [
  {
    0: weights(1, 10000),
    1: weights(1, 9950, 50),
    100: weights(1, 6000, 3000, 1000),
    300: from(1),
    700: from(2),
    1200: from(3),
    1800: from(4),
    2500: weights(5, 660, 5195, 2425, 1207, 513),
  },
  { 2501: weights(5, 652, 5195, 2429, 1209, 515), 3750: from(6), 5000: from(7) },
  { 5001: weights(7, 1498, 4800, 2301, 1001, 400), 6250: weights(8, 1500, 4800, 2300, 1100, 300), 7500: weights(9, 5270, 2655, 1775, 300) },
  { 7501: weights(9, 5266, 2656, 1776, 302), 10000: weights(9, 1000, 3600, 3000, 1700, 700) },
];

/**
 * A layer costs 30 times its number up to 100 and 50 more for each one after that, so layer 100
 * costs 3000 and 101 costs 3050; layer 200 has no cost, being the last.
 */
export default [
  table<TalentMiscRow>("talent_misc", {
    1: {
      actTalentCost: 103001,
      maxLv: 200,
      maxScore: 10000,
      propSlotOpen: { 1: 1, 2: 5, 3: 13, 4: 21 },
      selectOpenCnt: { 2: 3, 3: 4, 4: 6, 5: 8, 6: 10 },
      upScoreCost: { amount: 1, itemId: 103005, score: 1 },
    },
  }),
  table<TalentRow>(
    "talent_infomation",
    NAMES.map((name, i) => ({
      id: 250001 + i,
      name,
      fightType: Math.floor(i / 3) + 1,
      index: (i % 3) + 1,
      icon: `icon_talent_skill${String(i + 1).padStart(2, "0")}`,
    })),
  ),
  table<{ costExp?: number }>(
    "talent_upgrade",
    Array.from({ length: 200 }, (_, i) => i + 1).map((id) =>
      id === 200 ? { id } : { id, costExp: id <= 100 ? 30 * id : 3000 + 50 * (id - 100) },
    ),
  ),
  ...qualities.map((rows, i) => table(`talent_quality_${i + 1}`, rows)),
  table(
    "talent_props",
    Object.keys(talentAttributes)
      .map((id, i) => ({ id, sort: i + 1, useFightType: FIGHT_TYPES }))
      .sort((a, b) => a.id.localeCompare(b.id)),
  ),
  table<TalentSuitRow>(
    "talent_suit_skill",
    [24, 22, 20, 18, 16, 14, 13, 12, 11, 10].map((seconds, i) => ({
      id: i + 1,
      name: "天赋技能",
      activeQuality: i + 4,
      buffArgs: Object.fromEntries(Object.entries(SUITS).map(([id, [factor]], c) => [c + 1, { [id]: [seconds, factor] }])),
    })),
  ),
  table<BuffDescRow>("buff_desc", [
    ...Object.entries(talentAttributes).map(([id, name], i) => ({
      id,
      name,
      desc: `${name}+%s${i < 2 ? "" : "%"}`,
      descTag: [i < 2 ? 0 : 1],
    })),
    ...Object.entries(SUITS).map(([id, [, desc]]) => ({ id, name: "天赋技能", desc, descTag: [0, 0] })),
  ]),
];
