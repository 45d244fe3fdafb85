import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** `itemId` is what a trial's points are paid in. */
    pve_trial_misc: { itemId: number };
  }
}

export default table("pve_trial_misc", { 1: { itemId: 108006 } });
