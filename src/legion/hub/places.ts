/** Where things stand in the camp, from the middle of the screen: its picture and its layout both go by this. */
export const PLACES = {
  tent: { x: 10, y: 210 },
  flag: { x: -236, y: 270 },
  boss: { x: 256, y: 50 },
  battle: { x: -246, y: -10 },
  mission: { x: 250, y: -190 },
  help: { x: -250, y: -240 },
  shop: { x: 196, y: -436 },
  alliance: { x: -130, y: -446 },
  fire: { x: 4, y: -150 },
} as const;
