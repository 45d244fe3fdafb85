import { table } from "#content/table";
import type { RewardMap, Int64Pair } from "#core/data/records";
import { int64ToNumArr } from "#core/text/number_text";
import type { BuffDescRow } from "#generals/tables/buff_desc";
import { Mission_Type } from "#missions/mission_const";
import type { MissionRow } from "#missions/tables/mission";

export interface LegionBossRow {
  name: string;
  /** A frame of the generals' heads, and one of their big pictures. */
  head: string;
  image: string;
  robotId: number;
  /** For every member, when the boss is beaten. */
  bossRewards: RewardMap;
  layerHp: Int64Pair;
}

export interface LegionBossBoxRow {
  damageReward: Record<number, { weight: number; reward: RewardMap }>;
}

export interface LegionBossMiscRow {
  /** 1 is Monday, 7 Sunday. */
  openDays: number[];
  /** Seconds that the bonus lasts after a cheer. */
  cheerKeepTime: number;
  /** A member's cheers of a day. */
  coinCheerTimes: number;
  goldCheerTimes: number;
  maxCheerBuffLayers: number;
  /** The bonus of a layer by buff, in hundredths of a percent. */
  cheerBuff: Record<string, number>;
  coinCheerCost: RewardMap;
  goldCheerCost: RewardMap;
  /** A member's fights of a day, and what each brings. */
  fightTimes: number;
  fightRewards: RewardMap;
  rewardMailId: number;
  /** The item that stands for a box of the fight. */
  fightBoxItemId: number;
  /** The missions that are its achievements. */
  taskList: string[];
}

/** Boxes by the damage of one fight: the row's id is their number. */
export interface LegionBossStepRow {
  needDamage: Int64Pair;
}

/** Boxes beyond the steps; the row's id is the damage at which its band begins. */
export interface LegionBossOverflowRow {
  /** Damage for each further step. */
  stepOverStep: number;
  stepOverReward: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_boss: LegionBossRow;
    legion_boss_box: LegionBossBoxRow;
    /** Rich text by `LEGION_BOSS_LOG_TYPE`. */
    legion_boss_log: { text: string };
    legion_boss_misc: LegionBossMiscRow;
    legion_boss_step: LegionBossStepRow;
    legion_boss_overflow: LegionBossOverflowRow;
  }
}

const MILLION = 1_000_000;
const steps = [1, 3, 5, 8, 12, 16, 20, 25, 30, 35, 41, 47, 53, 59, 66, 73, 80, 87, 95, 100];
const band = (millions: number): LegionBossOverflowRow => ({ stepOverStep: millions * MILLION, stepOverReward: 1 });

const bosses = Array.from({ length: 20 }, (_, i) => i + 1).map((stars): [number, LegionBossRow] => [
  stars,
  {
    name: `${stars}星试炼官`,
    head: "head_wutugu",
    image: "body_wutugu",
    robotId: 7_150_000 + stars,
    bossRewards: {
      101000: 50 * stars,
      103000: 15 + 5 * stars,
      103002: 200 + 100 * stars,
      ...(stars > 2 && { 103010: Math.floor(stars / 3) }),
    },
    layerHp: int64ToNumArr(5 * stars * (stars + 1) * MILLION),
  },
]);

const targets = [0.5, 1, 2, 4, 6, 10, 15, 20, 30, 40, 50, 65, 80, 100, 120, 140, 160, 190, 220, 250];
const taskRewards = (i: number): RewardMap[] => [
  { 103002: 200 + 50 * i },
  { 103000: 20 + 5 * i },
  { 101000: 100 + 20 * i },
  { 103010: 1 + Math.floor(i / 4) },
];
const tasks = targets.map((millions, i) => ({
  id: `lb${1001 + i}`,
  type: Mission_Type.LEGION_BOSS,
  description: "累计造成%d伤害",
  sort: 1,
  extraData: { amount: millions * MILLION },
  reward: taskRewards(i)[i % 4]!,
}));

const marked = "<color=#8d543d>%s</color>";
const cheerBuff = (name: string): BuffDescRow => ({ name, desc: "攻血提升%s%", descTag: [1] });

export const misc: LegionBossMiscRow = {
  openDays: [1, 2, 3, 4, 5],
  cheerKeepTime: 3600,
  coinCheerTimes: 1,
  goldCheerTimes: 5,
  maxCheerBuffLayers: 30,
  cheerBuff: { LB1002: 500, LB1003: 500 },
  coinCheerCost: { 101001: 20000 },
  goldCheerCost: { 101000: 1000 },
  fightTimes: 1,
  fightRewards: { 103000: 5, 103002: 300, 108003: 1 },
  rewardMailId: 8,
  fightBoxItemId: 112029,
  taskList: tasks.map(({ id }) => id),
};

export default [
  table<LegionBossRow>("legion_boss", Object.fromEntries(bosses)),
  table<MissionRow>("mission", tasks),
  table<BuffDescRow>("buff_desc", { LB1002: cheerBuff("鼓舞·攻击"), LB1003: cheerBuff("鼓舞·血量") }),
  table("legion_boss_log", {
    1: {
      text: `${marked}本次战斗总共对<color=#8d543d>试炼官</color>造成了${marked}的伤害，为所有军团成员带回了<color=#248948>伤害宝箱*%d</color>`,
    },
    2: { text: `${marked}成功挑战过了${marked}，为所有军团成员赢取了一份<color=#248948>挑战奖励</color>` },
  }),
  table<LegionBossBoxRow>("legion_boss_box", {
    1: {
      damageReward: {
        1: { weight: 4000, reward: { 103000: 10 } },
        2: { weight: 3000, reward: { 103002: 200 } },
        3: { weight: 1500, reward: { 104000: 5 } },
        4: { weight: 1000, reward: { 103000: 20 } },
        5: { weight: 500, reward: { 103010: 1 } },
      },
    },
  }),
  table<LegionBossMiscRow>("legion_boss_misc", { 1: misc }),
  table<LegionBossStepRow>(
    "legion_boss_step",
    Object.fromEntries(steps.map((millions, i) => [i + 1, { needDamage: [0, millions * MILLION] }])),
  ),
  table<LegionBossOverflowRow>("legion_boss_overflow", {
    110000000: band(10),
    500000000: band(25),
    1400000000: band(50),
    2000000000: band(100),
  }),
];
