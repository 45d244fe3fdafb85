import { table } from "#content/table";
import { horseItem, horses } from "#items/tables/catalogue/mounts";

/** A kind of horse. */
export interface HorseRow {
  name: string;
  /** 2 普通, 3 精英, 4 卓越, 5 传说. */
  quality: number;
  /** The item that stands for it; its picture is the horse's. */
  itemId: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    horse: HorseRow;
  }
}

export default table<HorseRow>(
  "horse",
  horses.map(({ id, name, quality }) => ({ id, name, quality, itemId: horseItem(id) })),
);
