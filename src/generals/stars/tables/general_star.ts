import { table } from "#content/table";

/** Rates in hundredths of a percent, by rows of the buff description table. */
type StarBonus = Record<string, number>;

/** What a general has at a star, and what the next one costs. */
export interface GeneralStarRow {
  skillLevel: number;
  /** 0 while the passive is locked. */
  buffLevel1: number;
  buffLevel2: number;
  buffLevel3: number;
  maxLevel: number;
  /** Fragments by quality; the last star has none. */
  upStarCost_4?: number;
  upStarCost_5?: number;
  upStarCost_8?: number;
  starAttrShield: StarBonus;
  starAttrSword: StarBonus;
  starAttrArcher: StarBonus;
  starAttrFan: StarBonus;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    general_star: GeneralStarRow;
  }
}

const LAST = 50;
/** The stars at which costs are set; between them they rise evenly, in steps of 20. */
const MARKS = [0, 1, 5, 10, 49];

function cost(star: number, costs: number[]): number | undefined {
  if (star === LAST) return undefined;
  const to = Math.max(
    1,
    MARKS.findIndex((mark) => mark >= star),
  );
  const share = (star - MARKS[to - 1]!) / (MARKS[to]! - MARKS[to - 1]!);
  return Math.floor((costs[to - 1]! + (costs[to]! - costs[to - 1]!) * share) / 20) * 20;
}

function row(star: number): GeneralStarRow & { id: number } {
  const bonus = { WJXJ2501: star * 1000, WJXJ2502: star * 1000 };
  /** Each star raises one skill, in turn the three passives and the active one. */
  const level = (turn: number): number => Math.floor((star + 4 - turn) / 4);
  return {
    id: star,
    skillLevel: level(0),
    buffLevel1: level(1),
    buffLevel2: level(2),
    buffLevel3: level(3),
    maxLevel: 300,
    upStarCost_4: cost(star, [80, 160, 480, 1000, 11300]),
    upStarCost_5: cost(star, [20, 40, 120, 220, 1200]),
    upStarCost_8: cost(star, [20, 20, 40, 60, 480]),
    starAttrShield: bonus,
    starAttrSword: bonus,
    starAttrArcher: bonus,
    starAttrFan: bonus,
  };
}

export default table<GeneralStarRow>(
  "general_star",
  Array.from({ length: LAST + 1 }, (_, star) => row(star)),
);
