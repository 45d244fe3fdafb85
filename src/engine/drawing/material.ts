/** A switchable effect of sprites and labels; its strength is a value of each picture, 0 to 1. */
export interface Material {
  readonly name: string;
  /** Number under which the drawing knows it. */
  readonly code: number;
}

/** As drawn in the art. */
export const PLAIN: Material = { name: "plain", code: 0 };
/** Lights the picture up, but never so far that a unit under many blows is lost to sight. */
export const HIT_FLASH: Material = { name: "hit_flash", code: 1 };
/** Eats the picture away from 0 (whole) to 1 (gone). */
export const DISSOLVE: Material = { name: "dissolve", code: 2 };
/** Lays the picture's colour onto it as light instead of multiplying with it. */
export const GLOW: Material = { name: "glow", code: 3 };

const all = [PLAIN, HIT_FLASH, DISSOLVE, GLOW];

/** A material by name, for prefabs and tables. */
export function materialByName(name: string): Material {
  const found = all.find((m) => m.name === name);
  if (!found) throw new Error(`No material "${name}": there are ${all.map((m) => m.name).join(", ")}`);
  return found;
}
