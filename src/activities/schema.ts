import { int, record, type Rec } from "#net/schema_dsl";

/** When a timed event runs, in server seconds; `dayNo` is its current day. */
export const ActTimeWindow = record("ActTimeWindow", { startTs: int, endTs: int, dayNo: int });
export type ActTimeWindow = Rec<typeof ActTimeWindow>;
