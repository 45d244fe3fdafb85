/** What a position from the server does to a unit. */
export enum PositionMode {
  /** It is only noted; the unit runs by itself. */
  Record = 1,
  /** The replay is catching up: the unit stands there at once. */
  Place = 2,
}

/** The guards, who strike with a slash of their own. */
export const HUBEN_ID = 105;

/** The ground behind a unit's head: light against dark, since not everybody tells red from green. */
export const SIDE_COLORS = { own: "#98f0ba", foe: "#d83a20" } as const;

/**
 * A frame of the battle's head atlases is a square whose upper part is room for plumes. Its round bust is `bust` of the side
 * wide, and lies `drop` of the side below the middle.
 */
export const HEAD_FRAME = { bust: 0.56, drop: 0.19 } as const;
