/*
 * Pins down the geometry of `MapUtil` by worked numbers, above all at the borders: touching
 * shapes, negative coordinates, missing directions and angles near 180 degrees.
 */
import { expect, test } from "vitest";
import { MapUtil } from "./map_util";

const at = (x: number, y: number) => ({ x, y });
/**
 * Adding 0 turns a rounded -0 into 0, which `toEqual` would tell apart.
 */
const pairs = (points: { x: number; y: number }[]) => points.flatMap(({ x, y }) => [Math.round(x) + 0, Math.round(y) + 0]);

test("tiles and pixels turn into each other, for odd and even footprints", () => {
  expect(MapUtil.rowCol2xy(35, 21)).toEqual(at(645, 1065));
  expect([MapUtil.xy2rowCol(30, 29.9), MapUtil.xy2rowCol(at(-0.1, 5)).col]).toEqual([{ row: 0, col: 1 }, -1]);
  // With `size` by `size + 1` each round has one odd and one even side.
  for (const size of [1, 2, 3, 4]) {
    const { x, y } = MapUtil.getObjectCenterPosByTile(14, 3, size, size + 1);
    expect([x, MapUtil.getObjectLBTileByPos(x, y, size, size + 1)]).toEqual([90 + 15 * size, { row: 14, col: 3 }]);
  }
});

test("the rectangle in front follows the aim, and its offset goes to the right", () => {
  // Without a direction the rectangle runs towards +x and the offset of 9 is ignored.
  expect(pairs(MapUtil.getRectArea(at(10, 10), at(10, 10), 9, 20, 50))).toEqual([10, 0, 10, 20, 60, 20, 60, 0]);
  expect(pairs(MapUtil.getRectArea(at(0, 0), at(0, 100), 15, 20, 50))).toEqual([5, 0, 5, 50, 25, 50, 25, 0]);
  expect(pairs(MapUtil.getRectArea(at(0, 0), at(-7, 0), 0, 20, 50))).toEqual([0, -10, -50, -10, -50, 10, 0, 10]);
});

test("touching counts for circles and segments, but not for boxes", () => {
  expect(MapUtil.is2CircleCross(at(0, 0), 2, at(3, 4), 3)).toBe(true);
  // The nearest point is the end (10, 0), at a distance of exactly 5.
  expect([MapUtil.isCircleLineCross(13, 4, 5, 0, 0, 10, 0), MapUtil.isCircleLineCross(0, 0, 5, 1, 1, 1, 1)]).toEqual([true, false]);
  const crosses = (x: number, y: number, radius: number) => MapUtil.isCircleRectCross(at(x, y), radius, at(10, 0), at(0, 10));
  // At x = 15 the edge is 5 away, so 5.01 is needed. From (14, 14) the corner is about 5.66 away,
  // from (13, 13) about 4.24.
  expect([crosses(15, 5, 5), crosses(15, 5, 5.01), crosses(14, 14, 5), crosses(13, 13, 5), crosses(5, 5, 1)]).toEqual([
    false,
    true,
    false,
    true,
    true,
  ]);
});

test("sectors and polygons", () => {
  const crosses = (x: number, y = 0) => MapUtil.isCircleSectorCross(at(x, y), 10, at(0, 0), at(100, 0), 100, Math.PI / 3);
  // The far limit is reach plus radius, 110. Beside the slanted edge, (50, 38) is about 7.9 away
  // and (50, -45) about 14.
  expect([crosses(-20), crosses(-5), crosses(105), crosses(111), crosses(50, 38), crosses(50, -45)]).toEqual([
    false,
    true,
    true,
    false,
    true,
    false,
  ]);
  const inSector = (degrees: number) =>
    MapUtil.isPointInSector(at(0, 0), MapUtil.angle2Radian(170), 50, 40, MapUtil.getForwardPos(at(0, 0), degrees));
  // The opening covers 150 to 190 degrees, but -175 is not counted as 185.
  expect([inSector(179), inSector(-175), inSector(140)]).toEqual([true, false, false]);
  const notched = [at(0, 0), at(10, 0), at(10, 10), at(5, 4), at(0, 10)];
  expect([at(5, 2), at(5, 6), at(1, 4), at(-1, 4)].map((point) => MapUtil.isPointInPolygon(notched, point))).toEqual([
    true,
    false,
    true,
    false,
  ]);
});
