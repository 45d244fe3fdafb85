/** Moving and still figures of a podium by their place; the layout makes them all equally large. */
export const figureScale = (place: number): { moving: number; still: number } =>
  place === 1 ? { moving: 0.8, still: 0.68 } : { moving: 0.7, still: 0.55 };
