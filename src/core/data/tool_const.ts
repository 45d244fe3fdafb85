export enum GeneralQuality {
  WHILE = 1,
  GREEN = 2,
  BLUE = 3,
  PURPLE = 4,
  ORANGE = 5,
  PINK = 6,
  GOLDEN = 7,
  RED = 8,
  BRIGHT = 9,
}

/** The class of a general; arrays with one element per class are indexed by it minus 1. */
export enum GeneralFightType {
  SHIELD = 1,
  SWORD = 2,
  BOW = 3,
  FAN = 4,
}

/** The camp of a general: 1 "魏", 2 "蜀", 3 "吴", 4 "群". */
export type GeneralHome = 1 | 2 | 3 | 4;
