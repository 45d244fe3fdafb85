/** Where the scene's picture and its layout meet: the six tracks, from the middle of the screen. */
export const LANES = [-300, -180, -60, 60, 180, 300];
export const TRACK = { y: 10, height: 590 };
export const CAMPFIRE = { x: 0, y: -486 };
