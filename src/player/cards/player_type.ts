/** Which kind of list opens another player's card. */
export enum PlayerType {
  SELF = 0,
  FRIEND = 1,
  RANK = 2,
  /** The guard of a monster; the card's title says so. */
  SHEILD = 3,
}
