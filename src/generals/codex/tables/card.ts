import { table } from "#content/table";

/** A level of the codex; its id is the honor that it needs. */
export interface CardLevelRow {
  /** By rows of the buff description table. */
  attr: Record<string, number>;
}

/** Honor for one star or stage, by quality; for seals one amount for all. */
export interface CardMiscRow {
  gQua2Honor: Record<number, number>;
  bw2Honor: Record<number, number>;
  horse2Honor: Record<number, number>;
  jiangyin2Honor: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    card_general: CardLevelRow;
    card_treasure: CardLevelRow;
    card_jiangyin: CardLevelRow;
    card_horse: CardLevelRow;
    card_misc: CardMiscRow;
  }
}

/** Four even steps, then ever longer ones; attack and health take turns. */
const levels = (name: string, count: number, first: number, last: number) =>
  table<CardLevelRow>(
    name,
    Array.from({ length: count }, (_, i) => {
      const id = first * (i + 1) + Math.round((last - first * count) * (Math.max(0, i - 3) / (count - 4)) ** 2);
      const rank = Math.floor(i / 2) + 1;
      const attr: CardLevelRow["attr"] = i % 2 ? { TJSX1001: 900 * rank } : { TJSX1002: 30 * rank };
      return { id, attr };
    }),
  );

export default [
  levels("card_general", 122, 10, 18768),
  levels("card_treasure", 102, 20, 20000),
  levels("card_jiangyin", 50, 4, 600),
  levels("card_horse", 135, 4, 4000),
  table<CardMiscRow>("card_misc", {
    1: {
      gQua2Honor: { 4: 1, 5: 5, 8: 10 },
      bw2Honor: { 2: 1, 3: 2, 4: 3, 5: 5, 8: 10 },
      horse2Honor: { 2: 1, 3: 2, 4: 4, 5: 8 },
      jiangyin2Honor: 4,
    },
  }),
];
