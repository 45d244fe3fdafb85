import { table } from "#content/table";
import { treasures } from "#items/tables/catalogue/treasures";

export interface TreasureRow {
  name: string;
  quality: number;
  /** Whom it serves: 1 to 4 are the classes. */
  type: number;
  /** A picture in "ui/treasure/treasure_icon". */
  icon: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    treasure: TreasureRow;
  }
}

export default table<TreasureRow>(
  "treasure",
  treasures.map(({ id, name, quality, type }) => ({ id, name, quality, type, icon: `treasure_${id}` })),
);
