import { MAP_COL, MAP_ROW, type Tile } from "#battle/grid";
import { type Body, distanceTo } from "./body";
import { type Field, isOnMap } from "./field";

const STRAIGHT = 2;
const DIAGONAL = 3;
const BESIDE_UNIT = 4;
const THROUGH_BUILDING = 16;
/** For coming to stand so near to another unit that one hides the other. */
const CROWDED = 8;

const moves = [
  [0, 1],
  [0, -1],
  [1, 0],
  [-1, 0],
  [1, 1],
  [-1, 1],
  [1, -1],
  [-1, -1],
] as const;

/** For each tile how much a unit would be in the others' way there: 1 for each that it touches, 2 for each that it covers. */
export function crowdAround(field: Field, unit: Body): Uint16Array {
  const crowd = new Uint16Array(MAP_COL * MAP_ROW);
  for (const other of field.bodies) {
    if (other === unit || other.dead) continue;
    if (!other.isUnit) {
      if (unit.kind === "general") keepOff(crowd, other);
      continue;
    }
    const at = other.next ?? other;
    // A general goes round a soldier only so far as not to tread on him.
    const touching = unit.kind === "general" && other.kind === "soldier" ? 2 * other.radius : unit.radius + other.radius;
    const span = Math.floor(touching);
    for (let row = at.row - span; row <= at.row + span; row++) {
      for (let col = at.col - span; col <= at.col + span; col++) {
        const distance = Math.sqrt((col - at.col) ** 2 + (row - at.row) ** 2);
        if (isOnMap(col, row) && distance < touching) crowd[row * MAP_COL + col]! += distance < touching / 2 ? 2 : 1;
      }
    }
  }
  return crowd;
}

/** A general is wider than his tile, and would hide a building that he stands next to. */
function keepOff(crowd: Uint16Array, building: Body): void {
  for (let row = building.row - 1; row <= building.row + building.height; row++) {
    for (let col = building.col - 1; col <= building.col + building.width; col++) {
      if (isOnMap(col, row)) crowd[row * MAP_COL + col] ||= 1;
    }
  }
}

/**
 * The cheapest way to a tile from which the unit reaches its target, without the tile that it stands on: empty when that
 * one is best, nothing when its own buildings shut it in. The enemy's buildings only cost, so a way leads round a short
 * wall and through a long one.
 */
export function findWay(field: Field, unit: Body, target: Body): Tile[] | undefined {
  const crowd = crowdAround(field, unit);
  const costs = new Uint16Array(MAP_COL * MAP_ROW).fill(0xffff);
  const before = new Int16Array(MAP_COL * MAP_ROW);
  const start = unit.row * MAP_COL + unit.col;
  const buckets: number[][] = [[start]];
  costs[start] = 0;
  let [goal, goalCost] = [-1, Infinity];
  for (let cost = 0; cost < buckets.length && cost < goalCost; cost++) {
    for (const at of buckets[cost] ?? []) {
      if (costs[at] !== cost) continue;
      const [col, row] = [at % MAP_COL, Math.floor(at / MAP_COL)];
      const whole = cost + crowd[at]! * CROWDED;
      if (whole < goalCost && distanceTo(col, row, target) - unit.radius <= unit.range) [goal, goalCost] = [at, whole];
      for (const [dx, dy] of moves) {
        if (!isOnMap(col + dx, row + dy)) continue;
        const building = field.buildingAt(col + dx, row + dy);
        if (building?.side === unit.side) continue;
        if (dx && dy && (building || field.buildingAt(col + dx, row) || field.buildingAt(col, row + dy))) continue;
        const to = at + dy * MAP_COL + dx;
        const sum = cost + (dx && dy ? DIAGONAL : STRAIGHT) + (building ? THROUGH_BUILDING : 0) + (crowd[to] ? BESIDE_UNIT : 0);
        if (sum >= costs[to]!) continue;
        costs[to] = sum;
        before[to] = at;
        (buckets[sum] ??= []).push(to);
      }
    }
  }
  if (goal < 0) return undefined;
  const way: Tile[] = [];
  for (let at = goal; at !== start; at = before[at]!) way.push({ col: at % MAP_COL, row: Math.floor(at / MAP_COL) });
  return way.reverse();
}
