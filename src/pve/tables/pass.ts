import { table } from "#content/table";

/** A stage of the campaign. */
export interface PassRow {
  /** Its chapter, and its number within it. */
  cid: number;
  lid: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    pve_pass: PassRow;
  }
}

const STAGES_OF_CHAPTERS = [10, 20, 30, 40, 50, 50, 50, 50, 50, 50, 60, 60, 60, 60, 60, 60, 60];

const stages = STAGES_OF_CHAPTERS.flatMap((length, c) => Array.from({ length }, (_, l) => ({ cid: c + 1, lid: l + 1 })));

export default table<PassRow>("pve_pass", Object.fromEntries(stages.map((stage, i) => [i + 1, stage])));
