/** How far a reward is; every other number means locked. */
export enum AwardState {
  PLAIN = 0,
  CLAIMABLE = 1,
  CLAIMED = 2,
}
