import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** `itemId`: the ticket; the limits say how many may be held, and how many more with each card. */
    maneuver_misc: Record<"itemId" | "itemLimit" | "yuekaAddItemLimit" | "zhongshenAddItemLimit" | "jrAddItemLimit", number>;
  }
}

export default table("maneuver_misc", {
  1: { itemId: 103015, itemLimit: 3, yuekaAddItemLimit: 3, zhongshenAddItemLimit: 3, jrAddItemLimit: 3 },
});
