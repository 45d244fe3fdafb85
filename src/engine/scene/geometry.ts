/** A point or a vector; y grows upwards. */
export interface Vec2 {
  x: number;
  y: number;
}

/** An axis-parallel rectangle; (x, y) is its lower left corner. */
export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export function clamp(value: number, low: number, high: number): number {
  return value < low ? low : value > high ? high : value;
}
