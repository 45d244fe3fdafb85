import { table } from "#content/table";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { type Treasure, treasureFragment, treasures } from "#items/tables/catalogue/treasures";

export interface TreasureRow {
  name: string;
  quality: number;
  /** The class whose generals it serves, 1 to 4. */
  type: number;
  /** A picture in "ui/treasure/treasure_icon". */
  icon: string;
  fragmentId: number;
  /** By row of the attribute table, in hundredths of a percent. */
  specialAttr: Record<string, number>;
}

export interface TreasureQualityRow {
  composeCost: number;
  maxStar: number;
  /** By stage: the fragments for the next one, and the percent that it adds to the attributes. */
  upStarCost: Record<string, number>;
  spAttrUpRate: Record<string, number>;
  /** Essence for one fragment. */
  scoreItemNum: number;
  /** What a stage counts in missions that sum up levels. */
  maxGrade: number;
}

export interface TreasureAttrRow {
  /** A row of the buff description table. */
  attrId: string;
  condition: Record<string, { fightType: number }>;
}

export interface TreasureSundryRow {
  recruitItem: number;
  /** Every so many appraisals, one draws from the guaranteed pools. */
  superRecruitCount: number;
  /** The attributes' codes in the order in which they are listed. */
  attrSort: string[];
  /** The essence that is exchanged for fragments. */
  treasureScoreItem: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    treasure: TreasureRow;
    treasure_qulity: TreasureQualityRow;
    treasure_attr: TreasureAttrRow;
    treasure_sundry: TreasureSundryRow;
  }
}

const BOOSTS = "治疗强化 治疗弱化 护盾强化 护盾弱化 伤害强化 伤害弱化 暴伤强化 暴伤弱化".split(" ");
const FOES = [..."盾剑弓扇魏蜀吴群"].flatMap((foe) => [`灭${foe}`, `抗${foe}`]);
const ALL = ["全战斗属性", "全战斗抗性"];
const KNACKS = ["暴击", "吸血", "追击", "反击", "击晕"];
const resisted = (name: string): string => `${name}抵抗`;
/** From "BWSX3003" on. */
const ATTRIBUTES = [...KNACKS, ...KNACKS.map(resisted), "闪避", "闪避抵抗", ...BOOSTS, "攻击", "血量", ...FOES, ...ALL];
const LISTED = ["攻击", "血量", ...[...KNACKS, "闪避"].flatMap((name) => [name, resisted(name)]), ...BOOSTS, ...FOES, ...ALL];
const codeOf = (name: string): string => `BWSX${3003 + ATTRIBUTES.indexOf(name)}`;

/** By quality: the base values of the first and the second attribute, the rise of the cost from stage 50 on, and the essence. */
const QUALITIES: Record<number, { first: number; second?: number; rise?: number; essence: number }> = {
  2: { first: 200, rise: 120, essence: 1 },
  3: { first: 300, rise: 90, essence: 2 },
  4: { first: 500, second: 200, rise: 60, essence: 3 },
  5: { first: 800, second: 250, rise: 30, essence: 5 },
  8: { first: 1500, second: 300, essence: 10 },
};

/** Attack and health take turns; the better treasures of a class share the other attributes among them. */
function attributesOf({ id, quality, type }: Treasure): Record<string, number> {
  const { first, second } = QUALITIES[quality]!;
  const place = treasures.filter((other) => other.type === type && other.id < id).length;
  const rowOf = (name: string): number => type * 100 + 1 + ATTRIBUTES.indexOf(name);
  const others = LISTED.slice(2);
  return {
    [rowOf(place % 2 ? "血量" : "攻击")]: first,
    ...(second && { [rowOf(others[(place - 8 + (type - 1) * 2) % others.length]!)]: second }),
  };
}

const byStage = (from: number, value: (stage: number) => number): Record<string, number> =>
  Object.fromEntries(Array.from({ length: 100 - from }, (_, i) => [from + i, value(from + i)]));
const gainAt = (stage: number): number => (stage < 40 ? 28 + 4 * Math.floor(stage / 10) : stage < 46 ? 46 : stage < 50 ? 48 : 51);

export const [COMPOSE_COST, MAX_STAGE] = [30, 100];

export const misc: TreasureSundryRow = {
  recruitItem: 105007,
  superRecruitCount: 30,
  attrSort: LISTED.map(codeOf),
  treasureScoreItem: 105000,
};

export default [
  table<TreasureRow>(
    "treasure",
    treasures.map((one) => ({ ...one, icon: `treasure_${one.id}`, fragmentId: treasureFragment(one.id), specialAttr: attributesOf(one) })),
  ),
  table<TreasureQualityRow>(
    "treasure_qulity",
    Object.entries(QUALITIES).map(([id, { rise, essence }]) => ({
      id: Number(id),
      composeCost: COMPOSE_COST,
      maxStar: MAX_STAGE,
      upStarCost: byStage(0, (stage) => (rise && stage >= 50 ? 60 + rise * (stage - 49) : 20 + 10 * Math.floor(stage / 10))),
      spAttrUpRate: byStage(1, gainAt),
      scoreItemNum: essence,
      maxGrade: 10,
    })),
  ),
  table<TreasureAttrRow>(
    "treasure_attr",
    [1, 2, 3, 4].flatMap((fightType) =>
      ATTRIBUTES.map((name, i) => ({ id: fightType * 100 + i + 1, attrId: codeOf(name), condition: { 1: { fightType } } })),
    ),
  ),
  table<TreasureSundryRow>("treasure_sundry", { 1: misc }),
  table<BuffDescRow>(
    "buff_desc",
    Object.fromEntries(ATTRIBUTES.map((name) => [codeOf(name), { name, desc: `${name}+%s%`, descTag: [1] }])),
  ),
];
