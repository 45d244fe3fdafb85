/** Where the areas lie on the map, from its middle; by layer minus 1. */
export const AREAS = [
  { x: -102, y: -153 },
  { x: 68, y: 147 },
  { x: -157, y: 347 },
] as const;
