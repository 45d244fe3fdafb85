import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** The levels at which the alliance's tent gets a grander picture. */
    bhhm_misc: { imgLvArr: number[] };
  }
}

export default table("bhhm_misc", { 1: { imgLvArr: [1, 10, 15] } });
