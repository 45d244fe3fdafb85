import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { cellOf, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

export interface NamedLevelRow {
  general_id: number;
  /** The rank that it needs, and by which it is named. */
  lordLv: number;
  reward: RewardMap;
  mopReward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    /** Prices by the number of the day's sweep; `maxNormalMopCnt` is the most without the month card. */
    trial_mingjiang_misc: { mopUpCostMap: Record<number, RewardMap>; maxNormalMopCnt: number };
    trial_mingjiang_level: NamedLevelRow;
  }
}

export const PRICES = [0, 480, 960, 1440, 1920, 2400, 2400, 2400];
/** Each holds three levels. */
const GENERALS = [201004, 201010, 202004, 202007, 202003, 201005, 203008, 202006, 201009, 202012, 202008];
const [YUANBAO, BRICKS, TALLY] = [101000, 103003, 103004];

export const misc = { mopUpCostMap: Object.fromEntries(PRICES.map((price, i) => [i + 1, { [YUANBAO]: price }])), maxNormalMopCnt: 6 };

export default [
  table("trial_mingjiang_misc", { 1: misc }),
  table<NamedLevelRow>(
    "trial_mingjiang_level",
    GENERALS.flatMap((general_id, i) =>
      [i * 3 + 1, i * 3 + 2, i * 3 + 3].map((id) => ({
        id,
        general_id,
        lordLv: id,
        reward: { [YUANBAO]: 90 + 10 * id, [TALLY]: 10 + 2 * id },
        mopReward: { [BRICKS]: 20 + 4 * id, [TALLY]: 5 + id },
      })),
    ),
  ),
  table<GuideRow>("guide", { 93: presses("名将试炼-挑战或速战", "trial_mingjiang_view", cellOf("list", 1, "btnChallenge/btnSwap")) }),
];
