/** The phases of the contest's week. */
export enum SeasonState {
  None = 0,
  SignUp = 1,
  Group = 2,
  Fight = 3,
  Group2 = 4,
  Fight2 = 5,
}

/** What the legion needs to know of the contest. */
export class LegionBattleData {
  /** Nothing until the server has said. */
  static LEGION_BATTLE_TURN?: SeasonState;
}
