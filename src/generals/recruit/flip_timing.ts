/** Seconds into a card's flip at which it stands on its edge, and at which it lies face up: back and face move apart. */
export const EDGE_ON = 0.5;
export const FLIP_SECONDS = 0.8;
