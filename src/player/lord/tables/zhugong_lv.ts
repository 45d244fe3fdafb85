import { table } from "#content/table";

/** A lord rank. */
export interface LordRankRow {
  /** The highest player level of this rank. */
  maxLv: number;
  name: string;
  /** Bonuses of all generals, in hundredths of a percent. */
  buffs: Record<string, number>;
  /** Its three tasks. */
  missions: string[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    zhugong_lv: LordRankRow;
  }
}

const titles = ["伍长", "护军", "都尉", "校尉", "虎贲中郎将", "裨将军", "奋威将军", "镇军将军", "征西将军", "骠骑将军", "辅国大将军"];
const steps = ["下", "中", "上"];

/** The first ranks pass quickly; from the sixth on each is a little longer than the one before. */
function cap(rank: number): number {
  const early = [5, 10, 15, 22, 29, 35][rank - 1];
  const n = rank - 6;
  return early ?? Math.round(35 + 7 * n + (712 / 756) * n * (n + 1));
}

export default table<LordRankRow>(
  "zhugong_lv",
  Object.fromEntries(
    titles.flatMap((title, t) =>
      steps.map((step, s): [number, LordRankRow] => {
        const rank = t * 3 + s + 1;
        return [
          rank,
          {
            maxLv: cap(rank),
            name: `${title}(${step})`,
            buffs: { WJSX1001: 350 * rank, WJSX1002: 350 * rank },
            missions: [1000, 2000, 3000].map((kind) => `zg${kind + rank}`),
          },
        ];
      }),
    ),
  ),
);
