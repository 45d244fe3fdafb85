/*
 * Makes the zhanfa_zhanfa table from the tactics catalogue: fragment becomes fragItemId, the
 * icon's frame is derived from the id, and the other fields pass through.
 */
import { table } from "#content/table";
import { tactics } from "#items/tables/catalogue/arms";

/** A war tactic. */
export interface ZhanfaRow {
  name: string;
  fightType: number;
  quality: number;
  fragItemId: number;
  /** A frame of "ui/zhanfa/atlas/zhanfa". */
  icon: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    zhanfa_zhanfa: ZhanfaRow;
  }
}

export default table<ZhanfaRow>(
  "zhanfa_zhanfa",
  tactics.map(({ fragment, ...tactic }) => ({ ...tactic, fragItemId: fragment, icon: `zhanfa_${tactic.id}` })),
);
