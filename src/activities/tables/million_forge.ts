import { table } from "#content/table";

/** The forge event's rules: it stops counting `exStopHour` hours before its end. */
export default table<{ exStopHour: number }>("million_forge_misc", { 1: { exStopHour: 24 } });
