import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** `itemId`: the ticket. */
    maneuver_misc: { itemId: number };
  }
}

export default table("maneuver_misc", { 1: { itemId: 103015 } });
