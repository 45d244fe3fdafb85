import { table } from "#content/table";

/** A challenge that opens at set times. */
export interface LimitChallengeRow {
  /** A banner in "ui/limit_challenge". */
  bg: string;
  name: string;
  /** Its red-dot path. */
  red: string;
  /** Its unlock code, which also tells the challenges apart. */
  unlock: string;
  /** Items shown as its rewards. */
  reward: number[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    limit_challenge: LimitChallengeRow;
  }
}

export default table<LimitChallengeRow>("limit_challenge", {
  1: { bg: "pic_challenge_banner08", name: "讨伐异族", red: "Main|yz", unlock: "YZ", reward: [103010, 106001, 103002] },
  2: { bg: "pic_challenge_banner09", name: "军团竞赛", red: "Main|Legion|LegionBattle", unlock: "JTJS", reward: [103010, 106001, 103002] },
  3: { bg: "pic_challenge_banner10", name: "军团乱斗", red: "Main|LegionBrawl", unlock: "LEGION_BRAWL", reward: [105953, 109005, 105905] },
  4: { bg: "pic_challenge_banner11", name: "地宫探宝", red: "Main|Dungeon", unlock: "DGTB", reward: [103019, 103020, 103021] },
});
