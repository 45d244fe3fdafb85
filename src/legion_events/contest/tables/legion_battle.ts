import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

export interface LegionBattleMiscRow {
  /** A member's attacks of a round, and the defences that one may lose. */
  atkCnt: number;
  defFailCnt: number;
  /** The last seconds of a round, in which no attack begins. */
  fightEndProtectTime: number;
  /** The least number of members, and their least force together. */
  signCondition: { sign_member_amount: number; sign_force: number };
}

export interface LegionBattleRewardRow {
  desc: string;
  /** 1 is drawn as a win, 2 as a loss. */
  fightType: number;
  order: number;
  /** 1 for the legion's round, 2 for a member's attack. */
  rewardType: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_battle_misc: LegionBattleMiscRow;
    legion_battle_reward: LegionBattleRewardRow;
  }
}

export const misc: LegionBattleMiscRow = {
  atkCnt: 2,
  defFailCnt: 2,
  fightEndProtectTime: 120,
  signCondition: { sign_member_amount: 5, sign_force: 8_000_000 },
};

export default [
  table<LegionBattleMiscRow>("legion_battle_misc", { 1: misc }),
  table<LegionBattleRewardRow>("legion_battle_reward", {
    1: { desc: "军团胜方", fightType: 1, order: 1, rewardType: 1, reward: { 103002: 20000, 103010: 20, 106001: 150 } },
    2: { desc: "军团败方", fightType: 2, order: 2, rewardType: 1, reward: { 103002: 20000, 103010: 10, 106001: 150 } },
    3: { desc: "进攻0盾", fightType: 2, order: 6, rewardType: 2, reward: { 103002: 250, 106001: 10 } },
    4: { desc: "进攻1盾", fightType: 2, order: 5, rewardType: 2, reward: { 103002: 300, 106001: 15 } },
    5: { desc: "进攻2盾", fightType: 2, order: 4, rewardType: 2, reward: { 103002: 400, 106001: 20 } },
    6: { desc: "进攻3盾", fightType: 1, order: 3, rewardType: 2, reward: { 103002: 500, 106001: 25 } },
  }),
];
