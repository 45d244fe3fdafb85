import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** A pool of generals. */
export interface RecruitRow {
  name: string;
  /** Of one draw. */
  cost: RewardMap;
  /** Chances in 1/10000, by quality. */
  qualityRate: Record<number, number>;
  /** What every draw brings besides. */
  reward: RewardMap;
}

/** A reward for so many draws. */
export interface RecruitAwardRow {
  recruitCount: number;
  reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    recruit: RecruitRow;
    recruit_award: RecruitAwardRow;
    recruit_award_circulate: RecruitAwardRow;
  }
}

const tokens = { 103010: 5 };
const one = (id: number): RewardMap => ({ [id]: 1 });

/** Every chest is followed by tokens, but for the last. */
const first = [200151, 200152, 200153, 200154, 200181, 200182, 200183, 200184].flatMap((id) => [one(id), tokens]).slice(0, -1);
const repeating = [tokens, one(200181), { 104001: 5 }, one(200182), { 103005: 5 }, one(200183), { 103006: 300 }, one(200184)];

export default [
  table<RecruitRow>("recruit", {
    1: { name: "天运祈将", cost: { 103010: 1 }, qualityRate: { 4: 8667, 5: 1000, 8: 333 }, reward: { 103000: 5 } },
  }),
  table<RecruitAwardRow>(
    "recruit_award",
    first.map((reward, i) => ({ id: i + 1, recruitCount: i < 11 ? 30 : i === 11 ? 40 : 50, reward })),
  ),
  table<RecruitAwardRow>(
    "recruit_award_circulate",
    repeating.map((reward, i) => ({ id: i + 1, recruitCount: 50, reward })),
  ),
];
