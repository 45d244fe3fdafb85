import { table } from "#content/table";

/** What the month card and its siblings bring; one row. */
export interface MonthCardRow {
  /** The levels at which the month card and the lifetime card are offered; absent for never. */
  ykOpenLv?: number;
  zsOpenLv?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    month_card: MonthCardRow;
  }
}

export default table<MonthCardRow>("month_card", { 1: {} });
