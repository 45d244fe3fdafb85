import type { MissionRow } from "./tables/mission";

const firstNumber = (...values: unknown[]): number => values.find((value) => typeof value === "number") ?? 1;

/** What the progress of a mission must reach. */
export const targetOfRow = ({ extraData: { amount, count } = {} }: MissionRow): number => firstNumber(amount, count);

/** What a mission is about, for trackers that serve several things: a battle type, an item, a building. */
export const keyOfRow = ({ extraData: { type, itemId, tmpId, sid } = {} }: MissionRow): number => firstNumber(type, itemId, tmpId, sid);

/** The texts of a field such as "1_2_3". */
export const listed = (field = ""): string[] => field.split("_").filter(Boolean);

/** How much of these items a mission that collects is after: those of its `itemId`, else those of its `category`. */
export function collected(
  { extraData: { itemId = 0, category = 0 } = {} }: MissionRow,
  items: readonly { id: number; amount: number }[],
  categoryOf: (id: number) => number | undefined,
): number {
  const wanted = (id: number): boolean => (itemId > 0 ? id === itemId : category > 0 && categoryOf(id) === category);
  return items.reduce((sum, { id, amount }) => (wanted(id) ? sum + amount : sum), 0);
}
