import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

/** One attribute, by its row of the buff descriptions, with its value. */
export type SealAttribute = Record<string, number>;

export interface PrintRow {
  name: string;
  icon: string;
  /** By step. */
  specialAttr?: Record<string, SealAttribute[]>;
  unlockCost?: RewardMap;
}

export interface PrintStepRow {
  maxLevel: number;
  /** The material for the next step; the last one has none. */
  upstepCost?: number;
}

/** What a step gives, whichever seal is in use. */
export interface PrintPropRow {
  /** For each level, of all steps together. */
  baseAttr: number[];
  specialAttr: SealAttribute[];
}

export interface PrintMiscRow {
  maxStep: number;
  upgradeItem: number;
  upstepItem: number;
  baseAttrName: string[];
  baseAttrVal: number[];
  runeUnlockStep: number;
  /** The open rune slots, from each of these steps on. */
  runeNum: Record<string, number>;
  /** By the number of locked slots. */
  runeCost: RewardMap[];
  /** So many engravings raise the base attributes, by turns, each by so many hundredths of a percent. */
  runeTimesMax: number;
  runeTimesAttrVal: number[];
}

export interface PrintRuneRow {
  attrId: string;
  weight: number;
  /** By quality. */
  attrVal: Record<string, { weight: number; range: [lowest: number, highest: number] }>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    print: PrintRow;
    print_qulity: PrintStepRow;
    /** By 1000 × step + level: what leads to the next level. */
    print_level: { exp: number };
    print_prop: PrintPropRow;
    print_misc: PrintMiscRow;
    print_rune: PrintRuneRow;
  }
}

const bought = [
  ["青龙", 210107, "WJSX1006"],
  ["白虎", 210104, "WJSX1007"],
  ["朱雀", 210110, "WJSX1011"],
  ["玄武", 210101, "WJSX1015"],
  ["麒麟", 210112, "WJSX1017"],
  ["腾蛇", 210113, "WJSX1027"],
] as const;

// By step.
const levels = [10, 20, 30, 60, 90, 150, 240, 240, 240, 240, 240, 240];
const stepCosts = [10, 20, 30, 120, 300, 840, 1000, 1250, 1500, 1700, 1700];
const exps = [3, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90];
const ownValues = [1200, 3360, 5520, 7680, 9840, 12000, 15000, 18000, 21000, 24000, 27000, 30000];
const sharedValues = [100, 1200, 2400, 3600, 4800, 6000, 8000, 10000, 12000, 14000, 16000, 18000];

const runes = "追击抵抗 反击抵抗 暴击抵抗 闪避抵抗 击晕抵抗 吸血抵抗 抗盾 抗剑 抗弓 抗扇 抗魏 抗蜀 抗吴 抗群".split(" ");
// By quality.
const weights = [3000, 3320, 2000, 1000, 500, 100, 50, 20, 10];
const highest = [2000, 3000, 4000, 5000, 6000, 7000, 8000, 10000, 12000];
const attrVal: PrintRuneRow["attrVal"] = Object.fromEntries(
  weights.map((weight, i) => [i + 1, { weight, range: [(highest[i - 1] ?? 99) + 1, highest[i]!] }]),
);

export const misc: PrintMiscRow = {
  maxStep: levels.length,
  upgradeItem: 104000,
  upstepItem: 104001,
  baseAttrName: ["JYSX1001", "JYSX1002"],
  baseAttrVal: [100, 1500],
  runeUnlockStep: 3,
  runeNum: { 3: 2, 4: 3, 5: 4, 7: 5 },
  runeCost: [1, 2, 4, 6, 10].map((times) => ({ 101001: 1000 * times, 104000: 5 * times })),
  runeTimesMax: 200,
  runeTimesAttrVal: [50, 50],
};

export default [
  table<PrintRow>("print", [
    { id: 1, name: "宣威", icon: "item_210111" },
    ...bought.map(([name, item, attribute], i) => ({
      id: i + 2,
      name,
      icon: `item_${item}`,
      specialAttr: Object.fromEntries(ownValues.map((value, step) => [step + 1, [{ [attribute]: value }]])),
      unlockCost: { 101000: 4800 },
    })),
  ]),
  table<PrintStepRow>(
    "print_qulity",
    levels.map((maxLevel, i) => ({ id: i + 1, maxLevel, upstepCost: stepCosts[i] })),
  ),
  table(
    "print_level",
    levels.flatMap((length, i) => Array.from({ length }, (_, level) => ({ id: 1000 * (i + 1) + level + 1, exp: exps[i]! }))),
  ),
  table<PrintPropRow>(
    "print_prop",
    sharedValues.map((value, i) => ({
      id: i + 1,
      baseAttr: [30, 500],
      specialAttr: bought.map(([, , attribute]) => ({ [attribute]: value })),
    })),
  ),
  table<PrintMiscRow>("print_misc", { 1: misc }),
  table<PrintRuneRow>(
    "print_rune",
    runes.map((_, i) => ({ id: i + 1, attrId: `JYXL${1001 + i}`, weight: i < 6 ? 2000 : 1000, attrVal })),
  ),
  table<BuffDescRow>("buff_desc", [
    ...["攻击", "血量"].map((name, i) => ({ id: `JYSX${1001 + i}`, name, desc: `${name}+%s`, descTag: [0] })),
    ...runes.map((name, i) => ({ id: `JYXL${1001 + i}`, name, desc: `${name}+%s%`, descTag: [1] })),
  ]),
  table<GuideRow>("guide", { 51: presses("升级将印", "seal_main2", "btnLevelUp") }),
];
