import { BattleState } from "../battle_const";

const {
  NONE,
  ENTER_LOADING,
  USER_INFO_RECIVE,
  FIGHTD_CONNECT,
  FIGHTD_LOGIN,
  SCENE_DATA_RECEIVE,
  BATTLE_VIEW,
  BATTLE_VIEW_INIT,
  BATTLE_START,
  BATTLE_END,
  BATTLE_SHOW_RESULT,
  NEXT_LOADING,
  EXIT_LOADING,
} = BattleState;

/** A fight can be announced, and the present one left for the next or for the main screen, at any time. */
const ANY_TIME = [ENTER_LOADING, NEXT_LOADING, EXIT_LOADING, USER_INFO_RECIVE];

/** What else leads where. A first fight sets its screen up after its objects stand, a further one has it already. */
const LEADS_TO: Record<BattleState, readonly BattleState[]> = {
  [NONE]: [],
  [ENTER_LOADING]: [],
  [NEXT_LOADING]: [],
  [USER_INFO_RECIVE]: [FIGHTD_CONNECT],
  [FIGHTD_CONNECT]: [FIGHTD_LOGIN],
  [FIGHTD_LOGIN]: [SCENE_DATA_RECEIVE],
  [SCENE_DATA_RECEIVE]: [BATTLE_VIEW],
  [BATTLE_VIEW]: [BATTLE_VIEW_INIT, BATTLE_START, BATTLE_END, BATTLE_SHOW_RESULT],
  [BATTLE_VIEW_INIT]: [BATTLE_START, BATTLE_END, BATTLE_SHOW_RESULT],
  [BATTLE_START]: [BATTLE_END, BATTLE_SHOW_RESULT],
  [BATTLE_END]: [BATTLE_SHOW_RESULT],
  // A retreat's result is up while the last frames play behind it.
  [BATTLE_SHOW_RESULT]: [BATTLE_END],
  [EXIT_LOADING]: [],
};

/** An error keeps the phase. Only a new announcement leads into a battle then; what has come may still be played to its end. */
const AFTER_ERROR = [ENTER_LOADING, NEXT_LOADING, EXIT_LOADING, BATTLE_END, BATTLE_SHOW_RESULT];

export function leadsTo(from: BattleState, to: BattleState, afterError: boolean): boolean {
  return afterError ? AFTER_ERROR.includes(to) : ANY_TIME.includes(to) || LEADS_TO[from].includes(to);
}

/** The objects stand, and the server was told to start. */
export const isPrepared = (phase: BattleState): boolean => phase >= BATTLE_VIEW_INIT && phase <= BATTLE_SHOW_RESULT;
