/*
 * Builds the tables behind the affairs: twenty levels, 21 tasks, and the time and pay of three
 * qualities. Tasks are generated from a few patterns and numbered by their place. The row types
 * are merged into TableRows, so that lookups through the table manager are typed.
 */
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** A level of the affairs: the experience for the next, and the weights of the tasks' qualities. */
export interface AffairsRow {
  exp?: number;
  quality: Record<string, number>;
}

export interface AffairsTaskRow {
  name: string;
  quality: number;
  desc: string;
  conDesc: string;
  condition: { num: number; home?: number; fightType?: number; quality?: number };
}

export interface AffairsQualityRow {
  costTime: number;
  exp: number;
  fixedReward: RewardMap;
  randomReward: [weight: number, reward: RewardMap][];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    affairs: AffairsRow;
    affairs_task: AffairsTaskRow;
    affairs_quality: AffairsQualityRow;
  }
}

function level(_: unknown, i: number): AffairsRow & { id: number } {
  // The three weights sum to 100 at every level: 90, 10 and 0 at the first (i = 0), 20, 41 and 39
  // at the last (i = 19).
  const [best, middle] = [Math.round((39 * i) / 19), 10 + Math.round((31 * i) / 19)];
  // Rises from 100 at level 1 to 100 + 50 x 98 = 5000 at level 19; level 20 has no next and so no
  // exp.
  const exp = i < 19 ? 100 + 50 * Math.round(98 * (i / 18) ** 1.4) : undefined;
  return { id: i + 1, exp, quality: { 1: 100 - middle - best, 2: middle, 3: best } };
}

type Task = Omit<AffairsTaskRow, "desc">;
const ofCamps = (deed: string, quality: number, num: number): Task[] =>
  ["魏国", "蜀国", "吴国", "群雄"].map((camp, i) => ({
    name: camp + deed,
    quality,
    conDesc: `派遣${num}名${camp}武将`,
    condition: { num, home: i + 1 },
  }));
/**
 * The place in names decides the class, so the names must follow the order 盾剑弓扇. The wording for
 * least is fixed and fits 4, the one value passed.
 */
const ofClasses = (names: string, quality: number, num: number, least?: number): Task[] =>
  names.split(" ").map((name, i) => ({
    name,
    quality,
    conDesc: `派遣${num}名${least ? "紫色或以上品质的" : ""}${"盾剑弓扇"[i]}类武将`,
    condition: { num, fightType: i + 1, quality: least },
  }));

/**
 * Ids follow this order from 1: 吴国征兵 is 3 and 护送天子 is 21. A task inserted earlier would change
 * what the later eventIds point to, so new ones belong at the end.
 */
const tasks: Task[] = [
  ...ofCamps("征兵", 1, 1),
  ...ofClasses("修缮城墙 清剿山贼 巡猎山林 整理文书", 1, 1),
  ...ofCamps("屯田", 2, 2),
  ...ofClasses("押运粮草 操练新军 戍守烽燧 出使邻郡", 2, 2),
  ...ofClasses("镇守边关 平定叛乱 奇袭敌营 治理水患", 3, 2, 4),
  { name: "护送天子", quality: 3, conDesc: "派遣2名橙色或以上品质的武将", condition: { num: 2, quality: 5 } },
];

const pay = (costTime: number, exp: number, essence: number, casket: number): AffairsQualityRow => ({
  costTime,
  exp,
  fixedReward: { 101001: exp * 10000 },
  randomReward: [
    [50, { 105000: essence }],
    [50, { [casket]: 1 }],
  ],
});

export default [
  table<AffairsRow>("affairs", Array.from({ length: 20 }, level)),
  table<AffairsTaskRow>(
    "affairs_task",
    tasks.map((task, i) => ({ id: i + 1, ...task, desc: "蓝紫橙"[task.quality - 1]! })),
  ),
  table<AffairsQualityRow>("affairs_quality", { 1: pay(20, 10, 5, 109005), 2: pay(40, 30, 10, 109006), 3: pay(80, 50, 20, 109007) }),
];
