import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** An item that the forge may yield besides, from one of its levels on. */
export interface BoxExtraRow {
  openLevel: number;
  reward: RewardMap;
}

/** An extra attribute that weapons can have, by its row of the buff descriptions. */
export interface MagicalSkillRow {
  /** A weapon's first attribute, or its second. */
  slotIndex: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    box_sell_rand_reward: BoxExtraRow;
    ma_skill: MagicalSkillRow;
  }
}

const extras = [
  [2, 104000, 1],
  [4, 103003, 2],
  [4, 103004, 3],
  [8, 103001, 1],
  [11, 103010, 1],
  [12, 105007, 1],
  [13, 101000, 5],
] as const;
const skills = [
  [1005, 1008, 1010, 1014, 1016, 1026],
  [1006, 1007, 1011, 1015, 1017, 1027],
];

export default [
  table<BoxExtraRow>(
    "box_sell_rand_reward",
    extras.map(([openLevel, item, amount], i) => ({ id: i + 1, openLevel, reward: { [item]: amount } })),
  ),
  table<MagicalSkillRow>(
    "ma_skill",
    skills.flatMap((ids, i) => ids.map((id) => ({ id: `WJSX${id}`, slotIndex: i + 1 }))),
  ),
];
