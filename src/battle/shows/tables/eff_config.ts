import { table } from "#content/table";

/** The effects below "effect/battle" that one unit uses, by "wj" + general, "bz" + soldier or "jz" + building. Only these are loaded. */
export interface EffConfigRow {
  desc?: string;
  /** Its attack: on itself, in flight, and on whom it hits. */
  atkPerformEff?: string;
  atkEff?: string[];
  atkHurtEff?: string[];
  /** The same for its skill. */
  skPerformEff?: string;
  skEff?: string[];
  skHurtEff?: string[];
  /** Statuses and whatever else. */
  extEff?: string[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    eff_config: EffConfigRow;
  }
}

const rows: Record<string, EffConfigRow> = {};

export default table("eff_config", rows);
