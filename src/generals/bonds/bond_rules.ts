/** When a bond can be raised, for the client and for the server. */
import type { CollectRow } from "./tables/collect";

/** The level of a member; nothing for one that has not been collected. */
export type MemberLevel = (id: number) => number | undefined;

/** How many members are fit for this level of the bond: the first needs them collected, a higher one needs that level. */
export const countFit = ({ members }: CollectRow, level: number, levelOf: MemberLevel): number =>
  members.filter((id) => (levelOf(id) ?? -1) >= (level > 1 ? level : 0)).length;

export const canRaise = (row: CollectRow, lv: number, levelOf: MemberLevel): boolean =>
  lv < row.maxLv && countFit(row, lv + 1, levelOf) === row.members.length;
