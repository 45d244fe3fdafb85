import { table } from "#content/table";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { horses } from "#items/tables/catalogue/mounts";

/** A battle skill. */
export interface HorseSkillRow {
  /** Its values by the awakening's tier, then by its level. */
  lvPropMapArr: Record<number, Record<number, number[]>>;
  /** For each value: 1 is a plain number, 2 hundredths of a percent. */
  convert: number[];
  buffId: string;
  icon: string;
  /** The power of each of its levels. */
  skillForce: number;
}

/** A passive effect. */
export interface HorseBuffRow {
  name: string;
  /** A picture in "char/skill". */
  icon: string;
  sort: number;
  /** Hundredths of a percent by its level, then by its quality. */
  quaPropMapArr: Record<number, Record<number, number>>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    horse_skill: HorseSkillRow;
    horse_buff: HorseBuffRow;
  }
}

/** Each effect's name, symbol and tint, from "ZQBD1001" on. */
const EFFECTS = [
  ["攻击", "crossed-swords", "#f0b060"],
  ["血量", "hearts", "#f08070"],
  ["伤害强化", "flame", "#f09040"],
  ["伤害弱化", "breastplate", "#a0c0e0"],
  ["暴伤强化", "shattered-sword", "#f0d060"],
  ["暴伤弱化", "scale-mail", "#a0c0e0"],
  ["追击", "arrow-cluster", "#f0c070"],
  ["反击", "sword-clash", "#f0c070"],
  ["暴击", "bullseye", "#f0c070"],
  ["闪避", "feather", "#c0f0d0"],
  ["击晕", "flanged-mace", "#f0c070"],
  ["吸血", "fangs", "#f08070"],
  ["追击抵抗", "arrows-shield", "#a0c0e0"],
  ["反击抵抗", "shield-bash", "#a0c0e0"],
  ["暴击抵抗", "stone-wall", "#a0c0e0"],
  ["闪避抵抗", "eagle-head", "#a0c0e0"],
  ["击晕抵抗", "lotus", "#a0c0e0"],
  ["吸血抵抗", "turtle-shell", "#a0c0e0"],
  ["治疗强化", "herbs-bundle", "#a0e090"],
  ["治疗弱化", "scorpion", "#c0a0e0"],
  ["护盾强化", "round-shield", "#a0e090"],
  ["护盾弱化", "cracked-shield", "#c0a0e0"],
] as const;
export const effects = EFFECTS.map(([name, symbol, tint], i) => ({
  id: `ZQBD${1001 + i}`,
  name,
  symbol,
  tint,
  icon: `horse_buff_${i + 1}`,
}));

/** What a level of attack or health is worth, by quality; the others have half of it. */
const EFFECT_STEPS = { 2: 40, 3: 80, 4: 120, 5: 200, 8: 240 };

/** The effect whose picture a skill shares, and its text: a rate, then a plain number. The best kinds come first. */
const SKILLS: [effect: number, desc: string][] = [
  [2, "入场后伤害强化提升%s，持续%s秒"],
  [1, "血量首次低于三成时，每秒回复%s血量，持续%s秒"],
  [9, "受到暴击后闪避提升%s，持续%s秒"],
  [0, "释放技能后全队攻击提升%s，持续%s秒"],
  [6, "每次追击使攻速提升%s，最多叠加%s层"],
  [10, "入场时长嘶一声，击晕提升%s，持续%s秒"],
  [11, "血量低于一半时吸血提升%s，持续%s秒"],
  [8, "每次普通攻击使暴击提升%s，最多叠加%s层"],
  [3, "入场后全队伤害弱化提升%s，持续%s秒"],
  [7, "每次反击使攻击提升%s，最多叠加%s层"],
  [4, "暴击后暴伤强化提升%s，持续%s秒"],
  [20, "释放技能后获得%s血量的护盾，持续%s秒"],
  [0, "击破建筑后攻击提升%s，持续%s秒"],
  [6, "释放技能后追击提升%s，持续%s秒"],
  [18, "受到治疗后伤害弱化提升%s，持续%s秒"],
  [8, "入场后暴击提升%s，持续%s秒"],
  [9, "每次闪避使移速提升%s，最多叠加%s层"],
  [3, "入场后伤害弱化提升%s，持续%s秒"],
  [6, "入场后攻速提升%s，持续%s秒"],
  [9, "入场后闪避提升%s，持续%s秒"],
  [16, "入场后击晕抵抗提升%s，持续%s秒"],
  [7, "入场后反击提升%s，持续%s秒"],
  [0, "入场后攻击提升%s，持续%s秒"],
  [18, "入场后治疗强化提升%s，持续%s秒"],
  [9, "入场后移速提升%s，持续%s秒"],
  [14, "入场后暴击抵抗提升%s，持续%s秒"],
];

/** A skill's two values at level 1, by the kind's quality. */
const FIRST: Record<number, [number, number]> = { 2: [100, 3], 3: [150, 4], 4: [200, 5], 5: [300, 6] };

const kinds = horses.toSorted((a, b) => b.quality - a.quality);
const skillId = (i: number): string => `JN${1011 + i}`;

export function battleSkillOf(tmpId: number): { skillList: string[]; skillDesc: string } {
  const i = kinds.findIndex(({ id }) => id === tmpId);
  return { skillList: [skillId(i)], skillDesc: `${SKILLS[i]![1]}。` };
}

const numbered = <T>(first: number, last: number, make: (n: number) => T): Record<number, T> =>
  Object.fromEntries(Array.from({ length: last - first + 1 }, (_, i) => [first + i, make(first + i)]));

/** Levels raise the rate; the first tier adds to the plain number, the later ones to both. */
function skillValues(quality: number, tier: number, lv: number): number[] {
  const [rate, plain] = FIRST[quality]!;
  return [Math.round(rate * (0.6 + 0.4 * lv + 0.5 * Math.max(0, tier - 1))), plain + tier];
}

export default [
  table<HorseSkillRow>(
    "horse_skill",
    kinds.map(({ quality }, i) => ({
      id: skillId(i),
      lvPropMapArr: numbered(0, 3, (tier) => numbered(1, 11, (lv) => skillValues(quality, tier, lv))),
      convert: [2, 1],
      buffId: `ZQ${skillId(i)}`,
      icon: effects[SKILLS[i]![0]]!.icon,
      skillForce: quality * 2000,
    })),
  ),
  table<HorseBuffRow>(
    "horse_buff",
    effects.map(({ id, name, icon }, i) => ({
      id,
      name,
      icon,
      sort: i + 1,
      quaPropMapArr: numbered(1, 10, (lv) =>
        Object.fromEntries(Object.entries(EFFECT_STEPS).map(([quality, step]) => [quality, (step * lv) / (i < 2 ? 1 : 2)])),
      ),
    })),
  ),
  table<BuffDescRow>("buff_desc", [
    ...effects.map(({ id, name }) => ({ id, name, desc: `${name}+%s%`, descTag: [1] })),
    ...kinds.map(({ name }, i) => ({ id: `ZQ${skillId(i)}`, name, desc: SKILLS[i]![1], descTag: [1, 0] })),
  ]),
];
