/*
 * Checks the layout's rules without any screen: which tiles pieces hold and free, how room is
 * found, what a reset keeps and when two layouts count as the same.
 */
import { expect, test } from "vitest";
import { DefenceLayout, type Piece, placesOf } from "./defence_layout";

/**
 * The first two must match the game's wall and base camp ids, or `isRemovable` and `isWall` would
 * sort them wrongly.
 */
const [WALL, CAMP, BOW] = [1000, 1001, 1002];
/**
 * Takes the column before the row, as `pos` does.
 */
const unit = (bid: number, tmpId: number, col: number, row: number) => ({ bid, tmpId, pos: [col, row], extraInfo: "" });

/**
 * Ids count up with each call, so the order of calls decides the ids expected below.
 */
function build(layout: DefenceLayout, tmpId: number, col: number, row: number): Piece {
  const side = { [WALL]: 1, [CAMP]: 4 }[tmpId] ?? 2;
  const piece = layout.newBuilding(tmpId, [side, side], { col, row })!;
  layout.fix(piece);
  return piece;
}

// At column 5, row 20 the general holds columns 4 to 7 and rows 19 to 22. The tower shares only
// the corner tile 7, 22, which lies beyond the three by three that he needs.
test("a general holds four by four tiles but needs only three by three, and takes none from a tower", () => {
  const layout = new DefenceLayout();
  layout.load([unit(-1, 0, 5, 20)]);
  const general = layout.general(0, 201001);
  layout.fix(general);
  const tower = layout.newBuilding(BOW, [2, 2], { col: 7, row: 22 })!;
  expect(layout.fits(tower)).toBe(false);
  layout.lift(general);
  layout.fix(tower);
  expect(layout.fits(general)).toBe(true);
  layout.fix(general);
  layout.lift(general);
  expect([layout.grid.holderOf({ col: 7, row: 22 }), layout.grid.holderOf({ col: 4, row: 19 })]).toEqual([tower.bid, 0]);
  const outside = (col: number, row: number) => layout.isOutside(general, { col, row });
  expect([outside(21, 20), outside(5, 35), outside(0, 20), outside(5, 14), outside(20, 34), outside(1, 15)]).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
  ]);
});

// Ten towers two tiles wide fill a row, so the eleventh begins two rows lower, at 31.
test("new towers line up from the upper left, until nothing is free", () => {
  const layout = new DefenceLayout();
  const tiles = [];
  for (let tower; (tower = layout.newBuilding(BOW, [2, 2])); layout.fix(tower)) tiles.push(tower.tile);
  expect([tiles[0], tiles[1], tiles[10], tiles.length]).toEqual([{ row: 33, col: 0 }, { row: 33, col: 2 }, { row: 31, col: 0 }, 100]);
});

test("a wall that is held over another and removed leaves that one standing", () => {
  const layout = new DefenceLayout();
  // The ids are 1, 2 and 3; the held wall touches both others.
  const [left, , held] = [build(layout, WALL, 4, 20), build(layout, WALL, 5, 21), build(layout, WALL, 5, 20)];
  expect(layout.grid.getWallNearStatus(held.tile)).toEqual([1, 0, 1, 0]);
  layout.lift(held);
  held.tile = left.tile;
  expect([layout.fits(held), layout.remove(held), layout.grid.wallAt(left.tile), layout.grid.holderOf(left.tile)]).toEqual([
    false,
    true,
    1,
    1,
  ]);
});

// The tower built first gets id 3 and is dropped by the reset, so the wall gets 3 again. It can't
// get 2, which the entry that isn't shown still has.
test("a reset keeps what isn't shown, and no new building gets its id", () => {
  const layout = new DefenceLayout();
  layout.load([unit(1, CAMP, 0, 20), unit(2, 1004, 8, 20), unit(99001, 9001, 9, 14)]);
  const camp = { bid: 1, tmpId: CAMP, width: 4, height: 4, tile: { col: 0, row: 20 } };
  layout.reset([camp, build(layout, BOW, 12, 20), layout.general(1, 202001)]);
  build(layout, WALL, 0, 20);
  expect(layout.units).toEqual([
    unit(1, CAMP, 9, 32),
    unit(2, 1004, 8, 20),
    unit(99001, 9001, 9, 14),
    unit(-2, -2, 14, 19),
    unit(3, WALL, 0, 20),
  ]);
});

// Column 6, row 19 is the first general's post, so naming it changes nothing, while column 7 does.
test("layouts are the same when the same things stand in the same places, whatever their ids", () => {
  const [first, second] = [unit(1, BOW, 0, 20), unit(2, BOW, 8, 20)];
  const places = placesOf([first, second]);
  const isSame = (...units: (typeof first)[]) => placesOf(units) === places;
  // A general without an entry stands at his post.
  expect([isSame(unit(7, BOW, 8, 20), first, unit(-1, -1, 6, 19)), isSame(first), isSame(first, second, unit(-1, -1, 7, 19))]).toEqual([
    true,
    false,
    false,
  ]);
});
