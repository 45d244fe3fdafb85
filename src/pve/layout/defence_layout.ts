import { BASECAMP_ID, WALL_ID, OuterBuildingMinBid, GENERAL_SIZE } from "#battle/game_obj_const";
import type { Tile } from "#battle/grid";
import type { DefenceUnit } from "../city/schema";
import { type Block, isOutside, LayoutGrid } from "./layout_grid";

/** A building or a general on the grid. */
export interface Piece {
  /** A general's is its slot key, -1 to -4. */
  readonly bid: number;
  /** The template of the building or of the general. */
  readonly tmpId: number;
  readonly width: number;
  readonly height: number;
  /** Where it is now, fixed or held: a building's lower left tile, the tile under a general's centre. */
  tile: Tile;
}

export interface PlaceCounts {
  walls: number;
  towers: number;
  /** Towers by template. */
  kinds: Record<number, number>;
}

const CAMP_POST: Tile = { col: 9, row: 32 };
export const GENERAL_POSTS: readonly Tile[] = [
  { col: 6, row: 19 },
  { col: 14, row: 19 },
  { col: 3, row: 23 },
  { col: 17, row: 23 },
];

export const isGeneral = ({ bid }: { bid: number }): boolean => bid <= 0;
export const isOuter = ({ bid }: { bid: number }): boolean => bid >= OuterBuildingMinBid;
export const isWall = (piece: Piece): boolean => piece.tmpId === WALL_ID;
/** A wall or a tower: what the player may add and remove. */
export const isRemovable = (thing: Pick<Piece, "bid" | "tmpId">): boolean =>
  !isGeneral(thing) && !isOuter(thing) && thing.tmpId !== BASECAMP_ID;

export const tileOf = ({ pos: [col = 0, row = 0] }: DefenceUnit): Tile => ({ row, col });

/** Tells layouts apart by what stands where. Generals whom a layout doesn't know stand at their usual posts. */
export function placesOf(units: readonly DefenceUnit[]): string {
  const posts = GENERAL_POSTS.map(({ col, row }, slot) => ({ bid: -(slot + 1), tmpId: 0, pos: [col, row] }));
  return [...units, ...posts.filter((post) => !units.some(({ bid }) => bid === post.bid))]
    .map(({ bid, tmpId, pos }) => `${isGeneral({ bid }) ? bid : tmpId}:${pos}`)
    .sort()
    .join();
}

export function countPlaced(units: readonly Pick<Piece, "bid" | "tmpId">[]): PlaceCounts {
  const counts: PlaceCounts = { walls: 0, towers: 0, kinds: {} };
  for (const { tmpId } of units.filter(isRemovable)) {
    if (tmpId === WALL_ID) counts.walls++;
    else {
      counts.towers++;
      counts.kinds[tmpId] = (counts.kinds[tmpId] ?? 0) + 1;
    }
  }
  return counts;
}

const holderOf = (piece: Piece): number => (isGeneral(piece) ? piece.tmpId : piece.bid);

/** The tiles that it holds where they are free. */
function footprint(piece: Piece, { row, col } = piece.tile): Block {
  const back = isGeneral(piece) ? 1 : 0;
  return { row: row - back, col: col - back, width: piece.width, height: piece.height };
}

/** The tiles that it needs: a general does without its top row and right column. */
const core = (piece: Piece, tile = piece.tile): Block => ({ ...footprint(piece, tile), ...(isGeneral(piece) && { width: 3, height: 3 }) });

/** A layout while it is shown or edited, without any screen: the working copy, and which piece holds which tile. */
export class DefenceLayout {
  readonly grid = new LayoutGrid();
  /** The working copy by id, with the entries that can't be shown. */
  readonly tempForamt = new Map<number, DefenceUnit>();
  private curMaxBid = 0;

  /** Begins anew with copies of these entries; nothing holds a tile until it is fixed. */
  load(units: readonly DefenceUnit[]): void {
    this.grid.clear();
    this.tempForamt.clear();
    for (const unit of units) this.tempForamt.set(unit.bid, { ...unit, pos: [...unit.pos] });
    this.countIds();
  }

  /** What a save sends. */
  get units(): DefenceUnit[] {
    return [...this.tempForamt.values()].map((unit) => ({ ...unit, pos: [...unit.pos] }));
  }

  /** The same, as if the held piece were set down where it is. */
  unitsWith(held?: Piece): DefenceUnit[] {
    const { units } = this;
    if (!held) return units;
    const index = units.findIndex(({ bid }) => bid === held.bid);
    return units.toSpliced(index < 0 ? units.length : index, 1, this.unitOf(held));
  }

  /** The general of a slot of the line-up; at the slot's usual post when the layout has none for it. */
  general(slot: number, gTmpId: number): Piece {
    const bid = -(slot + 1);
    const unit = this.tempForamt.get(bid);
    return { bid, tmpId: gTmpId, ...GENERAL_SIZE, tile: unit ? tileOf(unit) : GENERAL_POSTS[slot]! };
  }

  /** A building that enters the working copy when it is fixed; nothing when there is no room for it. */
  newBuilding(tmpId: number, [width, height]: readonly [number, number], tile = this.grid.search(width, height)): Piece | undefined {
    return tile && { bid: ++this.curMaxBid, tmpId, width, height, tile };
  }

  fits(piece: Piece): boolean {
    return this.grid.isFree(core(piece), holderOf(piece));
  }

  isOutside(piece: Piece, tile: Tile): boolean {
    return isOutside(core(piece, tile));
  }

  /** Sets it down where it is. */
  fix(piece: Piece): void {
    this.grid.mark(footprint(piece), holderOf(piece));
    if (isWall(piece)) this.grid.setWall(piece.tile, piece.bid);
    this.tempForamt.set(piece.bid, this.unitOf(piece));
  }

  /** Frees its own tiles, and no others that it may be held over. */
  lift(piece: Piece): void {
    this.grid.mark(footprint(piece), 0, holderOf(piece));
    if (this.grid.wallAt(piece.tile) === piece.bid) this.grid.setWall(piece.tile, 0);
  }

  /** True when the working copy had it. */
  remove(piece: Piece): boolean {
    this.lift(piece);
    return this.tempForamt.delete(piece.bid);
  }

  /** Takes these walls and towers away, and puts camp and generals back at their usual posts. */
  reset(pieces: readonly Piece[]): void {
    this.grid.clear();
    for (const piece of pieces.toSorted((a, b) => Number(isGeneral(a)) - Number(isGeneral(b)))) {
      if (isRemovable(piece)) this.tempForamt.delete(piece.bid);
      else {
        if (!isOuter(piece)) piece.tile = isGeneral(piece) ? GENERAL_POSTS[-piece.bid - 1]! : CAMP_POST;
        this.fix(piece);
      }
    }
    this.countIds();
  }

  private unitOf(piece: Piece): DefenceUnit {
    const { bid, tile } = piece;
    return { bid, tmpId: isGeneral(piece) ? bid : piece.tmpId, extraInfo: "", ...this.tempForamt.get(bid), pos: [tile.col, tile.row] };
  }

  private countIds(): void {
    this.curMaxBid = Math.max(0, ...[...this.tempForamt.keys()].filter((bid) => !isOuter({ bid })));
  }
}
