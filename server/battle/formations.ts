import { MAP_COL, type Tile } from "#battle/grid";
import { classOf, isRanged } from "./body";
import { type Army, standingGenerals } from "./setup";

/** A general or one soldier of a kind, and where it lands. */
export interface Drop extends Tile {
  kind: "general" | "soldier";
  /** The `gid` or the `sid`. */
  template: number;
}

const soldiersOf = ({ soldiers }: Army): number[] => soldiers.flatMap(({ sid, cnt }) => Array.from({ length: cnt }, () => sid));

/** Where "全军出击" puts an army: soldiers who fight from near before the generals, others behind them. */
export function dropAll(army: Army): Drop[] {
  const soldiers = soldiersOf(army);
  const behind = soldiers.length > 0 && isRanged(soldiers[0]!);
  return [
    ...soldiers.map((template, i): Drop => ({ kind: "soldier", template, col: Math.max(6, (behind ? 14 : 15) - i), row: behind ? 1 : 8 })),
    ...standingGenerals(army).map(({ gid }): Drop => {
      const slot = classOf(gid) - 1;
      return { kind: "general", template: gid, col: slot % 2 ? 13 : 8, row: (slot < 2 ? 5 : 1) + (behind ? 3 : 0) };
    }),
  ];
}

/** A wave against a city: the soldiers in ranks across the whole width, then the generals. */
export function wave(army: Army): Drop[] {
  const perRank = MAP_COL / 2 - 1;
  const generals = standingGenerals(army);
  return [
    ...soldiersOf(army).map((template, i): Drop => {
      const rank = Math.floor(i / perRank) % 5;
      return { kind: "soldier", template, col: 1 + ((i * 3) % perRank) * 2 + (rank % 2), row: 10 - rank * 2 };
    }),
    ...generals.map(({ gid }, i): Drop => ({
      kind: "general",
      template: gid,
      col: Math.floor((MAP_COL * (i + 1)) / (generals.length + 1)),
      row: 1,
    })),
  ];
}

/** Where a defending general stands when no layout says it: by class, or alone in the middle. */
export function postOf(gid: number, isAlone: boolean): Tile {
  const slot = classOf(gid) - 1;
  return isAlone ? { col: 11, row: 25 } : { col: slot % 2 ? 13 : 8, row: slot < 2 ? 24 : 28 };
}

/** Where the guards stand, from the middle outwards. */
export function guardPost(index: number): Tile {
  const inRank = index % 8;
  return { col: inRank % 2 ? 11 + inRank : 9 - inRank, row: 18 + 2 * (Math.floor(index / 8) % 8) };
}
