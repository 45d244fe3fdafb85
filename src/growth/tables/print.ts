/*
 * Builds the print table with one row per entry of seals; ids count from 1 in the order written,
 * so moving an entry changes its id.
 */
import { table } from "#content/table";

/** A general's seal. */
export interface PrintRow {
  name: string;
  /** An item's picture. */
  icon: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    print: PrintRow;
  }
}

const seals = { 宣威: 210111, 青龙: 210107, 白虎: 210104, 朱雀: 210110, 玄武: 210101, 麒麟: 210112, 腾蛇: 210113 };

export default table<PrintRow>(
  "print",
  Object.entries(seals).map(([name, item], i) => ({ id: i + 1, name, icon: `item_${item}` })),
);
