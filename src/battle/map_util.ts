import type { Vec2 } from "#engine/scene/geometry";
import { GRID_HEIGHT, GRID_WIDTH, type Tile } from "./grid";

const squared = (a: Vec2, b: Vec2): number => (a.x - b.x) ** 2 + (a.y - b.y) ** 2;

function put(point: Vec2, x: number, y: number): Vec2 {
  point.x = x;
  point.y = y;
  return point;
}

/**
 * Tiles, pixels and the shapes of skills on the grid of battles and defences. Angles are radians from +x towards +y,
 * unless a name says degrees.
 */
export class MapUtil {
  /** What `rowCol2xy` and `getObjectCenterPosByTile` return: the next call overwrites it, so copy a point to keep it. */
  static readonly TEMP_VEC: Vec2 = { x: 0, y: 0 };
  /** The same for the two forward points. */
  static readonly TEMP_FORWARD_VEC: Vec2 = { x: 0, y: 0 };

  /** The centre of a tile, in `TEMP_VEC`. */
  static rowCol2xy(row: number, col: number): Vec2 {
    return MapUtil.getObjectCenterPosByTile(row, col, 1, 1);
  }

  /** The tile under a point, also beyond the map. */
  static xy2rowCol(point: Vec2): Tile;
  static xy2rowCol(x: number, y: number): Tile;
  static xy2rowCol(x: number | Vec2, y = 0): Tile {
    return typeof x === "number" ? { row: Math.floor(y / GRID_HEIGHT), col: Math.floor(x / GRID_WIDTH) } : MapUtil.xy2rowCol(x.x, x.y);
  }

  /** The centre of a footprint with this lower left tile, in `TEMP_VEC`. */
  static getObjectCenterPosByTile(row: number, col: number, width: number, height: number): Vec2 {
    return put(MapUtil.TEMP_VEC, (col + width / 2) * GRID_WIDTH, (row + height / 2) * GRID_HEIGHT);
  }

  static getObjectCenterTileByPos(x: number, y: number): Tile {
    return MapUtil.xy2rowCol(x, y);
  }

  /** The lower left tile of a footprint with this centre. */
  static getObjectLBTileByPos(x: number, y: number, width: number, height: number): Tile {
    const { row, col } = MapUtil.xy2rowCol(x, y);
    return { row: row - Math.floor(height / 2), col: col - Math.floor(width / 2) };
  }

  static getDist(x1: number, y1: number, x2: number, y2: number): number {
    return Math.sqrt((x2 - x1) ** 2 + (y2 - y1) ** 2);
  }

  static checkDist(x1: number, y1: number, x2: number, y2: number, distance: number): boolean {
    return MapUtil.getDist(x1, y1, x2, y2) <= distance;
  }

  /** The direction from the first point to the second. */
  static getRadian2(x1: number, y1: number, x2: number, y2: number): number {
    return Math.atan2(y2 - y1, x2 - x1);
  }

  /** The slant of the line through two points, measured from the y axis. */
  static getRadian(x1: number, y1: number, x2: number, y2: number): number {
    return Math.atan((x2 - x1) / (y2 - y1));
  }

  static rad2Angle(radians: number): number {
    return (180 * radians) / Math.PI;
  }

  static angle2Radian(degrees: number): number {
    return (degrees / 180) * Math.PI;
  }

  /** The point that lies ahead, in `TEMP_FORWARD_VEC`. */
  static getForwardPos(point: Vec2, degrees: number, distance = GRID_WIDTH): Vec2 {
    return MapUtil.getForwardPos2(point, MapUtil.angle2Radian(degrees), distance);
  }

  static getForwardPos2(point: Vec2, radians: number, distance = GRID_WIDTH): Vec2 {
    return put(MapUtil.TEMP_FORWARD_VEC, point.x + Math.cos(radians) * distance, point.y + Math.sin(radians) * distance);
  }

  static dotProduct(a: Vec2, b: Vec2): number {
    return a.x * b.x + a.y * b.y;
  }

  static vectorLength(vector: Vec2): number {
    return Math.sqrt(MapUtil.dotProduct(vector, vector));
  }

  static calculateAngleBetweenVectors(a: Vec2, b: Vec2): number {
    // Rounding can carry the cosine of parallel vectors a hair past 1.
    return Math.acos(Math.max(-1, Math.min(1, MapUtil.dotProduct(a, b) / (MapUtil.vectorLength(a) * MapUtil.vectorLength(b)))));
  }

  static rotate(centre: Vec2, point: Vec2, radians: number): Vec2 {
    const [dx, dy, cos, sin] = [point.x - centre.x, point.y - centre.y, Math.cos(radians), Math.sin(radians)];
    return { x: cos * dx - sin * dy + centre.x, y: sin * dx + cos * dy + centre.y };
  }

  /** The corners of the rectangle that runs from `from` towards `to`. The offset moves it sideways, to the right of the aim. */
  static getRectArea(from: Vec2, to: Vec2, offset: number, width: number, length: number): [Vec2, Vec2, Vec2, Vec2] {
    const half = width / 2;
    if (from.x === to.x && from.y === to.y) {
      const at = (dx: number, dy: number): Vec2 => ({ x: from.x + dx, y: from.y + dy });
      return [at(0, -half), at(0, half), at(length, half), at(length, -half)];
    }
    const turn = MapUtil.getRadian2(from.x, from.y, to.x, to.y) - Math.PI / 2;
    const aside = Math.max(0, offset);
    const start = { x: from.x + Math.cos(turn) * aside, y: from.y + Math.sin(turn) * aside };
    const at = (dx: number, dy: number): Vec2 => MapUtil.rotate(start, { x: start.x + dx, y: start.y + dy }, turn);
    return [at(-half, 0), at(-half, length), at(half, length), at(half, 0)];
  }

  /** By the even-odd rule, along a ray towards +x. */
  static isPointInPolygon(vertices: readonly Vec2[], { x, y }: Vec2): boolean {
    let inside = false;
    for (const [i, a] of vertices.entries()) {
      const b = vertices.at(i - 1)!;
      if (a.y > y !== b.y > y && a.x + ((b.x - a.x) * (y - a.y)) / (b.y - a.y) > x) inside = !inside;
    }
    return inside;
  }

  static getPolygonBounds(vertices: readonly Vec2[]): [minX: number, minY: number, maxX: number, maxY: number] {
    const [xs, ys] = [vertices.map(({ x }) => x), vertices.map(({ y }) => y)];
    return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  }

  static isPointInCircle(centre: Vec2, radius: number, point: Vec2): boolean {
    return squared(centre, point) <= radius * radius;
  }

  static isPointInRect(min: Vec2, max: Vec2, { x, y }: Vec2): boolean {
    return x >= min.x && x <= max.x && y >= min.y && y <= max.y;
  }

  /** An opening that crosses the line of ±180° misses the points beyond that line. */
  static isPointInSector(centre: Vec2, direction: number, radius: number, openingDegrees: number, point: Vec2): boolean {
    if (!MapUtil.isPointInCircle(centre, radius, point)) return false;
    const aim = MapUtil.rad2Angle(direction);
    const angle = MapUtil.rad2Angle(MapUtil.getRadian2(centre.x, centre.y, point.x, point.y));
    return angle >= aim - openingDegrees / 2 && angle <= aim + openingDegrees / 2;
  }

  /** Positive for a point to the right of the line from (x1, y1) to (x2, y2), negative to its left. */
  static pointLineStatus(px: number, py: number, x1: number, y1: number, x2: number, y2: number): number {
    return (y2 - y1) * px + (x1 - x2) * py + (x2 * y1 - x1 * y2);
  }

  /** Whether a circle meets a segment; one without a length meets nothing. */
  static isCircleLineCross(cx: number, cy: number, r: number, x1: number, y1: number, x2: number, y2: number): boolean {
    const length = MapUtil.getDist(x1, y1, x2, y2);
    if (!length) return false;
    const [ux, uy] = [(x2 - x1) / length, (y2 - y1) / length];
    const along = Math.max(0, Math.min(length, (cx - x1) * ux + (cy - y1) * uy));
    return (x1 + ux * along - cx) ** 2 + (y1 + uy * along - cy) ** 2 <= r * r;
  }

  static is2CircleCross(a: Vec2, radiusA: number, b: Vec2, radiusB: number): boolean {
    return MapUtil.checkDist(a.x, a.y, b.x, b.y, radiusA + radiusB);
  }

  /** For openings up to π; `tip` lies `reach` ahead of `origin`. */
  static isCircleSectorCross(centre: Vec2, radius: number, origin: Vec2, tip: Vec2, reach: number, opening: number): boolean {
    if (squared(centre, origin) > (radius + reach) ** 2) return false;
    const left = MapUtil.rotate(origin, tip, opening / 2);
    const right = MapUtil.rotate(origin, tip, -opening / 2);
    const isRightOf = (a: Vec2, b: Vec2): boolean => MapUtil.pointLineStatus(centre.x, centre.y, a.x, a.y, b.x, b.y) >= 0;
    const meets = (end: Vec2): boolean => MapUtil.isCircleLineCross(centre.x, centre.y, radius, origin.x, origin.y, end.x, end.y);
    return (isRightOf(origin, left) && isRightOf(right, origin)) || meets(left) || meets(right);
  }

  /** Against the upright box between two opposite corners; a circle that only touches it does not cross. */
  static isCircleRectCross(centre: Vec2, radius: number, a: Vec2, b: Vec2): boolean {
    const cornerX = Math.min(Math.abs(a.x - centre.x), Math.abs(b.x - centre.x));
    const cornerY = Math.min(Math.abs(a.y - centre.y), Math.abs(b.y - centre.y));
    if (cornerX ** 2 + cornerY ** 2 < radius * radius) return true;
    const [dx, dy] = [Math.abs((a.x + b.x) / 2 - centre.x), Math.abs((a.y + b.y) / 2 - centre.y)];
    const [halfWidth, halfHeight] = [Math.abs(b.x - a.x) / 2, Math.abs(b.y - a.y) / 2];
    return (dx < halfWidth + radius && dy < halfHeight) || (dy < halfHeight + radius && dx < halfWidth);
  }
}
