/** The weekly activities. */
export enum ACT_Id {
  GUY_HUNT = 1,
  TREA_HUNT = 2,
  WAR_SIMULATE = 3,
  MILLION_FORGE = 4,
  /** The alliance event, whose exchange uses the same cells. */
  BHHM = 999,
}

/** One play, or as many as the game's `multiTimes` says. */
export enum PlayType {
  ONE = 0,
  MULTI = 1,
}
