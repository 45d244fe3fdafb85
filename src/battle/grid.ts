/*
 * The grid of every battle and every defence. Pixels count from the lower left corner of tile (0, 0); the attacker drops
 * at the bottom, the defender builds at the top, and the two rows between belong to nobody.
 */

export interface Tile {
  row: number;
  col: number;
}

/** A tile as it travels: column first. */
export type TilePair = [col: number, row: number];

export const GRID_WIDTH = 30;
export const GRID_HEIGHT = 30;
export const MAP_ROW = 36;
export const MAP_COL = 22;
export const DEFENSE_PLACE_BUILIDNG_MIN_ROW = 14;
export const ATTACK_DROP_ABLE_MAX_ROW = 11;
export const MAP_WIDTH = GRID_WIDTH * MAP_COL;
export const MAP_HEIGHT = GRID_HEIGHT * MAP_ROW;
export const MAP_CENTER: Readonly<Tile> = { row: MAP_ROW / 2, col: MAP_COL / 2 };
export const MAP_TILE_MULTI_VALUE = 10000;

/** The key of a tile in a map of what stands where. */
export const tileKey = (row: number, col: number): number => row * MAP_TILE_MULTI_VALUE + col;

export const isDropTile = (row: number, col: number): boolean => row >= 0 && row <= ATTACK_DROP_ABLE_MAX_ROW && col >= 0 && col < MAP_COL;

export const isDefenceTile = (row: number, col: number): boolean =>
  row >= DEFENSE_PLACE_BUILIDNG_MIN_ROW && row < MAP_ROW && col >= 0 && col < MAP_COL;
