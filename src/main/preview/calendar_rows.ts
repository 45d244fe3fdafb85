import type { Prediction } from "../schema";

/** The runs of one event. */
export interface EventRuns {
  id: number;
  /** Smaller ones come first; events with the same one keep together. */
  priority: number;
  entries: Prediction[];
}

/** Do two runs share a day? */
export const checkIsOverlap = (a: Prediction, b: Prediction): boolean => a.startDay <= b.endDay && a.endDay >= b.startDay;

/** Is there room for these runs beside the others? */
const fits = (entries: readonly Prediction[], others: readonly Prediction[]): boolean =>
  !entries.some((entry) => others.some((other) => checkIsOverlap(entry, other)));

/** Can an event join the others of its priority? */
export const checkInsertPriorityInfo = (entries: readonly Prediction[], group: readonly EventRuns[]): boolean =>
  group.every((event) => fits(entries, event.entries));

/** Packs the runs of all events into as few rows as their order allows; no two runs of a row share a day. */
export function arrangeRows(events: readonly EventRuns[]): Prediction[][] {
  const groups: EventRuns[][] = [];
  for (const event of events) {
    const group = groups.find((known) => known[0]!.priority === event.priority && checkInsertPriorityInfo(event.entries, known));
    if (!group) groups.push([event]);
    else if (event.id > group[0]!.id) group.push(event);
    else group.unshift(event);
  }
  groups.sort(([a], [b]) => a!.priority - b!.priority || a!.id - b!.id);
  const rows: Prediction[][] = [];
  for (const group of groups) {
    const entries = group.flatMap((event) => event.entries);
    const row = rows.find((known) => fits(entries, known));
    if (row) row.push(...entries);
    else rows.push(entries);
  }
  return rows;
}
