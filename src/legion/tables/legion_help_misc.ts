import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** The helps that one upgrade can receive, and the level of the forge from which they can be asked for. */
    legion_help_misc: { maxHelpTimes: number; helpGrade: number };
  }
}

export const misc = { maxHelpTimes: 10, helpGrade: 5 };

export default table("legion_help_misc", { 1: misc });
