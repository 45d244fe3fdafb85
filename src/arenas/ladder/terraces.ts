/** Where the nine places stand: their lower edges, from the middle of the mountain's top. */
export const TERRACES = [
  { x: 0, y: -520 },
  { x: -248, y: -620 },
  { x: 248, y: -620 },
  ...Array.from({ length: 6 }, (_, i) => ({ x: i % 2 ? 200 : -200, y: -1080 - 230 * i })),
];

/** From a place's lower edge up to the feet of its figure. */
export const FEET = 226;

export const MOUNTAIN_HEIGHT = 2400;
