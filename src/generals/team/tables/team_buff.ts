import { table } from "#content/table";

/** What generals of one camp give each other. */
export interface TeamBuffRow {
  homeCond: number;
  /** How many of the camp the line-up needs. */
  homeCondNum: number;
  /** The numbers of rows of the buff description table. */
  buff: Record<string, number[]>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    general_team_buff: TeamBuffRow;
  }
}

/** By camp: the buff, and its rate for two generals; four have four times as much. */
const camps = [
  ["ZR0010", 250],
  ["ZR007", 1000],
  ["ZR003", 500],
  ["ZR001", 1000],
] as const;

export default table<TeamBuffRow>(
  "general_team_buff",
  camps.flatMap(([key, rate], i) => [
    { id: 2 * i + 1, homeCond: i + 1, homeCondNum: 2, buff: { [key]: [rate] } },
    { id: 2 * i + 2, homeCond: i + 1, homeCondNum: 4, buff: { [key]: [4 * rate] } },
  ]),
);
