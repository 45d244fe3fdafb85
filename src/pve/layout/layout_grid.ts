import { type Tile, MAP_ROW, MAP_COL, DEFENSE_PLACE_BUILIDNG_MIN_ROW, isDefenceTile, tileKey } from "#battle/grid";

/** Tiles side by side, from the lower left one. */
export interface Block extends Tile {
  width: number;
  height: number;
}

/** Up, down, left, right: the order of a wall's flags. A side's opposite differs in the lowest bit. */
const SIDES = [
  [1, 0],
  [-1, 0],
  [0, -1],
  [0, 1],
] as const;

export const neighboursOf = ({ row, col }: Tile): Tile[] => SIDES.map(([up, right]) => ({ row: row + up, col: col + right }));

const tilesOf = ({ row, col, width, height }: Block): Tile[] =>
  Array.from({ length: width * height }, (_, i) => ({ row: row + Math.floor(i / width), col: col + (i % width) }));

export const isOutside = (block: Block): boolean => tilesOf(block).some(({ row, col }) => !isDefenceTile(row, col));

/** Who holds each tile of the defence area, and where walls stand. */
export class LayoutGrid {
  private readonly tileStatus = new Map<number, number>();
  private readonly wallMap = new Map<number, number>();

  /** 0 for a free tile. */
  holderOf({ row, col }: Tile): number {
    return this.tileStatus.get(tileKey(row, col)) ?? 0;
  }

  /** Gives the holder the block's free tiles and those of the former one; others keep theirs. */
  mark(block: Block, holder: number, former = 0): void {
    for (const tile of tilesOf(block))
      if ([0, former].includes(this.holderOf(tile))) this.tileStatus.set(tileKey(tile.row, tile.col), holder);
  }

  /** Does nobody but this holder have a tile of the block? */
  isFree(block: Block, own = 0): boolean {
    return tilesOf(block).every((tile) => [0, own].includes(this.holderOf(tile)));
  }

  /** The first free block from the upper left; the top row and the right column are spared. */
  search(width: number, height: number): Tile | undefined {
    for (let row = MAP_ROW - 1 - height; row >= DEFENSE_PLACE_BUILIDNG_MIN_ROW; row--)
      for (let col = 0; col < MAP_COL - width; col++) if (this.isFree({ row, col, width, height })) return { row, col };
    return undefined;
  }

  /** The wall's id, or 0. */
  wallAt({ row, col }: Tile): number {
    return (isDefenceTile(row, col) && this.wallMap.get(tileKey(row, col))) || 0;
  }

  setWall({ row, col }: Tile, bid: number): void {
    this.wallMap.set(tileKey(row, col), bid);
  }

  getWallNearStatus(tile: Tile): number[] {
    return neighboursOf(tile).map((near) => Number(this.wallAt(near) > 0));
  }

  /** The holders from the back to the front, and from left to right. */
  drawingOrder(): number[] {
    const holders = new Set<number>();
    for (let row = MAP_ROW - 1; row >= DEFENSE_PLACE_BUILIDNG_MIN_ROW; row--)
      for (let col = 0; col < MAP_COL; col++) holders.add(this.holderOf({ row, col }));
    holders.delete(0);
    return [...holders];
  }

  clear(): void {
    this.tileStatus.clear();
    this.wallMap.clear();
  }
}
