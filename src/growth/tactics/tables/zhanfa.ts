/*
 * Generates the tables of the war tactics: the tactics with their 101 levels and 11 effect grades,
 * the ten tiers of the class sets, the research settings and the descriptions of attributes and
 * effects. Most numbers are computed from a tactic's quality and its place in the catalogue, so
 * reordering the catalogue changes which attributes and effect a tactic gets. Rows and
 * descriptions meet through ids made in the same way, ZFSX for attributes and effectId for
 * effects.
 */
import { table } from "#content/table";
import { linkTerms } from "#generals/tables/roster/general";
import type { RewardMap } from "#core/data/records";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { tactics } from "#items/tables/catalogue/arms";

export interface ZhanfaLevel {
  /** Fragments for the next level. */
  cost: number;
  /**
   * 0 at level 0, 1 from level 1, then one more at every fifth level up to 11 at level 50, where
   * it stays.
   */
  skillGrade: number;
  /** What this level adds. */
  props: Record<string, [number]>;
}

/** A war tactic. */
export interface ZhanfaRow {
  name: string;
  fightType: number;
  quality: number;
  fragItemId: number;
  /** A frame of "ui/zhanfa/atlas/zhanfa". */
  icon: string;
  maxGrade: number;
  /**
   * Keyed by level from 0, the tactic not yet activated, to maxGrade.
   */
  upGradeInfo: Record<string, ZhanfaLevel>;
  /** By grade: the battle effect's description with its numbers, and the level from which it holds. */
  skillArgs: Record<string, Record<string, number[]>>;
  skillUnlock: Record<string, number>;
  /** The power of the effect, and what each grade adds. */
  skillForce: [number, number];
}

/** A tier of the sets; each field is by class. */
export interface ZhanfaSuitRow {
  condition: Record<string, number>;
  desc: Record<string, string>;
  props: Record<string, Record<string, number>>;
}

export interface ZhanfaMiscRow {
  drawCost: RewardMap;
  /** After so many researches this one is certain. */
  guaranteeRule: Record<string, [chance: number, quality: number][]>;
  /** The odds of a research, in 1/10000. */
  qualityWeight: [chance: number, quality: number][];
  dailyFreeCnt: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    zhanfa_zhanfa: ZhanfaRow;
    zhanfa_suit: ZhanfaSuitRow;
    zhanfa_misc: ZhanfaMiscRow;
  }
}

const [MAX_GRADE, GRADES] = [100, 11];
/** From "ZFSX1001" on. */
const ATTRIBUTES = "追击 追击抵抗 暴击抵抗 暴击 反击 反击抵抗 闪避 闪避抵抗 击晕抵抗 吸血 血量 攻击".split(" ");
/**
 * The position plus one is the fightType; the first word goes into effect ids, the second into
 * texts.
 */
const CLASSES = [
  ["DUN", "盾"],
  ["JIAN", "剑"],
  ["GONG", "弓"],
  ["SHAN", "扇"],
] as const;
/**
 * The outer order is that of CLASSES and the inner one gives the number in the effect's id, so
 * moving a text hands it to other tactics. The %s stands where the number is filled in.
 */
const EFFECTS = [
  [
    "受到的伤害降低%s%",
    "开战时获得最大血量%s%的护盾",
    "使身边的友军受到的伤害降低%s%",
    "受到的暴击伤害降低%s%",
    "未移动时，每5秒回复%s%的血量",
    "血量低于一半时，攻击提升%s%",
    "将所受伤害的%s%返还给攻击者",
    "首次濒死时，回复%s%的血量",
  ],
  [
    "普通攻击的伤害提升%s%",
    "移速提升%s%",
    "对建筑造成的伤害提升%s%",
    "追击的伤害提升%s%",
    "对武将造成的伤害提升%s%",
    "血量低于一半时，攻速提升%s%",
    "普通攻击对周围的敌人溅射%s%的伤害",
    "技能伤害提升%s%",
  ],
  [
    "对首个目标的伤害提升%s%",
    "对远处敌人的伤害提升%s%",
    "闪避之后，攻击提升%s%",
    "攻速提升%s%",
    "更换目标后，首次攻击的伤害提升%s%",
    "暴击伤害提升%s%",
    "普通攻击有%s%的概率多射一箭",
    "攻击点燃目标，追加%s%的伤害",
  ],
  [
    "技能点燃目标，追加%s%的伤害",
    "技能使目标的移速降低%s%",
    "给予的护盾提升%s%",
    "开战时，敌方的攻击降低%s%",
    "使目标受到的治疗降低%s%",
    "使目标的回怒降低%s%",
    "技能将%s%的伤害传给相邻的敌人",
    "使全体友军的伤害提升%s%",
  ],
];
/** By quality: the cost of the last step. */
const LAST_COST: Record<number, number> = { 2: 40750, 3: 24400, 4: 12200, 5: 6100, 8: 2960 };

/**
 * Makes a record with count keys in a row, starting at first: a count of 3 from 0 gives the keys
 * 0, 1 and 2.
 */
const byKey = <T>(count: number, first: number, make: (key: number) => T): Record<string, T> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [first + i, make(first + i)]));
/**
 * Classes count from 1 and places from 0, so (1, 0) gives ZFBUFF_DUN01. The zero is fixed, which
 * suits the eight places of a class.
 */
const effectId = (fightType: number, place: number): string => `ZFBUFF_${CLASSES[fightType - 1]![0]}0${place + 1}`;

/**
 * Adds a steady part of 5 per level to a part that grows with the square of the level. At quality
 * 2, level 4 costs 15, level 50 costs 245 + 9440 = 9685 and level 99 costs 490 + 40260 = 40750,
 * the amount in LAST_COST. A quality without an entry there would give NaN from level 2 on.
 */
function costAt(quality: number, lv: number): number {
  if (lv < 2) return 1;
  const even = 5 * (lv - 1);
  // Stays 0 up to level 4 and reaches 1 at level 99. The 490 taken off below is the steady part at
  // level 99, so that both parts together meet the last cost.
  const rise = (Math.max(0, Math.min(lv, 99) - 4) / 95) ** 2;
  return even + 5 * Math.round((rise * (LAST_COST[quality]! - 490)) / 5);
}

const rows = tactics.map(({ fragment, ...tactic }, i) => {
  const { quality, fightType, id } = tactic;
  // The first key runs through ZFSX1001 to ZFSX1010 and the second is ZFSX1011 or ZFSX1012, so the
  // two never fall together. The first tactic gets ZFSX1003 and ZFSX1011; at quality 2 these would
  // be 200 and 100.
  const gains = { [`ZFSX${1001 + ((i + 2) % 10)}`]: 150 + quality * 25, [`ZFSX${1011 + (i % 2)}`]: quality * 50 };
  // The lv && parts turn level 0 into grade 0 and gains of 0. From level 1 on, each level adds the
  // same gain.
  const level = (lv: number): ZhanfaLevel => ({
    cost: costAt(quality, lv),
    skillGrade: lv && Math.min(GRADES, Math.floor(lv / 5) + 1),
    props: Object.fromEntries(Object.entries(gains).map(([key, gain]) => [key, [lv && gain]])),
  });
  // skillUnlock must mirror the skillGrade of the levels: grade 1 holds from level 1, grade 2 from
  // 5 and grade 11 from 50. The effect's number rises with the grade, at quality 2 from 500 to
  // 1500.
  return {
    ...tactic,
    fragItemId: fragment,
    icon: `zhanfa_${id}`,
    maxGrade: MAX_GRADE,
    upGradeInfo: byKey(MAX_GRADE + 1, 0, level),
    skillArgs: byKey(GRADES, 1, (grade) => ({ [effectId(fightType, i % 8)]: [quality * (200 + 50 * grade)] })),
    skillUnlock: byKey(GRADES, 1, (grade) => Math.max(1, 5 * (grade - 1))),
    skillForce: [quality * 400, quality * 200] as [number, number],
  };
});

/**
 * Exported because the rule texts quote it: they take the first amount of drawCost, the first key
 * of guaranteeRule and dailyFreeCnt.
 */
export const misc: ZhanfaMiscRow = {
  drawCost: { 103006: 20 },
  guaranteeRule: { 80: [[10, 8]] },
  qualityWeight: [
    [4000, 2],
    [3000, 3],
    [2000, 4],
    [800, 5],
    [200, 8],
  ],
  dailyFreeCnt: 1,
};

/**
 * In a set's props 100 stands for one percent, so the text and the numbers must change together:
 * the first tier, from 20 levels, says 20% and holds 2000 for each of the two attributes.
 */
export default [
  table<ZhanfaRow>("zhanfa_zhanfa", rows),
  table<ZhanfaSuitRow>(
    "zhanfa_suit",
    [20, 40, 80, 120, 160, 200, 250, 300, 350, 400].map((total, i) => ({
      id: i + 1,
      condition: byKey(4, 1, () => total),
      desc: byKey(4, 1, (fightType) => `${CLASSES[fightType - 1]![1]}类武将血量+${20 * (i + 1)}%，攻击+${20 * (i + 1)}%`),
      props: byKey(4, 1, () => ({ ZFSX1011: 2000 * (i + 1), ZFSX1012: 2000 * (i + 1) })),
    })),
  ),
  table<ZhanfaMiscRow>("zhanfa_misc", { 1: misc }),
  table<BuffDescRow>("buff_desc", [
    ...ATTRIBUTES.map((name, i) => ({ id: `ZFSX${1001 + i}`, name, desc: `${name}+%s%`, descTag: [1] })),
    ...EFFECTS.flatMap((texts, c) =>
      texts.map((text, i) => ({ id: effectId(c + 1, i), name: "上阵效果", desc: `${CLASSES[c]![1]}将${linkTerms(text)}。`, descTag: [1] })),
    ),
  ]),
];
